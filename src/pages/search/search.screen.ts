/*
 * Drives the search pages in a browser, with server replies that a test can delay, hold or fail.
 * Each test opens a page as a guest, acts as a shopper would and then polls the document or the
 * route, because results arrive later. The calls recorded by `shop` show what was requested, and
 * how often.
 */
import { expect, it } from 'vitest'
import { cdp, page, userEvent } from 'vitest/browser'
import { host, readQuery, shareCardOf } from '@/host'
import { after, holdNext, noNetwork } from '@gateway/testing'
import { button, openClient, topPage, topRoute } from '@tests/client'
import { pause } from '@tests/pause'

const SEARCH = 'SEARCHHK/search/v2/findListByParamsWap'
const ASSOCIATE = 'SEARCHHK/search/v2/findAssociateKeyWordByAssociateWAP'
/**
 * Matching the end of the route keeps the cells of other pages in the document out of the count.
 */
const goods = () => document.querySelectorAll<HTMLElement>('[data-route$=searchListPages] .goods-cell')
const scroller = () => topPage().scroller!

it('finds goods by a suggestion, sorts and narrows them, and keeps the scroll position on return', async () => {
  const shop = await openClient('/pages/search/searchAssociatePages', { guest: true })
  const box = page.getByPlaceholder('请输入想要搜索的商品')
  await expect.element(box).toHaveFocus()
  await box.fill('面')
  await button('面膜').click()
  // Waits for a fourth element with the word, which the tapped suggestion alone cannot provide.
  await expect.element(page.getByText(/面膜/).nth(3)).toBeInTheDocument()

  await button(/^价格/).click()
  // The second tap turns the price order round again, hence the 'true' expected for `sortViewType`
  // below.
  await button(/^价格/).click()
  await page.getByRole('button', { name: '品牌' }).click()
  await page.getByRole('menuitemcheckbox', { name: '咲依里' }).click()
  await button('确定').click()
  // `every` holds for an empty list, so the length comes first: 0 is not `true`, and the poll goes
  // on.
  await expect.poll(() => goods().length && [...goods()].every((one) => one.textContent.includes('咲依里'))).toBe(true)
  expect(shop.calls(SEARCH).at(-1)).toMatchObject({ searchKey: '面膜', brandName: '咲依里', sortViewType: 'true' })

  await button('双列显示').click()
  await button('综合').click()
  await expect.poll(() => goods().length).toBeGreaterThan(5)
  scroller().scrollTop = 500
  // Counted before leaving, so that an equal count after the return proves that the list was kept
  // and not requested again.
  const asked = shop.calls(SEARCH).length
  goods()[4]!.querySelector<HTMLElement>('.title')!.click()
  await expect.poll(topRoute).toBe('pages/goodsDetails/goodsDetailsPages')
  host.back()
  await expect.poll(topRoute).toBe('pages/search/searchListPages')
  expect([scroller().scrollTop, shop.calls(SEARCH).length]).toEqual([500, asked])
})

// The words hold characters with a meaning in addresses, an emoji beyond the basic plane, and
// markup. An encoding step too many or too few would change them on the way.
it.each(['100% & 50#?=+', '😀 茶', '<script>alert(1)</script>'])('searches for %s as it was typed', async (word) => {
  const shop = await openClient('/pages/search/searchAssociatePages', { guest: true })
  await page.getByPlaceholder('请输入想要搜索的商品').fill(word)
  await userEvent.keyboard('{Enter}')
  await expect.poll(() => shop.calls(SEARCH).at(-1)?.searchKey).toBe(word)
  await host.back()
  // With the box empty, the earlier search is offered again and must also read as it was typed.
  await page.getByPlaceholder('请输入想要搜索的商品').fill('')
  await expect.element(button(word)).toBeVisible()
})

it('searches for a word that the keyboard was still composing', async () => {
  const shop = await openClient('/pages/search/searchAssociatePages', { guest: true })
  await expect.element(page.getByPlaceholder('请输入想要搜索的商品')).toHaveFocus()
  // Sets text that the input method has not committed yet, so Enter arrives in the middle of a
  // composition.
  await cdp().send('Input.imeSetComposition', { text: 'mianshuang', selectionStart: 10, selectionEnd: 10 })
  await userEvent.keyboard('{Enter}')
  await expect.poll(() => shop.calls(SEARCH).at(-1)?.searchKey).toBe('mianshuang')
})

// The first case taps a word offered before anything is typed, the second a suggestion for the
// typed text.
it.each([
  { typed: '', tapped: '口红' },
  { typed: '面', tapped: '面膜' },
])('opens $tapped at the first tap while a word is composed after $typed', async ({ typed, tapped }) => {
  const shop = await openClient('/pages/search/searchAssociatePages', { guest: true })
  await page.getByPlaceholder('请输入想要搜索的商品').fill(typed)
  await expect.element(button(tapped)).toBeVisible()
  await cdp().send('Input.imeSetComposition', { text: 'jing', selectionStart: 4, selectionEnd: 4 })
  // There is one click and no retry: if the end of the composition replaced the buttons before the
  // click landed, the tap would be lost and the poll would fail.
  await button(tapped).click()
  await expect.poll(() => shop.calls(SEARCH).at(-1)?.searchKey).toBe(tapped)
})

it('requests only the first page when the sort order changes at the end of the list', async () => {
  const shop = await openClient('/pages/search/searchListPages?listType=newPro', { guest: true })
  await expect.poll(() => goods().length).toBeGreaterThan(10)
  scroller().scrollTop = 800
  // Scroll events are dispatched before a frame's callbacks, so the page has noticed the new
  // position when the sort changes.
  await new Promise(requestAnimationFrame)
  // The delay leaves a gap between the tap and the new goods, in which the old scroll position
  // could ask for page 2.
  shop.reply(SEARCH, after(200))
  await button('销量').click()
  await expect.poll(() => goods().length).toBeGreaterThan(10)
  // The link starts with the sort for new products, so '10' picks out the requests made after the
  // tap on 销量.
  const pages = shop.calls(SEARCH).filter(({ sortType }) => sortType === '10')
  expect(pages.map(({ currentPage }) => currentPage)).toEqual(['1'])
})

it('rests after a failed page while the shopper waits at the end of the list', async () => {
  const shop = await openClient('/pages/search/searchListPages?listType=newPro', { guest: true })
  await expect.poll(() => goods().length).toBeGreaterThan(10)
  // The failure takes 100 ms while the loop below scrolls for about 300 ms, so the shopper reaches
  // the end both before and after it.
  shop.reply(SEARCH, async () => {
    await pause(100)
    return noNetwork()
  })
  for (let step = 0; step < 10; step++) {
    scroller().scrollTop = scroller().scrollHeight
    await pause(30)
  }
  await expect.element(button(/点击重试/)).toBeVisible()
  const asked = shop.calls(SEARCH).length
  // Half a second at the end of the list leaves time for an unwanted automatic retry to show up in
  // the count.
  await pause(500)
  expect(shop.calls(SEARCH)).toHaveLength(asked)
})

it('starts a brand’s newly sorted list at its first product', async () => {
  await openClient('/pages/search/brandPages?id=2101', { guest: true })
  const cells = () => document.querySelectorAll('[data-route$=brandPages] .goods-cell')
  await expect.poll(() => cells().length).toBeGreaterThan(5)
  scroller().scrollTop = 1000
  await button(/^价格/).click()
  // Scrolled down by 1000, the first cell would lie above the window. A top beyond 50 means that
  // the list is back at its start.
  await expect.poll(() => cells()[0]?.getBoundingClientRect().top).toBeGreaterThan(50)
})

it('opens a product by a tap on its price', async () => {
  await openClient('/pages/search/searchListPages?listType=search&searchVua=面霜', { guest: true })
  // Asks the browser which element really lies at the price, 10 pixels from its left edge and at
  // half its height. Clicking the button directly would not notice something covering it.
  const buttonAtPrice = () => {
    const box = goods()[0]?.querySelector('.prices')?.getBoundingClientRect()
    return box && document.elementFromPoint(box.x + 10, box.y + box.height / 2)?.closest('button')
  }
  // Until a group's first frame, the browser finds only the group there.
  await expect.poll(() => !!buttonAtPrice()).toBe(true)
  buttonAtPrice()!.click()
  await expect.poll(topRoute).toBe('pages/goodsDetails/goodsDetailsPages')
})

it('opens a product for points where the grid shows its points price', async () => {
  await openClient('/pages/search/searchListPages?listType=jfShop&showIntegral=Y', { guest: true })
  await button('双列显示').click()
  // Before the first cell exists the text is undefined, which fails the check and lets the poll
  // try again.
  await expect.poll(() => goods()[0]?.textContent).toContain('积分')
  goods()[0]!.querySelector<HTMLElement>('.title')!.click()
  await expect.poll(topRoute).toBe('pages/goodsDetails/goodsDetailsPages')
  // The product page must receive the flag from the list's link, or it would not know that the
  // product was opened for points.
  expect(topPage().query).toMatchObject({ showIntegral: 'Y' })
})

it('names the window, the address and the share card after the newest search word', async () => {
  await openClient('/pages/search/searchListPages?listType=search&searchVua=面霜', { guest: true })
  await expect.poll(() => document.title).toBe('面霜')
  await button('搜索 面霜').click()
  await page.getByPlaceholder('请输入想搜索的商品').fill('口红')
  await userEvent.keyboard('{Enter}')
  await expect.poll(() => document.title).toBe('口红')
  // The address has to follow the new word too, not only the title, since it still began with 面霜.
  expect(readQuery(topPage().address)).toMatchObject({ listType: 'search', searchVua: '口红' })
  const card = await shareCardOf(topPage(), 'friends')
  expect([card!.title, readQuery(card!.path!).searchVua]).toEqual(['口红', '口红'])
})

it('shares the list of a warehouse with its id, without which the link finds nothing', async () => {
  await openClient('/pages/search/searchListPages?listType=JD&sTitle=保税仓&mergeWarehoseId=w1', { guest: true })
  const card = await shareCardOf(topPage(), 'friends')
  expect(readQuery(card!.path!)).toMatchObject({ listType: 'JD', sTitle: '保税仓', mergeWarehoseId: 'w1' })
})

it('drops late suggestions', async () => {
  const shop = await openClient('/pages/search/searchAssociatePages', { guest: true })
  const box = page.getByPlaceholder('请输入想要搜索的商品')
  // Holds back the answer for 面 until the one for 茶 is shown, which reverses their order.
  const slow = holdNext(shop, ASSOCIATE)
  await box.fill('面')
  await slow.arrived
  await box.fill('茶')
  await expect.element(button('茶')).toBeVisible()
  slow.release()
  // Gives the late answer time to appear. Without the pause, the check could pass before the
  // answer had arrived.
  await pause(300)
  await expect.element(button('面膜')).not.toBeInTheDocument()
})

it('offers a new search after an empty result, and a retry after a failure', async () => {
  const shop = await openClient('/pages/search/searchListPages?listType=search&searchVua=zzz', { guest: true })
  await expect.element(page.getByText(/没有搜索到您想要的商品哦/)).toBeVisible()
  await button('换个词搜搜').click()
  // Searches fail from here until the reply is reset below, so the retry button is reached first
  // and then succeeds.
  shop.reply(SEARCH, noNetwork)
  await page.getByPlaceholder('请输入想搜索的商品').fill('口红')
  await userEvent.keyboard('{Enter}')
  await expect.element(button('重新加载')).toBeVisible()
  shop.reply(SEARCH)
  await button('重新加载').click()
  await expect.poll(() => goods().length).toBeGreaterThan(0)
})
