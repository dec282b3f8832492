/*
 * Fetches the rules picture of an activity and opens it. `open` stops if the member is not logged
 * in, and sets `isOpen` only after the picture is known.
 */
import { ref } from 'vue'
import { requireLogin } from '@/common/member/loginRequest'
import { request, RequestError, toastFailure } from '@/common/server/request'
import { pictureAt } from '@/common/values/pictureSize'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { resultOf } from './activity'

/** An activity's rules are a picture, which the server names to members only. */
export function useRule(actCode: string) {
  const picture = ref('')
  const isOpen = ref(false)

  const open = oneAttempt(async ({ whileOpen }) => {
    if (!requireLogin()) return
    try {
      const pending = request.LumoRequest('ACT/act/index/getActRule', { actCode }, { login: true, loading: true })
      const { record } = resultOf(await whileOpen(pending))
      // A reply without a picture is treated as a failure, so its message appears as a toast and
      // nothing opens.
      if (!record.actRuleImg) throw new RequestError(record.message)
      picture.value = pictureAt(record.actRuleImg)
      isOpen.value = true
    } catch (error) {
      toastFailure(error)
    }
  })

  return { picture, isOpen, open }
}
