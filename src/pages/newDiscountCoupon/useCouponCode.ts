import { oneAttempt } from '@/common/base/oneAttempt'
import { checkCouponCode, exchangeCouponCode } from '@/common/coupons/couponCode'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { toastFailure } from '@/common/server/request'

/** Redeems a printed code for the member. */
export const useCouponCode = (onDone: () => void) =>
  oneAttempt(async (_, code: string) => {
    if (!requireLogin() || !checkCouponCode(code)) return
    try {
      await exchangeCouponCode(code)
    } catch (error) {
      return toastFailure(error)
    }
    showPrompt.LUMOshowToast('激活成功')
    onDone()
    return oneAttempt.done
  })
