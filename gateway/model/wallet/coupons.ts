import { Decimal } from 'decimal.js'
import { activationCodes, batches as plans, holdings, type BatchPlan } from '../../data/coupons'
import { Refusal, slice, type Shop } from '../../kit'
import { DAY, SECOND, startOfDay } from '../../time'
import { warehouses } from '../delivery/warehouses'
import { goodsOf, priceOf, promotionInForce, type Goods, type Pieces } from '../goods/goods'
import type { Member } from '../member/members'

export interface Batch extends Omit<BatchPlan, 'claim' | 'use'> {
  code: string
  /** All four times are in milliseconds. */
  claimFrom: number
  claimUntil: number
  useFrom: number
  useUntil: number
}

/** A member's coupon from a batch. */
export interface Coupon {
  number: string
  batch: Batch
  memberId: string
  takenAt: number
  startsAt: number
  endsAt: number
  /** The order that used it. */
  usedFor?: string
}

/** A quantity of a product, at the shop's price unless a group or flash sale sets its own. */
export interface OrderLine extends Pieces {
  price?: string
}

/** The purchase type. */
export type Way = 'NONE' | 'GROUP' | 'FLASH'

function openBatch(code: string, { claim = [-30, 60], use = claim, ...plan }: BatchPlan, now: number): Batch {
  const today = startOfDay(now)
  const start = (day: number) => today + day * DAY
  // Coupons end at the last second of a day.
  const end = (day: number) => today + (day + 1) * DAY - SECOND
  return {
    ...plan,
    code,
    claimFrom: start(claim[0]),
    claimUntil: end(claim[1]),
    useFrom: start(use[0]),
    useUntil: end(use[1]),
  }
}

const state = slice((shop) => {
  const batches = new Map(Object.entries(plans).map(([code, plan]) => [code, openBatch(code, plan, shop.now())]))
  const coupons: Coupon[] = []
  for (const [memberId, held] of Object.entries(holdings)) {
    for (const { batch, taken, used } of held) {
      const coupon = newCoupon(batches.get(batch)!, memberId, coupons.length, shop.now() - taken * DAY)
      coupons.push({ ...coupon, usedFor: used === undefined ? undefined : 'earlier' })
    }
  }
  return { batches, coupons, usedCodes: new Set<string>() }
})

/** When a coupon that is taken from the batch at this time can be used. */
export const validityOf = ({ lasts, useFrom, useUntil }: Batch, takenAt: number) =>
  lasts ? { startsAt: takenAt, endsAt: takenAt + lasts * DAY } : { startsAt: useFrom, endsAt: useUntil }

function newCoupon(batch: Batch, memberId: string, place: number, takenAt: number): Coupon {
  return {
    number: `${batch.kind === 'legacy' ? 'LT' : 'CP'}${String(10000001 + place)}`,
    batch,
    memberId,
    takenAt,
    ...validityOf(batch, takenAt),
  }
}

const allBatches = (shop: Shop) => [...state(shop).batches.values()]
export const findBatch = (shop: Shop, code: string) => state(shop).batches.get(code)

export const couponsOf = (shop: Shop, { id }: Member) =>
  state(shop)
    .coupons.filter(({ memberId }) => memberId === id)
    .sort((first, second) => second.takenAt - first.takenAt)

type CouponState = 'unused' | 'used' | 'expired'

/** Coupons that are not valid yet also count as unused. */
export const stateOf = (shop: Shop, { usedFor, endsAt }: Coupon): CouponState =>
  usedFor !== undefined ? 'used' : endsAt < shop.now() ? 'expired' : 'unused'

/** Neither used nor expired, and its time has begun. */
export const isUsable = (shop: Shop, coupon: Coupon) =>
  stateOf(shop, coupon) === 'unused' && coupon.startsAt <= shop.now()

/** Why the member cannot claim this batch; undefined if the claim is allowed. */
export function claimProblem(shop: Shop, member: Member, batch: Batch | undefined) {
  if (!batch) return '优惠券不存在'
  const now = shop.now()
  if (now < batch.claimFrom) return '领取还未开始'
  if (now > batch.claimUntil) return '领取已结束'
  if (batch.isForNewcomers && member.orderCount > 0) return '仅限新用户领取'
  if (batch.levels && !member.receiveLevel.split(',').some((level) => batch.levels!.includes(level))) {
    return '您的会员等级暂不能领取'
  }
  if (couponsOf(shop, member).some((coupon) => coupon.batch === batch)) return '您已领取过该优惠券'
}

/** Grants a coupon that was won or bought, ignoring the batch's claim conditions. */
export function giveCoupon(shop: Shop, member: Member, batchCode: string, number?: string) {
  const batch = findBatch(shop, batchCode)
  if (!batch) throw new Refusal('优惠券不存在')
  const { coupons } = state(shop)
  const coupon = newCoupon(batch, member.id, coupons.length, shop.now())
  if (number) coupon.number = number
  coupons.push(coupon)
  return coupon
}

export function claimCoupon(shop: Shop, member: Member, batchCode: string) {
  const problem = claimProblem(shop, member, findBatch(shop, batchCode))
  if (problem) throw new Refusal(problem)
  return giveCoupon(shop, member, batchCode)
}

/** Redeems a printed code; the coupon keeps the code's number. */
export function activateCode(shop: Shop, member: Member, number: string, password: string) {
  const code = activationCodes[number]
  if (code?.password !== password) throw new Refusal('券码或密码不正确')
  const { usedCodes } = state(shop)
  if (usedCodes.has(number)) throw new Refusal('该券码已经被兑换过了', -1)
  if (couponsOf(shop, member).some(({ batch }) => batch.code === code.batch)) {
    throw new Refusal('每人只能兑换一次哦', -3)
  }
  usedCodes.add(number)
  return giveCoupon(shop, member, code.batch, number)
}

export function coversGoods({ goods: wanted = {} }: Pick<Batch, 'goods'>, goods: Goods) {
  const { categories, makers, codes, warehouses: sources } = wanted
  return (
    (!categories || goods.category.path.some(({ name }) => categories.includes(name))) &&
    (!makers || makers.includes(goods.maker.name)) &&
    (!codes || codes.includes(goods.code)) &&
    (!sources || sources.some((name) => warehouses[name] === goods.warehouse))
  )
}

/** Whether a coupon applies to this product now, apart from its minimum spend. */
function countsFor(shop: Shop, batch: Batch, goods: Goods, way: Way) {
  if (!coversGoods(batch, goods)) return false
  if (way === 'GROUP') return batch.kind === 'member' && !!batch.isForGroups
  if (way === 'FLASH') return batch.kind === 'member' && !!batch.isForFlashSales
  const promotion = promotionInForce(shop, goods)
  if (!promotion) return goods.takesCoupons
  return promotion.takesCoupons && !batch.isWithoutPromotions && batch.kind !== 'legacy'
}

const amountOf = (shop: Shop, { code, qty, price }: OrderLine) =>
  new Decimal(price ?? priceOf(shop, goodsOf(shop, code))).times(qty)

/**
 * A coupon's discount on these lines, and the eligible lines. The minimum spend is checked on their sum, before
 * amount-off promotions.
 */
export function discountOf(shop: Shop, batch: Batch, lines: OrderLine[], way: Way = 'NONE') {
  const counted = lines.filter(({ code }) => countsFor(shop, batch, goodsOf(shop, code), way))
  const amount = Decimal.sum(0, ...counted.map((line) => amountOf(shop, line)))
  const isReached = counted.length > 0 && amount.gte(batch.from)
  return {
    discount: isReached ? Decimal.min(batch.off, amount) : new Decimal(0),
    codes: isReached ? counted.map(({ code }) => code) : [],
    weights: new Map(counted.map((line) => [line.code, amountOf(shop, line)])),
  }
}

/** The member's coupons that this order may use, largest first, each with its eligible product codes. */
export function usableCoupons(shop: Shop, member: Member, lines: OrderLine[], way: Way = 'NONE') {
  return couponsOf(shop, member)
    .filter((coupon) => isUsable(shop, coupon))
    .map((coupon) => ({ coupon, codes: discountOf(shop, coupon.batch, lines, way).codes }))
    .filter(({ codes }) => codes.length)
    .sort((first, second) => Number(second.coupon.batch.off) - Number(first.coupon.batch.off))
}

/** Marks an order's coupons as used: all of them or none. */
export function useCoupons(shop: Shop, member: Member, numbers: string[], orderNo: string) {
  const wanted = numbers.map((number) => couponsOf(shop, member).find((coupon) => coupon.number === number))
  for (const coupon of wanted) {
    if (!coupon || !isUsable(shop, coupon)) throw new Refusal('优惠券已失效，请重新选择')
  }
  for (const coupon of wanted) coupon!.usedFor = orderNo
}

/** Restores the coupons of a cancelled order. */
export function returnCoupons(shop: Shop, orderNo: string) {
  for (const coupon of state(shop).coupons) if (coupon.usedFor === orderNo) coupon.usedFor = undefined
}

/** The coupons for a price estimate: those that the member holds or could claim, and can use now. */
export function offersTo(shop: Shop, member: Member | undefined, kinds: Batch['kind'][]) {
  const held = new Map(member && couponsOf(shop, member).map((coupon) => [coupon.batch, coupon]))
  const now = shop.now()
  const isOpen = (batch: Batch) =>
    batch.isOffered &&
    (batch.lasts || batch.useFrom <= now) &&
    (member ? !claimProblem(shop, member, batch) : !batch.levels && batch.claimFrom <= now && now <= batch.claimUntil)
  return allBatches(shop)
    .filter(({ kind }) => kinds.includes(kind))
    .map((batch) => ({ batch, coupon: held.get(batch) }))
    .filter(({ batch, coupon }) => (coupon ? isUsable(shop, coupon) : isOpen(batch)))
}

/**
 * Distributes an amount in proportion to the weights, to the fen. The largest weight goes first, and the last one gets
 * the remainder.
 */
export function share(amount: Decimal, weights: ReadonlyMap<string, Decimal>) {
  const entries = [...weights].sort(([, first], [, second]) => second.cmp(first))
  const total = Decimal.sum(0, ...weights.values())
  let rest = amount
  return new Map(
    entries.map(([code, weight], index) => {
      if (amount.lte(0)) return [code, new Decimal(0)]
      if (index === entries.length - 1) return [code, rest]
      const part = weight.div(total).toDecimalPlaces(8, Decimal.ROUND_DOWN).times(amount).toDecimalPlaces(2)
      rest = rest.minus(part)
      return [code, part]
    }),
  )
}
