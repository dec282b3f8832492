/*
 * Confirms the goods from the query with the server and keeps the answer as a record, next to the
 * shopper's choices and the amounts that follow from both. That one order is shared: the points
 * exchange reads its total and reloads it, and the pickup part writes into its choices. `submit`
 * takes the current order past a list of gates before `create` places it. `show` starts the load,
 * and the coupon offer and the invite code are looked up beside it.
 */
import { computed, ref, watch } from 'vue'
import { reductionFor, nextReduction, couponGoodsPage } from '@/common/coupons/coupons'
import { schemeHandler } from '@/common/links/schemeHandler'
import { LogonWithoutPassword } from '@/common/member/LogonWithoutPassword'
import { verify } from '@/common/member/verify'
import { amountsOf } from '@/common/order/choices'
import { deliveryFields, useCreation } from '@/common/order/creation'
import {
  buyerName,
  consigneeCard,
  consigneeName,
  destination,
  FOLLOW_WORDS,
  GUIDE_WORDS,
  membersOf,
  miniProgramOnly,
  minimumBalance,
  payPassword,
  purchaseNotice,
  servedRegion,
  type Gate,
  type Order,
} from '@/common/order/gates'
import { useOrder } from '@/common/order/useOrder'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import type { Query } from '@/host'
import { settings } from '@settings'
import { checkoutRecord, type CheckoutRecord } from './confirmation'
import { compareTotals, placeOrder } from './placeOrder'
import { useInviteCode } from './useInviteCode'
import { usePointsExchange } from './usePointsExchange'
import { useSpot } from './useSpot'

type CheckoutOrder = Order<CheckoutRecord>

/** Confirms the goods that a cart or a goods page sends here, and turns them into an order. */
export function useCheckout(query: Query) {
  // `reloadsOnShow` reads `points`, which is declared further down and itself needs `order`. This
  // works because the function is only stored here; calling it before `points` exists would throw.
  const order = useOrder({
    async confirm() {
      // A query without `qty` counts as one piece, and one without `codes` sends an empty string.
      const { codes = '', qty = '1' } = query
      const fields = { singleCodes: codes, qtys: qty, memberId: localStore.getMemberID() }
      const { object } = await request.LumoRequest('ORDERTK/order/v2/confirmOrder', fields, { login: true })
      return checkoutRecord(codes, object)
    },
    amountsOf,
    // The balance may have been topped up meanwhile.
    reloadsOnShow: () => points.points.value.score > 0,
  })
  const { record, choices, amounts } = order

  // The total is passed as a function, so each proposal reads the amount of that moment, or '0'
  // while nothing is confirmed yet. `order.load` confirms the order anew once points have become
  // balance.
  const points = usePointsExchange(() => amounts.value?.totalPrice ?? '0', order.load)
  // Exchanged points end up as balance, so they are looked up only if the order takes both. This
  // runs for every new record, which also refreshes the score after an exchange.
  watch(record, (confirmed) => {
    if (confirmed?.takesBalance && confirmed.takesPoints) void points.find()
  })

  const spot = useSpot(choices, order.identity)

  const { inviteCode, findInviteCode } = useInviteCode()

  const reduction = ref<ReturnType<typeof reductionFor>>(null)
  async function findReduction() {
    const fields = { channel: localStore.getTerminalType() }
    const reply = await request.LumoRequest('MARKNEW/mark/coupons/getFullReductionCoupons', fields).catch(failureText)
    // A failed request arrives here as a text instead of a reply. It clears the reduction, so no
    // offer is shown and checkout goes on.
    reduction.value = typeof reply === 'string' ? null : reductionFor(reply.object, 'useMarketing')
  }
  /** What is missing to the next coupon for large orders. */
  const nextOffer = computed(
    () => reduction.value && record.value && nextReduction(reduction.value.coupons, record.value.goodsTotal),
  )

  /** The list takes the page's place: what is bought there makes another order. */
  function openOffer() {
    // An offer exists only while a record does, so `record.value!` below cannot be null after this
    // check.
    if (!nextOffer.value || !reduction.value) return
    const { accrule, couponsBatchCode } = nextOffer.value
    // The amount passed on is capped at 100: an `accrule` of 300 goes out as 100, one of 60 stays
    // 60.
    const offer = { name: reduction.value.name, accrule: Math.min(accrule, 100), batchCode: couponsBatchCode }
    schemeHandler.gotoPage(
      `${couponGoodsPage(offer)}&warehouseId=${record.value!.warehouse.id}&need_login=0&jump=redirectTo`,
    )
  }

  /** The code that the shopper has to scan before the goods can be bought. */
  const followTip = ref<'' | 'account' | 'guide'>('')
  // Builds the handler that a membership gate gets for a member who fails it. It picks the code to
  // show; the empty string stops the order without a text of its own.
  const invite = (tip: 'account' | 'guide') => () => {
    followTip.value = tip
    return ''
  }

  const compare: Gate<CheckoutOrder> = (current) => {
    // The delivery fee joins the comparison only if the record has regional lines; otherwise the
    // field stays undefined. `create` sends the fee in either case.
    const logisticsFee = current.record.regionalLines.length ? current.amounts.logisticsTotal : undefined
    return compareTotals(query, current, { ...deliveryFields(current), logisticsFee }, true)
  }

  // Undefined lets the order pass, as for any delivery other than pickup. Declining the question
  // gives an empty string, which holds the order back without another message.
  const confirmSpot: Gate<CheckoutOrder> = async ({ delivery }) => {
    if (delivery !== 'spot') return
    const message = `此订单收货方式为自提，请务必确认本人在${settings.store.name}店铺现场购物`
    return (await showPrompt.confirm({ title: '温馨提示', message, confirmText: '确认' })) ? undefined : ''
  }

  const submit = useCreation<CheckoutOrder>({
    current: order.current,
    gates: [
      minimumBalance,
      servedRegion,
      consigneeName(order.openAddressBook),
      buyerName,
      consigneeCard(),
      membersOf(
        ({ record }) => record.asks.follow,
        () => verify.userIsSubscribe(true),
        FOLLOW_WORDS,
        invite('account'),
      ),
      membersOf(
        ({ record }) => record.asks.guide,
        LogonWithoutPassword.hasQyGuide_qyGuideNum,
        GUIDE_WORDS,
        invite('guide'),
      ),
      ({ record }) => (record.asks.miniProgram ? miniProgramOnly : undefined),
      purchaseNotice,
      destination('还未填写收货地址哦！'),
      payPassword,
      compare,
      confirmSpot,
    ],
    create(current) {
      const { maxCouponsBalanceUse, logisticsTotal } = current.amounts
      // `own` is spread last below, so its values win over fields of the same name from
      // `deliveryFields`. The cash back is sent as 0, without a lookup.
      const own = { cashBackFeeGive: 0, couponsBalance: maxCouponsBalanceUse, logisticsFee: logisticsTotal }
      return placeOrder(query, current, { ...deliveryFields(current), ...own }, true)
    },
  })

  function show() {
    // Neither lookup is awaited, so a slow coupon or invite request doesn't delay the order. The
    // returned promise is that of the order alone.
    void findReduction()
    void findInviteCode()
    return order.show()
  }

  return { order, points, spot, inviteCode, nextOffer, openOffer, followTip, submit, show }
}
