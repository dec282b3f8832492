import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, failureText, RequestError } from './failure'
import { uploadFile } from './uploadFile'

export const UPLOAD_FAILED = '上传失败！'

/** Uploads a member's picture and toasts the outcome. Resolves to its path below the image root, if it arrived. */
export async function uploadPicture(file: File) {
  try {
    const options = { login: true, loading: true }
    const { object } = await uploadFile.uploadImage('ORDERTK/upload/v1/uploadFile', file, options)
    if (!object) throw new RequestError(UPLOAD_FAILED)
    showPrompt.LUMOshowToast('操作成功！')
    return object
  } catch (error) {
    showPrompt.LUMOshowToast(failedWith(error, 'no answer') ? UPLOAD_FAILED : failureText(error, UPLOAD_FAILED))
  }
}
