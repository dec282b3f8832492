import { host } from '@/host'

interface PathRow {
  /** Route without the leading "/". */
  path: string
  /** The display name, for shoppers and reports. */
  titleName: string
  /** The name in the event log. */
  fileName: string
}

/** The names in the page table. @public Offered whole; the client itself looks up single rows. */
export const pagesPath = {
  get pathList(): PathRow[] {
    return Object.entries(host.getTable().rows).map(([path, { title = '', name = title, fileName }]) => ({
      path,
      titleName: name,
      fileName: fileName ?? path.slice(path.lastIndexOf('/') + 1),
    }))
  },
}

export const rowOf = (route: string) => pagesPath.pathList.find(({ path }) => path === route)
