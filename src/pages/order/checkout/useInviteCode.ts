import { ref } from 'vue'
import { encryptionAndDecrypt } from '@/common/member/encryptionAndDecrypt'
import { ignoreFailure, request } from '@/common/server/request'

/** The shopper's invite code. Only a label shows it, so failures are ignored. */
export function useInviteCode() {
  const inviteCode = ref('')

  async function findInviteCode() {
    if (inviteCode.value) return
    try {
      const { object } = await request.LumoRequest('MEMBERTK/member/v1/findMemberDetailV3', {}, { login: true })
      if (object?.medrauId) inviteCode.value = await encryptionAndDecrypt.decryptStr(object.medrauId)
    } catch (error) {
      ignoreFailure(error)
    }
  }

  return { inviteCode, findInviteCode }
}
