import { reactive } from 'vue'
import { oneAttempt } from '@/common/base/oneAttempt'
import { identityProblem, registerBuyer } from '@/common/delivery/identity'
import type { RealName } from '@/common/delivery/identityRecords'
import { useLateSave } from '@/common/page/lateSave'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { findRealNames } from './useRealNames'

/** Each certification costs the shop money, so a retry after a refusal has to wait this many milliseconds. */
const PAUSE = 5000

/** The real-name form: edits `stored` or adds a new name. */
export function useRealNameForm(stored: RealName | undefined, onSaved: () => void) {
  const form = reactive({ realName: stored?.realName ?? '', idCard: stored?.realIdcard ?? '', isAgreed: false })
  let nextAt = 0

  /** Added without an answer: the name may be on file, and the server would refuse it as a duplicate. */
  let unconfirmed = ''

  async function add(name: string, number: string) {
    const person = name + number
    // Not with a refused certification ("2"): that has to be tried again.
    const isOnFile = ({ realName, realIdcard, certification }: RealName) =>
      certification !== '2' && realName + realIdcard === person
    if (unconfirmed === person && (await findRealNames()).some(isOnFile)) return
    try {
      await registerBuyer(name, number)
    } catch (error) {
      if (failedWith(error, 'no answer')) unconfirmed = person
      throw error
    }
  }

  async function update(realNameId: string, name: string, number: string) {
    const fields = { realNameId, memberId: localStore.getMemberID(), name, number, defaultStatus: '1' } as const
    await request.LumoRequest('MEMBERTK/realName/v1/updateRealName', fields, { login: true })
  }

  const reportLateSave = useLateSave()
  const save = oneAttempt(async () => {
    if (!form.isAgreed) return void showPrompt.LUMOshowToast('请阅读隐私政策并勾选同意')
    form.realName = form.realName.trim()
    form.idCard = form.idCard.trim().toUpperCase()
    const problem = identityProblem(form.realName, form.idCard)
    if (problem) return void showPrompt.LUMOshowToast(problem)
    if (Date.now() < nextAt) return void showPrompt.LUMOshowToast('操作过于频繁，请稍后！')
    try {
      await (stored ? update(stored.id, form.realName, form.idCard) : add(form.realName, form.idCard))
    } catch (error) {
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
