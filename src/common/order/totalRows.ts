import type { OrderAmounts } from './record'
import { openBalance } from './walletVisit'

/** A line of the totals card. */
export interface TotalRow {
  label: string
  amount?: string | number
  /** Points that are due besides the amount. */
  points?: number
  sign?: string
  /** Such as 包邮. */
  tag?: string
  isRed?: boolean
  /** A hint with a link, shown below the row. */
  note?: { text: string; link: string; open: () => void }
  open?: () => void
}

const tagIfFree = (amount: string | undefined, tag: string) => (Number(amount) === 0 ? tag : '')

/** The usual rows by name. A page lists the names that it shows, and rows of its own between them. */
export function usualRows(amounts: OrderAmounts) {
  const { logisticsTotal, taxFeeTotal, miniMumBalance } = amounts
  const minimum = { text: `该订单购物卡支付最低${miniMumBalance}`, link: '立即充值 >', open: openBalance }
  return {
    goods: { label: '商品总价：', amount: amounts.salesPriceTotal },
    postage: { label: '运费：', amount: logisticsTotal, tag: tagIfFree(logisticsTotal, '包邮') },
    tax: { label: '税费：', amount: taxFeeTotal, tag: tagIfFree(taxFeeTotal, '包税') },
    balance: {
      label: '禾岚购物卡支付：',
      amount: amounts.balanceMoneyTotal,
      sign: '-￥',
      isRed: true,
      note: Number(miniMumBalance) > 0 ? minimum : undefined,
    },
    promotion: { label: '优惠活动：', amount: amounts.promoFeeTotal, sign: '-￥' },
    legacyCoupon: { label: '禾岚券：', amount: amounts.lumoCouponTotal, sign: '-￥' },
    coupons: { label: '优惠券：', amount: amounts.memberCouponsAndItemCouponsTotal, sign: '-￥' },
    cashBack: { label: '福豆：', amount: amounts.cashBackMoneyTotal, sign: '-' },
    gold: { label: '栖町购物金：', amount: amounts.maxCouponsBalanceUse, sign: '-' },
  } satisfies Record<string, TotalRow>
}

export type RowName = keyof ReturnType<typeof usualRows>
