/*
 * Opens the ranking pages by link and checks the searches they send and the rows they show.
 * `openClient` and `openShop` give the simulated shop, whose recorded calls and replaced replies
 * the tests work with. A new reply applies to later searches, so it must be set before the click
 * that sends one.
 */
import { expect, it } from 'vitest'
import { held, openShop } from '@gateway/testing'
import { openClient, sees, showClient, shown } from '@tests/client'
import { pause } from '@tests/pause'

const PAGES = '/pages/packageBestseller/pages'
const SEARCH = 'SEARCHHK/search/v2/findListByParamsWap'
const tab = (name: string) => shown.getByRole('tab', { name })
const firstRow = () => document.querySelector('.goods-row')

// Index 7 lies past the seven tabs, 0 to 6, and opens the first one. Index 1 replaces the default
// order 10 by 9, and index 3 keeps the order but adds a category. The expected values are strings,
// as the fields are sent.
it.each([
  { idIndex: '1', title: '周排行榜', sortType: '9', categoryIds: undefined },
  { idIndex: '3', title: '母婴', sortType: '10', categoryIds: 'fc6804de53f521320153f5d2061c00ba' },
  { idIndex: '7', title: '月排行榜', sortType: '10', categoryIds: undefined },
])('opens $title for the index $idIndex', async ({ idIndex, title, sortType, categoryIds }) => {
  const shop = await openClient(`${PAGES}/bestsellerList?idIndex=${idIndex}`)
  await expect.element(tab(title)).toHaveAttribute('aria-selected', 'true')
  await expect.poll(firstRow).not.toBeNull()
  const [sent] = shop.calls(SEARCH)
  expect([sent!.sortType, sent!.categoryIds]).toEqual([sortType, categoryIds])
})

it('never shows the products of another tab', async () => {
  const shop = await openClient(`${PAGES}/bestsellerList`)
  await expect.poll(firstRow).not.toBeNull()
  // This answer stays open while the next tab gets its own, so the two arrive in the wrong order.
  const late = held()
  shop.reply(SEARCH, late.reply)
  await tab('母婴').click()
  expect(firstRow()).toBeNull()

  shop.reply(SEARCH, { returnCode: 0, object: { cbls: [] } })
  await tab('家居').click()
  await sees('什么都没有哦')
  late.release()
  // Gives the late answer time to reach the page; without the pause the last check would pass
  // before it could do harm.
  await pause(300)
  expect(firstRow()).toBeNull()
})

it('credits the category ranking with a product added to the cart', async () => {
  const shop = await openClient(
    `${PAGES}/bestsellerCategory?categoryID=fc6804de53f521320153f5ee651d0178&categoryName=口红`,
  )
  await shown.getByRole('button', { name: '抢', exact: true }).first().click()
  await sees('添加购物车成功！')
  const [sent] = shop.calls('ORDERTK/cart/v1/saveOrUpdateCart')
  // The credit travels as JSON text inside one field, so it is parsed before comparing.
  expect(JSON.parse(sent!.thirdPartyInfo!)).toMatchObject({ thirdPartyFlow: '分类排行榜', thirdPartyObjectId: '口红' })
})

it('searches nothing for a link without a category', async () => {
  const shop = openShop()
  await showClient(`${PAGES}/bestsellerCategory?categoryName=口红`)
  await sees('缺少排行榜参数')
  expect(shop.calls(SEARCH)).toEqual([])
})
