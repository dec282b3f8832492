/*
 * Drives the poster screens in Vitest's browser mode against a simulated shop, and checks both
 * what the member sees and what the shop was sent or has stored. Most cases start with openClient,
 * which returns the shop; those that must change a poster before the page reads it call openShop
 * first and showClient afterwards. The answer of an endpoint is swapped with shop.reply, to lose
 * it, hold it back or refuse. The records from posterById are live, so they show the result of a
 * save without another lookup.
 */
import { expect, it } from 'vitest'
import { userEvent } from 'vitest/browser'
import { collectGoods } from '@/common/share/posterPicker'
import { host } from '@/host'
import { platform, usePlatform, type ShareContent } from '@/platform'
import { posterById } from '@gateway/model/community/posters'
import { held, lostReply, noNetwork, openShop } from '@gateway/testing'
import { settings } from '@settings'
import { button, openClient, showClient, shown, tapTwice, topPage, topRoute } from '@tests/client'
import { readCode } from '@tests/readCode'

const PAGES = '/pages/poster/pages/'
const ADD = 'DEDEDI/api/sharePoster/addSharePoster'
const LIST = 'DEDEDI/api/sharePoster/getPosterList'
const EDIT = 'DEDEDI/api/sharePoster/editPoster'
const OWN_TAG = 'HL8K26'
/**
 * Built here from the settings instead of imported from the page code, so a change to the form of
 * the link makes these tests fail.
 */
const detailsLink = (id: string) => `${settings.h5Path}${PAGES}posterTemplateDetails?id=${id}`

const field = (name: string) => shown.getByRole('textbox', { name })
/**
 * The exact match keeps 提交 from matching 提交成功, and last() picks one element where a text occurs
 * several times, which the locator would otherwise reject.
 */
const sees = (text: string) => expect.element(shown.getByText(text, { exact: true }).last()).toBeVisible()

async function chooseTemplate() {
  await button('请选择模板').click()
  await button('美妆护肤').click()
}

it('searches the loaded posters, and keeps the hidden ones when a page is added', async () => {
  await openClient(PAGES + 'posterListPage')
  await sees('镇店之宝')
  await shown.getByPlaceholder('请输入海报的名称').fill('好物')
  await button('搜索').click()
  await expect.element(button('镇店之宝')).not.toBeInTheDocument()
  await button('加载更多').click()
  await sees('本周好物')

  // The page was added while 镇店之宝 was filtered out; emptying the search must bring it back, which
  // fails if loading more replaces the hidden rows.
  await shown.getByPlaceholder('请输入海报的名称').fill('')
  await button('搜索').click()
  await sees('镇店之宝')
  await sees('新人专享')
  // This poster is listed but not editable, so its row has no edit button.
  await expect.element(button('编辑新人专享')).not.toBeInTheDocument()
  await button('编辑镇店之宝').click()
  await expect.poll(topRoute).toBe('pages/poster/pages/poster_move')
})

// One case agrees and must reach the login page; the other declines and must land on the home tab.
it.each([
  { page: 'posterListPage', answer: '前往登录', next: 'pages/login/verificationCodePages' },
  { page: 'posterTemplateDetails?id=57', answer: '先看看', next: 'pages/tabBar/homePages' },
])('asks a guest on $page, and follows "$answer"', async ({ page, answer, next }) => {
  await openClient(PAGES + page, { guest: true })
  await button(answer).click()
  await expect.poll(topRoute).toBe(next)
})

it('checks the form, creates one poster and lists it', async () => {
  const shop = await openClient(PAGES + 'posterListPage')
  await button('新建海报').click()
  await button('提交').click()
  await sees('海报名称不能为空')
  await field('海报名称').fill('周末清单')
  await chooseTemplate()
  // A colour word is not empty, yet it gets the same message as a missing colour.
  await field('背景色').fill('粉红')
  await button('提交').click()
  await sees('请输入背景色')
  await field('背景色').fill('#ffd0d8')

  await button('预览').click()
  // The preview takes the form's values from its query, so the query shows what was handed over.
  await expect.poll(() => topPage().query.p_background_color).toBe('#ffd0d8')
  host.back()
  // Two quick taps must create a single poster; the empty rest of the calls below proves it.
  await tapTwice(button('提交'))
  await sees('新建成功')
  await expect.element(button('编辑周末清单')).toBeVisible()

  const [sent, ...more] = shop.calls(ADD)
  expect(more).toEqual([])
  // An empty link is left out of the request altogether, not sent as empty text.
  expect(sent).not.toHaveProperty('jumpUrl')
  expect(posterById(shop.shop, '58')).toMatchObject({ templateId: '2', color: '#ffd0d8' })
})

it('shows the list when the creation gets no answer, and keeps the form for a second try', async () => {
  const shop = await openClient(PAGES + 'newConstructionPoster')
  // The shop does create the poster and only the answer is lost, which is why the list can show
  // it.
  shop.reply(ADD, lostReply)
  await chooseTemplate()
  await field('海报名称').fill('周末清单')
  await button('提交').click()
  await expect.element(button('编辑周末清单')).toBeVisible()

  host.back()
  await expect.element(field('海报名称')).toHaveValue('周末清单')
  // Polled, because the form may still be inert for a moment after the return; it must open again
  // for the second try.
  await expect.poll(() => document.querySelector('form')!.inert).toBe(false)
})

it('lists a poster whose creation ended only after its form was left', async () => {
  const shop = await openClient(PAGES + 'posterListPage')
  await button('新建海报').click()
  await chooseTemplate()
  await field('海报名称').fill('周末清单')
  const slow = held()
  shop.reply(ADD, slow.reply)
  await button('提交').click()
  await host.back()
  // One read comes from opening the list and one from returning to it. Waiting for both makes sure
  // that the release comes later, so the new poster has to appear through a further update.
  await expect.poll(() => shop.calls(LIST)).toHaveLength(2)
  slow.release()
  await expect.element(button('编辑周末清单')).toBeVisible()
})

it('copies a poster without cutting its name, and without the link of its own page', async () => {
  const shop = await openClient(PAGES + 'newConstructionPoster')
  // One character above the limit of 20. The copy must show the whole name and leave the refusal
  // to the submit, so that nothing is cut unnoticed.
  const name = '长'.repeat(21)
  // The link is set to poster 55's own page. Copied as it is, it would make the new poster's code
  // lead to the old poster, so the field must stay empty.
  Object.assign(posterById(shop.shop, '55'), { name, link: detailsLink('55') })
  await field('海报复制').fill('55')
  await button('查询').click()
  await expect.element(button('母婴好物')).toBeVisible()
  await expect.element(field('海报名称')).toHaveValue(name)
  await expect.element(field('背景色')).toHaveValue('#CFE4FF')
  await expect.element(field('跳转链接')).toHaveValue('')
  await button('提交').click()
  await sees('海报名称最多20个字')
})

it('brings the old banner back when an upload fails', async () => {
  const file = new File(['picture'], 'banner.png', { type: 'image/png' })
  // Spreading the album keeps its other functions; only the picking of images is replaced.
  usePlatform({ album: { ...platform.album, chooseImages: async () => [file] } })
  const shop = await openClient(PAGES + 'newConstructionPoster')
  const banner = () => button('上传banner图').element().querySelector('img')!.src
  await chooseTemplate()
  shop.reply('ORDERTK/upload/v1/uploadFile', noNetwork)
  await button('上传banner图').click()
  await sees('上传失败！')
  await expect.poll(banner).toContain('posterTemplate/beauty.webp')

  // Without a second argument the endpoint gets its normal answer back.
  shop.reply('ORDERTK/upload/v1/uploadFile')
  await button('上传banner图').click()
  await sees('操作成功！')
  await field('海报名称').fill('周末清单')
  await button('提交').click()
  await sees('新建成功')
  expect(posterById(shop.shop, '58').banner).toBe(`${settings.imageRoot}upload/1.png`)
})

it('saves the products in the order shown after a drag, a key press and a delete', async () => {
  const shop = await openClient(PAGES + 'poster_move?id=57')
  const poster = posterById(shop.shop, '57')
  // Noted before any change, because the stored goods are replaced by the save.
  const [first, second, third, ...rest] = poster.goods.map(({ commodity_name }) => commodity_name)
  const grip = (name?: string) => button(`用上下方向键移动${name}`)
  const names = () => [...document.querySelectorAll('li .name')].map((name) => name.textContent)

  await userEvent.dragAndDrop(grip(first), grip(second), { steps: 40 })
  await expect.poll(names).toEqual([second, first, third, ...rest])
  ;(grip(third).element() as HTMLElement).focus()
  // The drag left second, first, third. Two presses bring third to the top, and the third press
  // must do nothing there. Deleting second then leaves third, first and the rest. The later
  // presses also need the focus to stay on the grip while its row moves.
  await userEvent.keyboard('{ArrowUp}{ArrowUp}{ArrowUp}')
  await button(`删除${second}`).click()
  await expect.poll(names).toEqual([third, first, ...rest])

  // Holding the answer keeps the save running long enough to see the form inert.
  const late = held()
  shop.reply(EDIT, late.reply)
  await tapTwice(button('提交'))
  await expect.poll(() => document.querySelector('form')!.inert).toBe(true)
  late.release()
  await sees('提交成功')
  expect(shop.calls(EDIT)).toHaveLength(1)
  expect(poster.goods.map(({ commodity_name }) => commodity_name)).toEqual([third, first, ...rest])
  expect(poster.link).toBe(detailsLink('57'))
})

it('saves also what was added to the poster on a product page meanwhile', async () => {
  const shop = await openClient(PAGES + 'poster_move?id=57')
  const poster = posterById(shop.shop, '57')
  const names = () => poster.goods.map(({ commodity_name }) => commodity_name)
  const before = names()
  // The page must have read the poster before the product is added; otherwise the addition would
  // simply be loaded with the rest and the case would prove nothing.
  await sees(before[0]!)
  await collectGoods('57', poster.goods[0]!)
  await button('提交').click()
  await sees('提交成功')
  // The added product is a second copy of the first one, so this also shows that duplicates are
  // kept, at the end.
  expect(names()).toEqual([...before, before[0]])
})

it('keeps the changes after a refusal, and saves no poster without products', async () => {
  const shop = await openClient(PAGES + 'edit_poster?id=55')
  shop.reply(EDIT, { returnCode: -2, message: '该海报不可编辑' })
  await field('跳转链接').fill('')
  await button(/^删除/).first().click()
  await button('提交').click()
  await sees('该海报不可编辑')
  // Poster 55 starts with two products. This click has no first(), so it works only if exactly one
  // is left, which shows that the deletion survived the refusal.
  await button(/^删除/).click()
  await button('提交').click()
  await sees('商品数据为空，请先添加数据')
  // One call for two submits: the one without products sends nothing. The emptied link arrives as
  // undefined.
  expect(shop.calls(EDIT).map(({ jumpUrl }) => jumpUrl)).toEqual([undefined])
})

it.each(['posterTemplateDetails', 'poster_move'])('opens no poster on %s without an id', async (page) => {
  const shop = await openClient(PAGES + page)
  await sees('缺少必要参数')
  // The missing id is noticed before the server is asked.
  expect(shop.calls('DEDEDI/api/sharePoster/getPosterDetail')).toEqual([])
})

it.each([
  { link: '', target: detailsLink('54') },
  { link: `${settings.h5Path}/pages/cms/cms?id=7`, target: `${settings.h5Path}/pages/cms/cms?id=7` },
])("draws fourteen products with a code for $target and the sharer's tag", async ({ link, target }) => {
  // Changed before the client is shown, so the page loads the poster with this link.
  posterById(openShop().shop, '54').link = link
  await showClient(PAGES + 'posterTemplateDetails?id=54')
  await button('分享').click()
  await button('分享图片').click()
  await expect.element(button('放大海报')).toBeVisible()
  const { text } = await readCode(button('放大海报').element().querySelector('img')!.src)
  // Both targets already have a query, so the tag is joined with an ampersand. The text is read
  // from the drawn picture itself, not from the page's state.
  expect(text).toBe(`${target}&tag=${OWN_TAG}`)
})

// Poster 53 has fifteen products, one above the limit, and poster 52 has none; neither gets as far
// as the choice of how to share.
it.each([
  { id: '53', toast: '最多只能分享14个商品' },
  { id: '52', toast: '商品数据为空，请先添加数据' },
])('does not share the poster $id: $toast', async ({ id, toast }) => {
  await openClient(`${PAGES}posterTemplateDetails?id=${id}`)
  await button('分享').click()
  await sees(toast)
  await expect.element(button('分享图片')).not.toBeInTheDocument()
})

it('reports a banner that fails to load, and still shares the link', async () => {
  const sent: ShareContent[] = []
  usePlatform({ share: { isOffered: true, send: async (content) => void sent.push(content) } })
  // No picture can be loaded from this path, so drawing the poster fails while sharing the link
  // needs no drawing.
  posterById(openShop().shop, '56').banner = '/pic/none.webp'
  await showClient(PAGES + 'posterTemplateDetails?id=56')
  await button('分享').click()
  await button('分享图片').click()
  await sees('生成图片失败')
  await button('分享').click()
  await button('分享好友').click()
  const link = `${detailsLink('56')}&source=url_link_share&tag=${OWN_TAG}`
  // Polled, since the content reaches the array only when the platform's send is called.
  await expect.poll(() => sent).toMatchObject([{ title: `甄选优品${OWN_TAG}`, link }])
})
