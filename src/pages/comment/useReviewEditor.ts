/*
 * Holds the state and the actions of a form that writes a review of an order line or changes an
 * existing one. `openReview` turns the page's query into the same starting state for both cases.
 * Pictures are uploaded as soon as they are chosen, so the form holds only their paths, and
 * `submit` refuses to send while an upload is under way. `submit` then cleans and checks the text,
 * may ask about a short one, sends it, and reports the save to other pages.
 */
import { computed, reactive, ref } from 'vue'
import { requireLogin } from '@/common/member/loginRequest'
import { useDiscardQuestion } from '@/common/page/discardQuestion'
import { useLateSave } from '@/common/page/lateSave'
import { pickPicture } from '@/common/prompts/pickFromAlbum'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { request, toastFailure } from '@/common/server/request'
import { uploadPicture } from '@/common/server/uploadPicture'
import { uncodeUtf16, utf16toEntities } from '@/common/values/formatString'
import { listOf } from '@/common/values/listOf'
import { parseJson } from '@/common/values/parseJson'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import type { Query } from '@/host'
import type { OwnReview, SentReview } from './calls'

export const MAX_LENGTH = 100
const MAX_PICTURES = 5

/** A line of a finished order, as the order pages pass it. */
interface ReceivedLine {
  /**
   * Sent as `itemId`. Without it the link counts as incomplete.
   */
  id: string
  singleCode: string
  singleTitle: string
  singleProps?: string | null
  /** Below the image root. */
  singleImageUrl: string
  salesPrice: number | string
}

/** A link can be truncated or mistyped: unreadable JSON counts as an empty record. */
const readRecord = <Of>(text?: string): Partial<Of> => parseJson<Partial<Of>>(text) ?? {}

const goodsOf = (
  { singleProps, salesPrice }: Pick<Partial<ReceivedLine>, 'singleProps' | 'salesPrice'>,
  title?: string,
  picture?: string,
) => ({ title, picture, singleProps, salesPrice })

/** The editor's starting state: an existing review, or an order line without one. */
function openReview({ isEdit, data }: Query) {
  // The query holds text, so anything but "true" opens a new review.
  if (isEdit === 'true') {
    const review = readRecord<OwnReview>(data)
    return {
      singleCode: review.singleCode,
      goods: goodsOf(review, review.productName, review.singleImage),
      ids: { itemId: review.orderItemId, commentId: review.id },
      form: {
        text: uncodeUtf16(review.content),
        rate: Number(review.rate ?? 5),
        isOpen: review.isOpen ?? 0,
        pictures: listOf(review.imageUrlList),
      },
    }
  }
  const line = readRecord<ReceivedLine>(data)
  return {
    singleCode: line.singleCode,
    goods: goodsOf(line, line.singleTitle, line.singleImageUrl),
    ids: { itemId: line.id },
    form: { text: '', rate: 5, isOpen: 1, pictures: [] },
  }
}

/**
 * Counts UTF-16 units, not visible characters: a single emoji has a length of 2 and is refused as
 * too short. From 3 to 100 is accepted.
 */
function lengthProblem({ length }: string) {
  if (!length) return '请输入评论内容'
  if (length <= 2) return '请输入2个字以上的评论内容'
  return length > MAX_LENGTH ? '评论仅限100个字以内' : ''
}

/** An order line takes one review, which stands among the member's newest. */
async function isReviewed(itemId?: string) {
  // One page without the picture filter is enough, as a review sent just now is among the newest
  // 20.
  const fields = { pageNo: 1, pageSize: 20, hasImage: false }
  const { object } = await request.LumoRequest('ORDERTK/comments/v1/findDoneComments', fields, { login: true })
  return listOf(object?.result).some(({ orderItemId }) => String(orderItemId) === String(itemId))
}

/** Dismissing this dialog returns to the text; it never submits. */
const prefersToWriteMore = () =>
  showPrompt.confirm({
    title: '温馨提示',
    message: '您提交的评论内容过于简短了哦！\n提交丰富内容的评论可获得更多的福豆奖励',
    confirmText: '继续编辑',
    cancelText: '确认提交',
    unanswered: true,
  })

export function useReviewEditor(query: Query) {
  const { singleCode, goods, ids, form: opened } = openReview(query)
  const form = reactive<{ text: string; rate: number; isOpen: number; pictures: string[] }>(opened)
  const uploads = ref(0)
  // Running uploads take up places too: with 3 pictures stored and 2 on their way there is no room
  // for a sixth.
  const hasRoom = computed(() => form.pictures.length + uploads.value < MAX_PICTURES)
  const isSubmitted = ref(false)
  const reportLateSave = useLateSave()

  // Taken as text because `form` is a proxy of `opened`: edits change that object itself, so it
  // couldn't serve for comparison later.
  const untouched = JSON.stringify(opened)

  async function choosePicture() {
    const file = await pickPicture()
    if (!file) return
    // Others may have been chosen meanwhile.
    if (!hasRoom.value) return showPrompt.LUMOshowToast(`最多添加${MAX_PICTURES}张图片`)
    // Nothing is awaited between the check for room and this line, so two simultaneous choices
    // can't both take the last place.
    uploads.value++
    const path = await uploadPicture(file)
    // The place is given back whether or not a path came, so an upload without one leaves room for
    // another try.
    uploads.value--
    if (path) form.pictures.push(path)
  }

  async function deletePicture(index: number) {
    if (await showPrompt.confirm({ title: '通知', message: '是否删除该图片？' })) form.pictures.splice(index, 1)
  }

  const submit = oneAttempt(async ({ whileOpen }) => {
    if (!requireLogin()) return
    if (uploads.value) return showPrompt.LUMOshowToast('图片上传中，请稍候')
    // Written back to the form, so the member sees the text as it is counted and sent, without
    // spaces and line breaks.
    form.text = form.text.replace(/\s/g, '')
    const problem = lengthProblem(form.text)
    if (problem) return showPrompt.LUMOshowToast(problem)
    // Concerns 3 to 5 characters, as shorter texts were refused above. A "true" means to keep
    // writing.
    if (form.text.length <= 5 && (await prefersToWriteMore())) return

    const { rate, isOpen, pictures } = form
    // Fields without a value drop out of the JSON: a new review carries no `commentId`, and one
    // without pictures no `imageUrls`.
    const review: Partial<SentReview> = {
      itemId: ids.itemId,
      content: utf16toEntities(form.text),
      rate,
      isOpen,
      ...(pictures.length && { imageUrls: pictures.join(',') }),
      commentId: ids.commentId,
    }
    try {
      const fields = { commentsJson: JSON.stringify([review]) }
      const sent = request.LumoRequest('ORDERTK/comments/v1/batchAdd', fields, { login: true })
      // A changed review can be sent again, a new one must not be.
      await ensureDone(sent, async () => !ids.commentId && isReviewed(ids.itemId))
    } catch (error) {
      // Ends without `oneAttempt.done` and leaves the form as it was, so the member can submit
      // again.
      return toastFailure(error, '评论提交失败')
    }
    // Comes before `whileOpen`, so that a list of reviews hears of the save even if the editor was
    // left during the request.
    reportLateSave()
    await whileOpen()
    showPrompt.LUMOshowToast('提交成功')
    isSubmitted.value = true
    return oneAttempt.done
  })

  // Compares contents, so a text that was typed and removed again needs no question. During a
  // submission leaving is free, because the request goes on without the page.
  const close = useDiscardQuestion(computed(() => !submit.isRunning && JSON.stringify(form) !== untouched))

  /** Nothing can be sent without the order line. */
  const isLinkWhole = !!ids.itemId
  return { isLinkWhole, singleCode, goods, form, hasRoom, choosePicture, deletePicture, submit, isSubmitted, close }
}
