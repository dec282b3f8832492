/*
 * Shows the campaign list in a rendered client: an item that begins while the list is open, the
 * item page that a campaign leads to, and a campaign that is over.
 */
import { expect, it } from 'vitest'
import { host } from '@/host'
import { changed, held, openShop } from '@gateway/testing'
import { button, buttonWith, inSeconds, openClient, sees, showClient, shown } from '@tests/client'

const PAGE = '/pages/packageGroup/pages/groupListPage'
const LIST = 'MARKETINGTK/group/findGroupList'

it('opens an item at its start, after one reload', async () => {
  const shop = openShop()
  let beginDate: string
  shop.reply(
    LIST,
    changed((list) => {
      // Kept from the first reply, so that the reload finds the start passed. A new time for each
      // reply would put it off again.
      beginDate ??= inSeconds(3)
      // 99.5 rounds to 100 and 49.4 to 49, which makes the saving of 51 expected below.
      list.result = [{ ...list.result[0], beginDate, maxPrice: 99.5, minPrice: 49.4, isRecommend: 'N' }]
    }),
  )
  await showClient(`${PAGE}?id=5264`)

  await expect.element(buttonWith(/已省51元.*即将开始/)).toBeDisabled()
  await expect.element(buttonWith(/去拼团/)).toBeEnabled()
  await expect.poll(() => shop.calls(LIST).length).toBe(2)
})

it.each([
  { id: '1464', action: /去拼团/, page: '/groupGoodsDetailPage', show_offered: 'no' },
  { id: '8801', action: /开启队伍/, page: '/privateGroupGoodsDetailPage', show_offered: undefined },
])('campaign $id leads to $page, which opens with the title', async ({ id, action, page, show_offered }) => {
  const shop = await openClient(`${PAGE}?id=${id}`)
  // The item's own reply is held back, so the heading can only come from the title that the tap
  // passed on.
  shop.reply('MARKETINGTK/group/sku/detail', held().reply)

  await buttonWith(action).first().click()

  await expect.element(shown.getByRole('heading', { name: /ml/ })).toBeVisible()
  const { route, query } = host.pages.at(-1)!
  expect([route.endsWith(page), query.show_offered]).toEqual([true, show_offered])
})

it('leads from a campaign that has ended to my groups, and loads no items of it', async () => {
  const shop = await openClient(`${PAGE}?id=3090`)
  await sees('该团购已结束！')
  await expect.element(button('我的团购')).toBeVisible()
  expect(shop.calls(LIST)).toEqual([])
})
