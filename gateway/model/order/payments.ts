import { Decimal } from 'decimal.js'
import { Refusal, slice, type Shop } from '../../kit'
import { findOrders, payOrder, unpaidOrders } from './orders'

/** Started payments, by the id that a payment app uses for them. */
const payments = slice(() => new Map<string, string>())

/** For an order that can be paid now. */
export function openPayment(shop: Shop, orderNo: string) {
  unpaidOrders(shop, orderNo)
  const id = `P${orderNo}-${payments(shop).size + 1}`
  payments(shop).set(id, orderNo)
  return id
}

/** What the payment sheet shows. */
export function paymentOf(shop: Shop, id: string) {
  const orderNo = payments(shop).get(id)
  if (!orderNo) throw new Refusal('支付信息已失效，请重新支付')
  const orders = findOrders(shop, orderNo)
  return {
    orderNo,
    amount: Decimal.sum(...orders.map(({ amounts }) => amounts.payable)).toFixed(2),
    isPaid: orders.every(({ state }) => state !== 'unpaid' && state !== 'cancelled'),
  }
}

/** An order is paid once, however many payments were started for it. */
export const settlePayment = (shop: Shop, id: string) => payOrder(shop, paymentOf(shop, id).orderNo)
