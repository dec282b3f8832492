/*
 * Resets the pay password in two steps: requestCode, run through useSmsCode, has a code sent to
 * the member's number, and save sends that code with the MD5 of the new password. The number is
 * kept in phone, which load fills; if that left it empty, the request for a code looks it up
 * first.
 */
import { reactive, ref } from 'vue'
import { ownMobile } from '@/common/member/encryptionAndDecrypt'
import { useSmsCode } from '@/common/page/useSmsCode'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, ignoreFailure, request, toastFailure } from '@/common/server/request'
import { md5 } from '@/common/server/signing'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'

export const PASSWORD_LENGTH = 6

/** The field is masked, so a wrong character drops the whole entry: the member could not see what is left. */
export function digitsOrNothing(typed: string) {
  // The pattern also accepts empty text, so clearing the field raises no toast.
  if (/^\d*$/.test(typed)) return typed
  showPrompt.LUMOshowToast('密码只支持数字')
  return ''
}

/** Sets a new pay password, confirmed by an SMS code to the account's number. */
export function usePayPassword(onChanged: () => void) {
  const phone = ref('')
  const form = reactive({ smsCode: '', password: '' })

  async function findPhone() {
    phone.value = await ownMobile()
  }

  async function requestCode() {
    // A code typed for an earlier message is dropped before a new one is asked for, even if this
    // request then fails.
    form.smsCode = ''
    if (!phone.value) await findPhone()
    const fields = { openId: localStore.getPayOpenid(), mobileNumber: phone.value }
    await request.LumoRequest('SNSTC/sns/sms/v1/sendLostPayPasswordSms', fields, { login: true })
  }

  function firstProblem() {
    if (!form.smsCode) return '请输入验证码'
    if (!form.password) return '请输入新密码'
    return form.password.length === PASSWORD_LENGTH ? '' : '支付密码为6位数字'
  }

  const save = oneAttempt(async () => {
    const problem = firstProblem()
    if (problem) return void showPrompt.LUMOshowToast(problem)
    const fields = { verifyCode: form.smsCode, password: md5(form.password), openId: localStore.getPayOpenid() }
    try {
      await request.LumoRequest('SNSTC/sns/account/v1/resetPayPassword', fields, { login: true })
    } catch (error) {
      if (failedWith(error, 'no answer')) {
        return void showPrompt.LUMOshowToast('暂未确认修改结果，新密码可能已生效')
      }
      // Within save, only a refusal clears the code; after the other failures it stays in the
      // field for another try.
      if (failedWith(error, 'refused')) form.smsCode = ''
      return toastFailure(error)
    }
    showPrompt.LUMOshowToast('修改成功')
    onChanged()
    return oneAttempt.done
  })

  const sms = useSmsCode(requestCode, { alwaysPauses: true })
  return { phone, form, load: () => findPhone().catch(ignoreFailure), ...sms, save }
}
