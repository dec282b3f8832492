import { ref } from 'vue'
import { requireLogin } from '@/common/member/loginRequest'
import { pickPicture } from '@/common/prompts/pickFromAlbum'
import { uploadPicture } from '@/common/server/uploadPicture'
import { localStore } from '@/common/storage/localStore'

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
    const file = await pickPicture('')
    if (file) await upload(file)
  }

  return { uploading, chooseBanner }
}
