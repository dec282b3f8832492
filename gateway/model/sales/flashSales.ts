import { Refusal, slice, type Shop } from '../../kit'
import { MINUTE } from '../../time'
import { isEmployee, type Member } from '../member/members'
import type { Order } from '../order/order'
import { selectionAt } from '../order/ordering'
import { orderById } from '../order/orders'
import { findFlashSku, type FlashItem, type FlashSku } from './flash'

// Who bought which flash item, and who may still buy it.

const sales = slice(() => [] as { sku: FlashSku; orderId: string }[])

/** The orders that hold a piece of these SKUs. A cancelled or refunded order has given its piece back. */
const ordersFor = (shop: Shop, skus: FlashSku[]) =>
  sales(shop)
    .filter(({ sku }) => skus.includes(sku))
    .map(({ orderId }) => orderById(shop, orderId))
    .filter(({ state }) => state !== 'cancelled' && state !== 'refunded')

export const flashStock = (shop: Shop, sku: FlashSku) =>
  Math.min(sku.quota - ordersFor(shop, [sku]).length, sku.goods.stock)

export const piecesSold = (shop: Shop, item: FlashItem) => item.sold + ordersFor(shop, item.skus).length

/** Minutes by which a session starts later for this member: customers come before the shop's staff. */
export const delayOf = (member: Member | undefined) => (isEmployee(member) ? 5 : 0)

/** Refuses a purchase that the member may not make now; otherwise prices it. */
export function flashPurchase(shop: Shop, member: Member, { skuId, qty }: { skuId: string; qty: string }) {
  const { session, item, sku } = findFlashSku(shop, skuId)
  if (shop.now() < session.startsAt + delayOf(member) * MINUTE) throw new Refusal('活动还未开始')
  if (shop.now() >= session.endsAt) throw new Refusal('活动已结束')
  if (item.isForNewCustomers && member.orderCount > 0) throw new Refusal('该商品仅限新人购买')
  const hasBought = ordersFor(shop, item.skus).some(({ memberId }) => memberId === member.id)
  if (hasBought || Number(qty) !== 1) throw new Refusal('该商品每个账号限购1件')
  if (flashStock(shop, sku) < 1) throw new Refusal('该商品已抢光')
  return { sku, selection: selectionAt(shop, [{ code: sku.goods.code, qty: 1, price: sku.price }], 'FLASH') }
}

export const recordSale = (shop: Shop, sku: FlashSku, order: Order) => void sales(shop).push({ sku, orderId: order.id })
