import { computed } from 'vue'
import { requireLogin } from '@/common/member/loginRequest'
import { useBackSoon } from '@/common/page/backSoon'
import { useDiscardQuestion } from '@/common/page/discardQuestion'
import { useLateSave } from '@/common/page/lateSave'
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { useMembersOnly } from '@/common/page/membersOnly'
import { usePageEntry } from '@/common/page/pageEntry'
import { showPrompt } from '@/common/prompts/showPrompt'
import { SENT_BEFORE } from '@/common/server/ensureDone'
import { toastFailure } from '@/common/server/request'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { usePage } from '@/host'
import { PICTURE_UPLOADING, type PictureUpload } from './usePictureUpload'

interface EditorOptions<Saved> {
  /** The page type for reports. */
  type: string
  pictureUpload: PictureUpload
  /** Fetches the post that is being changed; only called in edit mode. */
  find: () => Promise<{ object: Saved | null }>
  fill: (saved: Saved) => void
  /** All that would be lost with the page. */
  draft: () => unknown
  /** What keeps the draft from being sent; empty if nothing does. */
  firstProblem: () => string
  /** Resolves to false if nothing was sent because an earlier attempt had arrived. */
  save: () => Promise<boolean>
  preview: () => void
}

/** What the review editor and the material editor share: the login, loading a saved post, and saving. */
export function useEditorPage<Saved>(options: EditorOptions<Saved>) {
  const { type, pictureUpload, find, fill, draft, firstProblem, save, preview } = options
  const { edit, id = '', assessId = '' } = usePage().query
  const backSoon = useBackSoon()
  const reportLateSave = useLateSave()

  async function findSaved() {
    if (!edit) return undefined
    const { object } = await find()
    if (!object) throw new NotFoundError('未找到数据！')
    return object
  }
  const draftText = () => JSON.stringify(draft())
  let untouched = ''
  const saved = useLoading(findSaved, {
    onLoaded(post) {
      if (post) fill(post)
      untouched = draftText()
    },
  })

  // Once open, the draft stays: after a preview, and also when the session ends while somebody writes.
  const isOpen = () => saved.status.value === 'ready'
  const isGuest = useMembersOnly(() => isOpen() || saved.load())

  const submit = oneAttempt(async () => {
    if (!requireLogin()) return
    const problem = pictureUpload.isUploading.value ? PICTURE_UPLOADING : firstProblem()
    if (problem) return showPrompt.LUMOshowToast(problem)
    try {
      showPrompt.LUMOshowToast((await save()) ? '提交成功！' : SENT_BEFORE)
    } catch (error) {
      return toastFailure(error)
    }
    reportLateSave()
    backSoon()
    return oneAttempt.done
  })

  const close = useDiscardQuestion(computed(() => isOpen() && !submit.isRunning && draftText() !== untouched))

  usePageEntry({ type, value: `${id}_${assessId}`, tag: false })

  return { saved, needsLogin: computed(() => isGuest.value && !isOpen()), pictureUpload, submit, preview, close }
}

export type EditorPage = ReturnType<typeof useEditorPage<unknown>>
