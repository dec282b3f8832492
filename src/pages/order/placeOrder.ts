/*
 * Turns a priced checkout into two requests to the order service: one that lets the server count
 * the total for comparison, and one that creates the order. Both start from the same common
 * fields, so the server counts with the coupons and cash back that the order will carry.
 * `compareTotals` turns a failure into a text for its caller, while `placeOrder` lets it reject
 * and otherwise resolves to the cashier's URL. Neither calls the other, so their sequence is up to
 * the caller.
 */
import { Decimal } from 'decimal.js'
import type { Calls } from '@/common/calls'
import type { CalculateResult } from '@/common/order/amounts'
import { chosenCoupons } from '@/common/order/choices'
import { attributionFields, balanceFields } from '@/common/order/creation'
import type { Order } from '@/common/order/gates'
import { failureText, request } from '@/common/server/request'
import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { systemInfo } from '@/common/tracking/systemInfo'
import { writeQuery, type Query } from '@/host'
import type { PlaceFields } from './calls'
import type { CheckoutRecord } from './confirmation'

const SPLIT = 'ORDERTK/order/v2/buildShare'
const CREATE = 'ORDERTK/order/v2/createOrder'

type Placed = Order<CheckoutRecord, Pick<CalculateResult, 'totalPrice' | 'cashBackMoneyTotal' | 'balanceMoneyTotal'>>

/** What both checkouts send, before and with the order. */
function commonFields({ codes = '', qty = '1' }: Query, { record, choices, amounts }: Placed) {
  // At most one coupon of each kind is sent; a kind that was not chosen leaves its field
  // undefined.
  const { older, goods, member } = chosenCoupons(record, choices)
  return {
    singleCodes: codes,
    qtys: qty,
    cashBackFeeUser: amounts.cashBackMoneyTotal,
    couponNo: older?.couponNo,
    couponsOrderItemNo: goods?.couponsNo,
    couponsOrderMemberNo: member?.couponsNo,
  }
}

/**
 * Tells the shop when its server counts otherwise than the phone; the order goes on all the same. Resolves to what
 * hinders it.
 */
export async function compareTotals(
  query: Query,
  order: Placed,
  place: PlaceFields & { logisticsFee?: string },
  loading = false,
) {
  const own = order.amounts.totalPrice
  // `place` is spread last, so its fields win over shared ones of the same name. The object is
  // kept because the report below repeats what was sent.
  const fields = {
    ...commonFields(query, order),
    memberId: localStore.getMemberID(),
    balanceValue: balanceFields(order).balanceValue,
    ...place,
  }
  try {
    const reply = await request.LumoRequest(SPLIT, fields, { login: true, loading })
    // The reply can hold several orders, whose fees add up to the total. Decimal adds 0.1 and 0.2
    // to exactly 0.3, and the leading 0 covers an empty reply, as `Decimal.sum` needs at least one
    // argument.
    const total = Decimal.sum(0, ...Object.values(reply.object ?? {}).map(({ paymentFee }) => paymentFee))
    if (total.eq(own)) return
    const reqDic = JSON.stringify({ ...fields, old_totlePrice: own, new_totlePrice: total.toNumber() })
    // Not awaited, so the shopper does not wait for the report. A difference resolves to
    // undefined, just as equal totals do.
    void systemInfo.esInsert({ reqUrl: SPLIT, reqDic, message: JSON.stringify(reply) }, 'requestError')
  } catch (error) {
    // Decimal throws on a fee that it cannot read, such as null, so that ends here as well as a
    // failed request.
    return failureText(error)
  }
}

type OwnFields = Pick<Calls[typeof CREATE]['fields'], 'cashBackFeeGive' | 'couponsBalance' | 'logisticsFee'>

/** Resolves to the cashier's page for the new order. */
export async function placeOrder(query: Query, order: Placed, fields: PlaceFields & OwnFields, loading = false) {
  const { record, choices, amounts } = order
  // `fields` comes last and overrides earlier fields of the same name. A tag in the query goes
  // before the app's guide number.
  const { object } = await request.LumoRequest(
    CREATE,
    {
      ...commonFields(query, order),
      paymentFee: amounts.totalPrice,
      couponFee: chosenCoupons(record, choices).older?.money ?? 0,
      ...attributionFields(record.codes),
      ...balanceFields(order),
      fdswitch: choices.usesCashBack,
      guiderCode: query.tag || getGlobalAPP().globalData.guideNumber || undefined,
      ...fields,
    },
    { login: true, loading },
  )
  // The amount is the server's `paymentFee` for the new order, not the phone's total, since the
  // two may differ.
  const cashier = writeQuery({
    orderNo: object.orderNo,
    salesTotalFee: String(object.paymentFee),
    warehouseId: record.warehouse.storehouseId,
    ids: record.codes,
    nums: query.qty ?? '1',
    id: '',
  })
  return `/pages/order/payOrderPages?${cashier}`
}
