import { ref, shallowRef } from 'vue'
import { inPages } from '@/common/goods/goods'
import type { KnownGoods } from '@/common/goods/knownGoods'
import { searchGoods } from '@/common/goods/searchGoods'
import { usePageEntry } from '@/common/page/pageEntry'
import { failureText } from '@/common/server/request'
import { share_url } from '@/common/share/share_url'
import { util } from '@/common/util'
import { exposePage, onLoad, onShareAppMessage, onShow } from '@/host'
import { settings } from '@settings'
import { useCardGoods } from './useCardGoods'
import { useCardOffers } from './useCardOffers'

export interface HotGoods extends KnownGoods {
  originPrice: number | string
}

/** Full pages of six, six at most. */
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
    picture: settings.imageRoot + (item.picWapUrl ?? item.picUrl),
    price: item.mobilePrice ?? item.salesPrice,
    originPrice: item.originPrice ?? '',
  }))
  return inPages(goods).filter((page) => page.length === 6)
}

/** The zone of goods that a shopping card pays. `loadMore` brings what else the page shows to members at each show. */
export function useCardZone(loadMore?: () => Promise<void>) {
  usePageEntry({ type: '禾岚购物卡专区页' })
  onShareAppMessage(() => ({ title: '禾岚购物卡专区', path: share_url.get_MP_WEIXIN_path() }))

  const goods = useCardGoods()
  const { themes, offers, load: loadOffers } = useCardOffers()
  const hot = shallowRef<HotGoods[][]>([])
  /** The blocks above the list come together, so that none pushes another one away. */
  const isOpening = ref(true)
  let hotGoods: Promise<unknown> | undefined

  function load() {
    void goods.load()
    hotGoods = findHotGoods().then((pages) => (hot.value = pages), failureText)
  }
  onLoad(load)

  async function refreshData() {
    try {
      await Promise.all([loadOffers(), loadMore?.(), hotGoods])
    } finally {
      isOpening.value = false
    }
  }
  onShow(refreshData)
  exposePage({ refreshData })

  async function reload() {
    load()
    await refreshData()
  }

  const latch = { noClick: true }
  /** One after another: a second tap, or an edge that the list reaches again by its own weight, does nothing. */
  const atMostOneASecond = (run: () => unknown) => util.noMultipleClicks(latch, run)

  return { goods, themes, offers, hot, isOpening, reload, atMostOneASecond }
}

export type CardZone = ReturnType<typeof useCardZone>
