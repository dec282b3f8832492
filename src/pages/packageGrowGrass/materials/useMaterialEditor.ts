/*
 * Ties the material form to the shared editor page, which receives loading, checking, drafting,
 * previewing and saving as functions. Title, text and pictures live in the article draft, the
 * product code in a ref of its own, so filling, checking and saving each handle both. Article and
 * page share one picture upload.
 */
import { ref } from 'vue'
import { usePage } from '@/host'
import { useArticleDraft } from '../editor/useArticleDraft'
import { useEditorPage } from '../editor/useEditorPage'
import { usePictureUpload } from '../editor/usePictureUpload'
import type { MaterialRecord } from './calls'
import { findMaterial, materialSaver } from './materials'

export function useMaterialEditor() {
  const { edit, id = '', assessId: savedCode = '', sCode = '' } = usePage().query
  const goodsCode = ref(sCode)
  const pictureUpload = usePictureUpload()
  const article = useArticleDraft(pictureUpload)
  // Without `edit` the query's `assessId` is left out here, though `find` below still gets it.
  const saveMaterial = materialSaver({ id: id || undefined, assessId: (edit && savedCode) || undefined })

  function fill(saved: MaterialRecord) {
    article.fill(saved)
    goodsCode.value = saved.sCode ?? ''
  }

  function firstProblem() {
    const { title, content } = article.fields()
    if (!title) return '请输入标题！'
    if (!goodsCode.value) return '请输入单品编码！'
    return content ? '' : '请输入正文！'
  }

  function save() {
    const { coverImage, ...written } = article.fields()
    // An empty cover list is sent as undefined, not as an empty array.
    return saveMaterial({
      ...written,
      sCode: goodsCode.value,
      coverImage: coverImage.length ? [...coverImage] : undefined,
    })
  }

  const page = useEditorPage({
    type: '私域素材编辑',
    pictureUpload,
    find: () => findMaterial(id, savedCode, { login: true }),
    fill,
    draft: () => [article.fields(), goodsCode.value],
    firstProblem,
    save,
    preview: article.preview,
  })

  return { page, isEdit: Boolean(edit), goodsCode, article }
}
