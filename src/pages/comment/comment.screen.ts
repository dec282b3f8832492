/*
 * Drives the comment pages in a browser against a simulated shop, from writing a review to reading
 * it in public. Each test opens its own shop or client, replaces single replies where it needs a
 * failure or fixed data, and then checks what a member sees and which route is on top. Time passes
 * only where a test moves or sets the shop's clock, so moderation and the period for changes can
 * be tested without waiting.
 */
import { expect, it } from 'vitest'
import { ordersOf } from '@gateway/model/order/orders'
import { held, noNetwork, openShop } from '@gateway/testing'
import { MINUTE } from '@gateway/time'
import '@/look/tokens.css'
import '@/look/base.css'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { buttonWith, offerPhoto, openClient, sees, showClient, shown, topRoute } from '@tests/client'

it('writes a review with any characters and five pictures, and changes it before others read it', async () => {
  // Holds characters with a meaning in links, and an emoji, which is sent as an entity and must
  // come back as the same text.
  const written = '好用&不贵，100%回购#1😀'
  offerPhoto()
  const shop = openShop()
  // The order needs a line without a review, since an order line takes only one.
  const order = ordersOf(shop.shop, { id: 'M-1' }).find(
    ({ state, lines }) => state === 'finished' && lines.some(({ isReviewed }) => !isReviewed),
  )!
  const line = order.lines.find(({ isReviewed }) => !isReviewed)!
  // Opened first so that it lies below the order page, and the later `host.back()` returns to a
  // list that was loaded before the review existed.
  await showClient('/pages/comment/myComments')
  await host.push(`/pages/order/detailOrder?oid=${order.id}`)
  // Once a day the membership is offered there.
  await buttonWith('关闭').click()
  await buttonWith('评价晒单').click()
  await expect.poll(topRoute).toBe('pages/comment/commentsEdit')
  await sees(line.goods.title)

  await shown.getByRole('textbox', { name: '评论内容' }).fill(written)
  await buttonWith('4分').click()
  for (let count = 1; count <= 5; count++) {
    await buttonWith(/添加商品图片/).click()
    await expect.element(buttonWith(`删除图片${count}`)).toBeVisible()
  }
  // The button to add a picture disappears once the fifth is there.
  await expect.element(buttonWith(/添加商品图片/)).not.toBeInTheDocument()
  await buttonWith('提交评论').click()
  await expect.element(buttonWith('提交成功')).toBeDisabled()
  await buttonWith('关闭').click()
  await expect.poll(topRoute).toBe('pages/order/detailOrder')
  host.back()

  await sees('审核中')
  await buttonWith('编辑评论').first().click()
  const field = shown.getByRole('textbox', { name: '评论内容' })
  await expect.element(field).toHaveValue(written)
  await expect.element(buttonWith('删除图片5')).toBeVisible()
  // Four differs from the default of five, so this shows that the rating was read from the review.
  await expect.element(buttonWith('4分')).toHaveAttribute('aria-pressed', 'true')
  await expect.element(buttonWith('5分')).toHaveAttribute('aria-pressed', 'false')
  await field.fill(written + '改过')
  await buttonWith('提交评论').click()
  await buttonWith('关闭').click()
  await sees(written + '改过')

  const everybodys = `/pages/comment/goodsComments?groupCode=${line.goods.productCode}`
  await host.push(everybodys)
  await expect.element(shown.getByRole('heading', { name: '好物评论' })).toBeVisible()
  // The author's name stands for the review: it is absent while the review is awaiting moderation.
  await expect.element(shown.getByText('小禾爱囤货')).not.toBeInTheDocument()
  // Moves the shop's clock past the moderation, and the redirect then loads the public list again.
  shop.moveTime(11 * MINUTE)
  await host.redirect(everybodys)
  await sees('小禾爱囤货')
})

it('keeps a half-written review when the session has ended', async () => {
  // The data decodes to {"id":"1"}, which is all the editor needs to accept the link.
  await openClient('/pages/comment/commentsEdit?data=%7B%22id%22%3A%221%22%7D')
  const field = shown.getByRole('textbox', { name: '评论内容' })
  await field.fill('写到一半的评论')
  // Without a token, `submit` asks for the login before it touches the text, and the editor stays
  // below the login page with its state.
  localStore.clearToken()
  await buttonWith('提交评论').click()
  await expect.poll(topRoute).toBe('pages/login/verificationCodePages')
  host.back()
  await expect.element(field).toHaveValue('写到一半的评论')
})

it('asks before it discards a half-written review', async () => {
  // Gives the editor a page to return to, which the last check looks for.
  await openClient('/pages/my/setPage')
  await host.push('/pages/comment/commentsEdit?data=%7B%22id%22%3A%221%22%7D')
  const field = shown.getByRole('textbox', { name: '评论内容' })
  await field.fill('写到一半的评论')
  // Leaving is tried in two ways, by the system's back and by the page's own button, and both must
  // ask.
  host.pressBack()
  await buttonWith('继续填写').click()
  await expect.element(field).toHaveValue('写到一半的评论')
  await buttonWith('返回').click()
  await buttonWith('离开').click()
  await expect.poll(topRoute).toBe('pages/my/setPage')
})

it.each([
  { refusal: undefined, seen: '刚写好就离开了' },
  { refusal: { returnCode: -2, message: '含有敏感词' }, seen: '含有敏感词' },
])('lets a member leave while a review is sent, and then shows "$seen"', async ({ refusal, seen }) => {
  const shop = openShop()
  const line = ordersOf(shop.shop, { id: 'M-1' })
    .filter(({ state }) => state === 'finished')
    .flatMap(({ lines }) => lines)
    .find(({ isReviewed }) => !isReviewed)!
  // Holds the reply back until the editor has been left, so that the outcome arrives on another
  // page.
  const sending = held()
  shop.reply('ORDERTK/comments/v1/batchAdd', (call, usual) =>
    sending.reply(call, refusal ? async () => Response.json(refusal) : usual),
  )
  await showClient('/pages/comment/myComments')
  await host.push(`/pages/comment/commentsEdit?data=${encodeURIComponent(JSON.stringify({ id: line.id }))}`)
  await shown.getByRole('textbox', { name: '评论内容' }).fill('刚写好就离开了')
  await buttonWith('提交评论').click()
  host.pressBack()
  await expect.poll(topRoute).toBe('pages/comment/myComments')
  sending.release()
  // The list was open before the review was saved, so it shows the new text only if the late save
  // makes it reload. A refusal must show its message there too.
  await sees(seen)
})

const FIND = 'ORDERTK/comments/v1/findByProductCode'
/**
 * With `isOpen` 0 the author is anonymous, so the `nickName` in the reply must not appear.
 */
const review = { id: '1', isOpen: 0, nickName: '不该出现', createdAt: '2026-04-30 08:00:00', rate: 3, content: '还行' }
const counts = { best: 3, good: 1, bad: 0, hasImageCount: 2, totalCount: 4 }

it('counts the reviews of each kind and hides anonymous authors', async () => {
  const shop = openShop({ guest: true })
  shop.reply(FIND, { returnCode: 0, object: { ...counts, result: [review] } })
  await showClient('/pages/comment/goodsComments?groupCode=T1')
  await sees('匿名用户')
  await expect.element(shown.getByText('不该出现')).not.toBeInTheDocument()
  expect(
    shown
      .getByRole('tab')
      .elements()
      .map(({ textContent }) => textContent),
  ).toEqual(['全部(4)', '好评(3)', '中评(1)', '差评(0)', '晒图(2)'])

  await shown.getByRole('tab', { name: /中评/ }).click()
  await shown.getByRole('tab', { name: /晒图/ }).click()
  const firstPages = () => shop.calls(FIND).filter(({ pageNo }) => pageNo === '1')
  // The third tab, at index 2, asks for level 2; the tab with pictures asks by `hasImage` instead
  // and sends no level. The first call belongs to the tab that is open at the start.
  await expect.poll(firstPages).toMatchObject([{}, { level: '2', hasImage: 'false' }, { hasImage: 'true' }])
  expect(firstPages()[2]).not.toHaveProperty('level')
})

it('distinguishes a failure from a product without reviews', async () => {
  const shop = openShop()
  shop.reply(FIND, noNetwork)
  await showClient('/pages/comment/goodsComments?groupCode=T1')
  await sees('您的网络异常，请查看网络状况！')
  // Without a second argument the shop gives its usual reply again, which has no reviews for this
  // product.
  shop.reply(FIND)
  await buttonWith('重新加载').click()
  await sees('该商品暂无对应评论')
  await expect.element(shown.getByRole('tab').first()).not.toBeInTheDocument()
})

it('offers to change a review for 31 days by the clock of the server, and not before it is known', async () => {
  // At this time the first review below is 30 days and 23 hours old and the second 31 days and 1
  // hour, so only the first can still be changed.
  const shop = openShop({ now: '2026-05-31 12:00:00' })
  const own = { ...review, singleCode: 'S1', singleImage: 'a.webp', productName: '面霜', salesPrice: 59 }
  // The first review is blocked by its picture although its text passed. The second counts as
  // passed because `isView` is 1, despite its blocked text.
  shop.reply('ORDERTK/comments/v1/findDoneComments', {
    returnCode: 0,
    object: {
      totalCount: 2,
      result: [
        { ...own, createdAt: '2026-04-30 13:00:00', isView: 0, textSuggestion: 'pass', imgSuggestion: 'block' },
        { ...own, id: '2', createdAt: '2026-04-30 11:00:00', isView: 1, textSuggestion: 'block' },
      ],
    },
  })
  shop.reply('SNSTC/sns/timestamp', noNetwork)
  await showClient('/pages/comment/myComments')
  await sees('审核未通过')
  await sees('审核通过')
  await expect.element(buttonWith('编辑评论')).not.toBeInTheDocument()
  shop.reply('SNSTC/sns/timestamp')
  // Leaving and coming back shows the list anew, which reads the server time again, now with
  // success.
  await host.push('/pages/comment/goodsComments?groupCode=T1')
  host.back()
  await expect.poll(() => buttonWith('编辑评论').elements().length).toBe(1)
})

it('asks a guest to log in', async () => {
  await openClient('/pages/comment/myComments', { guest: true })
  await expect.poll(topRoute).toBe('pages/login/verificationCodePages')
  // Back from the login without logging in, the page offers a button instead of opening the login
  // again.
  host.back()
  await expect.element(buttonWith('去登录')).toBeVisible()
})
