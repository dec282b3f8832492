/*
 * Drives sharing through the running client, the way a shopper would tap through it, and checks
 * what reaches the platform or what a poster's QR code says. `usePlatform` swaps in share, album
 * and clipboard functions that record their calls or fail on purpose. Server replies are changed
 * on the opened shop before the page or the tap that requests them. The group at the end needs no
 * client: it draws the sample paintings and reads their codes.
 */
import { expect, it, onTestFinished, vi } from 'vitest'
import { localStore } from '@/common/storage/localStore'
import { markToday } from '@/common/storage/onceADay'
import { sleep } from '@/common/waiting/sleep'
import { drawPainting } from '@/components/share/canvasdrawer/drawPainting'
import { sampleLink, samplesWithCode } from '@/components/share/canvasdrawer/samplePosters'
import { host } from '@/host'
import { NotAllowed, platform, usePlatform, type ShareContent } from '@/platform'
import { changed, held, noNetwork, openShop, type OpenShop } from '@gateway/testing'
import { settings } from '@settings'
import { button, openClient, sees, showClient, shown } from '@tests/client'
import { readCode } from '@tests/readCode'

const GOODS = '/pages/goodsDetails/goodsDetailsPages?code=S654000191586'
const DETAIL = 'PRODUCTTK/single/v1/detail-new'
const GUIDE_STATE = 'DGApi/External/tagSystemStorager'
const root = settings.h5Path
/** The demo member's tag, which the client has to fetch. */
const OWN_TAG = 'HL8K26'

const poster = shown.getByRole('dialog', { name: '海报' })

/** Without the premium offer, which would cover the page after five seconds in a slow run. */
async function openProduct(prepare?: (shop: OpenShop) => void) {
  // Changed replies must be in place before `showClient`, because the page requests its product as
  // it opens.
  const shop = openShop()
  markToday('orvell_member_oneDay')
  prepare?.(shop)
  await showClient(GOODS)
}

/**
 * Resolves to the width and text that `readCode` finds in the poster. The wait for the dialog is
 * enough, since `usePoster` sets the picture's address and shows the poster in one step.
 */
async function makePoster(opener = '分享') {
  await button(opener).click()
  await button('分享图片').click()
  await expect.element(poster).toBeVisible()
  return readCode(poster.element().querySelector('img')!.src)
}

it("makes and saves a poster that links to the product with the sharer's tag", async () => {
  await openProduct()
  const { width, text } = await makePoster()
  expect(width).toBeGreaterThanOrEqual(1125)
  expect(text).toBe(`${root}${GOODS}&source=Share_image&tag=${OWN_TAG}`)

  const saved: (Blob | string)[] = []
  // A refusal leads to the permission prompt, and cancelling that leaves the poster open for
  // another try.
  const refuse = () => Promise.reject(new NotAllowed())
  usePlatform({ album: { ...platform.album, saveImage: refuse } })
  await button('保存图片').click()
  await sees('您需要授权相册权限')
  await button('取消').click()
  // This save succeeds without `savesDirectly`, so the shopper only gets a hint to check the
  // album, and the poster stays for the long press.
  usePlatform({ album: { ...platform.album, saveImage: async () => {} } })
  await button('保存图片').click()
  await sees('如相册中没有，请长按图片保存')
  usePlatform({ album: { ...platform.album, savesDirectly: true, saveImage: async (file) => void saved.push(file) } })
  await button('保存图片').click()
  await sees('保存相册成功')
  await expect.element(poster).not.toBeInTheDocument()
  // Only the third `saveImage` records its file, so one entry means that the last tap saved
  // exactly once.
  expect(saved).toHaveLength(1)
})

it('marks the poster of a product that ships from JD', async () => {
  await openProduct((shop) =>
    shop.reply(
      DETAIL,
      changed(({ wareHouseObject }) => (wareHouseObject.mergeWarehoseId = settings.jdMergeWarehouseId)),
    ),
  )
  // Text on a canvas is not in the document, so the test collects what is passed to `fillText`.
  // The spy still draws, and must be set before the poster is made.
  const write = vi.spyOn(CanvasRenderingContext2D.prototype, 'fillText')
  await makePoster()
  expect(write.mock.calls.map(([text]) => text)).toContain('京东物流')
})

it('makes a page poster with the QR code from the server', async () => {
  await openClient('/pages/search/brandPages?id=2101')
  const { text } = await makePoster()
  // With a string, `toMatch` looks for a substring: the "?" is literal, and the code may hold more
  // than this.
  expect(text).toMatch(`${root}/pages/search/brandPages?id=2101&tag=${OWN_TAG}`)
})

it("shares nothing while the member's tag cannot be loaded, and tries again at the next tap", async () => {
  const sent: ShareContent[] = []
  usePlatform({ share: { isOffered: true, send: async (content) => void sent.push(content) } })
  const shop = await openClient('/pages/search/brandPages?id=2101')
  // The page is already open, so only the loading of the tag at the tap fails.
  shop.reply(GUIDE_STATE, noNetwork)
  await button('分享').click()
  await button('分享好友').click()
  await sees('分享失败')

  shop.reply(GUIDE_STATE)
  await button('分享').click()
  await button('分享好友').click()
  // A link ending in "&tag=HL8K26" splits into the part before and "HL8K26". The list has one
  // entry, which also proves that the failed attempt sent nothing.
  await expect.poll(() => sent.map(({ link }) => link.split('tag=')[1])).toEqual([OWN_TAG])
})

it('drops a poster when another page opens, together with its loading box', async () => {
  const shop = await openClient('/pages/search/brandPages?id=2101')
  await makePoster()
  host.pressBack()

  const late = held()
  // The first poster has already loaded the tag. Without its stored state the client must request
  // it again, and the held reply then stops the second poster halfway.
  localStore.removeStorageSync('lumo_DG_state')
  shop.reply(GUIDE_STATE, late.reply)
  await button('分享').click()
  await button('分享图片').click()
  await sees('二维码生成中....')
  await host.push('/pages/my/setPage')
  await expect.element(shown.getByText('二维码生成中....')).not.toBeVisible()

  host.back()
  // The reply arrives only after the return, when the page is on top again. A poster that had not
  // been dropped at the push would now go on and open.
  late.release()
  // Time enough for a second poster, if it were still being made.
  await sleep(1000)
  await expect.element(poster).not.toBeInTheDocument()
})

it('shares a campaign page, whose poster closes at a tap beside it', async () => {
  const sent: ShareContent[] = []
  usePlatform({ share: { isOffered: true, send: async (content) => void sent.push(content) } })
  await openClient('/pages/development/components?only=lumo-share')
  const page = `${root}/pages/development/components?only=lumo-share`

  await button('分享活动').click()
  await button('分享朋友圈').click()
  await expect
    .poll(() => sent)
    .toMatchObject([{ title: `春日美妆节${OWN_TAG}`, link: `${page}&source=url_link_share&tag=${OWN_TAG}` }])

  expect((await makePoster('分享活动')).text).toBe(`${page}&tag=${OWN_TAG}`)
  // Calls the overlay's click directly, since a pointer click aims at the middle, which the poster
  // can cover.
  document.querySelector<HTMLElement>('.layer:last-child .van-overlay')!.click()
  await expect.element(poster).not.toBeInTheDocument()
})

it("marks the link of a flash topic's card as shared from the app", async () => {
  const sent: ShareContent[] = []
  usePlatform({ share: { isOffered: true, send: async (content) => void sent.push(content) } })
  const topic = '/pages/packageMS/pages/msIndexPage?c=4201'
  await openClient(topic)
  await button('分享').click()
  await button('分享好友').click()
  await expect
    .poll(() => sent)
    .toMatchObject([{ link: `${root}${topic}&source=url_link_share&tag=${OWN_TAG}&source=url_link_share_app` }])
})

it('reports a missing poster image and leaves the page usable', async () => {
  await openProduct((shop) =>
    shop.reply(
      DETAIL,
      changed((detail) => (detail.picList = ['goods/none.webp'])),
    ),
  )
  await button('分享').click()
  await button('分享图片').click()
  await sees('生成图片失败')
  await expect.element(shown.getByText('海报生成中...')).not.toBeInTheDocument()
  // Opening the sheet again shows that neither the loading box nor the failed attempt blocks the
  // page.
  await button('分享').click()
  await expect.element(button('分享图片')).toBeVisible()
})

const REFUSED = 'NotAllowedError'

// `used` lists the ways in the order they are tried. A closed sheet (AbortError) is the shopper's
// choice, so nothing is copied and no toast appears, while a refused sheet falls back to copying.
it.each([
  { on: 'a phone', used: ['sheet'] },
  { on: 'a phone, whose sheet is closed', used: ['sheet'], sheetFault: 'AbortError' },
  { on: 'a phone that refuses its sheet', used: ['sheet', 'copy'], sheetFault: REFUSED, toast: '复制成功' },
  { on: 'one that refuses all', used: ['sheet', 'copy'], sheetFault: REFUSED, copyFault: REFUSED, toast: '分享失败' },
  { on: 'a phone without a sheet', used: ['copy'], toast: '复制成功' },
])('shares the product link on $on', async ({ used, sheetFault, copyFault, toast }) => {
  const sent: [way: string, link?: string][] = []
  async function send(way: string, link?: string, fault?: string) {
    // Recorded before the fault is thrown, so refused attempts count too: a refused sheet gives
    // "sheet", then "copy", both with the same link.
    sent.push([way, link])
    if (fault) throw new DOMException('', fault)
  }
  Object.assign(navigator, { share: ({ url }: ShareData) => send('sheet', url, sheetFault) })
  // Deletes the property set on `navigator` itself, which uncovers the browser's own `share`, if
  // it has one, for later tests.
  onTestFinished(() => void Reflect.deleteProperty(navigator, 'share'))
  usePlatform({
    share: { ...platform.share, isOffered: used.includes('sheet') },
    clipboard: { ...platform.clipboard, write: (link) => send('copy', link, copyFault) },
  })
  await openProduct()
  await button('分享').click()
  await button('分享好友').click()
  const link = `${root}${GOODS}&source=url_link_share_app&tag=${OWN_TAG}`
  await expect.poll(() => sent).toEqual(used.map((way) => [way, link]))
  if (toast) await sees(toast)
  else await expect.element(shown.getByText(/分享失败|复制/)).not.toBeInTheDocument()
})

it.each(Object.entries(samplesWithCode))(
  'draws the poster "%s" with a QR code that can be scanned',
  async (_, painting) => {
    expect(await readCode(await drawPainting(painting))).toEqual({ width: 1125, text: sampleLink })
  },
)
