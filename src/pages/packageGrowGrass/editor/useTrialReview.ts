/*
 * Joins an article draft and a video draft into one editor page, and hands that page the functions
 * for loading, checking, sending and previewing. Both drafts exist all the time and share one
 * picture upload. `kind` decides which of them is filled, checked, sent and previewed, so it must
 * be right before any of these runs.
 */
import { ref } from 'vue'
import { sendOnce } from '@/common/server/ensureDone'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { usePage } from '@/host'
import { hasReview } from '../trial/applications'
import type { SavedReview, SentReview } from './calls'
import { useArticleDraft } from './useArticleDraft'
import { useEditorPage } from './useEditorPage'
import { usePictureUpload } from './usePictureUpload'
import { useVideoDraft } from './useVideoDraft'

export const FEWEST_PICTURES = 3

function articleProblem({ coverImage: { length }, title, content }: SentReview) {
  if (!length) return '请上传主图！'
  if (length < FEWEST_PICTURES) return `至少提交${FEWEST_PICTURES}张主图！`
  if (length > 8) return '最多提交8张主图！'
  if (!title) return '请输入标题！'
  return content ? '' : '请输入正文！'
}

/** The review of a trial. Both kinds keep their draft; only the chosen one is previewed and sent. */
export function useTrialReview() {
  const { edit, id = '', assessId = '' } = usePage().query
  const kind = ref<'article' | 'video'>('article')
  const pictureUpload = usePictureUpload()
  const article = useArticleDraft(pictureUpload)
  const video = useVideoDraft(pictureUpload)
  const chosen = () => (kind.value === 'video' ? video : article)

  function find() {
    const fields = { assessId, memberId: localStore.getMemberID() }
    const options = { login: true, onlyCodeZero: true }
    return request.LumoRequest('GROWGRASS/recommend/content/v1/getAssessDetail', fields, options)
  }

  function fill(saved: SavedReview) {
    if (saved.template === 'V') kind.value = 'video'
    else if (saved.template !== 'I') return
    chosen().fill(saved)
  }

  const send = sendOnce(
    (review: SentReview) => {
      // `assessId` goes along only in edit mode; a new review is tied to its trial by `trialAutId`
      // alone.
      const ids = { memberId: localStore.getMemberID(), trialAutId: id, assessId: edit ? assessId : undefined }
      const fields = { ...ids, ...review }
      return request.LumoRequest('GROWGRASS/recommend/content/v1/saveOrUpdateAssess', fields, { login: true })
    },
    () => hasReview(id),
  )

  const page = useEditorPage({
    type: '测评提交',
    pictureUpload,
    find,
    fill,
    // Both kinds count, also the one not on show. The upload flag turns from false to true while a
    // video is on its way, so closing asks even though no field has changed yet.
    draft: () => [article.fields(), video.fields(), video.upload.isUploading.value],
    firstProblem: () => (kind.value === 'video' ? video.firstProblem() : articleProblem(article.fields())),
    save: () => send(chosen().fields()),
    preview: () => chosen().preview(),
  })

  return { page, isEdit: Boolean(edit), kind, article, video }
}
