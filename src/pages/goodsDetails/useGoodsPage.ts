import { ref, shallowRef } from 'vue'
import { getGlobalAPP } from '@/common/globalData'
import type { SingleDetail } from '@/common/goodsDetailCalls'
import { knownGoods } from '@/common/knownGoods'
import { localStore } from '@/common/localStore'
import { usePageEntry } from '@/common/pageEntry'
import { usePosterPicker } from '@/common/posterPicker'
import { systemInfo } from '@/common/systemInfo'
import { onLoad, onShow, usePage } from '@/host'
import { settings } from '@settings'
import { reportGoods } from './goodsEvents'
import { originOf, takeHandOff, type GoodsOrigin } from './goodsOrigin'
import type { GoodsReplies } from './goodsReplies'
import { useBuying } from './useBuying'
import { useGoods } from './useGoods'
import { useGoodsShare } from './useGoodsShare'
import { useGuides } from './useGuides'
import { useOffer } from './useOffer'

/** Values of the options, in the order of their names. */
export const specificationOf = ({ fattrs }: SingleDetail) =>
  Object.keys(fattrs ?? {})
    .sort()
    .map((name) => fattrs![name])
    .join(' ')

/** Goods that new customers buy first: their pages don't lead elsewhere. */
const withoutPrompt = ['S828000151896', 'S297000151894', 'S803000153430']

export function useGoodsPage() {
  const page = usePage()
  /** Opened by the points centre. */
  const isForPoints = /^y$/i.test(page.query.showIntegral ?? '')
  const isPartnerVisit = page.query.KFC === 'Y'
  /** What the list already knew. */
  const known = shallowRef(knownGoods(page.query.code ?? ''))
  let origin: GoodsOrigin

  const goods = useGoods({ isForPoints: () => isForPoints, onLoaded })
  const { replies } = goods
  const offer = useOffer(goods)
  const report = (actionName: string) => replies.value && reportGoods(actionName, replies.value, offer, origin)
  const buying = useBuying({ replies, offer, origin: () => origin, report })
  const sharing = useGoodsShare(replies, offer, () => isForPoints)
  const guides = useGuides(replies, () => !!buying.sheet.value)
  const posters = usePosterPicker(() => {
    const { detail } = replies.value!
    const { portionDic, dateDict } = offer.price.value!
    const isFromJd = detail.wareHouseObject?.mergeWarehoseId === settings.jdMergeWarehouseId
    return {
      commodity_iamge: settings.imageRoot + (detail.picList?.[0] ?? ''),
      commodity_name: portionDic.title,
      commodity_quantity: `${specificationOf(detail)}${buying.dataSource.value!.qty}个`,
      commodity_price: portionDic.newPriceFloat.replace(/\.00$/, ''),
      commodity_old_price: String(detail.mobilePrice ?? ''),
      commodity_tpye: dateDict.LABEL ? 'LABEL' : 'ordinary',
      commodity_address: `/pages/goodsDetails/goodsDetailsPages?code=${detail.singleCode}`,
      warehouse_name: detail.wareHouseObject?.name ?? '',
      commodity_is_JD: isFromJd ? 'Y' : 'N',
    }
  })
  /** Whose coupons and favourites are shown. */
  const memberId = ref(localStore.getMemberID())

  function onLoaded({ detail }: GoodsReplies) {
    report('goodsDetailPageView')
    const isLedElsewhere = !isPartnerVisit && !withoutPrompt.includes(detail.singleCode)
    // Nobody is disturbed who is about to buy.
    if (isLedElsewhere && !buying.sheet.value) guides.newCustomer.showPrompt()
  }

  /** Posters show the badge of this warehouse by it. */
  function markWarehouse() {
    const warehouse = replies.value?.detail.wareHouseObject
    getGlobalAPP().globalData.is_Jd_Logistics = warehouse?.mergeWarehoseId === settings.jdMergeWarehouseId
  }

  async function load(code: string) {
    if (await goods.load(code)) markWarehouse()
  }

  usePageEntry({ type: '商品详情', value: ({ code }) => (code ?? '').toUpperCase(), report: false })
  onLoad(({ code = '', room_id, openid }) => {
    if (room_id && openid) page.context.pageDataUUID += `_zbroomid_${room_id}`
    void systemInfo.getRouting()
    void systemInfo.save_common_recommend_data('goodsDetailsPages')
    origin = originOf(takeHandOff(code.toUpperCase()))
    void load(code.toUpperCase())
    void guides.checkMaterials()
  })
  let wasShown = false
  onShow(() => {
    markWarehouse()
    if (!wasShown) return void (wasShown = true)
    if (memberId.value === localStore.getMemberID()) return goods.refreshCoupons()
    // The record itself, coupons and favourites depend on the member.
    memberId.value = localStore.getMemberID()
    void guides.checkMaterials()
    void goods.reload()
  })

  function chooseVariant(code: string) {
    if (goods.isWanted(code)) return
    void load(code)
    page.scroller?.scrollTo({ top: 0, behavior: 'smooth' })
  }

  return { isForPoints, known, goods, offer, buying, sharing, guides, posters, chooseVariant }
}
