/*
 * Lets the user pick a video, checks its size and uploads it, with toasts for progress and result.
 * `running` holds the abort controller of the current upload and doubles as the sign that one is
 * running.
 */
import { computed, onScopeDispose, ref, shallowRef, watch } from 'vue'
import { pickVideo } from '@/common/prompts/pickFromAlbum'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText } from '@/common/server/request'
import { UPLOAD_FAILED } from '@/common/server/uploadPicture'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { uploadVideo } from './uploadVideo'

export const VIDEO_UPLOADING = '视频正在上传中，请稍后再试'
const SIZE_LIMIT = 100 * 1024 * 1024
const PROGRESS_STEP = 5

/** One video upload at a time. It ends with its page. */
export function useVideoUpload(onUploaded: (key: string, file: File) => void) {
  const { isClosed, isOnTop } = usePagePresence()
  const running = shallowRef<AbortController>()
  const percent = ref(0)

  watch(percent, (reached) => {
    if (reached && isOnTop()) showPrompt.LUMOshowToast(`${reached}%`)
  })

  function cancel() {
    running.value?.abort()
    running.value = undefined
  }

  async function send(file: File) {
    // `choose` checks `running` before the album opens, so two picks could both get this far; the
    // later one then replaces the earlier.
    cancel()
    running.value = new AbortController()
    percent.value = 0
    const { signal } = running.value
    // Rounds down to a step of 5: 45 to 49 all give 45. The watcher sees only changes, so each
    // step is shown once.
    const onProgress = (sent: number) => void (percent.value = sent - (sent % PROGRESS_STEP))
    try {
      onUploaded(await uploadVideo(file, { signal, onProgress }), file)
      showPrompt.LUMOshowToast('上传完成')
    } catch (error) {
      const problem = failureText(error, UPLOAD_FAILED)
      // After a cancel `running` may already belong to the next upload, so it must not be cleared
      // below.
      if (signal.aborted) return
      showPrompt.LUMOshowToast(problem)
    }
    running.value = undefined
  }

  async function choose() {
    if (running.value) return void showPrompt.LUMOshowToast(VIDEO_UPLOADING)
    const file = await pickVideo()
    if (!file || isClosed()) return
    if (file.size >= SIZE_LIMIT) showPrompt.LUMOshowToast('请上传小于100M视频')
    else await send(file)
  }

  onScopeDispose(cancel)

  return { isUploading: computed(() => running.value !== undefined), percent, choose, cancel }
}
