/*
 * Logs in, sends a review with a video and a cropped cover, then opens the resulting post and
 * plays its video. The steps build on each other: the review needs the login, and the post exists
 * only once the review is sent.
 */
import { afterAll, expect, it } from 'vitest'
import { enterPassword, newPhone, top } from './browser'
import { startShop } from './server'

// A shop of its own: an application takes only one review.
const shop = await startShop()
afterAll(shop.stop)

it('uploads a video and a cropped cover, also with reduced motion, and sends the review', async () => {
  const phone = await newPhone({ reducedMotion: 'reduce' })
  const button = (name: string) => top(phone).getByRole('button', { name, exact: true })
  async function choose(name: string, file: string) {
    // Listening starts together with the click; after it, the event could already have passed.
    const [chooser] = await Promise.all([phone.waitForEvent('filechooser'), button(name).click()])
    await chooser.setFiles(`gateway/pictures/${file}`)
  }
  await phone.goto(`${shop.url}#/pages/login/accountLoginpages`)
  await enterPassword(phone)
  await phone.waitForURL(({ hash }) => !hash.includes('login'))
  // The query differs from the address before, so the whole document loads anew, where a new hash
  // alone would not do that.
  await phone.goto(`${shop.url}?review#/pages/packageGrowGrass/pages/testAssessEdit?id=9006`)

  await top(phone).getByRole('tab', { name: '视频+文字' }).click()
  await top(phone).getByPlaceholder('添加正文~').fill('很好用🎬')
  await choose('添加视频', 'video/post-skin.webm')
  await choose('添加封面', 'post/serum.webp')
  await phone.getByRole('button', { name: '确定' }).click()

  // The frame starts as a square over nine tenths of the picture, which is 780 pixels wide.
  const cover = button('删除封面').locator('img')
  // Nine tenths of 780 is 702, and a precision of -1 allows less than 5 pixels either way. The
  // width is 0 until the picture has loaded, hence the poll.
  await expect.poll(() => cover.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeCloseTo(702, -1)
  await button('提交测评').click()
  await phone.getByText('提交成功！').waitFor()

  await phone.goto(`${shop.url}?post#/pages/packageGrowGrass/pages/growGrassDetailsVideo?contentId=39006`)
  await top(phone).getByText('很好用🎬').waitFor()
  const video = top(phone).locator('video')
  // Muted, since browsers may refuse to play sound without a tap. The promise from play is
  // awaited, so a video that can't play fails the test.
  await video.evaluate((player: HTMLVideoElement) => Object.assign(player, { muted: true }).play())
})
