/*
 * Decides whether a member may buy a group SKU at this moment, and counts the pieces bought.
 * `groupPurchase` finds the SKU and the group, checks the offer and then the group, and only then
 * prices the selection. It books no seat and records no order.
 */
import { Refusal, type Shop } from '../../kit'
import type { Member } from '../member/members'
import { selectionAt } from '../order/ordering'
import { groupOrders } from '../order/orders'
import { findGroupSku, type GroupItem, type GroupSku } from './groupCampaigns'
import { findGroup, seatsOf, stateOf, type Group } from './groups'

// Who may buy a group item, and how many pieces were bought.

const refusals = { full: '该团已满员，请选择其他团', formed: '该团已满员，请选择其他团', failed: '该团已结束' }

/**
 * Starts from 26 plus the default variant's weekly sales. With 40 of those and paid orders of 1
 * and 2 pieces the result is 69.
 */
export const piecesSold = (shop: Shop, item: GroupItem) =>
  groupOrders(shop)
    .filter(({ purchase, since }) => purchase.sku.item === item && since.paid)
    .reduce((sum, { lines }) => sum + lines[0]!.qty, 26 + item.skus[0]!.goods.sales.week)

/**
 * The first rule that fails decides the message, so the order of the checks matters.
 */
function checkOffer(shop: Shop, member: Member, { item, goods }: GroupSku, qty: number) {
  if (item.isWithdrawn) throw new Refusal('单品已下架')
  if (shop.now() < item.beginsAt) throw new Refusal('团购还未开始')
  if (shop.now() >= item.campaign.endsAt) throw new Refusal('该团购已结束')
  if (item.isForNewCustomers && member.orderCount > 0) throw new Refusal('该商品仅限新人参团')
  if (item.requires === 'premium' && !member.vipObject) throw new Refusal('您暂无购买资格，请联系VIP客户经理')
  // Text that is not a number arrives as NaN, which fails the integer test like 1.5 does.
  if (!(Number.isInteger(qty) && qty >= 1 && qty <= item.maxNum)) throw new Refusal(`每单限购${item.maxNum}件`)
  if (goods.stock < qty) throw new Refusal('商品库存不足')
}

function checkGroup(shop: Shop, member: Member, group: Group, sku: GroupSku) {
  const seats = seatsOf(shop, group)
  const state = stateOf(shop, group)
  // Another variant of the same item may join. A group without seats is still waiting for its
  // first payment, so it is refused as if it didn't exist.
  if (group.sku.item !== sku.item || !seats.length) throw new Refusal('该团不存在')
  if (seats.some((seat) => seat.member.id === member.id)) throw new Refusal('您已经参加了此团')
  if (state !== 'open') throw new Refusal(refusals[state])
  // An unpaid order holds no seat yet, so the seat check above can't notice it.
  const hasUnpaidOrder = groupOrders(shop).some(
    (order) => order.purchase.group === group && order.memberId === member.id && order.state === 'unpaid',
  )
  if (hasUnpaidOrder) throw new Refusal('您在此团有待付款的订单，请先完成支付')
}

/** Refuses a purchase that the member may not make now; otherwise prices it. Without `groupId` it opens a group. */
export function groupPurchase(
  shop: Shop,
  member: Member,
  fields: { groupItemSkuId: string; qty: string; groupId?: string },
) {
  const sku = findGroupSku(shop, fields.groupItemSkuId)
  const qty = Number(fields.qty)
  const group = fields.groupId ? findGroup(shop, fields.groupId) : undefined
  checkOffer(shop, member, sku, qty)
  if (group) checkGroup(shop, member, group, sku)
  return { sku, group, selection: selectionAt(shop, [{ code: sku.goods.code, qty, price: sku.price }], 'GROUP') }
}
