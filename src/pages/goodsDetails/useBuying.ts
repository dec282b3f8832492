/*
 * Holds the purchase state of the product shown: the quantity, and whether the sheet is open and
 * for what. The buttons work on dataSource, which joins the loaded detail with the quantity; the
 * cart, pay and notice handlers do nothing until it exists. On success these three end the same
 * way: the sheet closes and the action is reported.
 */
import { computed, ref, watch, type Ref } from 'vue'
import { claimCoupons } from '@/common/coupons/claimCoupon'
import { addToCart } from '@/common/goods/addToCart'
import { useBuyNow } from '@/common/goods/buyNow'
import type { GoodsOrigin } from '@/common/goods/goodsOrigin'
import { goodsPage } from '@/common/links/pageAddresses'
import { schemeHandler } from '@/common/links/schemeHandler'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText, ignoreFailure, refusedWith, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { fewerOf, moreOf } from '@/components/goods/lumo-goods-buy/quantity'
import { SheetSource } from '@/components/goods/lumo-goods-buy/sheetSource'
import { writeQuery } from '@/host'
import type { GoodsReplies } from './goodsReplies'
import type { GoodsOffer } from './useOffer'

const ALREADY_REQUESTED = -101204

interface Sources {
  replies: Ref<GoodsReplies | undefined>
  offer: GoodsOffer
  origin: () => GoodsOrigin
  /** Reports what the shopper did. */
  report: (actionName: string) => void
  /** Guests may choose, and log in when they buy. */
  isOpenToGuests: boolean
}

/** Quantity, cart, purchase and arrival notice of the product shown. */
export function useBuying({ replies, offer, origin, report, isOpenToGuests }: Sources) {
  const isSheetOpen = ref(false)
  /** Kept while the sheet slides out, so that its buttons don't change. */
  const sheetSource = ref<SheetSource>(SheetSource.options)
  const qty = ref(1)
  // Runs at once when the code changes, so that nothing reads the new variant with the former
  // quantity. Reloading the same variant keeps the chosen quantity. A minimum of 3 starts at 3;
  // one that is 0 or missing starts at 1.
  watch(
    () => replies.value?.detail.singleCode,
    () => (qty.value = replies.value?.detail.minAmount || 1),
    { flush: 'sync' },
  )
  const dataSource = computed(() => {
    const detail = replies.value?.detail
    return detail && { ...detail, picList: detail.picList ?? [], qty: qty.value }
  })

  function openSheet(source: SheetSource) {
    if (!isOpenToGuests && !requireLogin()) return
    sheetSource.value = source
    isSheetOpen.value = true
  }
  const closeSheet = () => (isSheetOpen.value = false)

  // A number is the new quantity. A text is shown to the shopper instead, and the quantity stays
  // as it was.
  function setQuantity(next: number | string) {
    if (typeof next === 'number') qty.value = next
    else showPrompt.LUMOshowToast(next)
  }

  const onClickAddCart = oneAttempt(async () => {
    if (!dataSource.value) return
    if (!requireLogin()) return
    const adding = { qty: qty.value, loading: true, countsEachTap: true, origin: origin() }
    // A product that wasn't added leaves the sheet open and is not reported.
    if (!(await addToCart(dataSource.value.singleCode, adding))) return
    closeSheet()
    report('addToCart')
  })

  /** Claims the product's coupons that the member doesn't hold yet. A refusal never stops the purchase. */
  async function claimOffers() {
    const unclaimed = replies.value?.coupons?.filter((coupon) => !coupon.memberId) ?? []
    if (!unclaimed.length) return
    try {
      await claimCoupons(unclaimed.map(({ batchCode }) => batchCode))
    } catch (error) {
      ignoreFailure(error)
    }
  }

  const onClickPay = useBuyNow(() => {
    if (!dataSource.value) return
    const { singleCode } = dataSource.value
    const points = offer.points.value
    const purchase = { singleCode, qty: qty.value, origin: origin(), onLeave }
    // Answers whether the sheet is still open after the claims, so closing it meanwhile yields
    // false. Failed claims don't reject here, since claimOffers catches them.
    if (!points) return { ...purchase, prepare: () => claimOffers().then(() => isSheetOpen.value) }
    // A product sold for points has its own order page, which gets the listId. No coupons are
    // claimed on this way.
    const query = writeQuery({ ids: singleCode, nums: qty.value, listId: points.listId })
    return { ...purchase, orderPage: `/pages/order/integralSubmitOrder?${query}` }
  })

  function onLeave() {
    closeSheet()
    report('directOrder')
  }

  const onClickRemind = oneAttempt(async () => {
    if (!dataSource.value) return
    if (!requireLogin()) return
    // Empty texts are left undefined. The price must exist by now, as the ! skips the check.
    const fields = {
      singleCode: dataSource.value.singleCode,
      singleTitle: offer.price.value!.portionDic.title || undefined,
      memberId: localStore.getMemberID(),
      memberPhone: localStore.getMobileNumber() || undefined,
      memberName: localStore.getNickName() || undefined,
    }
    try {
      await request.LumoRequest('MEMBERTK/need/v1/add', fields, { login: true, loading: true })
      closeSheet()
      showPrompt.LUMOshowToast('提醒成功')
      report('remindSuccess')
    } catch (error) {
      // An earlier request for the same notice counts as done for the shopper, but the sheet stays
      // open and nothing is reported.
      const isRepeated = refusedWith(error, ALREADY_REQUESTED)
      showPrompt.LUMOshowToast(isRepeated ? '已提醒' : failureText(error, '操作失败'))
    }
  })

  function openWithoutPoints() {
    schemeHandler.gotoPage(goodsPage({ isLogin: 1, code: dataSource.value?.singleCode }))
  }

  return {
    isSheetOpen,
    sheetSource,
    dataSource,
    openSheet,
    closeSheet,
    onClickCartUp: () => dataSource.value && setQuantity(moreOf(dataSource.value)),
    onClickCartDown: () => dataSource.value && setQuantity(fewerOf(dataSource.value)),
    onClickAddCart,
    onClickPay,
    onClickRemind,
    openWithoutPoints,
  }
}
