import { ref } from 'vue'
import { loginRequest } from '@/common/member/loginRequest'
import { memberAPI } from '@/common/member/memberAPI'
import { failedWith, noAnswer, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { sleep } from '@/common/waiting/sleep'
import { offerLogin, openMemberPage, storedMember, storeMembership } from './membership'

const SUCCESS_MS = 1500

/** Resolves once the stored member record holds the membership. */
async function openMembership(inviter: string) {
  const memberId = localStore.getMemberID()
  const membership = await memberAPI.vipUpVip(inviter).catch((error) => {
    if (!failedWith(error, 'no answer')) throw error
  })
  if (membership) return storeMembership(memberId, membership)
  // The server may have opened it all the same; the member record tells.
  await loginRequest.findMemberDetail()
  if (!storedMember().vipObject) throw noAnswer()
}

/** `inviter` is the tag of the guide who shared the page. */
export function useOpening(inviter: string) {
  const showsSuccess = ref(false)

  const open = oneAttempt(async ({ whileOpen, leave }) => {
    if (!loginRequest.isLogin()) return offerLogin()
    if (storedMember().vipObject) return leave(() => openMemberPage('memberIndexPage?jump=redirectTo'))
    try {
      await openMembership(inviter)
    } catch (error) {
      await whileOpen()
      return toastFailure(error)
    }
    showsSuccess.value = true
    await whileOpen(sleep(SUCCESS_MS))
    showsSuccess.value = false
    // The latch is released: this page stays below the centre, and its button then leads there.
    leave(() => openMemberPage('memberIndexPage'))
  })

  return { open, showsSuccess }
}
