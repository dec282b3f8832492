/*
 * Sends the two requests of an order: the pre-check, which returns the server's amount for each
 * parcel, and the creation. Both start from the same common fields, so the server judges the same
 * products and coupons twice, and the fields that the page passes are spread last and win over
 * computed ones. `compareTotals` returns nothing when the order may go on and otherwise what to
 * tell the shopper, while `placeOrder` leaves its failures to the caller.
 */
import { Decimal } from 'decimal.js'
import type { Calls } from '@/common/calls'
import { chosenCoupons } from '@/common/order/choices'
import { attributionFields, balanceFields, cashBackFields, couponFields } from '@/common/order/fields'
import type { Order, OrderPage } from '@/common/order/useOrder'
import { failedCall, logEvent } from '@/common/server/eventLog'
import { failedWith, failureText, request } from '@/common/server/request'
import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { amountOf } from '@/common/values/sentValues'
import type { Query } from '@/host'
import type { PlaceFields } from '../calls'

const SPLIT = 'ORDERTK/order/v2/buildShare'
const CREATE = 'ORDERTK/order/v2/createOrder'

/** The fields that both checkouts send with the pre-check and the creation. */
const commonFields = ({ codes = '', qty = '1' }: Query, order: Order) => ({
  singleCodes: codes,
  qtys: qty,
  cashBackFeeUser: cashBackFields(order).cashBackFeeUser,
  ...couponFields(order),
})

/**
 * The pre-check. A total that differs from the client's is logged but doesn't stop the order, a failed call does. After
 * a refusal the page loads again: its coupons or prices may be out of date.
 */
export async function compareTotals(
  { reload }: Pick<OrderPage, 'reload'>,
  query: Query,
  order: Order,
  place: PlaceFields & { logisticsFee?: string },
  loading = false,
) {
  const own = order.amounts.totalPrice
  const fields = {
    ...commonFields(query, order),
    memberId: localStore.getMemberID(),
    balanceValue: balanceFields(order).balanceValue,
    ...place,
  }
  try {
    const reply = await request.LumoRequest(SPLIT, fields, { login: true, loading })
    // Not awaited, so the log can't delay the order. The leading 0 lets an empty reply sum up to
    // 0, and `eq` compares values, so 97.6 matches "97.60".
    void logEvent('requestError', () => {
      const fees = Object.values(reply.object ?? {}).map((parcel) => amountOf(parcel?.paymentFee))
      const total = Decimal.sum(0, ...fees)
      if (total.eq(own)) return undefined
      const totals = { old_totlePrice: own, new_totlePrice: total.toNumber() }
      return failedCall(SPLIT, { ...fields, ...totals }, JSON.stringify(fees))
    })
  } catch (error) {
    const toast = failureText(error, '提交失败')
    // Only a refusal by the server brings the reload along; after another failure, such as a
    // broken connection, the text is returned alone.
    return failedWith(error, 'refused') ? { toast, next: reload } : toast
  }
}

type OwnFields = Pick<Calls[typeof CREATE]['fields'], 'cashBackFeeGive' | 'couponsBalance' | 'logisticsFee'>

/**
 * Charges exactly `amounts.totalPrice`, the total that the pre-check was compared with. A tag in
 * the query goes before the stored guide number, and an empty result becomes undefined.
 */
export function placeOrder(query: Query, order: Order, fields: PlaceFields & OwnFields, loading = false) {
  const { record, choices, amounts } = order
  return request.LumoRequest(
    CREATE,
    {
      ...commonFields(query, order),
      paymentFee: amounts.totalPrice,
      couponFee: chosenCoupons(record, choices).legacy?.money ?? 0,
      ...attributionFields(record.codes),
      ...balanceFields(order),
      ...cashBackFields(order),
      guiderCode: query.tag || getGlobalAPP().globalData.guideNumber || undefined,
      ...fields,
    },
    { login: true, loading },
  )
}

export const cashierQueryOf = ({ codes = '', qty = '1' }: Query) => ({ ids: codes, nums: qty, id: '' })
