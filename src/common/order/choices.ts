import { Decimal } from 'decimal.js'
import type { RecvAddress, SelfTakePoint } from '@/common/delivery/deliveryRecords'
import { calculateTotleMoney } from './amounts'
import type { Delivery, OrderRecord, PricedRecord } from './record'

/** The shopper's choices. Coupons are stored by number; an empty number means none. */
export interface OrderChoices {
  address: RecvAddress | null
  /** The chosen pick-up store. */
  point: SelfTakePoint | null
  isOnSpot: boolean
  /** The contact number for on-spot pick-up. */
  spotMobile: string
  legacyCoupon: string
  goodsCoupon: string
  memberCoupon: string
  /** Undefined until the shopper uses the switch; see `usesBalance` for the default. */
  usesBalance?: boolean
  usesCashBack: boolean
  usesGold: boolean
  payPassword: string
  agreesToNotice: boolean
}

/** The balance is on by default once a card was topped up, unless it is exactly this amount. */
const BALANCE_OFF_BY_DEFAULT = 0.66

export const usesBalance = (record: OrderRecord, choices: OrderChoices, rechargeCount: number) =>
  record.takesBalance && (choices.usesBalance ?? (rechargeCount > 0 && record.balance !== BALANCE_OFF_BY_DEFAULT))

/** The largest coupon; the first one wins a tie. */
function best<Coupon>(coupons: readonly Coupon[], amountOf: (coupon: Coupon) => number) {
  return coupons.toSorted((first, second) => amountOf(second) - amountOf(first))[0]
}

export function firstChoices(record: OrderRecord): OrderChoices {
  const needsNumber = record.needsCertificate || record.needsIdNumber
  return {
    address: record.addresses.find(({ idCard }) => !needsNumber || idCard) ?? null,
    point: null,
    isOnSpot: false,
    spotMobile: '',
    legacyCoupon: best(record.legacyCoupons, ({ money }) => money)?.couponNo ?? '',
    goodsCoupon: best(record.goodsCoupons, ({ discount }) => discount)?.couponsNo ?? '',
    memberCoupon: best(record.memberCoupons, ({ discount }) => discount)?.couponsNo ?? '',
    usesCashBack: true,
    usesGold: true,
    payPassword: '',
    agreesToNotice: true,
  }
}

const kept = (number: string, numbers: string[]) => (numbers.includes(number) ? number : '')

export const isListed = ({ addresses }: OrderRecord, chosen: RecvAddress) =>
  addresses.some(({ recvAddressId }) => recvAddressId === chosen.recvAddressId)

/**
 * The choices after a reload, without those that the new record no longer offers. It need not list every address of the
 * member, so only the address book tells whether the chosen one is gone.
 */
export function keptChoices(record: OrderRecord, before: OrderChoices): OrderChoices {
  const { recvAddressId } = before.address ?? {}
  return {
    ...before,
    address: record.addresses.find((address) => address.recvAddressId === recvAddressId) ?? before.address,
    isOnSpot: before.isOnSpot && record.allowsSpot,
    legacyCoupon: kept(
      before.legacyCoupon,
      record.legacyCoupons.map(({ couponNo }) => couponNo),
    ),
    goodsCoupon: kept(
      before.goodsCoupon,
      record.goodsCoupons.map(({ couponsNo }) => couponsNo),
    ),
    memberCoupon: kept(
      before.memberCoupon,
      record.memberCoupons.map(({ couponsNo }) => couponsNo),
    ),
  }
}

export const chosenDelivery = (record: OrderRecord, { isOnSpot }: OrderChoices): Delivery =>
  isOnSpot ? 'spot' : record.delivery

export const chosenCoupons = (record: OrderRecord, choices: OrderChoices) => ({
  legacy: record.legacyCoupons.find(({ couponNo }) => couponNo === choices.legacyCoupon) ?? null,
  goods: record.goodsCoupons.find(({ couponsNo }) => couponsNo === choices.goodsCoupon) ?? null,
  member: record.memberCoupons.find(({ couponsNo }) => couponsNo === choices.memberCoupon) ?? null,
})

/** The label of the chosen goods and member coupons; empty if none is chosen. */
export function couponName(record: OrderRecord, choices: OrderChoices) {
  const { goods, member } = chosenCoupons(record, choices)
  if (goods && member) return `叠加优惠${new Decimal(goods.discount).plus(member.discount)}元券`
  return (goods ?? member)?.name ?? ''
}

export function amountsOf(record: PricedRecord, choices: OrderChoices, balanceRechargeCount: number) {
  const { legacy, goods, member } = chosenCoupons(record, choices)
  return calculateTotleMoney({
    ...record,
    balanceFloat: record.balance,
    selectCouponDic: legacy,
    selectGatherCouponsDic: { select: { coupon: goods, MemberCoupon: member } },
    useCashBack: record.takesCashBack && choices.usesCashBack,
    useBalance: usesBalance(record, choices, balanceRechargeCount),
    useCouponsBalance: choices.usesGold,
    balanceRechargeCount,
  })
}
