/** What differs between the pages that show a class zone. */
export interface ZoneLayout {
  /** Goods per page of a section. */
  pageSize: number
  /** The class names stand in a column at the left. */
  hasColumn: boolean
  showsListPrice: boolean
  showsBuyers: (count: number) => boolean
  /** Otherwise the strip of offers waits for a first touch. */
  startsStrip: boolean
}

export const zoneLayouts = {
  full: { pageSize: 10, hasColumn: true, showsListPrice: true, showsBuyers: (count) => count > 10, startsStrip: true },
  plain: {
    pageSize: 8,
    hasColumn: false,
    showsListPrice: false,
    showsBuyers: (count) => count > 10 && count !== 10000,
    startsStrip: false,
  },
} satisfies Record<string, ZoneLayout>
