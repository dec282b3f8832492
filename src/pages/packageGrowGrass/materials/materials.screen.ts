/*
 * Drives the material pages in a browser, from the list through the editor to the details, as a
 * staff member or as a reader. Calls go to the test gateway, so the tests check both what is on
 * the screen and what was sent. Most of them guard against damage that a user would notice late: a
 * material stored twice, changed text, or a way back that leads nowhere.
 */
import { expect, it } from 'vitest'
import { userEvent } from 'vitest/browser'
import { host } from '@/host'
import { changed, noNetwork, openShop } from '@gateway/testing'
import { button, openClient, sees, showClient, shown, tapTwice } from '@tests/client'

const PAGES = '/pages/packageGrowGrass/pages/privateAreaMatter'
const LIST = 'GROWGRASS/recommend/privatearea/v1/findList'
const SINGLE = 'GROWGRASS/recommend/privatearea/v1/findSingle'
const SAVE = 'GROWGRASS/recommend/privatearea/v1/modifySource'
const STAFF = { mobile: '13800138001' }
const CODE = 'S654000191586'

const field = (name: string) => shown.getByRole('textbox', { name, exact: true })
/**
 * The last part of each route on the page stack, from the bottom to the top.
 */
const routes = () => host.pages.map(({ route }) => route.split('/').at(-1))

it('lets the staff add a material for the product of the list, and read it', async () => {
  const shop = await openClient(`${PAGES}ListPage?sCode=${CODE}`, STAFF)
  await button('新增素材').click()
  await expect.element(field('单品编码')).toHaveValue(CODE)
  await field('标题').fill('新品到货🎉')
  await field('正文第1段').fill('<b>甲</b> &amp; 乙')

  // Two taps must make one call, which the empty `more` below confirms.
  await tapTwice(button('提交素材'))
  await button('新品到货🎉').click()

  await sees('好物推荐官')
  // The tags stay visible as text, while the typed `&amp;` is shown as its character.
  await sees('<b>甲</b> & 乙')
  const [sent, ...more] = shop.calls(SAVE)
  expect(more).toEqual([])
  // The emoji U+1F389 travels as its decimal entity, 127881.
  expect(sent).toMatchObject({ template: 'I', sCode: CODE, title: '新品到货&#127881;' })
  for (const name of ['id', 'assessId', 'coverImage']) expect(sent).not.toHaveProperty(name)
})

it.each([
  { fate: 'was stored', isStored: true },
  { fate: 'was lost', isStored: false },
])('adds one material when it is sent again after an unanswered attempt that $fate', async ({ isStored }) => {
  const shop = await openClient(`${PAGES}ListPage?sCode=${CODE}`, STAFF)
  await button('新增素材').click()
  await field('标题').fill('新品🎉')
  await field('正文第1段').fill('到货了🎉')
  // In both cases the editor sees a network failure. The difference is on the server: `usual()`
  // stores the material before the answer gets lost, `noNetwork` alone stores nothing.
  shop.reply(SAVE, (_, usual) => (isStored ? usual().then(noNetwork) : noNetwork()))
  await button('提交素材').click()
  await sees('您的网络异常，请查看网络状况！')

  shop.reply(SAVE)
  // The new title matters: the saver has to look for the material as it was first sent, since a
  // search for the new title would find nothing and add a second one.
  await field('标题').fill('新品到货')
  await button('提交素材').click()

  await expect.element(button('新品到货')).toBeVisible()
  await expect.element(button('新品🎉')).not.toBeInTheDocument()
})

it('opens a material without a goods code for editing, and saves it once it has one', async () => {
  const shop = await openClient(`${PAGES}ListPage`, STAFF)
  await button('编辑').first().click()
  await expect.element(field('标题')).toHaveValue('社群早安问候语☀️')
  await button('保存素材').click()
  await sees('请输入单品编码！')

  // The line break at the end must not reach the server, as the code in the call below shows.
  await field('单品编码').fill(`${CODE}\n`)
  await button('保存素材').click()

  await sees('提交成功！')
  // One call in all, so the attempt without a code was stopped in the editor.
  expect(shop.calls(SAVE)).toMatchObject([{ id: '500', sCode: CODE }])
})

it('searches by product or goods code, and offers a reader no editing', async () => {
  const shop = await openClient(`${PAGES}ListPage?sCode=S1&tCode=T1`)
  await sees('暂无素材')
  const box = shown.getByPlaceholder('请输入单品编码')
  for (const code of ['N2', 't3', '']) {
    await box.fill(code)
    await userEvent.keyboard('{Enter}')
  }

  await button('查看').first().click()

  await sees('好物推荐官')
  // Each search sends one kind of code or none: the product code wins when the page has both, 'N2'
  // goes as `tCode`, 't3' as `sCode`, and an empty box lifts the filter.
  expect(shop.calls(LIST).map(({ tCode, sCode }) => ({ tCode, sCode }))).toEqual([
    { tCode: 'T1' },
    { tCode: 'N2' },
    { sCode: 't3' },
    {},
  ])
  expect(document.body.textContent).not.toContain('新增素材')
})

// With the list right below, going back uncovers it. Above another page, the list takes the place
// of the material, and that page stays underneath.
it.each([
  { below: `${PAGES}ListPage`, after: ['privateAreaMatterListPage'] },
  { below: '/pages/my/setPage', after: ['setPage', 'privateAreaMatterListPage'] },
])('leads from a material above $below to the list', async ({ below, after }) => {
  await openClient(below)
  await host.push(`${PAGES}DetailsPicture?id=501`)

  await button('返回').last().click()

  await expect.poll(routes).toEqual(after)
})

it('shows a damaged body as a failure, and leaves a material that is gone', async () => {
  const shop = openShop()
  shop.reply(
    SINGLE,
    changed((material) => (material.contentJson = '[{')),
  )
  await showClient(`${PAGES}DetailsPicture?id=501`)
  await sees('素材内容无法读取')

  shop.reply(SINGLE)
  await host.push(`${PAGES}DetailsPicture?id=1`)

  await sees('未找到数据！')
  // The page of the missing material closes by itself; the one with the damaged body stays open.
  await expect.poll(routes).toHaveLength(1)
})
