import { Decimal } from 'decimal.js'
import type { RecvAddress, SelfTakePoint } from '@/common/delivery/deliveryRecords'
import { calculateTotleMoney } from './amounts'
import type { Delivery, OrderRecord, PricedRecord } from './record'

/** What the shopper decides. Coupons are their numbers, an empty one is none. */
export interface OrderChoices {
  address: RecvAddress | null
  /** The store, where there are several. */
  point: SelfTakePoint | null
  isOnSpot: boolean
  /** Whom to call when the goods are taken along. */
  spotMobile: string
  olderCoupon: string
  goodsCoupon: string
  memberCoupon: string
  /** Follows the record until the shopper touches it. */
  usesBalance?: boolean
  usesCashBack: boolean
  usesGold: boolean
  payPassword: string
  agreesToNotice: boolean
}

/** Whoever chose nothing pays with the balance once a card was topped up; a rest of 0.66 is left alone. */
const BALANCE_LEFT_ALONE = 0.66

export const usesBalance = (record: OrderRecord, choices: OrderChoices, rechargeCount: number) =>
  record.takesBalance && (choices.usesBalance ?? (rechargeCount > 0 && record.balance !== BALANCE_LEFT_ALONE))

/** The largest; among equals the first. */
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
    olderCoupon: best(record.olderCoupons, ({ money }) => money)?.couponNo ?? '',
    goodsCoupon: best(record.goodsCoupons, ({ discount }) => discount)?.couponsNo ?? '',
    memberCoupon: best(record.memberCoupons, ({ discount }) => discount)?.couponsNo ?? '',
    usesCashBack: true,
    usesGold: true,
    payPassword: '',
    agreesToNotice: true,
  }
}

const kept = (number: string, numbers: string[]) => (numbers.includes(number) ? number : '')

/** What was chosen stays when the record comes anew, as far as it still exists. */
export function keptChoices(record: OrderRecord, before: OrderChoices): OrderChoices {
  const { recvAddressId } = before.address ?? {}
  return {
    ...before,
    address: record.addresses.find((address) => address.recvAddressId === recvAddressId) ?? null,
    isOnSpot: before.isOnSpot && record.allowsSpot,
    olderCoupon: kept(
      before.olderCoupon,
      record.olderCoupons.map(({ couponNo }) => couponNo),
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
  older: record.olderCoupons.find(({ couponNo }) => couponNo === choices.olderCoupon) ?? null,
  goods: record.goodsCoupons.find(({ couponsNo }) => couponsNo === choices.goodsCoupon) ?? null,
  member: record.memberCoupons.find(({ couponsNo }) => couponsNo === choices.memberCoupon) ?? null,
})

/** What the row of goods and member coupons says of the choice; empty without one. */
export function couponName(record: OrderRecord, choices: OrderChoices) {
  const { goods, member } = chosenCoupons(record, choices)
  if (goods && member) return `叠加优惠${new Decimal(goods.discount).plus(member.discount)}元券`
  return (goods ?? member)?.name ?? ''
}

export function amountsOf(record: PricedRecord, choices: OrderChoices, balanceRechargeCount: number) {
  const { older, goods, member } = chosenCoupons(record, choices)
  return calculateTotleMoney({
    ...record,
    balanceFloat: record.balance,
    selectCouponDic: older,
    selectGatherCouponsDic: { select: { coupon: goods, MemberCoupon: member } },
    useCashBack: record.takesCashBack && choices.usesCashBack,
    useBalance: usesBalance(record, choices, balanceRechargeCount),
    useCouponsBalance: choices.usesGold,
    balanceRechargeCount,
  })
}
