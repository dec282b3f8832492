/*
 * Runs the member services against the test shop and checks both what they resolve or reject with
 * and what they send. Replies can be replaced per path with shop.reply, and shop.calls gives the
 * requests that arrived, which also proves when none was made.
 */
import { expect, it, vi } from 'vitest'
import { md5 } from '@/common/server/signing'
import { systemInfo } from '@/common/tracking/systemInfo'
import { host } from '@/host'
import { openShop } from '@gateway/testing'
import { settings } from '@settings'
import { LogonWithoutPassword } from './LogonWithoutPassword'

it('signs the JSON services over their plain values', async () => {
  const shop = openShop()
  expect(await LogonWithoutPassword.get_hotGoods()).toHaveLength(10)
  // The fields stand in alphabetical order with the key last, and the Chinese text goes in
  // unencoded. Another order or encoding would give a different hash.
  const text = `limit=10&pay_time=最近7天&user_group_id=144&user_id=M-1&key=${settings.signKeyJson}`
  expect(shop.calls('ESHK/api/services/user/hotGoods')[0]).toHaveProperty('sign', md5(text))
})

it('lists each viewed product once, newest first', async () => {
  openShop()
  // Each insert is awaited so that the views are recorded in this order. S1 is viewed again last,
  // which puts it before S2.
  for (const code of ['S1', 'S2', 'S1'])
    await systemInfo.esInsert(() => ({ singleCode_var: code }), 'goodsDetailPageView')
  expect(await LogonWithoutPassword.get_activeUserLogList()).toEqual([{ title: 'S1' }, { title: 'S2' }])
})

it.each([
  { answer: { code: '200', data: { qy_guide_num: 2 } }, rejects: undefined },
  { answer: { code: 200, data: { qy_guide_num: 0 } }, rejects: '未添加企微成员' },
  { answer: { code: 200, data: {} }, rejects: '未添加企微成员' },
  { answer: { code: 500, message: '系统繁忙' }, rejects: '系统繁忙' },
])('checks the guides in $answer', async ({ answer, rejects }) => {
  const shop = openShop()
  shop.reply('ESHK/api/services/check/hasQyGuide', answer)
  // Turns the outcome into one value: undefined when it resolves, else the error's message. With
  // empty data the count is undefined, which isn't above 0, so that row rejects as well.
  const message = await LogonWithoutPassword.hasQyGuide_qyGuideNum().then(
    () => undefined,
    (error) => error.message,
  )
  expect(message).toBe(rejects)
})

it('sends no request for a guest', async () => {
  const shop = openShop({ guest: true })
  // The member id is looked up before the request is built, and the lookup throws for a guest.
  await expect(LogonWithoutPassword.userHasWeCom()).rejects.toMatchObject({ message: '请登录' })
  expect(shop.calls('ESHK/api/services/scrm/userHasWeCom')).toEqual([])
})

it("makes no short link with a viewer's token", async () => {
  const shop = openShop()
  const query = { code: 'S1', appType: 'app', memberID: '0a1b', accessToken: 'AT-1' }
  // post_slink takes the route and query from the top page, so a made-up page is enough here.
  const top = vi.spyOn(host.pages, 'at').mockReturnValue({ route: 'pages/cms/cms', query } as never)
  await LogonWithoutPassword.post_slink()
  top.mockRestore()
  // Only code is left of the four query fields. toMatchObject passes over further fields such as
  // action_type, but the array must hold exactly one call.
  expect(shop.calls('ESHK/api/services/generate/slink')).toMatchObject([
    { url: `${settings.h5Path}/pages/cms/cms?code=S1` },
  ])
})
