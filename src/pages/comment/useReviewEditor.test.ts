/*
 * Tests the review editor without a page, on an order line taken from the simulated shop.
 * `openEditor` returns the editor's own members together with the shop, a spy on the toasts and
 * `sent`, which reads back the reviews that reached the service. The tests cover what is refused,
 * what is asked, and that a review is sent no more often than needed.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { localStore } from '@/common/storage/localStore'
import { platform, useBrowserPlatform, usePlatform } from '@/platform'
import { ordersOf } from '@gateway/model/order/orders'
import { itemOf } from '@gateway/model/order/orderViews'
import { held, lostReply, noNetwork, openShop } from '@gateway/testing'
import { HOUR } from '@gateway/time'
import { useReviewEditor } from './useReviewEditor'

const ADD = 'ORDERTK/comments/v1/batchAdd'

afterEach(() => {
  // Spies and a replaced platform are global, so they would otherwise leak into the next test.
  vi.restoreAllMocks()
  useBrowserPlatform()
})

/** The editor for a line that the demo member has received. */
function openEditor() {
  const shop = openShop()
  const toast = vi.spyOn(showPrompt, 'LUMOshowToast')
  const line = ordersOf(shop.shop, { id: 'M-1' })
    .filter(({ state }) => state === 'finished')
    .flatMap(({ lines }) => lines)
    .find(({ isReviewed }) => !isReviewed)!
  const editor = useReviewEditor({ isEdit: 'false', data: JSON.stringify(itemOf(line)) })
  // The service takes a JSON list, and the editor puts a single review in it.
  const sent = () => shop.calls(ADD).map(({ commentsJson }) => JSON.parse(commentsJson!)[0])
  return { shop, toast, line, ...editor, sent }
}

// White space is removed before counting: the first text becomes empty and the second "ab", which
// is too short with two characters. The emoji is refused likewise, as its `length` is 2.
it.each([
  [' \n ', '请输入评论内容'],
  [' a b\n', '请输入2个字以上的评论内容'],
  ['😀', '请输入2个字以上的评论内容'],
  ['好'.repeat(101), '评论仅限100个字以内'],
])('refuses %j', async (text, message) => {
  const { form, submit, toast, sent } = openEditor()
  form.text = text
  await submit()
  expect(toast).toHaveBeenLastCalledWith(message)
  expect(sent()).toEqual([])
  expect(submit.isRunning).toBe(false)
})

it('asks before it sends a short text, and keeps editing unless that is confirmed', async () => {
  const { form, submit, sent } = openEditor()
  // True stands for the button to go on editing and false for sending, so the first attempt stops
  // and the second goes through.
  const confirm = vi.spyOn(showPrompt, 'confirm').mockResolvedValueOnce(true).mockResolvedValueOnce(false)
  // Five characters remain without the space, the most for which the question is asked.
  form.text = '不 错不错好'
  await submit()
  expect(sent()).toEqual([])
  expect(form.text).toBe('不错不错好')
  expect(confirm).toHaveBeenCalledWith(expect.objectContaining({ confirmText: '继续编辑', unanswered: true }))

  await submit()
  expect(sent()).toMatchObject([{ content: '不错不错好', rate: 5, isOpen: 1 }])
})

it('keeps what was written after a refusal, through an expired session, and sends it once', async () => {
  const { shop, form, submit, toast, line, sent, isSubmitted } = openEditor()
  form.text = '100%好用&便宜#1😀'
  shop.reply(ADD, noNetwork)
  await submit()
  expect(toast).toHaveBeenLastCalledWith('您的网络异常，请查看网络状况！')
  expect(form.text).toBe('100%好用&便宜#1😀')

  shop.reply(ADD)
  // An old token time and the moved clock make the next request meet an expired session.
  localStore.setToken({ ...localStore.getToken(), accessToken_time: 1 })
  shop.moveTime(3 * HOUR)
  // Two simultaneous attempts and one after the success must together lead to a single saved
  // review.
  await Promise.all([submit(), submit()])
  await submit()

  expect(isSubmitted.value).toBe(true)
  // The failed one, the one with the expired token, and the one that counts.
  expect(sent()).toHaveLength(3)
  // The emoji travels as a numeric entity, while the other special characters stay as they are.
  expect(sent().at(-1)).toEqual({ itemId: line.id, content: '100%好用&便宜#1&#128512;', rate: 5, isOpen: 1 })
})

it('counts a review as sent when only its answer was lost', async () => {
  const { shop, form, submit, sent, isSubmitted } = openEditor()
  // The shop saves the review but its answer never arrives, so the editor has to find it among the
  // member's reviews instead of sending it again.
  shop.reply(ADD, lostReply)
  form.text = '很好用的东西'
  await submit()
  expect(isSubmitted.value).toBe(true)
  expect(sent()).toHaveLength(1)
})

it('takes five pictures, also when more are chosen at once, and sends none during an upload', async () => {
  const { shop, form, choosePicture, hasRoom, submit, toast, sent } = openEditor()
  const chooseImages = async () => [new File(['picture'], 'a.png', { type: 'image/png' })]
  usePlatform({ album: { ...platform.album, chooseImages } })
  const upload = held()
  shop.reply('ORDERTK/upload/v1/uploadFile', upload.reply)
  form.text = '很好用的东西'

  // All six are chosen while no upload can finish. Five take a place each, and the sixth is
  // refused although `form.pictures` is still empty.
  const choices = Array.from({ length: 6 }, choosePicture)
  await vi.waitFor(() => expect(toast).toHaveBeenCalledWith('最多添加5张图片'))
  await submit()
  expect(sent()).toEqual([])
  upload.release()
  await Promise.all(choices)

  expect(form.pictures).toHaveLength(5)
  expect(hasRoom.value).toBe(false)
  await submit()
  expect(sent()[0].imageUrls.split(',')).toEqual(form.pictures)
})

// In turn: no data, JSON that was cut off, JSON without a record, and a record that lacks the
// line's `id`.
it.each([undefined, '{"id":"cut', 'null', '{"singleCode":"S1"}'])(
  'has no order line to review with the data %j',
  (data) => {
    expect(useReviewEditor(data === undefined ? {} : { data }).isLinkWhole).toBe(false)
  },
)
