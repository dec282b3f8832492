/*
 * Walks through the annual statement as a shopper would, from the first slide to the coupon and
 * the saved card. Further tests cover a report that fails to load, a session that ends between
 * attempts, and the background music. Where a page must be hidden, they push another page on top
 * and go back.
 */
import { expect, it, vi } from 'vitest'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { platform } from '@/platform'
import { openShop } from '@gateway/testing'
import { buttonWith, openClient, sees, showClient, shown, tapTwice } from '@tests/client'

const STATEMENT = '/pages/annualStatement/annualStatementPageA'
const REPORT = 'ESHK/api/services/annualAccount/getReport'
const RECEIVE = 'MARKNEW/mark/cms/annualReportReceive'

/** Without waiting for the button's animation to end. */
async function tap(name: string) {
  // The click goes straight to the element, so it needs the button to exist but not to have come
  // to rest.
  await expect.element(buttonWith(name)).toBeInTheDocument()
  ;(buttonWith(name).element() as HTMLElement).click()
}

it('leads through all slides to one claim and one finished card', async () => {
  const saveImage = vi.spyOn(platform.album, 'saveImage').mockResolvedValue()
  const shop = await openClient(STATEMENT)
  await tap('开启我的记忆')
  // Passes the six story slides, labelled 2/10 to 7/10; the eighth has its own button, '生成我的账单'.
  for (let slide = 2; slide < 8; slide++) {
    await expect.element(shown.getByText(`${slide}/10`)).toBeVisible()
    await tap('滑动查看下一页')
  }
  await tap('生成我的账单')
  await sees('正在生成中...')

  // The ninth slide has no way on but its timer, which ends when the page is hidden.
  await host.push('/pages/my/setPage')
  // Coming back starts the five seconds afresh; without that, the next tap would wait for a card
  // that never comes.
  host.back()
  await tap('点我领劵')
  expect(saveImage).not.toHaveBeenCalled()

  // Only its picture claims.
  await shown.getByRole('dialog').getByText('￥').click()
  // A tap on the amount closes the pop-up without claiming, so it can be opened again below.
  await expect.element(shown.getByRole('dialog')).not.toBeInTheDocument()
  await tap('点我领劵')
  await tapTwice(shown.getByRole('dialog').getByRole('img', { name: '活动' }))
  await sees('领取成功')
  // The array must match in length too, so the double tap may send one request only.
  expect(shop.calls(RECEIVE)).toMatchObject([{ cid: '8294', batCode: '30090001', memberId: 'M-1' }])

  await expect.element(buttonWith('已领取')).toBeDisabled()

  await tapTwice(buttonWith('保存图片'))
  await sees('长按保存图片')
  // Both taps together save the picture once.
  expect(saveImage).toHaveBeenCalledOnce()
  expect((await createImageBitmap(saveImage.mock.calls[0]![0] as Blob)).width).toBeGreaterThan(1000)
})

it('offers a way back and a retry after two failures', async () => {
  const shop = openShop()
  // This reply stays in force for the automatic repeat as well, so both attempts fail before the
  // message appears.
  shop.reply(REPORT, { code: 500, message: '服务繁忙' })
  await showClient(STATEMENT)
  await sees('正在获取年度报告请稍等...')
  await expect.element(shown.getByText('服务繁忙')).toBeVisible()
  await expect.element(buttonWith('返回')).toBeVisible()

  // Without a second argument the usual reply is back.
  shop.reply(REPORT)
  await buttonWith('重新加载').click()
  await expect.element(shown.getByText('请查收')).toBeInTheDocument()
})

it('offers the login when the session ended between two attempts', async () => {
  const shop = openShop()
  shop.reply(REPORT, { code: 500, message: '服务繁忙' })
  await showClient(STATEMENT)
  await expect.element(buttonWith('重新加载')).toBeVisible()

  shop.reply(REPORT)
  // The token vanishes after the failed load, so the retry brings the report but finds the visitor
  // logged out.
  vi.spyOn(localStore, 'getAccessToken').mockReturnValue('')
  await buttonWith('重新加载').click()
  await tap('先看看')
  await expect.element(buttonWith('去登录')).toBeVisible()
})

it('starts refused music at the next tap, and stops it with the page', async () => {
  const play = vi.spyOn(HTMLMediaElement.prototype, 'play')
  // Browsers reject `play` with this error when the user has not yet interacted with the page.
  play.mockRejectedValue(new DOMException('', 'NotAllowedError'))
  const isPlaying = () => !(play.mock.contexts[0] as HTMLAudioElement).paused
  await openClient(STATEMENT)
  await expect.element(buttonWith('背景音乐')).toHaveAttribute('aria-pressed', 'false')

  // From here `play` really runs, and `contexts[0]` is the element of the first call after the
  // reset.
  play.mockReset()
  await shown.getByRole('progressbar').click()
  await expect.element(buttonWith('背景音乐')).toHaveAttribute('aria-pressed', 'true')
  await host.push('/pages/my/setPage')
  expect(isPlaying()).toBe(false)
  host.back()
  await expect.poll(isPlaying).toBe(true)

  // Music that the shopper switched off stays off.
  await expect.element(buttonWith('背景音乐')).toHaveAttribute('aria-pressed', 'true')
  await buttonWith('背景音乐').click()
  await host.push('/pages/my/setPage')
  host.back()
  await expect.element(buttonWith('背景音乐')).toHaveAttribute('aria-pressed', 'false')
  expect(isPlaying()).toBe(false)

  await buttonWith('背景音乐').click()
  await buttonWith('返回').click()
  await expect.poll(isPlaying).toBe(false)
})
