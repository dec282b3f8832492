// The fields that the creating calls share, under the server's names.
import { orderHandOff } from '@/common/goods/goodsOrigin'
import { getCurPageS } from '@/common/server/pageTrail'
import { md5 } from '@/common/server/signing'
import { localStore } from '@/common/storage/localStore'
import type { Query } from '@/host'
import type { CalculateResult } from './amounts'
import { chosenCoupons } from './choices'
import type { SingleRecord } from './singleOrder'
import type { Order } from './useOrder'

/** The fixed or the chosen store. The server's record of a store may lack everything but its number. */
function storeFields({ record, choices }: Order) {
  if (record.delivery === 'fixed' && record.store) {
    const { selfTakeNo, selfTakeStoreName, selfTakeAddress, selfTakeTel } = record.store
    return {
      selfTakeNo,
      selfTakeStoreName: selfTakeStoreName || undefined,
      selfTakeAddress: selfTakeAddress || undefined,
      selfTakeTel: selfTakeTel || undefined,
    }
  }
  if (record.delivery === 'point' && choices.point) {
    const { selfTakeNo, selfTakeStoreName } = choices.point
    return { selfTakeNo, selfTakeStoreName: selfTakeStoreName || undefined }
  }
}

/** The store or the address. On-spot pick-up replaces the address, but not a store. */
export const destinationFields = (order: Order) =>
  storeFields(order) ?? (order.delivery === 'spot' ? {} : { memberDlvAddressId: order.choices.address?.recvAddressId })

export const deliveryFields = (order: Order) => ({
  ...destinationFields(order),
  ...(order.delivery === 'spot' && { isUsePutOnSpot: 'Y' as const, onSpotMobile: order.choices.spotMobile }),
})

/** The amount paid from the balance, and the hashed pay password. */
export const balanceFields = ({ amounts, choices }: Order) =>
  Number(amounts.balanceMoneyTotal) > 0
    ? { balanceValue: amounts.balanceMoneyTotal, payPassword: md5(choices.payPassword) }
    : {}

export function couponFields({ record, choices }: Order) {
  const { legacy, goods, member } = chosenCoupons(record, choices)
  return { couponNo: legacy?.couponNo, couponsOrderItemNo: goods?.couponsNo, couponsOrderMemberNo: member?.couponsNo }
}

export const cashBackFields = ({ amounts, choices }: Order) => ({
  cashBackFeeUser: amounts.cashBackMoneyTotal ?? '0',
  fdswitch: choices.usesCashBack,
})

/** What a group order and a flash order both send: the amounts, the deductions and the destination. */
export const singleOrderFields = (order: Order<SingleRecord, CalculateResult>) => ({
  paymentFee: order.amounts.totalPrice,
  payableFee: order.record.goodsTotal,
  logisticsFee: order.amounts.logisticsTotal,
  couponsBalance: order.amounts.maxCouponsBalanceUse,
  ...couponFields(order),
  ...balanceFields(order),
  ...cashBackFields(order),
  ...deliveryFields(order),
})

/** The guide who is credited with a campaign order: the link's, else the member's own, else the last sharer. */
export const creditedGuide = (query: Query) =>
  query.tag || localStore.getLumo_my_tag() || localStore.getShareTag() || undefined

/** The stored pages and campaigns that led to the ordered products. Entries of other products are left out. */
export function attributionFields(codes: string) {
  const ordered = codes.split(',')
  const sold = Object.entries(orderHandOff.read()).filter(([code]) => ordered.includes(code))
  if (!sold.length) return {}
  const ownStep = getCurPageS().split(',').at(-1)
  return {
    thirdPartyInfo: JSON.stringify(
      sold.map(([singleCode, entry]) => ({
        singleCode,
        thirdPartyFlow: entry?.thirdPartyFlow ?? '',
        thirdPartyObjectId: entry?.thirdPartyObjectId ?? '',
      })),
    ),
    paths: JSON.stringify(
      sold.map(([singleCode, entry]) => ({ singleCode, paths: entry?.cpages ? `${entry.cpages},${ownStep}` : '' })),
    ),
  }
}
