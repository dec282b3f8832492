/*
 * Holds a picture post while it is being written and converts it between its saved and its
 * editable form. `fill` decodes the emoji of the title and parses the body; `fields` does the
 * reverse, so the two must change together. Uploaded pictures enter by path, either into the main
 * pictures or as a block of the body.
 */
import { ref } from 'vue'
import { showPrompt } from '@/common/prompts/showPrompt'
import { uncodeUtf16, utf16toEntities } from '@/common/values/formatString'
import { listOf } from '@/common/values/listOf'
import { parseBody, writeBody } from '../post/postBody'
import { communityPicture } from '../post/posts'
import { previewPicturePost } from '../post/preview'
import type { SavedArticle } from './calls'
import { confirmRemoval } from './confirmRemoval'
import { useBlocks } from './useBlocks'
import type { PictureUpload } from './usePictureUpload'

/** A picture review or a material that is being written: main pictures, title and body. */
export function useArticleDraft(pictureUpload: PictureUpload) {
  /** Relative to the image root. */
  const pictures = ref<string[]>([])
  const title = ref('')
  const body = useBlocks()

  function fill(saved: SavedArticle) {
    pictures.value = listOf(saved.coverImage)
    title.value = uncodeUtf16(saved.title)
    const blocks = parseBody(saved.contentJson)
    // Pictures and title are already filled at this point, so an unreadable body costs only the
    // body, which keeps the blocks it had.
    if (blocks) body.fill(blocks)
    else showPrompt.LUMOshowToast('正文无法读取，请重新填写')
  }

  async function removePicture(index: number) {
    if (await confirmRemoval('是否删除该图片？')) pictures.value.splice(index, 1)
  }

  // Reads the state when called, so it must be called anew for each submission.
  const fields = () => ({
    template: 'I' as const,
    coverImage: pictures.value,
    title: utf16toEntities(title.value),
    content: writeBody(body.blocks.value),
  })

  return {
    pictures,
    title,
    body,
    fill,
    fields,
    removePicture,
    addPicture: () => pictureUpload.choose((path) => pictures.value.push(path)),
    // Main pictures keep the relative path, whereas a picture in the body is stored with its full
    // address.
    addBodyPicture: () => pictureUpload.choose((path) => body.insertPicture(communityPicture(path))),
    // Takes the title as typed, not in its coded form.
    preview: () => previewPicturePost({ title: title.value, pictures: pictures.value, body: body.blocks.value }),
  }
}

export type ArticleDraft = ReturnType<typeof useArticleDraft>
