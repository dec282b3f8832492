/*
 * Tests the review editor through the rendered page, against a simulated shop. A test sets the
 * shop's replies, works the page by its visible labels and then reads the recorded calls to see
 * what was sent. Between them the tests cover a new review from first word to submission, the
 * refusals of an incomplete one, changing a saved one, leaving with unsaved text and a failed
 * load.
 */
import { expect, it } from 'vitest'
import { host } from '@/host'
import { changed, held, noNetwork, openShop } from '@gateway/testing'
import { button, offerPhoto, openClient, sees, showClient, shown, tapTwice, topRoute } from '@tests/client'

const EDITOR = '/pages/packageGrowGrass/pages/testAssessEdit'
const DETAIL = 'GROWGRASS/recommend/content/v1/getAssessDetail'
const SAVE = 'GROWGRASS/recommend/content/v1/saveOrUpdateAssess'
const UPLOAD = 'ORDERTK/upload/v1/uploadFile'
const SAVED = `${EDITOR}?edit=true&id=9005&assessId=39005`

const field = (name: string) => shown.getByRole('textbox', { name, exact: true })

/**
 * Offers a photo, opens the control and confirms. It waits until the confirm button is gone, as
 * the next call would otherwise find the old one.
 */
async function addPicture(control: string) {
  offerPhoto()
  await button(control).click()
  await button('确定').click()
  await expect.element(button('确定')).not.toBeInTheDocument()
}

/**
 * Opens the saved review with some of its fields replaced. The reply has to be set before the page
 * is shown, because the page loads the review as it opens.
 */
async function openSaved(review: object) {
  const shop = openShop()
  shop.reply(
    DETAIL,
    changed((saved) => Object.assign(saved, review)),
  )
  await showClient(SAVED)
  return shop
}

it('keeps a review through a failed upload, a preview and a failed save, and then sends it once', async () => {
  const shop = await openClient(`${EDITOR}?id=9006`)
  await field('标题').fill('好用😀')
  await field('正文第1段').fill('第一段🌹')
  shop.reply(UPLOAD, noNetwork)
  await addPicture('添加主图')
  await sees('上传失败！')
  shop.reply(UPLOAD)
  for (const count of [1, 2, 3]) {
    await addPicture('添加主图')
    await expect.element(button(`删除主图${count}`)).toBeVisible()
  }

  // The held reply keeps this upload unfinished, so that submitting meets a picture that is still
  // on its way.
  const slow = held()
  shop.reply(UPLOAD, slow.reply)
  await addPicture('插入图片')
  await button('提交测评').click()
  await sees('图片上传中，请稍候')
  slow.release()
  // The picture became the second block, and an empty third paragraph follows it to write in.
  await expect.element(field('正文第3段')).toBeVisible()

  await button('预览').click()
  await expect.element(shown.getByRole('heading', { name: '好用😀' })).toBeVisible()
  host.back()
  shop.reply(SAVE, { returnCode: -2, message: '服务繁忙' })
  await button('提交测评').click()
  await sees('服务繁忙')
  await expect.element(field('标题')).toHaveValue('好用😀')

  shop.reply(SAVE, { returnCode: '200' })
  await tapTwice(button('提交测评'))
  await sees('提交成功！')
  await expect.poll(topRoute).toBe('pages/tabBar/homePages')
  // The first call is the one refused with -2 and is skipped. The second is the successful one; a
  // further call would mean that the double tap had sent the review twice.
  const [, sent, ...more] = shop.calls(SAVE)
  expect(more).toEqual([])
  expect(sent).not.toHaveProperty('assessId')
  // Emoji are sent as decimal character references: 😀 is code point 128512. The failed upload left
  // no picture behind, so the main pictures are 1 to 3 and the one in the body is 4. The empty
  // last paragraph is not sent.
  expect(sent).toMatchObject({
    trialAutId: '9006',
    template: 'I',
    title: '好用&#128512;',
    coverImage: 'upload/1.jpeg,upload/2.jpeg,upload/3.jpeg',
    content: JSON.stringify([{ txt: '第一段&#127801;' }, { img: `${location.origin}/pic/upload/4.jpeg` }]),
  })
})

// Each row replaces only the fields that matter to its case. The rows also fix the order of the
// checks: with both pictures and title missing, the pictures are asked for first. Nine pictures
// are too many, while eight pass and lead on to the title. A body of blanks and line breaks counts
// as empty.
it.each([
  { review: { coverImage: null, title: '' }, toast: '请上传主图！' },
  { review: { coverImage: ['a', 'b'] }, toast: '至少提交3张主图！' },
  { review: { coverImage: [...'abcdefghi'] }, toast: '最多提交8张主图！' },
  { review: { coverImage: [...'abcdefgh'], title: null }, toast: '请输入标题！' },
  { review: { coverImage: [...'abc'], contentJson: '[{"txt":" "},{"txt":"\\n"}]' }, toast: '请输入正文！' },
  { review: { template: 'V', coverImage: null }, toast: '请上传视频！' },
  { review: { template: 'V', videoUrl: 'key', coverImage: null }, toast: '请上传封面！' },
  { review: { template: 'V', videoUrl: 'key' }, toast: '请输入正文！' },
])('refuses $review', async ({ review, toast }) => {
  const shop = await openSaved(review)

  await button('提交测评').click()

  await sees(toast)
  expect(shop.calls(SAVE)).toEqual([])
})

it('sends only the chosen kind of a changed review, and cuts no saved text', async () => {
  const content = '长'.repeat(450)
  const shop = await openSaved({ template: 'V', videoUrl: 'key', coverImage: ['cover.jpg'], content })
  // The title is typed under the picture tab and must not be sent once the member is back on the
  // video tab.
  await shown.getByRole('tab', { name: '图文混排' }).click()
  await field('标题').fill('不发送')
  await shown.getByRole('tab', { name: '视频+文字' }).click()

  await button('提交测评').click()

  await expect
    .poll(() => shop.calls(SAVE))
    .toMatchObject([{ assessId: '39005', template: 'V', videoUrl: 'key', coverImage: 'cover.jpg', content }])
  expect(shop.calls(SAVE)[0]).not.toHaveProperty('title')
})

it('asks before it discards changes, and only then', async () => {
  const { calls } = await openClient('/pages/my/setPage')
  await host.push(SAVED)
  await expect.element(button('删除主图1')).toBeVisible()
  // Nothing has been changed yet, so going back leaves at once, without a question.
  host.pressBack()
  await expect.poll(topRoute).toBe('pages/my/setPage')

  await host.push(SAVED)
  await field('标题').fill('写到一半')
  host.pressBack()
  await button('继续填写').click()
  await expect.element(field('标题')).toHaveValue('写到一半')
  // The page's own back button must ask just as the host's back did.
  await button('返回').last().click()
  await button('离开').click()

  await expect.poll(topRoute).toBe('pages/my/setPage')
  expect(calls(SAVE)).toEqual([])
})

it('offers no empty editor in place of a review that failed to load', async () => {
  const shop = openShop()
  shop.reply(DETAIL, noNetwork)
  await showClient(SAVED)
  await expect.element(button('重新加载')).toBeVisible()
  // An empty form here could be submitted over the saved review.
  await expect.element(button('提交测评')).not.toBeInTheDocument()

  shop.reply(DETAIL)
  await button('重新加载').click()

  await expect.element(button('删除主图1')).toBeVisible()
})
