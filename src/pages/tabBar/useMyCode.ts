/*
 * `open` fetches the number, builds the picture and fills both refs before it sets `isOpen`, so
 * the code never opens half filled; without a number nothing opens, and errors go to
 * `toastFailure`.
 */
import { ref } from 'vue'
import { ownMobile } from '@/common/member/encryptionAndDecrypt'
import { toastFailure } from '@/common/server/request'

/** The member's phone number as a QR code, which the stores scan. */
export function useMyCode() {
  const isOpen = ref(false)
  const phoneNumber = ref('')
  const picture = ref('')

  async function open() {
    try {
      const number = await ownMobile()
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
