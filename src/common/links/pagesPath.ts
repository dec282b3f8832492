import { host, type PageRow } from '@/host'

interface PathRow {
  /** Route without the leading "/". */
  path: string
  /** The display name, for shoppers and reports. */
  titleName: string
  /** The name in the event log. */
  fileName: string
}

const named = (path: string, { title = '', name = title, fileName }: PageRow): PathRow => ({
  path,
  titleName: name,
  fileName: fileName ?? path.slice(path.lastIndexOf('/') + 1),
})

/** The names in the page table. @public Offered whole; the client itself looks up single rows. */
export const pagesPath = {
  get pathList(): PathRow[] {
    return Object.entries(host.getTable().rows).map(([path, row]) => named(path, row))
  },
}

export function rowOf(route: string) {
  const row = host.getTable().rows[route]
  return row && named(route, row)
}
