import { oneAttempt } from '@/common/base/oneAttempt'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'

/** A printed code is the coupon number followed by its password. */
const NUMBER_LENGTH = 10
const CODE_LENGTH = 16

/** Redeems a printed code for the member. */
export const useCouponCode = (onDone: () => void) =>
  oneAttempt(async (_, code: string) => {
    if (!requireLogin()) return
    if (code.length !== CODE_LENGTH) return void showPrompt.LUMOshowToast('请输入16位优惠券券码')
    try {
      await request.LumoRequest('MARKNEW/mark/coupons/exchange', {
        couponsNo: code.slice(0, NUMBER_LENGTH),
        password: code.slice(NUMBER_LENGTH),
        memberId: localStore.getMemberID(),
      })
    } catch (error) {
      return toastFailure(error)
    }
    showPrompt.LUMOshowToast('激活成功')
    onDone()
    return oneAttempt.done
  })
