/*
 * Runs a checkout on the same order, points and pickup parts as the fuller one, but with its own
 * amounts, fewer gates and no regional lines. The first confirmed record also sets the shopper's
 * choices: no balance, an address only if it has an ID card, and pickup where that is possible.
 * Cash back is looked up while the order is being created. Beside the order, `show` finds out
 * whether to offer the coupon for following the account.
 */
import { ref, watch } from 'vue'
import { verify } from '@/common/member/verify'
import { deliveryFields, useCreation } from '@/common/order/creation'
import {
  buyerName,
  consigneeCard,
  destination,
  payPassword,
  purchaseNotice,
  servedRegion,
  type Order,
} from '@/common/order/gates'
import { useOrder } from '@/common/order/useOrder'
import { failureText, request, RequestError } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import type { Query } from '@/host'
import { checkoutRecord } from './confirmation'
import { compareTotals, placeOrder } from './placeOrder'
import { plainAmounts, type PlainRecord } from './plainAmounts'
import { useInviteCode } from './useInviteCode'
import { usePointsExchange } from './usePointsExchange'
import { useSpot } from './useSpot'

type PlainOrder = Order<PlainRecord, ReturnType<typeof plainAmounts>>

/** For members who follow the official account. */
const FOLLOW_COUPON = '62756030'

/** The smaller checkout, to which only links lead. */
export function usePlainCheckout(query: Query) {
  const { codes = '', qty = '1' } = query
  // This holds the function, not its result, so each request reads the member id of that moment.
  const memberId = localStore.getMemberID

  const order = useOrder({
    async confirm(): Promise<PlainRecord> {
      const fields = { singleCodes: codes, qtys: qty, memberId: memberId() }
      const { object } = await request.LumoRequest('ORDERTK/order/v2/confirmOrder', fields, { login: true })
      // The fields below the spread replace those of the same name from `checkoutRecord`. The
      // quantity is a string from the query: 'Y' with '1' allows pickup, 'Y' with '2' doesn't.
      return {
        ...checkoutRecord(codes, object),
        // It goes along for a single piece only.
        allowsSpot: object.isAllowPutOnSpot === 'Y' && qty === '1',
        regionalLines: [],
        promotion: object.promoFeeTotal,
        tax: Number(object.taxFeeTotal),
      }
    },
    amountsOf: plainAmounts,
    reloadsOnShow: () => points.points.value.score > 0,
  })
  const { record, choices, amounts } = order

  const points = usePointsExchange(() => amounts.value?.totalPrice ?? '0', order.load)
  const spot = useSpot(choices, order.identity)

  // `before` is empty only for the first record. Later ones come from reloads, for example after
  // an exchange of points, and must not undo what the shopper has chosen since. The points are
  // looked up ahead of that check, so they are refreshed each time.
  watch(record, (confirmed, before) => {
    if (!confirmed) return
    if (confirmed.takesBalance && confirmed.takesPoints) void points.find()
    if (before) return
    choices.usesBalance = false
    const [first] = confirmed.addresses
    // Only the first address is considered. If it has no ID card, none is preselected, even if a
    // later one has it.
    choices.address = first?.idCard ? first : null
    // Relies on the address set just above: without one, pickup is not chosen by itself.
    if (confirmed.allowsSpot && choices.address) void spot.choose(1)
  })

  const { inviteCode, findInviteCode } = useInviteCode()

  const isFollowOffered = ref(false)

  /** Whoever doesn't follow the official account yet, and could still take the coupon for it. */
  async function offerToFollow() {
    try {
      // Resolving means that the member follows the account; not following arrives as an error.
      await verify.userIsSubscribe()
      isFollowOffered.value = false
    } catch (error) {
      const refusal = error instanceof RequestError ? error : undefined
      // The code may be a string or a number: '-88' becomes -88 and matches. For an error of
      // another kind `Number(undefined)` is NaN, which matches nothing, so a mere network failure
      // makes no offer.
      const isNoFollower = [-88, -2].includes(Number(refusal?.returnCode)) || refusal?.message.includes('未关注')
      isFollowOffered.value = !!isNoFollower && (await canTakeFollowCoupon())
    }
  }

  async function canTakeFollowCoupon() {
    const fields = { batchCode: FOLLOW_COUPON, memberId: memberId(), channel: localStore.getTerminalType() }
    try {
      const { object } = await request.LumoRequest('MARKNEW/mark/coupons/checkBatchCode', fields)
      // The batch code is compared as a string, so a numeric one matches too, while `returnCode`
      // has to be the number 0. An answer without a list throws here and counts as no coupon.
      return object.some(({ batchCode, returnCode }) => String(batchCode) === FOLLOW_COUPON && returnCode === 0)
    } catch (error) {
      failureText(error)
      return false
    }
  }

  /** The shopper's address goes along with an order that is taken at the shop. */
  const placeFields = (current: PlainOrder) => ({
    ...deliveryFields(current),
    ...(current.delivery === 'spot' && { memberDlvAddressId: current.choices.address?.recvAddressId }),
  })

  // Cash back is an extra: if the lookup fails, 0 is used and the order is placed all the same.
  async function findCashBack({ record: confirmed, amounts: total }: PlainOrder) {
    const fields = { singleCodes: codes, qtys: qty, paymentFee: total.price, warehouseId: confirmed.warehouse.id }
    try {
      return (await request.LumoRequest('PRODUCTTK/single/v2/getCashBackGive', fields, { login: true })).object
    } catch (error) {
      failureText(error)
      return 0
    }
  }

  // The comparison and the order both take their delivery fields from `placeFields`, so the server
  // compares the same address that is ordered with. The cash back is asked for only in `create`,
  // for the price of that moment.
  const submit = useCreation<PlainOrder>({
    current: order.current,
    gates: [
      servedRegion,
      buyerName,
      consigneeCard(),
      purchaseNotice,
      destination('还未填写收货地址哦！'),
      payPassword,
      (current) => compareTotals(query, current, placeFields(current)),
    ],
    create: async (current) =>
      placeOrder(query, current, { ...placeFields(current), cashBackFeeGive: await findCashBack(current) }),
  })

  function show() {
    // Both lookups run on their own, so neither holds up the order.
    void offerToFollow()
    void findInviteCode()
    return order.show()
  }

  return { order, points, spot, inviteCode, isFollowOffered, submit, show }
}
