/*
 * Checks a real name and ID number, then sends them as an update of the stored name or as a new
 * one. Agreement, identity check and pause come before the request, so a mistake in the form
 * neither reaches the server nor starts the pause. Only a failed send sets `nextAt`.
 */
import { reactive } from 'vue'
import { identityProblem, registerBuyer } from '@/common/delivery/identity'
import type { RealName } from '@/common/delivery/identityRecords'
import { useLateSave } from '@/common/page/lateSave'
import { showPrompt } from '@/common/prompts/showPrompt'
import { sendOnce } from '@/common/server/ensureDone'
import { request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { findRealNames } from './useRealNames'

/** Each certification costs the shop money, so a retry after a refusal has to wait this many milliseconds. */
const PAUSE = 5000

/** The real-name form: edits `stored` or adds a new name. */
export function useRealNameForm(stored: RealName | undefined, onSaved: () => void) {
  const form = reactive({ realName: stored?.realName ?? '', idCard: stored?.realIdcard ?? '', isAgreed: false })
  let nextAt = 0

  // The second function tells from the list whether this name and number have already arrived, for
  // when the reply to an earlier send was lost.
  const add = sendOnce(
    ({ name, number }: { name: string; number: string }) => registerBuyer(name, number),
    async ({ name, number }) => {
      const isSame = ({ realName, realIdcard }: RealName) => realName === name && realIdcard === number
      // A refused certification ("2") has to be tried again.
      return (await findRealNames()).some((known) => isSame(known) && known.certification !== '2')
    },
  )

  // Status "1" is what `isDefaultName` looks for, so an edit also asks for the name to become the
  // default.
  async function update(realNameId: string, name: string, number: string) {
    const fields = { realNameId, memberId: localStore.getMemberID(), name, number, defaultStatus: '1' } as const
    await request.LumoRequest('MEMBERTK/realName/v1/updateRealName', fields, { login: true })
  }

  const reportLateSave = useLateSave()
  const save = oneAttempt(async () => {
    if (!form.isAgreed) return void showPrompt.LUMOshowToast('请阅读隐私政策并勾选同意')
    form.realName = form.realName.trim()
    // `add` compares numbers exactly, so a typed final `x` has to become `X` before the check and
    // the send.
    form.idCard = form.idCard.trim().toUpperCase()
    const problem = identityProblem(form.realName, form.idCard)
    if (problem) return void showPrompt.LUMOshowToast(problem)
    if (Date.now() < nextAt) return void showPrompt.LUMOshowToast('操作过于频繁，请稍后！')
    try {
      await (stored ? update(stored.id, form.realName, form.idCard) : add({ name: form.realName, number: form.idCard }))
    } catch (error) {
      // Counted from the failure, not from the tap: one at 10000 ms blocks saves until 15000.
      // Failed updates count too.
      nextAt = Date.now() + PAUSE
      return toastFailure(error)
    } finally {
      reportLateSave()
    }
    localStore.setStorageSync('realNameInfo', '')
    showPrompt.LUMOshowToast('操作成功！')
    onSaved()
    return oneAttempt.done
  })

  return { form, save }
}
