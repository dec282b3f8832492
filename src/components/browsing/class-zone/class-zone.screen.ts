/*
 * Checks the class zone of a content page in a real browser: the guest's way to the login page,
 * click locations, the class column that follows the scrolling, and the moving strip of offers.
 * Tests that need special answers open the shop first, replace single replies and only then show
 * the client; the others open both in one step.
 */
import { expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { contentPages } from '@gateway/model/content/content'
import { held, openShop } from '@gateway/testing'
import { openClient, sees, showClient, topPage, topRoute } from '@tests/client'
import { pause } from '@tests/pause'

const WITH_COLUMN = '/pages/cms/cms?type=1024'

it('sends a guest who taps a cart button to the login page at once', async () => {
  const shop = await openClient(WITH_COLUMN, { guest: true })
  await page.getByRole('button', { name: '加入购物车' }).first().click()
  await sees('您还未登录请登录，请先登录')
  await expect.poll(topRoute).toContain('pages/login/')
  // The login check has to come before the request: no cart call may have been sent.
  expect(shop.calls('ORDERTK/cart/v1/saveOrUpdateCart')).toEqual([])
})

it('gives each layout its own click location', async () => {
  await openClient(WITH_COLUMN, { guest: true })
  const firstLocations = () =>
    [...document.querySelectorAll('.class-zone section')].map(
      (section) => section.querySelector<HTMLElement>('[data-lumo-click-loc]')?.dataset.lumoClickLoc,
    )
  // One entry per section, taken from its first element with a location. 04 stands for two
  // columns, 05 for one column with pictures and 03 for one column without; the 0 is the index
  // within the section.
  await expect.poll(firstLocations).toEqual(['04', '03', '04', '04', '05', '03'].map((code) => `${code}-0,京东专区`))
})

it('scrolls a long class column along with the current class', async () => {
  const shop = openShop({ guest: true })
  // Thirty classes make the column longer than the screen, so that the current one has to be
  // scrolled into view.
  const classes = Array.from({ length: 30 }, (_, index) => ({
    title: `分类${index}`,
    subtitle: `专区${index}`,
    data_layout: 'two_column',
    data_type: 'image',
    special_id: '1025',
  }))
  const pictures = contentPages[1025]!.floors({ shop: shop.shop, origin: location.origin })
  // Page 1024 holds just the class list; other ids get the picture floors that the classes link
  // to.
  shop.reply('DEDEDI/api/cms/index', ({ fields }) => ({
    returnCode: '0',
    page_title: '',
    data: fields.id === '1024' ? [{ template_id: 'new_goodstab_left', data: classes }] : pictures,
  }))
  await showClient(WITH_COLUMN)
  // Two pictures for each of the thirty classes. Scrolling earlier would aim at a layout that
  // still grows.
  await expect.poll(() => page.getByText('进入专区').elements().length).toBe(60)

  page.getByRole('heading', { name: '专区24' }).element().parentElement!.scrollIntoView()
  await expect.element(page.getByRole('tab', { name: '分类24', selected: true })).toBeInViewport()
})

it('keeps the chosen class at the top while those above it fill', async () => {
  const shop = openShop({ guest: true })
  // Holds back the search answers, so that the classes above are still empty when the tab is
  // tapped.
  const goods = held()
  shop.reply('SEARCHHK/search/v2/findListByParamsWap', goods.reply)
  await showClient(WITH_COLUMN)
  await page.getByRole('tab', { name: '食品酒水' }).click()
  // Safari doesn't keep what is read in its place by itself.
  topPage().scroller!.style.overflowAnchor = 'none'
  // The goods arrive now and lengthen the sections above the chosen one.
  goods.release()
  await expect.poll(() => page.getByText('加载中...').elements().length).toBe(0)
  await expect.element(page.getByRole('heading', { name: '食品酒水' })).toBeInViewport()
  await expect.element(page.getByRole('tab', { name: '食品酒水', selected: true })).toBeVisible()
})

const strip = () => document.querySelector('.on-offer ul')!

/**
 * `click()` fires no pointer events, so the two that precede it in a real tap are sent by hand.
 */
function tapStrip() {
  const goods = strip().querySelectorAll<HTMLElement>('button')[1]!
  for (const type of ['pointerdown', 'pointerup']) goods.dispatchEvent(new PointerEvent(type, { bubbles: true }))
  goods.click()
}

it('holds a strip that starts by itself at the first tap, and opens the product at the second', async () => {
  await openClient(WITH_COLUMN, { guest: true })
  await expect.poll(strip).toBeTruthy()
  // Comes as soon as the strip exists. It must neither open the product nor keep the strip from
  // moving.
  tapStrip()
  await expect.poll(() => strip().scrollLeft).toBeGreaterThan(5)
  tapStrip()
  // Read right after the tap; an equal value 200 ms later shows that the strip really stands
  // still.
  const position = strip().scrollLeft
  await pause(200)
  expect([topRoute(), strip().scrollLeft]).toEqual(['pages/cms/cms', position])
  tapStrip()
  await expect.poll(topRoute).toBe('pages/goodsDetails/goodsDetailsPages')
})

// Here a tap sets the strip going, and the next one opens the product while it moves, without a
// hold in between.
it('starts the other strip at the first tap, and opens a product of the moving one', async () => {
  await openClient('/pages/leftSideClassification/leftSideClassification_two', { guest: true })
  await expect.poll(strip).toBeTruthy()
  tapStrip()
  await expect.poll(() => strip().scrollLeft).toBeGreaterThan(5)
  expect(topRoute()).toContain('leftSideClassification')
  tapStrip()
  await expect.poll(topRoute).toBe('pages/goodsDetails/goodsDetailsPages')
})
