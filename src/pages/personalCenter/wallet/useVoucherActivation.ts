import { reactive } from 'vue'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'

/** Binds a printed voucher to the member's account. The form stays afterwards, for the next one. */
export function useVoucherActivation() {
  const form = reactive({ couponNo: '', password: '' })

  const activate = oneAttempt(async () => {
    form.couponNo = form.couponNo.trim()
    form.password = form.password.trim()
    if (!form.couponNo) return void showPrompt.LUMOshowToast('请输入优惠券卡号')
    if (!form.password) return void showPrompt.LUMOshowToast('请输入优惠券密码')
    if (!requireLogin()) return
    const fields = { ...form, openId: localStore.getPayOpenid(), memberId: localStore.getMemberID() }
    try {
      await request.LumoRequest('MEMBERTK/member/v1/active', fields, { login: true })
      showPrompt.LUMOshowToast('激活成功')
    } catch (error) {
      if (!failedWith(error, 'no answer')) return toastFailure(error)
      // It may be active: a second try would then say that the voucher was used, as if by somebody else.
      showPrompt.LUMOshowToast('暂未确认激活结果，请先查看我的优惠券')
    }
  })

  return { form, activate }
}
