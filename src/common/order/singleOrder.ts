import type { OrderCoupon } from '@/common/coupons/couponChoosers'
import { withIdNo } from '@/common/delivery/deliveryAddress'
import type { RecvAddress, SelfTakePoint } from '@/common/delivery/deliveryRecords'
import { listOf } from '@/common/values/listOf'
import { amountOf } from '@/common/values/sentValues'
import type { CouponMap, PayingRules, PostageMap } from './amounts'
import {
  blankRecord,
  deliveryOf,
  isRegionalSupplier,
  orderCoupons,
  percentOf,
  type OrderedLine,
  type PricedRecord,
} from './record'

/** What the confirmations of group, flash and points orders share. The store's fields are those of a fixed pick-up. */
export interface SingleConfirm extends Partial<SelfTakePoint> {
  single: {
    singleCode: string
    storehouseId: string
    storehouseName: string
    supplierId?: string | null
    erpCode: string
    isFollowQywx?: string
    isSubscribeWxapp?: string
    miniMumBalance?: number | null
    wareHouseObject?: (PayingRules & { serviceType?: number | string }) | null
  }
  logisticsFee?: number | null
  postageMap?: PostageMap | null
  addressList?: RecvAddress[] | null
  /** 0 one of `selfTakeList`, 2 the fixed store, else home delivery. */
  fetchGood: number
  selfTakeList?: SelfTakePoint[] | null
  /** "N": the consignee's ID card need not be certified. */
  isCardno: string
  isRealName: string
  jdSupperId?: string | null
  couponsOrderMember?: OrderCoupon[] | null
  couponsBalanceMember?: { couponsBalance: number } | null
  /** "N": the balance may not pay. */
  IsBalance: string
  balanceTotal?: number | null
  /** "N": cash-back points may not pay. */
  isCashBack?: string
  cashBackBalanceTotal?: number | null
  /** A fraction: 0.5 is half. */
  cashbackUseRatio?: number | string | null
  /** "N": at least 1 yuan is left to pay. */
  isFuliFree: string
  tag?: string | null
}

/** Values that each kind of order reads from different fields of its reply. */
interface SingleValues {
  line: Omit<OrderedLine, 'erpCode'>
  goodsTotal: number | null | undefined
  /** "Y": only for followers of the official account. */
  isFollow?: string | null
  /** The member coupons that apply, where the service names them. Otherwise every offered one does. */
  couponsmemberMap?: CouponMap
}

export type SingleRecord = ReturnType<typeof singleRecord>

/** Reads the confirmation of one product. Such orders have no promotion and no tax, and take member coupons only. */
export function singleRecord(reply: SingleConfirm, { line, goodsTotal, isFollow, couponsmemberMap }: SingleValues) {
  const { single, selfTakeNo = '', selfTakeStoreName = '', selfTakeAddress = '', selfTakeTel = '' } = reply
  const { singleCode, erpCode, wareHouseObject } = single
  const qty = Number(line.qty)
  const memberCoupons = orderCoupons(reply.couponsOrderMember)
  const sums = { goodsTotal: amountOf(goodsTotal), postage: amountOf(reply.logisticsFee) }
  const record: PricedRecord = {
    ...blankRecord,
    codes: singleCode,
    lines: [{ ...line, erpCode }],
    warehouseName: single.storehouseName,
    storehouseId: single.storehouseId,
    addresses: listOf(reply.addressList).map(withIdNo),
    delivery: deliveryOf(reply.fetchGood),
    store: { selfTakeNo, selfTakeStoreName, selfTakeAddress, selfTakeTel },
    points: listOf(reply.selfTakeList),
    needsCertificate: reply.isCardno !== 'N',
    needsIdNumber: String(wareHouseObject?.serviceType) === '1',
    needsRealName: reply.isRealName === 'Y',
    asks: {
      follow: isFollow === 'Y',
      guide: single.isFollowQywx === 'Y',
      miniProgram: single.isSubscribeWxapp === 'Y',
    },
    regionalLines: isRegionalSupplier(single.supplierId, reply.jdSupperId) ? [{ erpCode, qty }] : [],
    memberCoupons,
    takesBalance: reply.IsBalance !== 'N',
    balance: amountOf(reply.balanceTotal),
    takesCashBack: reply.isCashBack !== 'N',
    cashBackBalanceTotal: amountOf(reply.cashBackBalanceTotal),
    inviteCode: reply.tag ?? '',
    productList: [
      {
        singleCode,
        qty,
        salesPriceTotal: sums.goodsTotal,
        promoDiscountPriceTotal: 0,
        taxFee: 0,
        logisticsFee: sums.postage,
        miniMumBalance: single.miniMumBalance,
        couponsmemberMap: couponsmemberMap ?? Object.fromEntries(memberCoupons.map(({ couponsNo }) => [couponsNo, {}])),
        warhouse: wareHouseObject,
      },
    ],
    postageMap: reply.postageMap,
    couponsBalance: amountOf(reply.couponsBalanceMember?.couponsBalance),
    cashBackUserRatio: percentOf(reply.cashbackUseRatio),
    fuliFreeMoney: reply.isFuliFree === 'N' ? 1 : 0,
  }
  return { ...record, ...sums }
}
