/*
 * Sends a typed code to the server once the login and the code's form have been checked, and
 * reports the result in a toast.
 */
import { checkCouponCode, exchangeCouponCode } from '@/common/coupons/couponCode'
import { requireLogin } from '@/common/member/loginRequest'
import { useLateSave } from '@/common/page/lateSave'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, toastFailure } from '@/common/server/request'
import { oneAttempt } from '@/common/waiting/oneAttempt'

/** Redeems a printed code for the member. */
export function useCouponCode(onDone: () => void) {
  const reportLateSave = useLateSave()

  return oneAttempt(async (_, code: string) => {
    if (!requireLogin() || !checkCouponCode(code)) return
    try {
      await exchangeCouponCode(code)
    } catch (error) {
      // Without an answer the code may already be redeemed, so the toast sends the member to their
      // coupons instead of reporting a failure.
      if (!failedWith(error, 'no answer')) return toastFailure(error)
      return showPrompt.LUMOshowToast('暂未确认激活结果，请先查看我的优惠券')
    }
    showPrompt.LUMOshowToast('激活成功')
    reportLateSave()
    onDone()
    // Reached only after a confirmed redemption.
    return oneAttempt.done
  })
}
