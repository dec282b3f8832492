/*
 * Checks an order request against the shop's own records and turns it into a draft that
 * `placeOrder` can store. `selectionAt` supplies lines at fixed prices where a campaign sets them;
 * `draftOrder` then resolves coupons and receiver, has the bill calculated, and compares it with
 * the amounts the client sent. Only a bill that agrees is split by warehouse into parcels, whose
 * amounts become strings at that point. A failed check throws a `Refusal` before any draft exists,
 * and stock and accounts are charged later, in `placeOrder`.
 */
import { Decimal } from 'decimal.js'
import { Refusal, type Shop } from '../../kit'
import { addressOf, stores } from '../delivery/addresses'
import { buyerOf, findCard } from '../delivery/identity'
import type { Warehouse } from '../delivery/warehouses'
import { goodsOf, type Pieces } from '../goods/goods'
import type { Member } from '../member/members'
import { usableCoupons, type OrderLine, type Way } from '../wallet/coupons'
import { checkPayPassword } from '../wallet/wallet'
import { billFor, byWarehouse, payableOf, sumOf, type BillLine } from './bill'
import type { Draft, Parcel, Receiver } from './order'
import type { PricedLine, Selection } from './pricing'

/*
 * What all creating calls share. A service prices its goods, lets `draftOrder` check the call, and places the draft:
 *
 *     const { draft } = draftOrder(shop, member, fields, selectionAt(shop, [{ code, qty, price }]))
 *     return ok(placeOrder(shop, member, draft).orderNo)
 */

export type Fields = Record<string, string | undefined>

/** Store pick-up: the shopper chooses a store (0), or it is always the first (2). */
const collected: Record<string, number> = { 行李箱: 0, 戒指: 2 }

export const HOME = 1

/**
 * One product from a warehouse without pick-up puts the whole order on home delivery.
 */
export function deliveryMode(lines: PricedLine[]) {
  if (!lines.every(({ goods }) => goods.warehouse.allowsPickUp)) return HOME
  // The first line with a listed category decides. Mode 0 is valid but falsy, hence the comparison
  // with undefined and `??` instead of `||`.
  return lines.map(({ goods }) => collected[goods.category.name]).find((mode) => mode !== undefined) ?? HOME
}

/** Goods at a campaign's own prices, without promotions. */
export function selectionAt(shop: Shop, pieces: (Pieces & { price: string })[], way?: Way): Selection {
  // Decimals are immutable, so one zero can serve every line and the total.
  const promoDiscount = new Decimal(0)
  const lines = pieces.map(({ code, qty, price }) => {
    return { goods: goodsOf(shop, code), qty, price, amount: new Decimal(price).times(qty), promoDiscount }
  })
  // The leading 0 gives `Decimal.sum` an argument even when there are no lines; without any it
  // throws.
  return { lines, amount: Decimal.sum(0, ...lines.map(({ amount }) => amount)), promoDiscount, way }
}

export const piecesIn = ({ lines }: Selection) =>
  lines.map(({ goods, qty, price }) => ({ code: goods.code, qty, price }))

/** The coupons that an order request names. */
export function namedCoupons(shop: Shop, member: Member, pieces: OrderLine[], fields: Fields, way?: Way) {
  const usable = usableCoupons(shop, member, pieces, way)
  // Fields left out are skipped, but one number that is not among the usable coupons refuses the
  // whole request instead of dropping that coupon.
  return [fields.couponNo, fields.couponsOrderItemNo, fields.couponsOrderMemberNo].flatMap((number) => {
    if (!number) return []
    const found = usable.find(({ coupon }) => coupon.number === number)
    if (!found) throw new Refusal('优惠券已失效，请重新选择')
    return [found.coupon]
  })
}

/**
 * The order of the checks sets the priority: on the spot, then store pick-up, then home delivery.
 * Only the last one looks up an address and may need a verified identity card.
 */
function receiverOf(shop: Shop, member: Member, lines: PricedLine[], fields: Fields): Receiver {
  if (fields.isUsePutOnSpot === 'Y') {
    if (!fields.onSpotMobile) throw new Refusal('请填写收货人联系方式')
    return { kind: 'spot', mobile: fields.onSpotMobile }
  }
  if (deliveryMode(lines) !== HOME) {
    const point = stores.find(({ selfTakeNo }) => selfTakeNo === fields.selfTakeNo)
    if (!point) throw new Refusal('请选择自提点')
    return { kind: 'store', point }
  }
  const address = addressOf(shop, member.id, fields.memberDlvAddressId)
  if (lines.some(({ goods }) => goods.warehouse.needsIdCard) && !findCard(shop, member.id, address.idCard)) {
    throw new Refusal('收货人身份证未认证，请先上传身份证')
  }
  // The order keeps its own copy, so replacing a field of the address record later leaves the
  // order's receiver as it was.
  return { kind: 'home', address: { ...address } }
}

/**
 * Compares by value, so '5' agrees with 5.00, and a missing or empty field counts as 0.
 */
const isSame = (sent: string | undefined, own: Decimal) => new Decimal(sent || 0).eq(own)

const text = (amounts: Decimal[]) => Decimal.sum(0, ...amounts).toFixed(2)

/**
 * Sums the exact line amounts first and rounds once to two decimals. The lines get their ids in
 * `placeOrder`, because these contain the order number.
 */
function parcelOf({ warehouse, lines }: { warehouse: Warehouse; lines: BillLine[] }): Parcel {
  return {
    warehouse,
    lines: lines.map(({ goods, qty, price, amount, off }) => ({
      goods,
      qty,
      price,
      amount: amount.toFixed(2),
      gold: off.gold.toFixed(2),
    })),
    amounts: {
      goods: text(lines.map(({ amount }) => amount)),
      postage: text(lines.map(({ postage }) => postage)),
      tax: text(lines.map(({ tax }) => tax)),
      promotion: text(lines.map(({ off }) => off.promotion)),
      legacy: text(lines.map(({ off }) => off.legacy)),
      coupons: text(lines.map(({ off }) => off.coupons)),
      gold: text(lines.map(({ off }) => off.gold)),
      beans: text(lines.map(({ off }) => off.beans)),
      balance: text(lines.map(({ off }) => off.balance)),
      payable: payableOf(lines).toFixed(2),
    },
  }
}

/**
 * Checks real name, receiver, coupons and pay password of a creating call, and refuses amounts that differ from the
 * shop's own. An order with a formula of its own passes it as `count`.
 */
export function draftOrder(shop: Shop, member: Member, fields: Fields, selection: Selection, count = billFor) {
  const coupons = namedCoupons(shop, member, piecesIn(selection), fields, selection.way)
  const usesBalance = Number(fields.balanceValue) > 0
  if (selection.lines.some(({ goods }) => goods.warehouse.needsRealName) && !buyerOf(shop, member.id)) {
    throw new Refusal('请先完成实名认证')
  }
  const receiver = receiverOf(shop, member, selection.lines, fields)
  // The password is needed only when the balance pays a part.
  if (usesBalance) checkPayPassword(shop, member, fields.payPassword)

  // For balance and gold, the sent amounts merely switch the account on; how much each one pays
  // comes from `count` and is compared below.
  const bill = count(shop, member, selection, {
    coupons,
    usesBeans: fields.fdswitch === 'true',
    usesGold: Number(fields.couponsBalance) > 0,
    usesBalance,
  })
  const payable = payableOf(bill.lines)
  // All four amounts must match exactly: with 40.00 payable, a sent '40' passes and '39.99' is
  // refused. A field that was left out passes only if the shop's own amount is zero.
  const isAgreed =
    isSame(fields.paymentFee, payable) &&
    isSame(fields.balanceValue, sumOf(bill, 'balance')) &&
    isSame(fields.cashBackFeeUser, sumOf(bill, 'beans')) &&
    isSame(fields.couponsBalance, sumOf(bill, 'gold'))
  if (!isAgreed) throw new Refusal('订单金额有变动，请返回后重新下单')
  if (!bill.isMinimumMet) throw new Refusal('余额支付金额不足')

  // `placeOrder` makes one order of each parcel, and gives them a shared root number if there are
  // several.
  const parcels = byWarehouse(bill.lines).map(parcelOf)
  const draft: Draft = { parcels, receiver, coupons, guiderCode: fields.guiderCode }
  return { draft, payable }
}
