import { ref } from 'vue'
import { encryptionAndDecrypt } from '@/common/member/encryptionAndDecrypt'
import { toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'

/** The member's phone number as a QR code, which the stores scan. */
export function useMyCode() {
  const isOpen = ref(false)
  const phoneNumber = ref('')
  const picture = ref('')

  async function open() {
    try {
      const number = await encryptionAndDecrypt.decryptStr(localStore.getMobileNumber())
      if (!number) return
      const { qrCodeUrl } = await import('@/common/share/posters/pictures')
      phoneNumber.value = number
      picture.value = qrCodeUrl(number, 'H')
      isOpen.value = true
    } catch (error) {
      toastFailure(error)
    }
  }

  return { isOpen, phoneNumber, picture, open }
}
