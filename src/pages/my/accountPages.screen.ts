/*
 * Checks the 福豆 page, the service page and the brand zone through what a shopper sees, with a
 * simulated shop behind them. Replies that differ from the usual ones are set on the shop before
 * the page opens, because the page asks for them while it loads.
 */
import { expect, it } from 'vitest'
import { host } from '@/host'
import { changeAccount } from '@gateway/model/wallet/wallet'
import { noNetwork, openShop } from '@gateway/testing'
import { openClient, showClient, shown, topPage } from '@tests/client'

const sees = (text: string) => expect.element(shown.getByText(text, { exact: true })).toBeVisible()

it('shows the 福豆 that an order spent, after which none expire', async () => {
  changeAccount(openShop().shop, { id: 'M-1' }, 'beans', '-14.16', '订单支付')
  await showClient('/pages/my/fuDouPages')
  await sees('12.34')
  // The pattern is anchored at both ends, so the row must hold exactly the date, the time, the
  // signed amount and the label.
  await expect.element(shown.getByRole('listitem').first()).toHaveTextContent(/^\d\d-\d\d [\d:]+-14.16订单使用$/)
  expect(shown.getByText('其中临期福豆').query()).toBeNull()
})

it('keeps a guest on the service page, with its service rows', async () => {
  await openClient('/pages/my/questionListPage', { guest: true })
  await sees('禾岚栖町VIP微信群')
  // A login page pushed on top would make this 2.
  expect(host.pages).toHaveLength(1)
})

it('offers failed categories again, and titles the questions with their category', async () => {
  const path = 'MARKETINGTK/content/v1/questioncategory/list'
  const shop = openShop()
  shop.reply(path, noNetwork)
  await showClient('/pages/my/questionListPage')
  const retry = shown.getByRole('button', { name: '点击重试' })
  await expect.element(retry).toBeVisible()

  // The good reply must be in place before the click, because the click sends the call again.
  shop.reply(path, { returnCode: 0, object: { totalCount: 1, result: [{ id: 'qc-3', catalogName: '配送' }] } })
  await retry.click()
  await shown.getByText('1.配送').click()
  await expect.element(shown.getByRole('heading', { name: '配送与物流' })).toBeVisible()
})

it("searches by a sample tile's full name", async () => {
  await openClient('/pages/my/brandZone')
  // `tilesOf` keeps three characters of the name only for the second tile, so this label also
  // covers that exception.
  await sees('洗发水中小样')
  await shown.getByRole('button', { name: '一次性旅行品' }).click()
  // The label on the tile is one character shorter than the words searched for, so the two must
  // not be derived from each other.
  await expect.poll(() => topPage().query.searchVua).toBe('一次性旅行用品')
})

it('leaves the tiles out when the category tree has no sample zone', async () => {
  // With null children the path to the fourth group ends early, and `tilesOf` gets an empty list
  // instead of failing.
  openShop().reply('PRODUCTTK/category/v1/findAllShows', { returnCode: 0, object: [{ children: null }] })
  await showClient('/pages/my/brandZone')
  // Waiting for this text first ensures that the page is drawn before the absence of the tiles is
  // checked.
  await sees('热销爆品')
  expect(shown.getByRole('navigation', { name: '分类' }).query()).toBeNull()
})
