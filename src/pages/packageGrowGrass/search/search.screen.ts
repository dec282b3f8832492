/*
 * Drives the post search in a browser against a simulated shop, from a typed word to an opened
 * post. Both cases judge by what is visible, by the stack of open pages and, for the search
 * itself, by the recorded requests.
 */
import { expect, it } from 'vitest'
import { userEvent } from 'vitest/browser'
import { host } from '@/host'
import { noNetwork, openShop } from '@gateway/testing'
import { button, openClient, sees, showClient, shown, topPage } from '@tests/client'

const PAGES = '/pages/packageGrowGrass/pages/'
const LIST = 'GROWGRASS/recommend/content/v1/findListByParamsWap'

/**
 * The last route segment of each open page, with the top page at the end.
 */
const pageNames = () => host.pages.map(({ route }) => route.split('/').at(-1))
const rows = () => shown.getByRole('button', { name: '点赞' })

it('searches for a typed text and then for a suggestion, and keeps both in the history', async () => {
  const shop = await openClient(`${PAGES}growGrassSearch`)
  // Characters with a meaning in a query string must reach the request unchanged.
  await shown.getByRole('searchbox').fill('50%&a=b?')
  await userEvent.keyboard('{Enter}')
  await sees('没有搜索到您想要的内容哦')
  // A single entry: the results have replaced the search page rather than covered it.
  expect(pageNames()).toEqual(['growGrassSearchListPages'])

  await shown.getByRole('searchbox').fill('咖')
  await button('咖啡').click()
  await expect.element(rows().first()).toBeVisible()
  expect(shop.calls(LIST).map(({ searchKey }) => searchKey)).toEqual(['50%&a=b?', '咖啡'])

  await button('清除').click()
  await expect.poll(pageNames).toEqual(['growGrassSearch'])
  await expect.element(shown.getByRole('list').first()).toHaveTextContent('咖啡50%&a=b?')
})

it('offers a retry after a failure, and opens a curated post at its first item', async () => {
  const shop = openShop()
  shop.reply(LIST, noNetwork)
  await showClient(`${PAGES}growGrassSearchListPages?searchVua=a`)
  await expect.element(button('重新加载')).toBeVisible()
  const cbls = [
    { id: 1, template: 'D', content: '没有图片', coverImageObject: null },
    { id: 1005, template: 'D', content: '好用&#128512;', coverImageObject: [{ id: 100501 }] },
  ]
  shop.reply(LIST, { returnCode: 0, cbls })
  await button('重新加载').click()

  // This post has no cover item, so the tap must open nothing; the stack below holds just one
  // details page.
  await shown.getByText('没有图片').click()
  await shown.getByText('好用😀').click()
  await expect.poll(pageNames).toEqual(['growGrassSearchListPages', 'growGrassDetails'])
  expect(topPage().query).toMatchObject({ contentId: '1005', itemId: '100501' })
})
