/*
 * Redeems a code that the employee types or scans. redeemTyped and scan check its length and hand
 * it to redeem, which asks for confirmation, calls send and opens the records once the outcome is
 * confirmed. access loads the redeemed records only to learn whether the service accepts this
 * member.
 */
import { ref } from 'vue'
import { useLoading } from '@/common/page/loading'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, request } from '@/common/server/request'
import { oneAttempt, type AttemptSteps } from '@/common/waiting/oneAttempt'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { platform } from '@/platform'
import { NotOffered } from '@/platform/types'
import { findRecords, leaveIfRefused, openRecords, ownNumber, showFailure, showNotice } from './staffCodes'

const CODE_LENGTH = 8

export function useRedeemCode() {
  const code = ref('')
  const { isOnTop } = usePagePresence()

  /** The records are not shown here: the service's refusal keeps out members who are no employees. */
  const access = useLoading(() => findRecords('redeemed').catch((error) => leaveIfRefused(error, isOnTop)), {
    keepsContent: true,
  })

  /** Resolves to what to tell the employee before the records open; rejects if nothing was redeemed. */
  async function send(redeemCode: string, { whileOpen }: AttemptSteps) {
    // Outside the try: if the employee's number cannot be read, nothing was sent and the typed
    // code stays in the field.
    const fields = { redeemCode, storesUserPhone: await whileOpen(ownNumber()) }
    try {
      await request.LumoRequest_LUMOGAPI_php('LUMOGAPI/api/MemberActivitie/exchange', fields, {
        login: true,
        loading: true,
      })
      return { title: '兑换成功' }
    } catch (error) {
      // Only a missing answer leaves open whether the code was redeemed. Other errors go on to
      // redeem, which shows them.
      if (!failedWith(error, 'no answer')) throw error
      return { message: '网络异常，请在兑换记录中确认是否兑换成功' }
    } finally {
      // Runs after success, refusal and a missing answer alike, so the next code starts in an
      // empty field.
      code.value = ''
    }
  }

  const redeem = oneAttempt(async (steps, redeemCode: string) => {
    const { whileOpen } = steps
    if (!(await whileOpen(showPrompt.confirm({ message: `确认兑换 ${redeemCode} 吗？`, confirmText: '兑换' })))) return
    try {
      const outcome = await whileOpen(send(redeemCode, steps))
      if (await showPrompt.confirm({ ...outcome, confirmText: '好的', cancelText: '' })) openRecords()
    } catch (error) {
      await whileOpen()
      void showFailure(error)
    }
  })

  function redeemTyped() {
    // Length is the only check made here; whether a code of eight characters exists is for the
    // service to say.
    if (code.value.length === CODE_LENGTH) return redeem(code.value)
    return showNotice('您输入的兑换码不正确哦，请重新输入！', '知道了')
  }

  async function scan() {
    const scanned = await platform.scanner.scan().catch((error) => {
      // Anything else is a cancelled scan.
      if (error instanceof NotOffered) showPrompt.LUMOshowToast(error.message)
    })
    // A cancelled or unavailable scan ends here. An empty text is not undefined and gets the
    // notice below.
    if (scanned === undefined) return
    if (scanned.length === CODE_LENGTH) return redeem(scanned)
    return showNotice('该二维码不是活动的兑换码哦，请重新扫码！', '知道了')
  }

  async function clear() {
    if (!code.value) return
    if (await showPrompt.confirm({ message: '您确认要清空 兑换码 吗？', confirmText: '确认' })) code.value = ''
  }

  return { code, access, redeem, redeemTyped, scan, clear }
}
