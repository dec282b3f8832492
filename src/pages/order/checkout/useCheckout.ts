/*
 * Builds one order page from smaller parts: useOrder supplies the record, choices and identity,
 * and the points, pick-up, offer and late coupon helpers all work on that same order. Submitting
 * goes through useCreation, which gets the list of gates and a create step. Both compare and
 * create work from the `shown` order handed to them.
 */
import type { CalculateResult } from '@/common/order/amounts'
import { amountsOf } from '@/common/order/choices'
import { useCreation } from '@/common/order/creation'
import { deliveryFields, destinationFields } from '@/common/order/fields'
import {
  buyerName,
  consigneeCard,
  consigneeName,
  destination,
  membersOnly,
  minimumBalance,
  payPassword,
  purchaseNotice,
  servedRegion,
  soldHere,
  type Gate,
} from '@/common/order/gates'
import { useOrder, type OrderPage } from '@/common/order/useOrder'
import { showPrompt } from '@/common/prompts/showPrompt'
import type { Query } from '@/host'
import { settings } from '@settings'
import { confirmCheckout, type CheckoutRecord } from './confirmation'
import { cashierQueryOf, compareTotals, placeOrder } from './placeOrder'
import { useInviteCode } from './useInviteCode'
import { useLateCoupon } from './useLateCoupon'
import { usePointsExchange } from './usePointsExchange'
import { useReductionOffer } from './useReductionOffer'
import { useBuyerSpot } from './useSpot'

/**
 * Gives undefined for other deliveries and after the shopper agrees, but an empty string after a
 * refusal, so a refusal carries no text of its own.
 */
const confirmSpot: Gate = async ({ delivery }) => {
  if (delivery !== 'spot') return
  const message = `此订单收货方式为自提，请务必确认本人在${settings.store.name}店铺现场购物`
  return (await showPrompt.confirm({ title: '温馨提示', message, confirmText: '确认' })) ? undefined : ''
}

/** The checkout for products from the cart or a product page. */
export function useCheckout(query: Query) {
  // The callbacks use points and offer, which are declared below because they need this order.
  // Calling one before those lines have run would throw a ReferenceError.
  const order: OrderPage<CheckoutRecord, CalculateResult> = useOrder({
    confirm: () => confirmCheckout(query),
    amountsOf,
    hidesStockReason: true,
    // The balance may have been topped up meanwhile.
    reloadsOnShow: () => points.points.value.score > 0,
    onShow: () => Promise.all([offer.find(), findInviteCode()]),
  })
  const points = usePointsExchange(order)
  const spot = useBuyerSpot(order.choices, order.identity)
  const offer = useReductionOffer(order.record)
  const { inviteCode, findInviteCode } = useInviteCode()
  useLateCoupon(order)

  const compare: Gate = (shown) => {
    // Without regional lines the fee is undefined, not 0. Standing after the spread, it replaces
    // any logisticsFee from destinationFields.
    const logisticsFee = shown.record.regionalLines.length ? shown.amounts.logisticsTotal : undefined
    return compareTotals(order, query, shown, { ...destinationFields(shown), logisticsFee }, true)
  }

  const submit = useCreation(order, {
    gates: [
      minimumBalance,
      servedRegion,
      consigneeName,
      buyerName,
      consigneeCard(),
      membersOnly(),
      soldHere,
      purchaseNotice,
      destination(),
      payPassword,
      compare,
      confirmSpot,
    ],
    create(shown) {
      const { maxCouponsBalanceUse, logisticsTotal } = shown.amounts
      // Spread last in the call below, so these values win over delivery fields of the same name.
      const own = { cashBackFeeGive: 0, couponsBalance: maxCouponsBalanceUse, logisticsFee: logisticsTotal }
      return placeOrder(query, shown, { ...deliveryFields(shown), ...own }, true)
    },
    cashierQuery: cashierQueryOf(query),
    usesAttribution: true,
  })

  return { order, points, spot, inviteCode, offer, submit }
}
