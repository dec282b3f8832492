/*
 * Keeps the form of a trial application and sends it once its fields pass the checks. The trial
 * comes from the hand-off store, and choosing an address as its destination also fills in the
 * contact number. `submit` goes through login, form check and sending in that order. A sent
 * application and a refusal with `FINAL_REFUSAL` both lead back to the page before, while other
 * failures leave the form open.
 */
import { reactive } from 'vue'
import { requireLogin } from '@/common/member/loginRequest'
import { useBackSoon } from '@/common/page/backSoon'
import { useLateSave } from '@/common/page/lateSave'
import { showPrompt } from '@/common/prompts/showPrompt'
import { SENT_BEFORE, sendOnce } from '@/common/server/ensureDone'
import { refusedWith, request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { cleanMobile } from '@/common/values/checkMobile'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import type { ApplicationFields } from './calls'
import { handedTrial } from './handOff'
import { findTrialInfo } from './trialItems'
import { useTrialDestination } from './useTrialDestination'

/**
 * The `u` flag makes the braces count as code points. Without a `g` flag, `test` keeps no position
 * between calls.
 */
const EMOJI = /[\u{1F300}-\u{1F64F}]/u
const FINAL_REFUSAL = -1

/** The application for the trial that the detail page handed over. */
export function useApplication() {
  const trial = handedTrial.read()
  const form = reactive({ questionContext: '', contactTel: '' })
  // An address without a phone number empties the field, and `findProblem` then asks for one.
  const destination = useTrialDestination(trial, ({ recvMobile }) => (form.contactTel = recvMobile ?? ''))
  const backSoon = useBackSoon()
  const reportLateSave = useLateSave()

  // The second function looks up whether the member has applied: `partakeStatus` must be 'Y', so a
  // missing record counts as not applied.
  const createTrial = sendOnce(
    (fields: ApplicationFields) => request.LumoRequest('ORDERTK/trial/v1/createTrial', fields, { login: true }),
    async ({ itemId, memberId }) => (await findTrialInfo(itemId, memberId))?.partakeStatus === 'Y',
  )

  function findProblem() {
    const { questionContext, contactTel } = form
    if (!destination.fieldsFor(contactTel)) return '请选择提货地址！'
    if (!questionContext) return '请填写申请提问！'
    if (!contactTel) return '请填写联系方式！'
    if (cleanMobile(contactTel).length > 11) return '请输入正确的手机号'
    if (EMOJI.test(questionContext + contactTel)) return '不支持表情！'
  }

  const submit = oneAttempt(async () => {
    if (!requireLogin()) return
    const problem = findProblem()
    if (problem) return showPrompt.LUMOshowToast(problem)
    const ids = { itemId: trial?.id ?? '', memberId: localStore.getMemberID() }
    try {
      const isSent = await createTrial({ ...ids, ...form, ...destination.fieldsFor(form.contactTel) })
      // Reached whether `isSent` is true or false. After a refusal the stored trial stays.
      handedTrial.remove(ids.itemId)
      reportLateSave()
      showPrompt.LUMOshowToast(isSent ? '提交成功！' : SENT_BEFORE)
    } catch (error) {
      toastFailure(error)
      if (!refusedWith(error, FINAL_REFUSAL)) return
    }
    backSoon()
    return oneAttempt.done
  })

  return { trial, form, destination, submit }
}
