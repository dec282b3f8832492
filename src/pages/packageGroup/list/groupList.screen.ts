import { afterEach, expect, it } from 'vitest'
import { TimeTransformation } from '@/common/base/dates'
import { host } from '@/host'
import { changed, held, openShop } from '@gateway/testing'
import { closeClient, openClient, showClient, shown } from '../../../../tests/client'

const PAGE = '/pages/packageGroup/pages/groupListPage'
const LIST = 'MARKETINGTK/group/findGroupList'

const button = (name: string | RegExp) => shown.getByRole('button', { name })

afterEach(closeClient)

it('opens an item at its start, after one reload', async () => {
  const shop = openShop()
  let beginDate: string
  shop.reply(
    LIST,
    changed((list) => {
      beginDate ??= TimeTransformation(Date.now() + 3000)
      list.result = [{ ...list.result[0], beginDate, maxPrice: 99.5, minPrice: 49.4, isRecommend: 'N' }]
    }),
  )
  await showClient(`${PAGE}?id=5264`)

  await expect.element(button(/已省51元.*即将开始/)).toBeDisabled()
  await expect.element(button(/去拼团/), { timeout: 10_000 }).toBeEnabled()
  await expect.poll(() => shop.calls(LIST).length).toBe(2)
})

it.each([
  { id: '1464', action: /去拼团/, page: '/groupGoodsDetailPage', show_offered: 'no' },
  { id: '8801', action: /开启队伍/, page: '/privateGroupGoodsDetailPage', show_offered: undefined },
])('campaign $id leads to $page, which opens with the title', async ({ id, action, page, show_offered }) => {
  const shop = await openClient(`${PAGE}?id=${id}`)
  shop.reply('MARKETINGTK/group/sku/detail', held().reply)

  await button(action).first().click()

  await expect.element(shown.getByRole('heading', { name: /ml/ })).toBeVisible()
  const { route, query } = host.pages.at(-1)!
  expect([route.endsWith(page), query.show_offered]).toEqual([true, show_offered])
})

it('loads no items of a campaign that has ended', async () => {
  const shop = await openClient(`${PAGE}?id=3090`)
  await expect.element(shown.getByText('该团购已结束！')).toBeVisible()
  expect(shop.calls(LIST)).toEqual([])
})
