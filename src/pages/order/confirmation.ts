/*
 * Turns the server's confirmation into the record that the checkout works with. Flags sent as "Y"
 * or "N" become booleans, missing lists become empty ones, and facts about single products are
 * combined into facts about the whole order. The part typed as PricedRecord is built first and
 * then spread into the result, which adds the display lines, the warehouse and the page's own
 * flags.
 */
import { Decimal } from 'decimal.js'
import { withIdNo } from '@/common/delivery/deliveryAddress'
import { deliveryOf, type PricedRecord } from '@/common/order/record'
import { util } from '@/common/util'
import type { ConfirmLine, OrderConfirm } from './calls'

const BEAUTY = '美妆个护5'

/** A confirmed order as the checkout needs it. */
export type CheckoutRecord = ReturnType<typeof checkoutRecord>

/** Name and value of each option, such as "颜色:红色,尺码:XL". */
const optionsText = ({ singleAttr }: ConfirmLine) =>
  Object.entries(singleAttr ?? {})
    .map((pair) => pair.join(':'))
    .join(',')

/**
 * The codes are stored as passed in, not derived from the reply's lines.
 */
export function checkoutRecord(codes: string, reply: OrderConfirm) {
  const lines = reply.confirmProductList
  // Both conditions must hold on the same line, and the stock state must be exactly true; a
  // missing state doesn't make a line regional.
  const isRegional = ({ supplierId, areaStockState }: ConfirmLine) =>
    supplierId === reply.jdSupperId && areaStockState === true
  // Missing flags fall to different sides. A certificate is needed and the balance accepted unless
  // the reply says "N", whereas a real name is needed only on "Y". On-spot pick-up needs "Y" for
  // the order, and a single line with "N" rules it out, but a line without the flag doesn't.
  const record: PricedRecord = {
    codes,
    addresses: (reply.memberAddrList ?? []).map(withIdNo),
    delivery: deliveryOf(reply.fetchGood),
    allowsSpot: reply.isAllowPutOnSpot === 'Y' && lines.every(({ warhouse }) => warhouse?.isAllowPutOnSpot !== 'N'),
    store: reply.selfTake,
    needsCertificate: reply.isCardno !== 'N',
    needsIdNumber: lines.some(({ warhouse }) => String(warhouse?.serviceType) === '1'),
    needsRealName: reply.isRealName === 'Y',
    regionalLines: lines.filter(isRegional),
    olderCoupons: reply.couponList ?? [],
    goodsCoupons: reply.couponsOrderItem ?? [],
    memberCoupons: reply.couponsOrderMember ?? [],
    balance: reply.userTotalBalanceCash,
    takesBalance: reply.isAllowBalance !== 'N',
    takesCashBack: !!Number(reply.isCashBack),
    productList: lines,
    postageMap: reply.postageMap,
    couponsBalance: reply.couponsBalanceMember?.couponsBalance ?? 0,
    cashBackBalanceTotal: reply.cashBackBalanceTotal,
    // In binary numbers 100 times 0.29 is a little less than 29.
    cashBackUserRatio: new Decimal(reply.cashBackUserRatio || 0).times(100),
    fuliFreeMoney: reply.fuliFree,
  }
  // The storehouse is that of the first line. Tax counts as free only for the number 0 or the text
  // "0", so a missing total isn't free. One line that refuses points blocks the exchange for the
  // order, while one line that asks for a follow, a guide or the mini program is enough to ask.
  return {
    ...record,
    lines: lines.map((line) => ({
      code: line.singleCode,
      erpCode: line.erpCode,
      title: line.title,
      picture: line.mobileImage[0] ?? '',
      options: optionsText(line),
      price: line.salesPrice,
      qty: line.qty,
    })),
    warehouse: {
      id: reply.mergeWareHouseId,
      name: reply.mergeWareHouseName,
      storehouseId: lines[0]?.storehouseId ?? '',
    },
    goodsTotal: reply.salesFeeTotal,
    isTaxFree: reply.taxFeeTotal === 0 || reply.taxFeeTotal === '0',
    /** An order that is paid with points shows nothing else. */
    payablePoints: reply.payableIntegral,
    /** Points can be turned into balance for it. */
    takesPoints: util.canUsePoints() && lines.every(({ warhouse }) => warhouse?.isIntegral !== 'N'),
    /** 禾岚券 are for goods without a promotion. */
    takesOlderCoupons: lines.some(({ activityId }) => activityId === null),
    inviteCode: reply.tag ?? '',
    asks: {
      follow: lines.some(({ isFollow }) => isFollow === 'Y'),
      guide: lines.some(({ isFollowQywx }) => isFollowQywx === 'Y'),
      miniProgram: lines.some(({ isSubscribeWxapp }) => isSubscribeWxapp === 'Y'),
    },
    isBeauty: lines.some(({ gyCategory }) => gyCategory?.categoryPathText.includes(BEAUTY)),
  }
}
