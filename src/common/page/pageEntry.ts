import { randomText } from '@/common/server/formPost'
import { systemInfo } from '@/common/tracking/systemInfo'
import { updateTag } from '@/common/tracking/updateTag'
import { currentPage, onLoad, onShow, type Query } from '@/host'

interface PageEntry {
  /** The page type for reports; some pages derive it from their query. */
  type: string | ((query: Query) => string)
  /** Identifies the page within its type, usually from the query. Defaults to the type. */
  value?: string | ((query: Query) => string)
  /** False for pages that report their route themselves, later or with more fields. */
  report?: boolean
  /** False for pages that leave the sharer's `tag` alone. */
  tag?: boolean
  /** Reports at each show. Most tab pages do, unless this is false. */
  atEachShow?: boolean
}

const textOf = (text: string | ((query: Query) => string), query: Query) =>
  typeof text === 'function' ? text(query) : text

/**
 * What nearly every page does when it opens: sets its type and id, reports the route and credits the sharer.
 * Tab pages open only once, so most of them report at each show.
 *
 *     usePageEntry({ type: '商品详情', value: ({ code }) => code ?? '' })
 */
export function usePageEntry({ type, value = type, report = true, tag = true, atEachShow }: PageEntry) {
  const page = currentPage()
  if (!page) return
  const repeats = atEachShow ?? page.isTab

  function enter() {
    page!.context.pageDataUUID = randomText(32)
    if (report) void systemInfo.getRouting()
  }

  onLoad((query) => {
    page.context.pageDataType = textOf(type, query)
    page.context.pageDataValue = textOf(value, query)
    if (!repeats) enter()
    if (tag) updateTag.keepTag(query.tag)
  })
  onShow(() => {
    if (repeats) enter()
  })
}
