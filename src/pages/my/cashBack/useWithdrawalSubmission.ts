import { ref } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { loginRequest } from '@/common/member/loginRequest'
import { qiyuKF } from '@/common/member/qiyuKF'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, failureText, request, toastFailure } from '@/common/server/request'
import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import type { Withdrawal } from './useWithdrawal'

/** Sends a withdrawal from this client. No control calls `submit` while withdrawals are made in the mini program. */
export function useWithdrawalSubmission({ payee, amount, limits }: Withdrawal) {
  const dialog = ref<'below minimum' | 'result'>()
  /** Empty after a success. */
  const problem = ref('')

  const reachesMinimum = (text?: string) => Number(text) >= limits.minimum

  const submit = oneAttempt(async ({ whileOpen }) => {
    if (!loginRequest.isLogin()) return showPrompt.LUMOshowToast('您未登录')
    if (!limits.mayWithdrawToday) return showPrompt.LUMOshowToast('每人每天仅可提现一次')
    if (![amount.text, payee.data.value?.availableAmount].every(reachesMinimum)) {
      dialog.value = 'below minimum'
      return
    }
    try {
      const fields = { mid: localStore.getMobileNumber(), amount: amount.text }
      await request.LumoRequest_activity_php('RODUvo/yx/index.php/Api/Qm/doWithdraw', fields, {
        login: true,
        loading: true,
      })
      limits.mayWithdrawToday = false
      problem.value = ''
    } catch (error) {
      if (failedWith(error, 'no answer')) {
        // The server may have taken it: only its limits can allow another attempt.
        limits.mayWithdrawToday = false
        toastFailure(error)
        await whileOpen()
        return payee.load()
      }
      problem.value = failureText(error)
    }
    dialog.value = 'result'
  })

  /** The button of the result dialog. */
  function goOn() {
    if (problem.value) return qiyuKF.openKF()
    getGlobalAPP().globalData.withdraw_state = true
    schemeHandler.navigateBack()
  }

  return { dialog, problem, submit, goOn }
}
