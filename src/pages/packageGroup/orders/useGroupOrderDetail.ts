/*
 * Loads one group order for its page and carries out what the member can do with it. The loader
 * fetches the order, prepares it with `shownOrder` and adds the bill and the receiver. Paying,
 * cancelling and opening the group read the loaded order without a check, so they may be called
 * only once it is there. Cancelling ends in one of two ways: a failure reloads the order, a
 * success leads back to the list.
 */
import { Decimal } from 'decimal.js'
import { watch } from 'vue'
import type { GroupOrderDetail } from '@/common/campaigns/calls'
import { groupAddress } from '@/common/campaigns/groupOrder'
import { schemeHandler } from '@/common/links/schemeHandler'
import { deductionEventFields, toastActionFailure } from '@/common/order/placedOrder'
import { useWayToList } from '@/common/order/wayToList'
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { logEvent } from '@/common/server/eventLog'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { toFormat } from '@/common/values/formatString'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { writeQuery, type Query } from '@/host'
import { findGroupOrder, shownOrder } from './groupOrders'

const PROMOTION = '团购'

/**
 * The goods total is multiplied in decimals: 12.5 times 3 gives "37.50". The free delivery tag
 * appears when the fee is zero, empty or not a number; otherwise `tag` is false.
 */
const billOf = (order: GroupOrderDetail) => [
  { name: '商品总价：', amount: Decimal.mul(order.price, order.qtyTotal).toFixed(2), sign: '￥' },
  { name: '运费：', amount: order.logisticsFee, sign: '￥', tag: !Number(order.logisticsFee) && '包邮' },
  { name: '禾岚购物卡支付：', amount: order.totalBalanceCash, sign: '-￥' },
  { name: '优惠券：', amount: order.couponsMemberFee, sign: '-￥' },
  { name: '福豆：', amount: order.cashBackFeeUser, sign: '-' },
  { name: '栖町购物金：', amount: order.couponsBalance, sign: '-' },
]

/**
 * Without an address the result is that empty value itself, so the page has no receiver to show.
 */
const receiverOf = ({ address }: GroupOrderDetail) =>
  address && {
    name: address.receiverName,
    mobile: address.receiverMobile,
    idNumber: toFormat(address.receiverCertNo, 6, 8),
    place: address.completeAddress,
  }

/** The tracking event for an order that the member cancelled. */
const cancelledEvent = (order: GroupOrderDetail) => ({
  orderNo_var: order.orderNo,
  wareName_var: order.sendWarehouseName,
  supplierName_var: order.supplierName,
  promoName_var: PROMOTION,
  promoType_var: PROMOTION,
  activityType_var: PROMOTION,
  activityName_var: PROMOTION,
  payableFee_var: order.payableFee,
  paymentFee_var: Decimal.sub(order.payableFee || 0, order.cashBackFeeUser || 0)
    .minus(order.promoFee || 0)
    .toNumber(),
  orderType_var: '团购订单',
  orderSource_var: typeof order.guiderMobile === 'string' ? '分销' : '自然订单',
  ...deductionEventFields(order, order.totalBalanceCash),
})

export function useGroupOrderDetail({ orderNo = '' }: Query) {
  const loading = useLoading(async () => {
    if (!orderNo) throw new NotFoundError('缺少订单号')
    const order = shownOrder(await findGroupOrder(orderNo))
    return { ...order, bill: billOf(order), receiver: receiverOf(order) }
  })
  const { data: order, status, load } = loading
  const { isOnTop } = usePagePresence()

  // The page is checked twice, before the question and after the answer, because the member may
  // have moved on while it was open. Without the second check, going back could close a different
  // page.
  watch(status, async (next) => {
    if (next !== 'failed' || !isOnTop()) return
    const wantsBack = await showPrompt.confirm({ title: '网络加载失败...', message: '点击确定返回' })
    if (wantsBack && isOnTop()) schemeHandler.navigateBack()
  })

  function pay() {
    // The amount still to be paid, `paymentFee`, travels under the name `salesTotalFee`; the goods
    // total is not what is sent.
    const { paymentFee: salesTotalFee, sendWarehouseId: warehouseId } = order.value!
    const query = writeQuery({ isLogin: '1', orderNo, salesTotalFee, warehouseId, isGroup: '2' })
    schemeHandler.gotoPage(`/pages/order/payOrderPages?${query}`)
  }

  const goBack = useWayToList()
  const cancel = oneAttempt(async ({ whileOpen, leave }) => {
    // Held from before the question, because `order.value` can be replaced by a reload during the
    // waits below. The event must describe the order that was cancelled.
    const cancelled = order.value!
    if (!(await whileOpen(showPrompt.confirm({ message: '点击确认取消订单？' })))) return
    try {
      const fields = { orderNo, memberId: localStore.getMemberID() }
      const sent = request.LumoRequest('ORDERTK/order/group/cancel', fields, { login: true })
      // The callback fetches the order anew to tell whether the cancellation took effect. Both
      // CANCEL, still awaiting its refund, and REFUND count as cancelled.
      await ensureDone(sent, async () => ['CANCEL', 'REFUND'].includes((await findGroupOrder(orderNo)).status))
    } catch (error) {
      toastActionFailure('取消订单失败', error)
      // The order may have been paid or timed out meanwhile.
      await whileOpen()
      // Returns here, so that neither the success message nor the event nor the way back to the
      // list follows a failure.
      return load()
    }
    showPrompt.LUMOshowToast('取消订单成功')
    // Not awaited, so leaving the page does not wait for the log. In the event, a payable fee of
    // 100 with a cash back of 5 and a promotion of 10 gives a `paymentFee_var` of 85.
    void logEvent('payOrderFailure', () => cancelledEvent(cancelled))
    return goBack(leave)
  })

  const openGroup = () => schemeHandler.gotoPage(groupAddress(order.value!))
  const openLogistics = () =>
    schemeHandler.gotoPage(`/pages/order/detailOrder?${writeQuery({ isLogin: '1', orderNo })}`)

  return { ...loading, pay, cancel, openGroup, openLogistics }
}
