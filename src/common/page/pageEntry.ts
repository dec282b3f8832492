import { randomText } from '@/common/server/transport'
import { systemInfo } from '@/common/tracking/systemInfo'
import { updateTag } from '@/common/tracking/updateTag'
import { currentPage, onLoad, onShow, type Query } from '@/host'

interface PageEntry {
  /** What kind of page it is; some tell it from their query. */
  type: string | ((query: Query) => string)
  /** Which of its kind, from the query where that tells; without one the type again. */
  value?: string | ((query: Query) => string)
  /** False for pages that report their route themselves, later or with more to tell. */
  report?: boolean
  /** False for pages that leave the sharer's `tag` alone. */
  tag?: boolean
}

const textOf = (text: string | ((query: Query) => string), query: Query) =>
  typeof text === 'function' ? text(query) : text

/**
 * What nearly every page does when it opens: it says who it is, reports the route and credits the sharer.
 * Tab pages, which open only once, say so at each show.
 *
 *     usePageEntry({ type: '商品详情', value: ({ code }) => code ?? '' })
 */
export function usePageEntry({ type, value = type, report = true, tag = true }: PageEntry) {
  const page = currentPage()
  if (!page) return

  function enter() {
    page!.context.pageDataUUID = randomText(32)
    if (report) void systemInfo.getRouting()
  }

  onLoad((query) => {
    page.context.pageDataType = textOf(type, query)
    page.context.pageDataValue = textOf(value, query)
    if (!page.isTab) enter()
    if (tag) updateTag.keepTag(query.tag)
  })
  onShow(() => {
    if (page.isTab) enter()
  })
}
