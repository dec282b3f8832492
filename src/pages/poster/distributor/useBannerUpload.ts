import { ref } from 'vue'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, failureText, RequestError } from '@/common/server/request'
import { uploadFile } from '@/common/server/uploadFile'
import { localStore } from '@/common/storage/localStore'
import { Cancelled, NotAllowed, NotOffered, platform } from '@/platform'

const FAILED = '上传失败！'

/** Lets the member pick a banner from the album. `onUploaded` gets its address; a failure changes nothing. */
export function useBannerUpload(onUploaded: (address: string) => void) {
  /** The picked picture, while it is being uploaded. */
  const uploading = ref('')

  async function upload(file: File) {
    uploading.value = URL.createObjectURL(file)
    try {
      const { object } = await uploadFile.uploadImage('ORDERTK/upload/v1/uploadFile', file, {
        login: true,
        loading: true,
      })
      if (!object) throw new RequestError(FAILED)
      onUploaded(localStore.getUrlImage() + object)
      showPrompt.LUMOshowToast('操作成功！')
    } catch (error) {
      showPrompt.LUMOshowToast(failedWith(error, 'no answer') ? FAILED : failureText(error, FAILED))
    } finally {
      URL.revokeObjectURL(uploading.value)
      uploading.value = ''
    }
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
