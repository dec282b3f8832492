import { ref } from 'vue'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { uploadPicture } from '@/common/server/uploadPicture'
import { localStore } from '@/common/storage/localStore'
import { Cancelled, NotAllowed, NotOffered, platform } from '@/platform'

/** Lets the member pick a banner from the album. `onUploaded` gets its address; a failure changes nothing. */
export function useBannerUpload(onUploaded: (address: string) => void) {
  /** The picked picture, while it is being uploaded. */
  const uploading = ref('')

  async function upload(file: File) {
    uploading.value = URL.createObjectURL(file)
    const path = await uploadPicture(file)
    if (path) onUploaded(localStore.getUrlImage() + path)
    URL.revokeObjectURL(uploading.value)
    uploading.value = ''
  }

  async function chooseBanner() {
    if (!requireLogin()) return
    try {
      const [file] = await platform.album.chooseImages()
      if (file) await upload(file)
    } catch (error) {
      if (error instanceof NotOffered || error instanceof NotAllowed) showPrompt.LUMOshowToast(error.message)
      else if (!(error instanceof Cancelled)) throw error
    }
  }

  return { uploading, chooseBanner }
}
