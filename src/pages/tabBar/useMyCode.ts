import { ref } from 'vue'
import { encryptionAndDecrypt } from '@/common/encryptionAndDecrypt'
import { localStore } from '@/common/localStore'
import { failureText } from '@/common/request'
import { showPrompt } from '@/common/showPrompt'

/** The member's number as a code, which the shop's stores scan. */
export function useMyCode() {
  const isOpen = ref(false)
  const phoneNumber = ref('')
  const picture = ref('')

  async function open() {
    try {
      const number = await encryptionAndDecrypt.decryptStr(localStore.getMobileNumber())
      if (!number) return
      const { qrCodeUrl } = await import('@/common/posters/pictures')
      phoneNumber.value = number
      picture.value = qrCodeUrl(number)
      isOpen.value = true
    } catch (error) {
      showPrompt.LUMOshowToast(failureText(error))
    }
  }

  return { isOpen, phoneNumber, picture, open }
}
