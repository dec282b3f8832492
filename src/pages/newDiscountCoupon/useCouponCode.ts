import { oneAttempt } from '@/common/base/oneAttempt'
import { usePagePresence } from '@/common/base/pagePresence'
import { checkCouponCode, exchangeCouponCode } from '@/common/coupons/couponCode'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, toastFailure } from '@/common/server/request'
import { host, onAppEvent } from '@/host'

const LATE_ACTIVATION = 'lateCouponActivation'

/** For the list of coupons: loads it again when one arrives after the page for codes was closed. */
export const onLateActivation = (reload: () => unknown) => onAppEvent(LATE_ACTIVATION, reload)

/** Redeems a printed code for the member. */
export function useCouponCode(onDone: () => void) {
  const { isClosed } = usePagePresence()

  return oneAttempt(async (_, code: string) => {
    if (!requireLogin() || !checkCouponCode(code)) return
    try {
      await exchangeCouponCode(code)
    } catch (error) {
      if (!failedWith(error, 'no answer')) return toastFailure(error)
      return showPrompt.LUMOshowToast('暂未确认激活结果，请先查看我的优惠券')
    }
    showPrompt.LUMOshowToast('激活成功')
    if (isClosed()) host.events.emit(LATE_ACTIVATION)
    else onDone()
    return oneAttempt.done
  })
}
