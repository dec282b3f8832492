/*
 * Builds a checkout page's state from a shared order object, a points exchange, a pick-up choice
 * tied to the address, an invite code, a follow offer and a cash-back gift. The confirmed record
 * feeds the amounts and the starting choices. Submitting runs the gates and then placeOrder, and
 * the total comparison and the order itself both take their delivery fields from placeFields, so
 * they describe the same delivery. The order comes first because the points, spot and submit
 * helpers are built on it.
 */
import { cashBackGift } from '@/common/order/cashBackGift'
import { useCreation } from '@/common/order/creation'
import { deliveryFields } from '@/common/order/fields'
import {
  anyAddress,
  buyerName,
  consigneeCard,
  destination,
  payPassword,
  purchaseNotice,
  servedRegion,
} from '@/common/order/gates'
import { useOrder, type Order, type OrderPage } from '@/common/order/useOrder'
import type { Query } from '@/host'
import { confirmCheckout, type CheckoutRecord } from './confirmation'
import { cashierQueryOf, compareTotals, placeOrder } from './placeOrder'
import { plainAmounts } from './plainAmounts'
import { useFollowOffer } from './useFollowOffer'
import { useInviteCode } from './useInviteCode'
import { usePointsExchange } from './usePointsExchange'
import { useAddressSpot } from './useSpot'

type PlainAmounts = ReturnType<typeof plainAmounts>

/** Where the first checkout would deliver to the address, this one sends it with an on-spot pick-up too. */
const placeFields = (shown: Order) => ({
  ...deliveryFields(shown),
  ...(shown.record.delivery === 'home' && { memberDlvAddressId: shown.choices.address?.recvAddressId }),
})

/** The second, simpler checkout. Only links open it. */
export function usePlainCheckout(query: Query) {
  // The written-out type keeps order from being inferred through points, which is built from order
  // in turn.
  const order: OrderPage<CheckoutRecord, PlainAmounts> = useOrder({
    async confirm() {
      const record = await confirmCheckout(query, { readsWarehouses: false })
      // On-spot pick-up is for a single item. This page doesn't check regional stock.
      return { ...record, allowsSpot: record.allowsSpot && query.qty === '1', regionalLines: [] }
    },
    amountsOf: plainAmounts,
    ignoresTopUps: true,
    takesAddressAsIs: true,
    // Only the first address is considered, and only if it has an idCard. Otherwise nothing is
    // preselected: on-spot pick-up stays off and the mobile number is empty, even if a later
    // address would qualify.
    defaults({ addresses: [first], allowsSpot }) {
      const address = first?.idCard ? first : null
      return { address, usesBalance: false, isOnSpot: allowsSpot && !!address, spotMobile: address?.recvMobile ?? '' }
    },
    // points is declared further down, so this may only run after the setup has finished; reading
    // it earlier would throw.
    reloadsOnShow: () => points.points.value.score > 0,
    onShow: () => Promise.all([offerToFollow(), findInviteCode()]),
  })
  const points = usePointsExchange(order)
  const spot = useAddressSpot(order.choices)
  const { inviteCode, findInviteCode } = useInviteCode()
  const { isFollowOffered, offerToFollow } = useFollowOffer()

  // Without cash back the callback returns undefined, so there are no fields to look a gift up
  // with.
  const gift = cashBackGift<CheckoutRecord, PlainAmounts>(({ record, amounts }) => {
    if (!record.earnsCashBack) return
    const goods = { singleCodes: record.codes, qtys: query.qty ?? '1' }
    return { ...goods, paymentFee: amounts.price, warehouseId: record.mergeWarehouseId }
  })

  const submit = useCreation(order, {
    gates: [
      servedRegion,
      buyerName,
      consigneeCard(),
      purchaseNotice,
      destination(),
      (shown) => (shown.delivery === 'spot' ? anyAddress(shown) : undefined),
      payPassword,
      gift.lookUp,
      (shown) => compareTotals(order, query, shown, placeFields(shown)),
    ],
    // gift.amount() is read only here, after gift.lookUp has had its place among the gates.
    create: (shown) => placeOrder(query, shown, { ...placeFields(shown), cashBackFeeGive: gift.amount() }),
    cashierQuery: cashierQueryOf(query),
    usesAttribution: true,
  })

  return { order, points, spot, inviteCode, isFollowOffered, submit }
}
