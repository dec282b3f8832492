import { Decimal } from 'decimal.js'
import { amountOf, isSame, type Sent } from '@/common/values/sentValues'
import { allocateProportionally, sum } from './allocate'

type Amount = Decimal.Value

/** Keyed by the numbers of the coupons that apply to a line. The server sends an empty list for none. */
export type CouponMap = Record<string, unknown> | readonly never[] | null

/** Which accounts a warehouse accepts, and the percentage of a line that each may pay. */
export interface PayingRules {
  id: string
  /** 1: the balance may pay. */
  isBalance?: Sent
  balanceRatio?: Amount | null
  /** "Y": shopping gold may pay. */
  isCouponsBalance?: string | null
  couponsBalanceRatio?: Amount | null
}

export interface AmountLine {
  singleCode: string
  qty: number
  salesPriceTotal: Amount
  promoDiscountPriceTotal: Amount
  /** As the server confirmed it. */
  logisticsFee: Amount
  taxFee: Amount
  /** The minimum that must be paid from the balance. */
  miniMumBalance?: Amount | null
  couponMap?: CouponMap
  couponsitemMap?: CouponMap
  couponsmemberMap?: CouponMap
  warhouse?: PayingRules | null
}

export interface PostageRule {
  postageAmount?: Sent
  isFreeAmount?: string | null
  /** Free above, not at, this amount. */
  freeAmount?: Sent
  isFreeNumber?: string | null
  freeNumber?: Sent
}

export type PostageMap = Record<string, PostageRule>

type ChosenCoupon = { couponsNo: string; discount: Amount } | null | undefined

export interface AmountInput {
  productList: readonly AmountLine[]
  /** By warehouse. */
  postageMap?: PostageMap | null
  /** Shopping gold, cash-back points and balance that the member holds. */
  couponsBalance: Amount
  cashBackBalanceTotal: Amount
  balanceFloat: Amount
  /** Percentage of the goods total that cash-back points may pay. */
  cashBackUserRatio: Amount
  /** The minimum payable amount; deductions are reduced until it is reached. */
  fuliFreeMoney: Amount
  selectCouponDic?: { couponNo: string; money: Amount } | null
  selectGatherCouponsDic?: { select: { coupon?: ChosenCoupon; MemberCoupon?: ChosenCoupon } | null }
  useCashBack: boolean
  useBalance: boolean
  useCouponsBalance: boolean
  /** Above 0 when the member ever topped up a card. */
  balanceRechargeCount: number
}

export type CalculateResult = ReturnType<typeof calculateTotleMoney>

/** "128", "0.50": two decimals, none for whole yuan. */
export const moneyText = (amount: Amount) => new Decimal(amount).toFixed(2).replace('.00', '')

const toFenBelow = (amount: Decimal) => amount.toDecimalPlaces(2, Decimal.ROUND_DOWN)
const share = (percent: Amount | null | undefined) => new Decimal(percent || (percent === 0 ? 0 : 100)).div(100)

/** What is left of each line after the deductions so far. */
type Left = (line: AmountLine) => Decimal

/** Shopping gold per line: the warehouse's limit, scaled down if the member holds less. */
function goldShares(lines: readonly AmountLine[], left: Left, held: Amount) {
  const taken = new Map(
    lines.map((line) => {
      const ratio = line.warhouse?.isCouponsBalance === 'Y' ? share(line.warhouse.couponsBalanceRatio) : 0
      return [line.singleCode, toFenBelow(left(line).times(ratio))]
    }),
  )
  // The earlier deductions may leave a line a fen below 0. That fen counts too, or the others would pay it twice.
  const total = sum(taken.values())
  if (total.lte(0)) return new Map<string, Decimal>()
  const paying = new Map([...taken].filter(([, amount]) => amount.gt(0)))
  const excess = allocateProportionally(paying, total.minus(held))
  return new Map(Array.from(taken, ([code, amount]) => [code, amount.minus(excess.get(code) ?? 0)]))
}

/** The postage of one warehouse's parcel. */
function parcelFee(rule: PostageRule | undefined, amount: Decimal, pieces: number) {
  if (!rule) return 0
  const isFree =
    (rule.isFreeAmount === 'Y' && amount.gt(amountOf(rule.freeAmount))) ||
    (rule.isFreeNumber === 'Y' && pieces >= amountOf(rule.freeNumber))
  return isFree ? 0 : amountOf(rule.postageAmount)
}

/** Postage per line. Lines of a free parcel keep the confirmed value. */
function postageShares(lines: readonly AmountLine[], left: Left, rules: PostageMap | null | undefined) {
  const postage = new Map(lines.map(({ singleCode, logisticsFee }) => [singleCode, new Decimal(logisticsFee)]))
  for (const id of new Set(lines.flatMap(({ warhouse }) => warhouse?.id ?? []))) {
    const parcel = lines.filter(({ warhouse }) => warhouse?.id === id)
    const pieces = parcel.reduce((all, { qty }) => all + Number(qty), 0)
    const fee = new Decimal(parcelFee(rules?.[id], sum(parcel.map(left)), pieces))
    if (fee.lte(0)) continue
    const equal = new Map(parcel.map(({ singleCode }) => [singleCode, 1]))
    for (const [code, part] of allocateProportionally(equal, fee)) postage.set(code, part)
  }
  return postage
}

/**
 * Computes every amount of an order from its lines and the shopper's choices. Each deduction applies to what remains
 * after the previous ones: promotion, 禾岚券, goods coupon, member coupon, cash-back points, shopping gold, balance.
 */
export function calculateTotleMoney(input: AmountInput) {
  const { productList: lines, balanceRechargeCount, selectCouponDic: legacy } = input
  const { coupon, MemberCoupon } = input.selectGatherCouponsDic?.select ?? {}
  const net = new Map(
    lines.map((line) => [line.singleCode, new Decimal(line.salesPriceTotal).minus(line.promoDiscountPriceTotal)]),
  )
  const left: Left = ({ singleCode }) => net.get(singleCode)!

  function take(shares: ReadonlyMap<string, Decimal>) {
    for (const [code, amount] of shares) net.set(code, net.get(code)!.minus(amount))
    return sum(shares.values())
  }
  function deduct(from: readonly AmountLine[], wanted: Amount) {
    const weights = new Map(from.map((line) => [line.singleCode, left(line)]))
    return take(allocateProportionally(weights, Decimal.min(wanted, sum(weights.values()))))
  }
  function useCoupon(map: 'couponMap' | 'couponsitemMap' | 'couponsmemberMap', number = '', money: Amount = 0) {
    const counted = lines.filter((line) => Object.hasOwn(line[map] ?? {}, number))
    return deduct(counted, money)
  }

  const legacyTotal = useCoupon('couponMap', legacy?.couponNo, legacy?.money)
  const goodsCouponTotal = useCoupon('couponsitemMap', coupon?.couponsNo, coupon?.discount)
  const memberCouponTotal = useCoupon('couponsmemberMap', MemberCoupon?.couponsNo, MemberCoupon?.discount)

  const cashBackLimit = toFenBelow(sum(net.values()).times(input.cashBackUserRatio).div(100))
  const cashBackTotal = deduct(lines, input.useCashBack ? Decimal.min(cashBackLimit, input.cashBackBalanceTotal) : 0)

  const isCouponsBalance =
    new Decimal(input.couponsBalance).gt(0) && lines.some(({ warhouse }) => warhouse?.isCouponsBalance === 'Y')
  const goldTotal =
    isCouponsBalance && input.useCouponsBalance ? take(goldShares(lines, left, input.couponsBalance)) : sum([])

  const postage = postageShares(lines, left, input.postageMap)

  const minimum = sum(lines.map(({ miniMumBalance }) => miniMumBalance || 0))
  const isBalanceOpen = input.useBalance && (minimum.lte(0) || balanceRechargeCount > 0)
  const balances = lines.map((line) => {
    const ratio = isBalanceOpen && isSame(line.warhouse?.isBalance, 1) ? share(line.warhouse?.balanceRatio) : 0
    return toFenBelow(left(line).plus(line.taxFee).plus(postage.get(line.singleCode)!).times(ratio))
  })
  const balanceTotal = Decimal.max(0, Decimal.min(sum(balances), input.balanceFloat))

  /** Listed in the order in which they are reduced to reach the floor. */
  const deductions = {
    balance: balanceTotal,
    cashBack: cashBackTotal,
    gold: goldTotal,
    coupons: goodsCouponTotal.plus(memberCouponTotal),
    legacy: legacyTotal,
    promotions: sum(lines.map((line) => line.promoDiscountPriceTotal)),
  }
  const goodsTotal = sum(lines.map((line) => line.salesPriceTotal))
  const taxTotal = sum(lines.map((line) => line.taxFee))
  const postageTotal = sum(postage.values())
  let payable = goodsTotal
    .plus(postageTotal)
    .plus(taxTotal)
    .minus(sum(Object.values(deductions)))

  const floor = new Decimal(input.fuliFreeMoney)
  for (const name of Object.keys(deductions) as (keyof typeof deductions)[]) {
    if (payable.gte(floor)) break
    const back = Decimal.min(floor.minus(payable), deductions[name])
    deductions[name] = deductions[name].minus(back)
    payable = payable.plus(back)
  }

  return {
    /** False when the required minimum payment from the balance is not met. */
    isGtMiniMumBalance: minimum.lte(0) || (balanceRechargeCount > 0 && balanceTotal.gte(minimum)),
    miniMumBalance: moneyText(minimum),
    salesPriceTotal: moneyText(goodsTotal),
    logisticsTotal: moneyText(postageTotal),
    taxFeeTotal: moneyText(taxTotal),
    promoFeeTotal: moneyText(deductions.promotions),
    lumoCouponTotal: moneyText(deductions.legacy),
    memberCouponsAndItemCouponsTotal: moneyText(deductions.coupons),
    cashBackMoneyTotal: moneyText(deductions.cashBack),
    balanceMoneyTotal: moneyText(deductions.balance),
    /** The floor; lower when the order costs less than that without any deduction. */
    fuliFreeMoney: payable.lt(floor) ? payable.toFixed() : input.fuliFreeMoney,
    totalPrice: moneyText(payable),
    isUseCashBalance: true,
    /** Whether the member holds shopping gold and the order accepts it. */
    isCouponsBalance,
    maxCouponsBalanceUse: deductions.gold.toFixed(2),
    couponsBalance: new Decimal(input.couponsBalance).toFixed(2),
  }
}
