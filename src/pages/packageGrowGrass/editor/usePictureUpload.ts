import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { pickPicture } from '@/common/prompts/pickFromAlbum'
import { uploadPicture } from '@/common/server/uploadPicture'

/** Takes a picture from the album through the cropper to the server. */
export function usePictureUpload() {
  const picked = shallowRef<{ url: string; onUploaded: (path: string) => void }>()
  const running = ref(0)

  /** `onUploaded` gets the picture's path below the image root. A cancel or a failure changes nothing. */
  async function choose(onUploaded: (path: string) => void) {
    const file = await pickPicture()
    if (file) picked.value = { url: URL.createObjectURL(file), onUploaded }
  }

  function closeCropper() {
    if (picked.value) URL.revokeObjectURL(picked.value.url)
    picked.value = undefined
  }

  async function upload(cropped: File) {
    // A second tap on the cropper's button reports the same picture again.
    if (!picked.value) return
    const { onUploaded } = picked.value
    closeCropper()
    running.value++
    const path = await uploadPicture(cropped)
    running.value--
    if (path) onUploaded(path)
  }

  onScopeDispose(closeCropper)

  return {
    cropperUrl: computed(() => picked.value?.url ?? ''),
    isUploading: computed(() => running.value > 0),
    choose,
    closeCropper,
    upload,
  }
}

export type PictureUpload = ReturnType<typeof usePictureUpload>
