/*
 * Opens the daily draw page in a test client, once as a guest and once without a `luckdrawId`, and
 * checks where each visit leads.
 */
import { expect, it } from 'vitest'
import { host } from '@/host'
import { logIn } from '@gateway/testing'
import { openClient, sees, shown, topRoute } from '@tests/client'

const PAGE = '/pages/packageActivity/pages/luckyDailyPage?pageId=00000000'

it('asks a guest to log in, and then points to the mini program', async () => {
  const shop = await openClient(`${PAGE}&luckdrawId=33444`, { guest: true })
  await expect.poll(topRoute).toContain('login')
  // The login has to happen after the redirect and before going back, so that the page is met
  // again as a member.
  logIn(shop)
  host.back()
  await sees('小程序参与活动')
})

it('leads home from a link without an activity', async () => {
  await openClient(PAGE)
  await shown.getByRole('button', { name: '稍后再来' }).click()
  await expect.poll(topRoute).toBe('pages/tabBar/homePages')
})
