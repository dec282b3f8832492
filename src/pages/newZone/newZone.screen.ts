/*
 * Opens the new customer zones in a simulated client and checks the retry, the login question, the
 * redirect to the member's own tag, the barrage and the daily gift. Orders, tags and the time are
 * set beforehand, so each case is independent of the real clock and member.
 */
import { expect, it, vi } from 'vitest'
import { useNewCustomer } from '@/common/campaigns/newCustomer'
import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { noNetwork, openShop } from '@gateway/testing'
import { button, openClient, sees, showClient, shown, topRoute } from '@tests/client'

const ZONE = '/pages/newZone/newZonePage'
const CONFIGURATION = 'MARKNEW//mark/cms/newManConf'

it('offers a retry instead of the claim button while the configuration fails', async () => {
  const shop = openShop({ guest: true })
  shop.reply(CONFIGURATION, noNetwork)
  await showClient(ZONE)
  await expect.element(button('重新加载')).toBeVisible()
  // `query` looks once without waiting, which is enough because the retry button is already
  // visible.
  expect(button('全部领取').query()).toBeNull()

  shop.reply(CONFIGURATION)
  await button('重新加载').click()
  await sees('满99元可用')
})

it('asks a guest of the second zone before it opens the login page', async () => {
  await openClient('/pages/newZone/newZoneLUMOGPage', { guest: true })
  await button('全部领取').click()
  // The first tap only opens a question. The login page follows from this second button.
  await button('立即登录').click()
  await expect.poll(topRoute).toContain('login')
})

it('ends the invitations into the zone for a shopper who came by a link', async () => {
  openShop({ guest: true })
  // Stands for an invitation that is still pending when the shopper arrives by a link.
  getGlobalAPP().globalData.newPeoplePrompt = true
  await showClient(ZONE)
  await sees('满99元可用')

  const { showPrompt, isPromptShown } = useNewCustomer()
  showPrompt()

  expect(isPromptShown.value).toBe(false)
})

it.each(['HL8K26', 'ab'])('reopens once under the member’s own tag %s', async (tag) => {
  openShop()
  vi.spyOn(localStore, 'get_orderCount').mockReturnValue(3)
  vi.spyOn(localStore, 'getLumo_my_tag').mockReturnValue(tag)
  const redirect = vi.spyOn(host, 'redirect')
  await showClient(`${ZONE}?tag=FRIEND01`)

  // Comparing the whole page list shows that the friend's page was replaced and not left
  // underneath.
  await expect.poll(() => host.pages.map(({ query }) => query.tag)).toEqual([tag])
  await sees('满99元可用')
  // The reopened page runs the same check again, so a tag that never counted as the member's own
  // would redirect endlessly.
  expect(redirect).toHaveBeenCalledOnce()
  expect(host.pages[0]!.context.pageDataValue).toBe('3')
})

it('empties the barrage when the page is covered, and goes on with the next buyer', async () => {
  await openClient(ZONE, { guest: true })
  const bubbles = () =>
    shown
      .getByText('正在下单')
      .elements()
      .map(({ textContent }) => textContent)
  // One bubble is expected because the next buyer follows only after the barrage's interval.
  await expect.poll(bubbles).toEqual(['橘子汽水 正在下单'])

  await host.push('/pages/my/setPage')
  host.back()
  // The old bubble is gone and the next buyer comes first, so the position in the list survived
  // the hiding.
  await expect.poll(bubbles).toEqual(['爱喝拿铁的猫 正在下单'])
})

// The gift is still offered ten minutes before midnight and is gone at midnight exactly.
it.each([
  { now: '2024-06-16 23:50:00', gifts: 1 },
  { now: '2024-06-17 00:00:00', gifts: 0 },
])('shows $gifts gift at $now', async ({ now, gifts }) => {
  await openClient(ZONE, { guest: true, now })
  await sees('满99元可用')
  expect(button('立即领取').elements()).toHaveLength(gifts)
})
