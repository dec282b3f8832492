import { ref } from 'vue'
import { ensureDone } from '@/common/server/ensureDone'
import { request } from '@/common/server/request'
import { checkMobile } from '@/common/values/checkMobile'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { findRecords, openCodeOf, ownNumber, showFailure, showNotice } from './staffCodes'
import { useCodeRecords } from './useCodeRecords'

export function useMakeCode() {
  const phone = ref('')
  const { list } = useCodeRecords('made')

  /** Whether the member got a code since the list was loaded. Without the list, an older code would count as new. */
  async function hasNewCode(number: string) {
    if (list.status.value !== 'ready') return false
    const known = list.rows.value.map(({ redeem_code }) => redeem_code)
    const { rows } = await findRecords('made')
    return rows.some(({ user_phone, redeem_code }) => String(user_phone) === number && !known.includes(redeem_code))
  }

  const make = oneAttempt(async ({ whileOpen, leave }) => {
    const number = phone.value
    if (!checkMobile(number)) return showNotice('请输入正确的手机号码')
    try {
      const fields = { phone: number, storesUserPhone: await whileOpen(ownNumber()) }
      const sent = request.LumoRequest_LUMOGAPI_php('LUMOGAPI/api/MemberActivitie/openReceive', fields, {
        login: true,
        loading: true,
      })
      await whileOpen(ensureDone(sent, () => hasNewCode(number)))
    } catch (error) {
      await whileOpen()
      return showFailure(error)
    }
    phone.value = ''
    // This page stays in the stack and reloads its list at the next show, so the latch is released.
    leave(() => openCodeOf(number))
  })

  return { phone, list, make }
}
