/*
 * Loads one placed order and offers what the member can do with it: pay, cancel, confirm receipt,
 * remind the shop or hide it. `findOrder` fetches the raw record through `useLoading`. Each loaded
 * record then starts two side requests, for the shop's notice and for the orders paid together
 * with it. The page reads the derived `order` and `total`, never the raw record. A failed
 * cancellation loads the order again, while a successful one leads back to the list.
 */
import { Decimal } from 'decimal.js'
import { computed, ref, shallowRef } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { deductionEventFields, toastActionFailure } from '@/common/order/placedOrder'
import { useWayToList } from '@/common/order/wayToList'
import { onLateSave } from '@/common/page/lateSave'
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { logEvent } from '@/common/server/eventLog'
import { ignoreFailure, request, RequestError, toastFailure } from '@/common/server/request'
import { localStore, renewServerNow, serverNow } from '@/common/storage/localStore'
import { formatString } from '@/common/values/formatString'
import { isSame } from '@/common/values/sentValues'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { writeQuery, type Query } from '@/host'
import { findMergedOrders } from './mergedOrders'
import { reaches, useReceipt, useReminder } from './orderActions'
import { readOrderDetail, type OrderItem, type PlacedOrder } from '../orderRecords'
import { detailedOrder } from './orderRules'

export type ShownOrder = ReturnType<typeof shownOrder>

/**
 * The record as read from the server. `shownOrder` keeps it free of display values, so they can be
 * derived again without a request.
 */
type LoadedOrder = ReturnType<typeof readOrderDetail>

/**
 * Derives everything shown from the record and the server's time at that moment. Without a
 * `receiverObject` the `receiver` stays empty, and a `selfTakeId` takes precedence over the
 * address.
 */
const shownOrder = (record: LoadedOrder) => ({
  ...detailedOrder(record, serverNow()),
  gold: goldOf(record.itemList),
  receiver: record.receiverObject && {
    name: record.receiverObject.receiverName,
    mobile: formatString.toFormat(record.receiverObject.receiverMobile, 3, 4),
    idNumber: formatString.toFormat(record.receiverObject.receiverCertNo, 6, 8),
    place: record.selfTakeId || record.receiverObject.completeAddress,
  },
})

/** Shopping gold spent on all lines. */
export const goldOf = (lines: Pick<OrderItem, 'couponsBalance'>[]) =>
  Decimal.sum(0, ...lines.map(({ couponsBalance }) => couponsBalance || 0)).toFixed(2)

/**
 * Shared by the cancel and hide requests, which the member starts. The requests that run while the
 * page loads pass only `login`.
 */
const options = { login: true, loading: true }

/** The tracking event for an order that the member cancelled. */
function cancelledEvent(order: LoadedOrder) {
  // With a sales total of 100, a coupon of 10, a promotion of 5 and cash back of 2, this is 17,
  // and `paymentFee_var` becomes 83. `Decimal` avoids the rounding errors of plain number
  // arithmetic.
  const deducted = Decimal.sum(order.couponFee, order.promoFee, order.cashBackFeeUser)
  return {
    orderNo_var: order.orderNo,
    wareName_var: order.sendWarehouseName,
    supplierName_var: order.supplierName,
    promoName_var: order.promoName,
    promoType_var: order.promoName,
    payableFee_var: order.salesTotalFee,
    paymentFee_var: Decimal.sub(order.salesTotalFee, deducted).toNumber(),
    orderType_var:
      Number(order.payableIntegral) > 0 ? '积分订单' : isSame(order.welfare, 1) ? '福利购订单' : '栖町订单',
    orderSource_var: order.guiderCode ? '分销' : '自然订单',
    ...deductionEventFields(order, order.balanceValue),
  }
}

export function useOrderDetail({ oid, orderNo }: Query) {
  /** The other orders that are paid together with this one; undefined until they are loaded. */
  const siblings = shallowRef<PlacedOrder[]>()
  /** The shop's message about the order. */
  const notice = ref('')

  async function findOrder() {
    // Fails before any request is sent, as neither lookup could succeed.
    if (!oid && !orderNo) throw new NotFoundError('缺少订单号')
    // `oid` wins if both are given. In the other branch `orderNo` is known to be filled, so the
    // `?? ''` there only satisfies the type.
    const { object } = oid
      ? await request.LumoRequest('ORDERTK/order/v1/findOrderDetailById', { orderId: oid }, { login: true })
      : await request.LumoRequest('ORDERTK/order/v1/findOrderDetail', { orderNo: orderNo ?? '' }, { login: true })
    // An answer without an order counts as a failure, so `readOrderDetail` is not handed an empty
    // value.
    if (!object) throw new RequestError('订单不存在')
    return readOrderDetail(object)
  }

  const loading = useLoading(findOrder, {
    keepsContent: true,
    onLoaded(found) {
      // Compares by identity: a reload puts a new record in place, and answers that belong to the
      // previous one are then dropped.
      const isCurrent = () => loading.data.value === found
      // Neither side request is awaited, so the order appears without them. Both catch their own
      // errors.
      void loadNotice(found, isCurrent)
      void loadSiblings(found, isCurrent)
    },
  })
  const { status, problem } = loading
  const order = computed(() => loading.data.value && shownOrder(loading.data.value))

  async function load() {
    // A failed request ends up in `problem` instead of being thrown, so the server time below is
    // renewed either way.
    await loading.load()
    // After a failed reload the old record stays, but it must not offer a payment whose time has run out.
    renewServerNow()
  }
  // Registers this `load` rather than `loading.load`, so that the server time is renewed here too.
  onLateSave(load)

  async function loadNotice({ orderNo }: PlacedOrder, isCurrent: () => boolean) {
    try {
      const fields = { orderNo, memberId: localStore.getMemberID() }
      const { object } = await request.LumoRequest('MEMBERTK/msg/v1/getMsgByOrderNo', fields, { login: true })
      // An order without a message clears the text, so no notice from an earlier load remains.
      if (isCurrent()) notice.value = object?.msgText ?? ''
    } catch (error) {
      // The notice is optional.
      ignoreFailure(error)
    }
  }

  /** Resolves to whether all orders that are paid together are known. */
  async function loadSiblings({ orderNo, rootOrderNo }: LoadedOrder, isCurrent = () => true) {
    // Without a root number the order is paid alone. The empty list says "known to be none",
    // whereas undefined makes `pay` look again.
    if (!rootOrderNo) {
      siblings.value = []
      return true
    }
    try {
      const orders = await findMergedOrders(rootOrderNo)
      // The order itself is taken out because `total` adds it separately; it would be counted
      // twice otherwise.
      if (isCurrent()) siblings.value = orders.filter((one) => one.orderNo !== orderNo)
      return true
    } catch (error) {
      // `siblings` is left as it was. If it is still undefined, the next `pay` repeats the search.
      if (isCurrent()) toastFailure(error, '查询合并订单异常，请稍后再试！')
      return false
    }
  }

  /** The sum of all orders that are paid together. */
  const total = computed(() => {
    // An order of 59.9 with siblings of 20 and 10.05 gives "89.95". The own order is always the
    // first entry, so `Decimal.sum` has at least one argument even before anything is loaded.
    const fees = [order.value, ...(siblings.value ?? [])].map((one) => one?.paymentFee ?? 0)
    return Decimal.sum(...fees).toFixed(2)
  })

  const pay = oneAttempt(async ({ whileOpen }) => {
    const { orderNo, rootOrderNo, sendWarehouseId } = order.value!
    // The search at load time may have failed or still be running. Going on without the siblings
    // would send a total that leaves them out.
    if (!siblings.value && !(await whileOpen(loadSiblings(order.value!)))) return
    // The root number stands for all orders paid together. `total` is read only here, after the
    // siblings have arrived.
    const query = { orderNo: rootOrderNo || orderNo, salesTotalFee: total.value, warehouseId: sendWarehouseId }
    schemeHandler.gotoPage(`/pages/order/payOrderPages?${writeQuery(query)}`)
  })

  const goBack = useWayToList()

  const cancel = oneAttempt(async ({ whileOpen, leave }) => {
    if (!(await showPrompt.confirm({ message: '点击确认取消订单？' }))) return
    // Kept in a constant, as a reload could replace `order.value` during the request. The request,
    // the check and the event all speak of the same order.
    const cancelled = order.value!
    try {
      // Not awaited here: the pending request goes to `reaches`, and whatever that throws lands in
      // the catch below.
      const sent = request.LumoRequest('ORDERTK/order/v1/closedOrder', { orderNo: cancelled.orderNo }, options)
      await reaches('STATUS_CANCELED', cancelled, sent)
    } catch (error) {
      toastActionFailure('取消订单失败', error)
      // It may have been paid or timed out meanwhile.
      await whileOpen()
      return load()
    }
    // Not awaited, so the toast and the way back don't wait for the log.
    void logEvent('payOrderFailure', () => cancelledEvent(cancelled))
    showPrompt.LUMOshowToast('取消订单成功')
    return goBack(leave)
  })

  const receive = useReceipt({ message: '点击确认收货？' }, load, ({ leave }) => {
    showPrompt.LUMOshowToast('确认收货成功')
    return goBack(leave)
  })

  const remind = useReminder(load, () => '提醒发货成功,我们将会尽快发货，请耐心等候')

  // Unlike `cancel`, this neither reloads the order nor leaves the page afterwards.
  const hide = oneAttempt(async () => {
    const isSure = await showPrompt.confirm({
      title: '是否隐藏订单',
      message: '隐藏后需要联系客服解除隐藏，否则无法查看订单!',
      cancelText: '暂不隐藏',
      confirmText: '立即隐藏',
    })
    if (!isSure) return
    try {
      const fields = { orderNo: order.value!.orderNo, memberId: localStore.getMemberID() }
      await request.LumoRequest('ORDERTK/order/v1/hideOrder', fields, options)
      showPrompt.LUMOshowToast('隐藏成功!')
    } catch (error) {
      toastActionFailure('隐藏失败', error)
    }
  })

  return { order, siblings, notice, status, problem, total, load, pay, cancel, receive, remind, hide }
}

/** Returns a tap handler that calls `run` after three taps within three seconds. */
export function onTripleTap(run: () => unknown) {
  let taps: number[] = []
  return () => {
    taps.push(Date.now())
    if (taps.length < 3) return
    // Taps at 0, 1000 and 2900 ms run the action; taps at 0, 2000 and 3500 ms don't, since 3500
    // exceeds 3000.
    const isQuick = taps[2]! - taps[0]! <= 3000
    // Every third tap closes its group, quick or not, and the next tap starts a new one. Clearing
    // comes before `run`, so an error there leaves no old taps behind.
    taps = []
    if (isQuick) run()
  }
}
