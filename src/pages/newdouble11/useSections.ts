/*
 * Holds the state of a category block: its sections, the selected one and the sort chips. Each
 * goods section loads itself and drops answers that a newer request has overtaken. `loadOnce`
 * starts all of them in turn, while `sortBy` loads the selected one again in another order. A
 * second guard, shared by `select` and `sortBy`, keeps an old sort from changing the chips after a
 * newer tap.
 */
import { ref, shallowReactive } from 'vue'
import type { ShownGoods } from '@/common/goods/goods'
import type { GoodsSearchFields } from '@/common/goods/listRecords'
import { searchGoods } from '@/common/goods/searchGoods'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure } from '@/common/server/request'
import { newestOnly } from '@/common/waiting/newestOnly'
import { painted } from '@/host'
import { numberedPictures, typedText, type Entry, type LinkedPicture } from './entries'

export const COLLAPSED = 10
export const EXPANDED = 51
const LOADING_TEXT = '正在加载，请稍等...'
export const SORTS = ['综合', '价格', '销量', '活动', '新品'] as const
export type Sort = (typeof SORTS)[number]

export interface PictureSection {
  type: 'image'
  title: string
  pictures: LinkedPicture[]
}

export type GoodsSection = ReturnType<typeof goodsSection>

function goodsSection({ title, configured }: Entry) {
  const singleCodes = typedText(configured.idstrs)
  const startRequest = newestOnly()
  let isRequested = false
  const section = shallowReactive({
    type: 'commodity' as const,
    title,
    codeCount: singleCodes.split(',').length,
    goods: [] as ShownGoods[],
    status: 'loading' as 'loading' | 'ready' | 'failed',
    isExpanded: false,
    load,
    /** A sort may have been quicker; the unsorted goods must not replace its response. */
    loadFirst: (): unknown => isRequested || load(),
  })

  /** Goods that are shown stay, unless the response has others. */
  async function load(order: GoodsSearchFields = {}): Promise<'shown' | 'empty' | 'failed' | 'stale'> {
    // Set before the request is sent, so that `loadFirst` skips this section even while a sort is
    // still under way.
    isRequested = true
    const isNewest = startRequest()
    if (!section.goods.length) section.status = 'loading'
    const found = await searchGoods({ singleCodes, ...order }).catch(ignoreFailure)
    if (!isNewest()) return 'stale'
    if (found?.goods.length) section.goods = found.goods
    // With goods on show a failed request leaves the section ready; only the returned outcome
    // tells `sortBy` of the failure.
    section.status = found || section.goods.length ? 'ready' : 'failed'
    if (!found) return 'failed'
    return found.goods.length ? 'shown' : 'empty'
  }

  return section
}

function pictureSections(entry: Entry | undefined): PictureSection[] {
  const pictures = entry ? numberedPictures(entry, 1, 15).filter(({ image }) => image) : []
  // Without pictures there is no such section. With them it takes index 0, and the goods sections
  // start at 1.
  return pictures.length ? [{ type: 'image', title: entry!.title || '精品推荐', pictures }] : []
}

/** The sections of a category block. The rail's mark and the sort belong to the section that was tapped last. */
export function useSections(entries: Entry[], pictureEntry?: Entry) {
  const goodsSections = entries.map(goodsSection)
  const sections = [...pictureSections(pictureEntry), ...goodsSections]
  const selected = ref(0)
  const sort = ref<Sort>('综合')
  const isAscending = ref(true)
  const startChoice = newestOnly()
  /** What the chips return to when a sort brings nothing. */
  let applied = { sort: sort.value, isAscending: isAscending.value }
  let firstLoad: Promise<unknown> | undefined

  /** A few frames apart: sending all requests, or reading all responses, within one frame would drop several. */
  async function loadInTurn() {
    const loads = []
    for (const section of goodsSections) {
      // Not awaited here, so a slow section does not hold up the next; the promises are gathered
      // and awaited together below.
      loads.push(section.loadFirst())
      await painted()
    }
    await Promise.all(loads)
  }

  // Keeps the promise, so repeated calls share one round of loading. A failed section is loaded
  // again through its own `load`.
  const loadOnce = () => (firstLoad ??= loadInTurn())

  function select(index: number) {
    // Makes a sort still under way outdated: its goods may still arrive in the former section, but
    // it no longer touches the chips.
    startChoice()
    selected.value = index
    // `applied` is reset as well, or a failed sort in this section would bring back the sort of
    // the former one.
    sort.value = applied.sort = '综合'
  }

  const orderOf = (chosen: Sort): GoodsSearchFields =>
    ({
      综合: {},
      价格: { sortType: 6, sortViewType: isAscending.value },
      销量: { sortType: 10 },
      活动: { isActivityType: 'Y' as const },
      新品: { sortType: 1 },
    })[chosen]

  /** Resolves to whether the selected section now shows its goods in this order. */
  async function sortBy(chosen: Sort) {
    const section = sections[selected.value]!
    if (section.type === 'image') {
      showPrompt.LUMOshowToast('图片不能筛选')
      return false
    }
    const isCurrent = startChoice()
    // Flipped before the request is built: from the initial `true`, the first tap sends `false`
    // and the second `true`.
    if (chosen === '价格') isAscending.value = !isAscending.value
    sort.value = chosen
    showPrompt.LUMOshowToast1(LOADING_TEXT)
    const outcome = await section.load(orderOf(chosen))
    if (!isCurrent()) return false
    if (outcome === 'shown') applied = { sort: chosen, isAscending: isAscending.value }
    else showPrompt.LUMOshowToast(outcome === 'empty' ? '暂无数据...' : '请求失败')
    // After success this changes nothing, as `applied` was just renewed. After an empty or failed
    // answer it takes back both the chip and the flipped direction.
    sort.value = applied.sort
    isAscending.value = applied.isAscending
    return outcome === 'shown'
  }

  function expand(section: GoodsSection) {
    if (section === sections[0]) return showPrompt.LUMOshowToast('没有更多了')
    showPrompt.LUMOshowToast1(LOADING_TEXT)
    section.isExpanded = true
  }

  return { sections, selected, sort, isAscending, loadOnce, select, sortBy, expand }
}
