import { ref, shallowRef } from 'vue'
import type { KnownGoods } from '@/common/goods/knownGoods'
import { searchGoods } from '@/common/goods/searchGoods'
import { usePageEntry } from '@/common/page/pageEntry'
import { ignoreFailure } from '@/common/server/request'
import { share_url } from '@/common/share/share_url'
import { util } from '@/common/util'
import { inGroupsOf } from '@/common/values/inGroupsOf'
import { pictureAt } from '@/common/values/pictureSize'
import { SIDE_CALL_WAIT, waitAtMost } from '@/common/waiting/waitAtMost'
import { exposePage, onLoad, onShareAppMessage, onShow } from '@/host'
import { useCardGoods } from './useCardGoods'
import { useCardOffers } from './useCardOffers'

export interface HotGoods extends KnownGoods {
  originPrice: number | string
}

/** Up to six pages of six products; an incomplete last page is dropped. */
async function findHotGoods(): Promise<HotGoods[][]> {
  const { items } = await searchGoods({
    currentPage: 1,
    pageSize: 50,
    sortViewType: false,
    isHaveGoods: true,
    salesPriceMin: 200,
    sortType: 9,
    isBalance: 1,
  })
  const goods = items.slice(0, 36).map((item) => ({
    code: item.singleCode,
    title: item.materTitle,
    picture: pictureAt(item.picWapUrl ?? item.picUrl),
    price: item.mobilePrice ?? item.salesPrice,
    originPrice: item.originPrice ?? '',
  }))
  return inGroupsOf(6, goods).filter((page) => page.length === 6)
}

/** The shopping-card zone. `loadMore` loads the page's own member blocks at each show. */
export function useCardZone(loadMore?: () => Promise<void>) {
  usePageEntry({ type: '禾岚购物卡专区页', atEachShow: false })
  onShareAppMessage(() => ({ title: '禾岚购物卡专区', path: share_url.get_MP_WEIXIN_path() }))

  const goods = useCardGoods()
  const { themes, offers, load: loadOffers } = useCardOffers()
  const hot = shallowRef<HotGoods[][]>([])
  /** The blocks above the list appear together, so that the layout shifts only once. */
  const isOpening = ref(true)
  let loadingHot: Promise<unknown> | undefined

  /** Once, or again after a failure. */
  function loadHot() {
    loadingHot ??= findHotGoods().then(
      (pages) => (hot.value = pages),
      (error) => {
        loadingHot = undefined
        ignoreFailure(error)
      },
    )
    return loadingHot
  }
  onLoad(goods.load)

  async function refreshData() {
    const blocks = Promise.all([loadOffers(), loadMore?.(), loadHot()])
    try {
      await waitAtMost(SIDE_CALL_WAIT, blocks)
    } finally {
      isOpening.value = false
    }
    await blocks
  }
  onShow(refreshData)
  exposePage({ refreshData })

  const reload = () => Promise.all([goods.load(), refreshData()])

  const latch = { noClick: true }
  /** Ignores a second tap, or a list edge that momentum scrolling reaches again. */
  const atMostOneASecond = (run: () => unknown) => util.noMultipleClicks(latch, run)

  return { goods, themes, offers, hot, isOpening, reload, atMostOneASecond }
}

export type CardZone = ReturnType<typeof useCardZone>
