/*
 * Runs the post pages in a rendered client against a test shop, then checks what the member sees
 * and which calls were sent. Tests that need a special reply set it on the shop before showing the
 * page; the others open the client with the shop's own data. Replies and recorded calls are both
 * addressed by the call names below. What appears after a request or a page change is awaited or
 * polled.
 */
import { expect, it, vi } from 'vitest'
import { host, shareCardOf } from '@/host'
import { logIn, noNetwork, openShop } from '@gateway/testing'
import { buttonWith, openClient, sees, showClient, shown, topRoute } from '@tests/client'
import type { ContentPost } from './calls'
import { previewPicturePost } from './preview'

const FOLDER = '/pages/packageGrowGrass/pages/'
const LIST = 'GROWGRASS/recommend/content/v1/findListByParamsWap'
const AGREE = 'GROWGRASS/recommend/content/v1/agree'
const SEARCH = 'SEARCHHK/search/v2/findListByParamsWap'
const ADD = 'ORDERTK/cart/v1/saveOrUpdateCart'
const ADD_ALL = 'ORDERTK/cart/v1/batchSaveCarts'

async function openPicturePost(post: ContentPost) {
  const shop = openShop()
  // The reply must be in place before the page opens and asks for its post.
  shop.reply(LIST, { returnCode: 0, cbls: [post] })
  await showClient(`${FOLDER}growGrassDetailsPicture?contentId=7`)
  return shop
}

it('opens a shared link at the item that it names, and credits the post with that product', async () => {
  const shop = await openClient(`${FOLDER}growGrassDetails?contentId=1001&itemId=100102`)
  await expect.element(buttonWith('第2页')).toHaveAttribute('aria-current', 'true')
  await expect.element(buttonWith(/面霜/)).toBeInViewport()

  // `nth` counts from 0, so this is the second product's button, matching index 1 of the searched
  // codes below.
  await buttonWith('加入购物车').nth(1).click()

  await sees('添加购物成功！')
  // If no call was recorded, the defaults leave `singleCode` undefined and the next expectation
  // fails.
  const [{ singleCode, thirdPartyInfo = '' } = {}] = shop.calls(ADD)
  expect(singleCode).toBe(shop.calls(SEARCH)[0]!.singleCodes!.split(',')[1])
  expect(JSON.parse(thirdPartyInfo)).toEqual({ singleCode, thirdPartyFlow: '种草详情', thirdPartyObjectId: '1001' })
})

it("adds all of a review's products in one call and counts them", async () => {
  const shop = await openClient(`${FOLDER}growGrassDetailsVideo?contentId=2001`, { mobile: '13800138001' })
  await buttonWith('同类商品推荐').click()
  await buttonWith('一键加购').click()

  await sees('共3件商品加入购物车成功')
  await expect.element(buttonWith('购物车 3')).toBeVisible()
  const [{ singleCodes, qtys, thirdPartyInfo = '' } = {}] = shop.calls(ADD_ALL)
  expect(qtys).toBe('1,1,1')
  // Unlike a single purchase, `singleCode` here holds the whole joined list of codes. The flow
  // text equals the `name` of the video page in the page table.
  expect(JSON.parse(thirdPartyInfo)).toEqual({
    singleCode: singleCodes,
    thirdPartyFlow: '视频测评',
    thirdPartyObjectId: '2001',
  })
})

it('looks the products up again after a failure, and adds none that is sold out', async () => {
  const shop = openShop()
  shop.reply(SEARCH, noNetwork)
  await showClient(`${FOLDER}growGrassDetailsPicture?contentId=2002`)
  await sees('请求错误(错误码:104)！')

  // Replaces the failing reply, so opening the recommendations can succeed without loading the
  // page again.
  shop.reply(SEARCH, {
    returnCode: 0,
    object: {
      cbls: [{ singleCode: 'S1', categoryPathText: '彩妆', materTitle: '口红', salesPrice: 9, localStock: 0 }],
    },
  })
  await buttonWith('同类商品推荐').click()
  await buttonWith('加入购物车').click()

  await sees('库存不足！')
  // The toast alone would not show that nothing was sent; sold-out stock has to stop the purchase
  // before the request.
  expect(shop.calls(ADD)).toEqual([])
})

it('asks for no products when the post names none', async () => {
  const shop = await openPicturePost({ id: 7, coverSingleCode: null })
  await buttonWith('同类商品推荐').click()

  await sees('暂无商品推荐')
  expect(shop.calls(SEARCH)).toEqual([])
})

it("shows a back-office post's HTML instead of its blocks, without scripts", async () => {
  // Both the handler and the script would set `window.ran`. The post has no `evaluationSource`, so
  // its content counts as HTML.
  const content = '<p>正文</p><img src="none" onerror="window.ran=1"><script>window.ran=1</script>'
  await openPicturePost({ id: 7, content, contentJSONObject: [{ txt: '段落' }] })

  await sees('正文')
  await expect.element(shown.getByText('段落')).not.toBeInTheDocument()
  expect(document.querySelector('article :is(script, [onerror])')).toBeNull()
})

it("pauses a video in a post's HTML when another page opens", async () => {
  await openPicturePost({ id: 7, content: '<p>正文</p><video controls></video>' })
  await sees('正文')
  // The spy has to sit on this very element before the other page opens, or the pause would be
  // missed.
  const pause = vi.spyOn(document.querySelector('video')!, 'pause')

  await host.push('/pages/my/setPage')

  await expect.poll(() => pause).toHaveBeenCalled()
})

it("shows the member's like after a login, on the same slide", async () => {
  const shop = await openClient(`${FOLDER}growGrassDetails?contentId=1001&itemId=100101`, { guest: true })
  await buttonWith('第3页').click()
  await buttonWith(/点赞/).click()
  await expect.poll(topRoute).toContain('login')
  logIn(shop)
  // This reply has the like but no cover items. The third slide can stay current only if the page
  // takes the like from it and keeps the items it already shows.
  shop.reply(LIST, { returnCode: 0, cbls: [{ id: 1001, likeStatus: 'L', agreeNum: 5 }] })

  await host.back()

  await expect.element(buttonWith('点赞 5')).toHaveAttribute('aria-pressed', 'true')
  await expect.element(buttonWith('第3页')).toHaveAttribute('aria-current', 'true')
})

it.each([
  { link: 'growGrassDetails?contentId=1001&itemId=100101', title: '换季脸干', picture: 'post/video-skin.webp' },
  { link: 'growGrassDetailsPicture?contentId=2002', title: '素颜也能涂', picture: 'post/lipstick.webp' },
  { link: 'growGrassDetailsVideo?contentId=2001', title: '精华用满28天', picture: 'post/video-skin.webp' },
])('shares $link with its text and a still picture', async ({ link, title, picture }) => {
  await openClient(FOLDER + link)
  // Waits until the post is loaded, since the share card takes its title and picture from it.
  await expect.element(buttonWith(/点赞/)).toBeVisible()

  expect(await shareCardOf(host.pages.at(-1), 'friends')).toMatchObject({
    path: expect.stringContaining(link),
    title: expect.stringContaining(title),
    imageUrl: expect.stringContaining(picture),
  })
})

it('previews a draft without the server', async () => {
  const shop = await openClient('/pages/my/setPage')
  // Stores the draft and opens the post page, which reads it back from storage; the emoji are
  // coded on the way and must appear as typed.
  previewPicturePost({ title: '好用😀', pictures: [], body: [{ kind: 'text', text: '正文😀' }] })
  await sees('好用😀')
  await sees('正文😀')

  // In a preview the like changes on the page alone, as the empty list of calls below confirms.
  await buttonWith('点赞 0').click()
  await expect.element(buttonWith('点赞 1')).toHaveAttribute('aria-pressed', 'true')
  await buttonWith('同类商品推荐').click()

  await sees('测评预览，暂无商品推荐')
  expect([...shop.calls(LIST), ...shop.calls(AGREE)]).toEqual([])
})

it('leaves a review that does not exist', async () => {
  await openClient(`${FOLDER}growGrassDetailsVideo?contentId=9`)

  await sees('未找到数据！')
  // The review was opened directly by its link, and leaving it ends on the home page.
  await expect.poll(topRoute).toBe('pages/tabBar/homePages')
})

it("shows the feed's like in the post and the other way round, and keeps the feed's place", async () => {
  await openClient(`${FOLDER}growGrassIndex`)
  // The third card is used so that its place in the feed can be checked after the return.
  const card = shown.getByRole('article').nth(2)
  await card.getByRole('button', { name: /点赞/ }).click()
  await sees('点赞成功')
  await card.getByRole('button', { name: /查看第1个/ }).click()
  await expect.poll(topRoute).toContain('growGrassDetails')
  // The feed has like buttons as well; `last` picks the one on the page opened last.
  await expect.element(buttonWith(/点赞/).last()).toHaveAttribute('aria-pressed', 'true')

  // Likes toggle, so this tap takes back the one given in the feed.
  await buttonWith(/点赞/).last().click()
  await sees('取消点赞成功')
  await buttonWith('返回').last().click()

  await expect.element(card).toBeInViewport()
  await expect.element(card.getByRole('button', { name: /点赞/ })).toHaveAttribute('aria-pressed', 'false')
})
