/*
 * Holds the state of the withdrawal page: the amount, the payee, and the limits set by the server.
 * The payee's record prefills the amount, and the summary sets the limits. The result is also
 * handed to `useWithdrawalSubmission`, which reads the same amount and limits and changes the
 * daily one after an attempt.
 */
import { reactive, ref } from 'vue'
import { LogonWithoutPassword } from '@/common/member/LogonWithoutPassword'
import { useLoading } from '@/common/page/loading'
import { loadWithSideBlock } from '@/common/page/sideBlock'
import { showPrompt } from '@/common/prompts/showPrompt'
import { toastFailure } from '@/common/server/request'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { prefilled } from './prefilled'
import { findPayee, findRebateSummary } from './rebateAccount'

const WARN_ABOVE = 100

export function useWithdrawal() {
  const amount = prefilled()
  // Until the summary has arrived, withdrawing counts as not allowed today.
  const limits = reactive({ minimum: 2, mayWithdrawToday: false })
  const showsServiceCode = ref(false)

  // A response without the record leaves the sum and the name that are shown.
  const findOrKeepPayee = async (): ReturnType<typeof findPayee> => (await findPayee()) ?? payee.data.value
  const payee = useLoading(findOrKeepPayee, {
    keepsContent: true,
    onLoaded: (found) => found && amount.prefill(found.availableAmount),
  })
  const summary = useLoading(findRebateSummary, {
    onLoaded({ minAuditCash, isWithdraw }) {
      // A response without a minimum changes neither limit, so a refusal set after an unanswered
      // attempt stays in force.
      if (!Number(minAuditCash)) return
      limits.minimum = Number(minAuditCash)
      limits.mayWithdrawToday = !!isWithdraw
    },
  })

  const load = () => loadWithSideBlock(payee, summary)

  // Going above the maximum only warns, and the text is kept. 100 passes silently, 100.01 brings
  // the toast.
  function typeAmount(text: string) {
    amount.type(text)
    if (Number(text) > WARN_ABOVE) showPrompt.LUMOshowToast(`单次提现金额最大不得超过${WARN_ABOVE}`)
  }

  // Counts as typing, so a later reload does not change the amount. Without a record it empties
  // the field.
  const takeAll = () => amount.type(payee.data.value?.availableAmount ?? '')

  /** Withdrawals are made in the mini program, by members who have added a guide. The others are shown how to add one. */
  const confirm = oneAttempt(async ({ whileOpen }) => {
    try {
      const guides = await whileOpen(LogonWithoutPassword.hasQyGuide())
      // A guide flag with a count of 0 is treated like no guide.
      if (guides?.HAS_QY_GUIDE && guides.qy_guide_num > 0) showPrompt.LUMOshowToast('请在微信小程序上面提现')
      else showsServiceCode.value = true
    } catch (error) {
      toastFailure(error)
    }
  })

  // The payee's `load` is replaced by the joint one, so that the submission, which calls
  // `payee.load()` after an unanswered attempt, gets fresh limits too.
  return { payee: { ...payee, load }, amount, limits, showsServiceCode, typeAmount, takeAll, confirm }
}

export type Withdrawal = ReturnType<typeof useWithdrawal>
