import { ref } from 'vue'
import { ownMobile } from '@/common/member/encryptionAndDecrypt'
import { toastFailure } from '@/common/server/request'
import { newestOnly } from '@/common/waiting/newestOnly'

/** The member's phone number as a QR code, which the stores scan. */
export function useMyCode() {
  const isOpen = ref(false)
  const phoneNumber = ref('')
  const picture = ref('')
  const startRequest = newestOnly()

  async function open() {
    const isCurrent = startRequest()
    try {
      const number = await ownMobile()
      if (!number) return
      const { qrCodeUrl } = await import('@/common/share/posters/pictures')
      if (!isCurrent()) return
      phoneNumber.value = number
      picture.value = qrCodeUrl(number, 'H')
      isOpen.value = true
    } catch (error) {
      toastFailure(error)
    }
  }

  /** Once another member, or nobody, is logged in. */
  function forget() {
    startRequest()
    isOpen.value = false
    phoneNumber.value = ''
    picture.value = ''
  }

  return { isOpen, phoneNumber, picture, open, forget }
}
