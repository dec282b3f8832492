/*
 * Joins the parts of the product page into one object. onLoad settles where the shopper came from
 * and starts the load; useGoods fills replies, from which pictures, price, purchase, sharing and
 * guides are derived. Once a product and its promotions are there, onLoaded reports the view and
 * may open the new-customer prompt. When the page shows again, the offers are refreshed, or the
 * whole product is reloaded if the member has changed.
 */
import { computed } from 'vue'
import { useFavourite } from '@/common/goods/favourite'
import { goodsPageHandOff, originFromPageBelow, type GoodsOrigin } from '@/common/goods/goodsOrigin'
import { knownGoods } from '@/common/goods/knownGoods'
import { usePageEntry } from '@/common/page/pageEntry'
import { usePosterPicker } from '@/common/share/posterPicker'
import { localStore } from '@/common/storage/localStore'
import { markLiveRoom } from '@/common/tracking/liveRoom'
import { systemInfo } from '@/common/tracking/systemInfo'
import { pictureAt } from '@/common/values/pictureSize'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { sleep } from '@/common/waiting/sleep'
import { firstScreenShown, isFirstScreenShown, onLoad, onShow, painted, usePage } from '@/host'
import { settings } from '@settings'
import { reportGoods } from './reportGoods'
import type { GoodsReplies } from './goodsReplies'
import { olderLoaders } from './olderPage'
import { useBuying } from './useBuying'
import { useGoods } from './useGoods'
import { useGoodsShare } from './useGoodsShare'
import { useGuides } from './useGuides'
import { useOffer } from './useOffer'

const TAP_TIME = 400

/** Products that new customers buy first: their pages show no new-customer prompt. */
const withoutPrompt = ['S828000151896', 'S297000151894', 'S803000153430']

export function useGoodsPage(isOlder: boolean) {
  const page = usePage()
  /** Opened by the points centre, or by a partner. */
  const { showIntegral = '', KFC } = isOlder ? {} : page.query
  /** What the list already knew. */
  const known = knownGoods(page.query.code ?? '')
  // Set in onLoad before the first load. useBuying gets it through a function, since it has no
  // value yet while the parts are built.
  let origin: GoodsOrigin

  const goods = useGoods({
    isForPoints: /^y$/i.test(showIntegral),
    loaders: isOlder ? olderLoaders : undefined,
    onLoaded,
  })
  const { replies } = goods
  const detail = computed(() => replies.value?.detail)
  /** Values of the options, in the order of their names. */
  const specification = computed(() => {
    // Sorted by option name, so {b: '50ml', a: 'Red'} gives 'Red 50ml' in whatever order the
    // server sends them.
    const options = detail.value?.fattrs ?? {}
    return Object.keys(options)
      .sort()
      .map((name) => options[name])
      .join(' ')
  })
  // Until the detail has come, or if it has no picture list, the picture already known stands in.
  const pictures = computed(() => detail.value?.picList?.map(pictureAt) ?? (known ? [known.picture] : []))
  // A tag without a template gets no overlay, as the empty text matches neither word.
  const overlay = computed(() => {
    const tag = replies.value?.tag
    return tag?.tagImg && /自定义模板|none/.test(tag.tagTemplate ?? '') ? settings.imageRoot + tag.tagImg : ''
  })
  const isFromJd = computed(() => detail.value?.wareHouseObject?.mergeWarehoseId === settings.jdMergeWarehouseId)

  const offer = useOffer(goods)
  const report = (actionName: string) =>
    replies.value && reportGoods(actionName, { replies: replies.value, offer, origin, isOlder })
  const buying = useBuying({ replies, offer, origin: () => origin, report, isOpenToGuests: isOlder })
  const favourite = useFavourite(
    () => detail.value,
    () => report('likeSuccess'),
  )
  const sharing = useGoodsShare(replies, offer)
  const guides = useGuides(replies, { isOlder })
  // Needs a loaded product with a price, as the ! skips those checks. With 'Red 50ml' and two
  // pieces the quantity reads 'Red 50ml2个'.
  const posters = usePosterPicker(() => {
    const { singleCode, picList, mobilePrice, wareHouseObject } = detail.value!
    const { portionDic, dateDict } = offer.price.value!
    return {
      commodity_iamge: pictureAt(picList?.[0]),
      commodity_name: portionDic.title,
      commodity_quantity: `${specification.value}${buying.dataSource.value!.qty}个`,
      commodity_price: portionDic.newPriceFloat,
      commodity_old_price: String(mobilePrice ?? ''),
      commodity_tpye: dateDict.LABEL ? 'LABEL' : 'ordinary',
      commodity_address: `/pages/goodsDetails/goodsDetailsPages?code=${singleCode}`,
      warehouse_name: wareHouseObject?.name ?? '',
      commodity_is_JD: isFromJd.value ? 'Y' : 'N',
    }
  })
  const { isClosed, isOnTop } = usePagePresence()
  /** The member for whom the product was loaded. */
  let memberId = localStore.getMemberID()

  async function onLoaded({ detail }: GoodsReplies) {
    // Read before the waits, because afterwards the first screen has been shown and the answer
    // would be lost.
    const isFirstPage = !isFirstScreenShown.value
    await firstScreenShown()
    await painted()
    // The event would name the page below.
    if (isClosed()) return
    report('goodsDetailPageView')
    // A touch ends the wait for the first screen too. The prompt must not open under that finger.
    if (isFirstPage) await sleep(TAP_TIME)
    if (KFC !== 'Y' && !withoutPrompt.includes(detail.singleCode) && isOnTop()) guides.newCustomer.showPrompt()
  }

  usePageEntry({ type: '商品详情', value: ({ code }) => (code ?? '').toUpperCase(), report: false })
  onLoad(({ code = '' }) => {
    markLiveRoom(page)
    void systemInfo.getRouting()
    systemInfo.save_common_recommend_data('goodsDetailsPages')
    // The hand-off is looked up by upper-case code. It must be read before it is cleared, and
    // origin must be set before the load, whose reports use it.
    origin = goodsPageHandOff.read()[code.toUpperCase()] ?? originFromPageBelow()
    goodsPageHandOff.clear()
    void goods.load(code.toUpperCase())
    void guides.checkMaterials()
  })
  onShow(() => {
    // For the same member the offers are enough. Before a product has loaded, this only renews the
    // time.
    if (memberId === localStore.getMemberID()) return goods.refreshOffers()
    // The record itself and the coupons depend on the member.
    memberId = localStore.getMemberID()
    void guides.checkMaterials()
    void goods.reload()
  })

  function chooseVariant(code: string) {
    // Compared with the wanted variant, not the shown one: a second tap on a variant that is
    // loading does nothing, while a tap on the one still shown starts a load that replaces the
    // pending one.
    if (code === goods.wanted.value) return
    page.scroller?.scrollTo({ top: 0, behavior: 'smooth' })
    void goods.load(code)
  }

  return {
    isOlder,
    known,
    goods,
    detail,
    pictures,
    overlay,
    specification,
    isFromJd,
    offer,
    buying,
    favourite,
    sharing,
    guides,
    posters,
    chooseVariant,
  }
}

export type GoodsPage = ReturnType<typeof useGoodsPage>
