import { ref } from 'vue'
import { checkMobile } from '@/common/base/checkMobile'
import { oneAttempt } from '@/common/base/oneAttempt'
import { failedWith, request } from '@/common/server/request'
import { openCodeOf, ownNumber, showFailure, showNotice } from './staffCodes'
import { useCodeRecords } from './useCodeRecords'

export function useMakeCode() {
  const phone = ref('')
  const { list } = useCodeRecords('made')

  const make = oneAttempt(async ({ whileOpen, leave }) => {
    const number = phone.value
    if (!checkMobile(number)) return showNotice('请输入正确的手机号码')
    try {
      const fields = { phone: number, storesUserPhone: await whileOpen(ownNumber()) }
      await whileOpen(
        request.LumoRequest_LUMOGAPI_php('LUMOGAPI/api/MemberActivitie/openReceive', fields, {
          login: true,
          loading: true,
        }),
      )
    } catch (error) {
      await whileOpen()
      // The code may exist all the same; the list shows whether it does.
      if (failedWith(error, 'no answer')) void list.reloadAsLong()
      return showFailure(error)
    }
    phone.value = ''
    // This page stays in the stack and reloads its list at the next show, so the latch is released.
    leave(() => openCodeOf(number))
  })

  return { phone, list, make }
}
