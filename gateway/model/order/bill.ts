/*
 * Works out what an order costs by opening a bill with one entry per line and then filling in
 * deductions and postage. Three formulas share that structure: billFor applies per-warehouse rules
 * line by line, plainBillFor works on order totals, and offerBillFor handles a single line. The
 * order of steps matters, because each deduction is limited by what earlier ones left to pay.
 * Amounts are spread by goods code, so a code may occur only once in a selection.
 */
import { Decimal } from 'decimal.js'
import type { Shop } from '../../kit'
import type { Warehouse } from '../delivery/warehouses'
import type { Member } from '../member/members'
import { discountOf, share, type Coupon } from '../wallet/coupons'
import { heldBy, walletOf } from '../wallet/wallet'
import type { PricedLine, Selection } from './pricing'

/** The deductions, in order. The last ones are reduced first when the payable amount falls below its minimum. */
const means = ['promotion', 'legacy', 'coupons', 'gold', 'beans', 'balance'] as const
export type Means = (typeof means)[number]

/**
 * `amount` is the price before deductions, `off` what each means takes from it. Postage and tax
 * come on top and are not part of `off`.
 */
export interface BillLine extends PricedLine {
  off: Record<Means, Decimal>
  postage: Decimal
  tax: Decimal
}

interface Paying {
  coupons: Coupon[]
  usesBeans: boolean
  usesGold: boolean
  usesBalance: boolean
}

/** The share of the goods total that 福豆 may pay. */
export const BEANS_SHARE = '0.29'

/** The 福豆 earned for a paid amount in yuan. */
export const cashBackFor = (paid: string) => floorFen(new Decimal(paid).times('0.01')).toNumber()

const total = (amounts: Iterable<Decimal.Value>) => Decimal.sum(0, ...amounts)
/**
 * Rounds down to whole fen, so a percentage never gives more than its exact value: 29% of 9.99 is
 * 2.8971 and becomes 2.89.
 */
const floorFen = (amount: Decimal) => amount.toDecimalPlaces(2, Decimal.ROUND_DOWN)
const restOf = ({ amount, off }: BillLine) => amount.minus(total(Object.values(off)))

/** The minimum payable amount, as long as a deduction can be reduced. */
export const floorOf = (lines: PricedLine[]) => (lines.some(({ goods }) => goods.warehouse.hasWelfareFloor) ? 1 : 0)

/**
 * The amount has to exceed its threshold, while the number of pieces has only to reach its own.
 * With a free amount of 99, an order of exactly 99 still pays postage. An undefined threshold
 * never makes it free.
 */
export function postageOf({ postage }: Warehouse, amount: Decimal, pieces: number) {
  const isFree =
    (postage.freeAmount !== undefined && amount.gt(postage.freeAmount)) ||
    (postage.freeNumber !== undefined && pieces >= postage.freeNumber)
  return new Decimal(isFree ? 0 : postage.amount)
}

/** Each warehouse ships one parcel. */
export function byWarehouse<Line extends PricedLine>(lines: Line[]) {
  const warehouses = [...new Set(lines.map(({ goods }) => goods.warehouse))]
  return warehouses.map((warehouse) => ({
    warehouse,
    lines: lines.filter(({ goods }) => goods.warehouse === warehouse),
  }))
}

/** By goods code: each parcel's postage, in equal parts for its lines. `priceOf` counts towards free shipping. */
export function postageShares<Line extends PricedLine>(lines: Line[], priceOf: (line: Line) => Decimal) {
  return new Map(
    byWarehouse(lines).flatMap((parcel) => {
      const pieces = parcel.lines.reduce((sum, { qty }) => sum + qty, 0)
      const postage = postageOf(parcel.warehouse, total(parcel.lines.map(priceOf)), pieces)
      // Equal weights split the postage per line, whatever the price or quantity: 10 yuan over two
      // lines is 5 each.
      return [...share(postage, new Map(parcel.lines.map(({ goods }) => [goods.code, new Decimal(1)])))]
    }),
  )
}

/** Distributes an amount over the lines. */
function spread(lines: BillLine[], name: Means, amount: Decimal, weightOf: (line: BillLine) => Decimal) {
  // Adds to what the lines already carry under this name, which lets a goods coupon and a member
  // coupon both end up in `coupons`.
  const parts = share(amount, new Map(lines.map((line) => [line.goods.code, weightOf(line)])))
  for (const line of lines) line.off[name] = line.off[name].plus(parts.get(line.goods.code)!)
}

/** Reduces a deduction's total and redistributes it over the lines in proportion to their prices. */
function lower(lines: BillLine[], name: Means, amount: Decimal) {
  // Must be cleared first, since spread adds to the existing values.
  for (const line of lines) line.off[name] = new Decimal(0)
  spread(lines, name, amount, ({ amount: price }) => price)
}

const paidBy = (lines: BillLine[], name: Means) => total(lines.map(({ off }) => off[name]))

export const payableOf = (lines: BillLine[]) =>
  total(lines.map((line) => restOf(line).plus(line.postage).plus(line.tax)))

/**
 * Copies the lines, so the formulas can assign to them without changing the selection. The shared
 * `zero` is harmless because Decimal values are immutable.
 */
function openBill({ lines }: Selection) {
  const zero = new Decimal(0)
  return lines.map((line): BillLine => ({
    ...line,
    off: { promotion: line.promoDiscount, legacy: zero, coupons: zero, gold: zero, beans: zero, balance: zero },
    postage: zero,
    tax: zero,
  }))
}

/** What an order costs, line by line. */
export function billFor(
  shop: Shop,
  member: Member,
  selection: Selection,
  { coupons, usesBeans, usesGold, usesBalance }: Paying,
) {
  const lines = openBill(selection)
  const pieces = lines.map(({ goods, qty, price }) => ({ code: goods.code, qty, price }))

  // Uses at most one coupon of each kind, in this order. A coupon is capped by what is left on the
  // lines it covers: if a legacy coupon took 20 of 30 yuan, a goods coupon of 15 gives 10.
  for (const kind of ['legacy', 'goods', 'member']) {
    const coupon = coupons.find(({ batch }) => batch.kind === kind)
    if (!coupon) continue
    const { codes } = discountOf(shop, coupon.batch, pieces, selection.way)
    const covered = lines.filter(({ goods }) => codes.includes(goods.code))
    const amount = Decimal.min(coupon.batch.off, total(covered.map(restOf)))
    spread(covered, kind === 'legacy' ? 'legacy' : 'coupons', amount, restOf)
  }

  if (usesBeans) {
    // Beans pay a share of what remains after the coupons. Postage is still zero here and not in
    // the base.
    const most = floorFen(total(lines.map(restOf)).times(BEANS_SHARE))
    spread(lines, 'beans', Decimal.min(most, heldBy(shop, member, 'beans')), restOf)
  }

  if (usesGold) {
    const accepted = new Map(
      lines.map((line) => [line, floorFen(restOf(line).times(line.goods.warehouse.goldShare).div(100))]),
    )
    const golden = lines.filter((line) => accepted.get(line)!.gt(0))
    // When the lines accept more gold than the member holds, the excess is taken back in
    // proportion to what each accepted. With 30 and 10 accepted and 20 held, the excess of 20
    // splits into 15 and 5, which leaves 15 and 5.
    const excess = total(accepted.values()).minus(heldBy(shop, member, 'gold'))
    const tooMuch = share(excess, new Map(golden.map((line) => [line.goods.code, accepted.get(line)!])))
    for (const line of lines) line.off.gold = accepted.get(line)!.minus(tooMuch.get(line.goods.code) ?? 0)
  }

  // Free shipping is judged by the price after coupons, beans and gold. This has to come before
  // the balance, which may also pay for postage.
  const postage = postageShares(lines, restOf)
  for (const line of lines) line.postage = postage.get(line.goods.code)!

  const minimum = total(lines.map(({ goods }) => goods.minimumBalance))
  // Goods with a minimum balance let the balance pay only if the member has topped up before.
  if (usesBalance && (minimum.isZero() || walletOf(shop, member).hasToppedUp)) {
    for (const line of lines) {
      const due = restOf(line).plus(line.postage).plus(line.tax)
      line.off.balance = floorFen(due.times(line.goods.warehouse.balanceShare).div(100))
    }
    const held = heldBy(shop, member, 'balance')
    if (paidBy(lines, 'balance').gt(held)) lower(lines, 'balance', held)
  }
  // Measured before the loop below, which may still reduce the balance to reach the payable floor.
  const isMinimumMet = paidBy(lines, 'balance').gte(minimum)

  // Gives back deductions from the last to the first until the floor is reached. With a floor of
  // 1, a payable amount of 0.40, 0.25 from the balance and 5 from beans, the balance drops to 0
  // and the payable amount rises to 0.65; beans then drop to 4.65, which makes it 1.
  for (const name of means.toReversed()) {
    const missing = new Decimal(floorOf(lines)).minus(payableOf(lines))
    const paid = paidBy(lines, name)
    if (missing.gt(0) && paid.gt(0)) lower(lines, name, Decimal.max(paid.minus(missing), 0))
  }
  return { lines, isMinimumMet }
}

/** The second checkout's formula: on order totals, without postage, shopping gold or per-warehouse limits. */
export function plainBillFor(
  shop: Shop,
  member: Member,
  selection: Selection,
  { coupons, usesBeans, usesBalance }: Omit<Paying, 'usesGold'>,
) {
  const lines = openBill(selection)
  // An order that costs less than the floor is not raised to it; its own amount becomes the limit.
  const floor = Decimal.min(floorOf(lines), selection.amount)
  const rest = () => payableOf(lines)
  const take = (name: Means, wanted: Decimal) =>
    lower(lines, name, Decimal.max(0, Decimal.min(wanted, rest().minus(floor))))
  // Adds up the full value of the chosen coupons, without asking which lines they cover.
  const off = (isLegacy: boolean) =>
    total(coupons.filter(({ batch }) => (batch.kind === 'legacy') === isLegacy).map(({ batch }) => batch.off))

  if (rest().lt(floor)) take('promotion', selection.amount.minus(floor))
  take('legacy', off(true))
  take('coupons', off(false))
  if (usesBeans) take('beans', Decimal.min(floorFen(rest().times(BEANS_SHARE)), heldBy(shop, member, 'beans')))
  if (usesBalance) take('balance', heldBy(shop, member, 'balance'))
  return { lines, isMinimumMet: true }
}

/** The formula of points orders and activity orders: a price below the floor is raised to it, and no coupon or gold pays. */
export function offerBillFor(shop: Shop, member: Member, selection: Selection, { usesBeans, usesBalance }: Paying) {
  const lines = openBill(selection)
  const line = lines[0]!
  const floor = floorOf(lines)
  // Computed before the price is raised, so free shipping is judged by the offer's own price.
  line.postage = postageOf(line.goods.warehouse, line.amount, line.qty)
  line.amount = Decimal.max(line.amount, floor)
  if (usesBeans) {
    const most = floorFen(line.amount.times(BEANS_SHARE))
    line.off.beans = Decimal.min(most, heldBy(shop, member, 'beans'), line.amount.minus(floor))
  }
  if (usesBalance && line.goods.warehouse.balanceShare > 0) {
    // Here `balanceShare` decides whether the balance may pay, not how much. It can cover postage
    // too: for a price of 20, postage of 10 and a floor of 1, up to 29.
    line.off.balance = Decimal.min(heldBy(shop, member, 'balance'), payableOf(lines).minus(floor))
  }
  return { lines, isMinimumMet: true }
}

type Bill = ReturnType<typeof billFor>
export const sumOf = ({ lines }: Bill, name: Means) => paidBy(lines, name)
