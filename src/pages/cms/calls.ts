/** A section of a supermarket: one brand, or a set of categories. */
export interface ZoneSection {
  /** 1 for a brand, anything else for categories. */
  relationType: number | string
  /** Several ids, joined by ",". A single one may be a number. */
  brandId?: string | number | null
  categoriesId?: string | null
  hwadingTitle: string
  subTitle?: string | null
  /** Path below the image root. */
  imageUrl?: string | null
}

declare module '@/common/calls' {
  interface Calls {
    'MARKETINGTK/prt/life/zone/v1/getByConfigId': {
      fields: { configId: string }
      reply: Reply<{ activityName: string; detail: ZoneSection[] | null } | null>
    }
  }
}
