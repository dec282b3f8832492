// What the pages of an ordinary order and of a group order share.
import type { Sent } from '@/common/values/sentValues'
import { copyText } from '@/common/prompts/copyText'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText } from '@/common/server/request'

/** For an order's actions: a toast with the action that failed and the reason. */
export const toastActionFailure = (text: string, error: unknown) =>
  showPrompt.LUMOshowToast([text, failureText(error, '')].filter(Boolean).join('，'))

/** Order and parcel numbers are shown as text, so the shopper can still select them if copying fails. */
export const copyNumber = (number: string) => copyText(number, { failure: '复制失败，请长按选择后复制' })

/** The fields about coupon, balance and 福豆 in the tracking event of a cancelled order. */
export function deductionEventFields(
  { couponCode, couponFee, cashBackFeeUser }: { couponCode?: string | null; couponFee?: Sent; cashBackFeeUser?: Sent },
  balance: Sent,
) {
  const usesBalance = Number(balance) > 0
  const usesCashBack = Number(cashBackFeeUser) > 0
  return {
    isCoupon_var: couponCode ? '是' : '否',
    couponCode_var: couponCode ?? '',
    couponName_var: '',
    couponType_var: '',
    ...(!couponCode && { couponID_var: '' }),
    couponFee_var: couponCode ? couponFee : '',
    isBalanceCash_var: usesBalance ? '是' : '否',
    balanceCashFee_var: usesBalance ? balance : 0,
    isCashback_var: usesCashBack ? '是' : '否',
    cashbackFee_var: usesCashBack ? cashBackFeeUser : 0,
  }
}
