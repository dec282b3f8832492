/*
 * Sends the member's number to the server and reports the course through `status`, with the reason
 * of a failure in `problem`. Without a number it ends as `guest` and sends nothing.
 */
import { ref } from 'vue'
import { failureText, refusedWith, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'

/** The return code for a number that is already unsubscribed. */
const ALREADY_UNSUBSCRIBED = -2

/** Unsubscribes the member's phone number from the shop's advertising. */
export function useUnsubscribe() {
  const status = ref<'loading' | 'done' | 'guest' | 'failed'>('loading')
  const problem = ref('')

  const unsubscribe = oneAttempt(async () => {
    const mobileNumber = localStore.getorvell_userInfo_mobileNumber()
    if (!mobileNumber) return void (status.value = 'guest')
    status.value = 'loading'
    try {
      await request.LumoRequest('MARKNEW/mark/coupons/insertMktCouponsBlack', { mobileNumber })
    } catch (error) {
      // A refusal with -2 falls through to `done`, because the number is already unsubscribed.
      if (!refusedWith(error, ALREADY_UNSUBSCRIBED)) {
        problem.value = failureText(error)
        return void (status.value = 'failed')
      }
    }
    status.value = 'done'
    // Only success returns this mark; a guest or a failure returns undefined, and the page can try
    // again.
    return oneAttempt.done
  })

  return { status, problem, unsubscribe }
}
