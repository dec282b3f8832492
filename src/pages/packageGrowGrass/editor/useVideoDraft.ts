/*
 * Holds the video, cover and text of one video review and turns them into the fields that are
 * sent. A new video gets a local address for playing, a saved one gets its address from its key,
 * and only the key is sent. The text is decoded on the way in and encoded on the way out, so
 * `text` holds what the writer sees. Removing anything asks first.
 */
import { onScopeDispose, ref, shallowRef } from 'vue'
import { showPrompt } from '@/common/prompts/showPrompt'
import { uncodeUtf16, utf16toEntities } from '@/common/values/formatString'
import { communityVideo } from '../post/posts'
import { previewVideoPost } from '../post/preview'
import type { SavedReview, SentReview } from './calls'
import { confirmRemoval } from './confirmRemoval'
import { PICTURE_UPLOADING, type PictureUpload } from './usePictureUpload'
import { useVideoUpload, VIDEO_UPLOADING } from './useVideoUpload'

/** A video review that is being written. */
export function useVideoDraft(pictureUpload: PictureUpload) {
  /** Its key in the object store, and the address that plays it. */
  const video = shallowRef<{ key: string; source: string }>()
  /** Relative to the image root. */
  const cover = ref('')
  const text = ref('')
  // The local file is played, so the writer can watch the video without fetching it back from the
  // store.
  const upload = useVideoUpload((key, file) => (video.value = { key, source: URL.createObjectURL(file) }))

  // An object URL keeps its file in memory until it is revoked. For an address that
  // `createObjectURL` didn't make, revoking does nothing, so a saved video can go the same way.
  function dropVideo() {
    if (video.value) URL.revokeObjectURL(video.value.source)
    video.value = undefined
  }
  onScopeDispose(dropVideo)

  function fill({ videoUrl: key, coverImage, content }: SavedReview) {
    if (key) video.value = { key, source: communityVideo(key) }
    cover.value = coverImage?.[0] ?? ''
    text.value = uncodeUtf16(content)
  }

  // Gives the first problem only, in the order video, cover, text. While the first video is still
  // uploading, it asks for patience instead of for a video.
  function firstProblem() {
    if (!video.value) return upload.isUploading.value ? VIDEO_UPLOADING : '请上传视频！'
    if (!cover.value) return '请上传封面！'
    return text.value ? '' : '请输入正文！'
  }

  const fields = (): SentReview => ({
    template: 'V',
    coverImage: [cover.value],
    content: utf16toEntities(text.value),
    videoUrl: video.value?.key,
  })

  /** One at a time: of two uploads, the first could arrive last. */
  function chooseCover() {
    if (pictureUpload.isUploading.value) showPrompt.LUMOshowToast(PICTURE_UPLOADING)
    else void pictureUpload.choose((path) => (cover.value = path))
  }

  // Returns a handler and asks nothing yet; the question comes with each call, and `remove` runs
  // only after a yes.
  const ifConfirmed = (question: string, remove: () => unknown) => async () => {
    if (await confirmRemoval(question)) remove()
  }

  return {
    video,
    cover,
    text,
    upload,
    fill,
    firstProblem,
    fields,
    chooseCover,
    removeVideo: ifConfirmed('是否删除该视频？', dropVideo),
    removeCover: ifConfirmed('是否删除该封面？', () => (cover.value = '')),
    clearText: ifConfirmed('是否删除该内容？', () => (text.value = '')),
    preview: () => previewVideoPost({ videoUrl: video.value?.key ?? '', coverUrl: cover.value, info: text.value }),
  }
}

export type VideoDraft = ReturnType<typeof useVideoDraft>
