import { computed, ref } from 'vue'
import { pickPicture } from '@/common/prompts/pickFromAlbum'
import { uploadPicture } from '@/common/server/uploadPicture'
import { useCropper } from '@/components/basics/kspCropper/useCropper'

export const PICTURE_UPLOADING = '图片上传中，请稍候'

/** Takes a picture from the album through the cropper to the server. */
export function usePictureUpload() {
  const cropper = useCropper<(path: string) => void>()
  const running = ref(0)

  /** `onUploaded` gets the picture's path below the image root. A cancel or a failure changes nothing. */
  async function choose(onUploaded: (path: string) => void) {
    const file = await pickPicture()
    if (file) cropper.open(file, onUploaded)
  }

  async function upload(cropped: File) {
    const onUploaded = cropper.close()
    if (!onUploaded) return
    running.value++
    const path = await uploadPicture(cropped)
    running.value--
    if (path) onUploaded(path)
  }

  return {
    cropperUrl: cropper.url,
    isUploading: computed(() => running.value > 0),
    choose,
    closeCropper: cropper.close,
    upload,
  }
}

export type PictureUpload = ReturnType<typeof usePictureUpload>
