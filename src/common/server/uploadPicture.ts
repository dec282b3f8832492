import { showPrompt } from '@/common/prompts/showPrompt'
import { host } from '@/host'
import { failedWith, failureText, RequestError } from './failure'
import { uploadFile } from './uploadFile'

export const UPLOAD_FAILED = '上传失败！'

/**
 * Uploads a member's picture and toasts the outcome, unless the shopper has closed the page meanwhile. Resolves to its
 * path below the image root, if it arrived.
 */
export async function uploadPicture(file: File) {
  const page = host.pages.at(-1)
  const report = (text: string) => void (page && host.pages.includes(page) && showPrompt.LUMOshowToast(text))
  try {
    const options = { login: true, loading: true }
    const { object } = await uploadFile.uploadImage('ORDERTK/upload/v1/uploadFile', file, options)
    if (!object) throw new RequestError(UPLOAD_FAILED)
    report('操作成功！')
    return object
  } catch (error) {
    report(failedWith(error, 'no answer') ? UPLOAD_FAILED : failureText(error, UPLOAD_FAILED))
  }
}
