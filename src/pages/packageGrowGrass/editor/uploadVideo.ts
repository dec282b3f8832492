import { request, RequestError } from '@/common/server/request'
import { UPLOAD_FAILED } from '@/common/server/uploadPicture'
import { settings } from '@settings'

interface UploadOptions {
  signal: AbortSignal
  onProgress: (percent: number) => void
}

/** Resolves to the HTTP status, 0 without an answer. `fetch` cannot report the progress of an upload. */
function post(form: FormData, { signal, onProgress }: UploadOptions) {
  return new Promise<number>((resolve) => {
    const sending = new XMLHttpRequest()
    sending.upload.onprogress = ({ loaded, total }) => onProgress(total ? (loaded / total) * 100 : 0)
    sending.onloadend = () => resolve(sending.status)
    signal.addEventListener('abort', () => sending.abort())
    sending.open('POST', settings.videoUpload)
    sending.send(form)
  })
}

/** Sends a video straight to the object store and resolves to its key. Rejects when it is aborted, too. */
export async function uploadVideo(file: File, options: UploadOptions) {
  const { object } = await request.LumoRequest('ORDERTK/trial/v1/getQiniuInfo', {}, { onlyCodeZero: true })
  if (!object?.qiniuKey || !object.qiniuToken || options.signal.aborted) throw new RequestError(UPLOAD_FAILED)

  const form = new FormData()
  form.append('key', object.qiniuKey)
  form.append('token', object.qiniuToken)
  form.append('file', file)
  if ((await post(form, options)) !== 200) throw new RequestError(UPLOAD_FAILED)
  return object.qiniuKey
}
