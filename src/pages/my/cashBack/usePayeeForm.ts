/*
 * Loads the payee's record into two editable fields and sends them back on request. Loading may
 * happen repeatedly, for example after a return to the page, and it fills only fields that the
 * member has not typed into.
 */
import { loginRequest } from '@/common/member/loginRequest'
import { useLoading } from '@/common/page/loading'
import { showPrompt } from '@/common/prompts/showPrompt'
import { request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { prefilled } from './prefilled'
import { findPayee } from './rebateAccount'

/** The name and ID number that withdrawals are paid to. Their form is checked by the server. */
export function usePayeeForm() {
  const name = prefilled()
  const idCard = prefilled()

  const payee = useLoading(findPayee, {
    keepsContent: true,
    onLoaded(found) {
      if (!found) return
      // Each field remembers typing on its own, so a typed name stays while an untouched ID number
      // still follows the server.
      name.prefill(found.name)
      idCard.prefill(found.idCard)
    },
  })

  // The checks stop at the first gap, so one toast appears at a time. After a failed call the
  // texts stay, ready for another try.
  const save = oneAttempt(async () => {
    if (!loginRequest.isLogin()) return showPrompt.LUMOshowToast('您未登录')
    if (!name.text) return showPrompt.LUMOshowToast('请输入名字')
    if (!idCard.text) return showPrompt.LUMOshowToast('请输入身份证号码')
    try {
      const fields = { mid: localStore.getMobileNumber(), realName: name.text, idCard: idCard.text }
      await request.LumoRequest_activity_php('RODUvo/yx/index.php/Api/Qm/realName', fields, { login: true })
      showPrompt.LUMOshowToast('更改成功')
    } catch (error) {
      toastFailure(error)
    }
  })

  return { payee, name, idCard, save }
}
