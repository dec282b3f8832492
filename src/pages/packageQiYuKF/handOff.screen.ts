/*
 * Checks in a real client that the transit page opens the chat once, and that it leads home after
 * a return or a failure.
 */
import { expect, it } from 'vitest'
import { host } from '@/host'
import { noNetwork, openShop } from '@gateway/testing'
import { openClient, sees, showClient, shown, topRoute } from '@tests/client'

const PAGE = '/pages/packageQiYuKF/pages/qiyuKFPage'

it('opens the chat once, and leads home from then on', async () => {
  await openClient(PAGE)
  await expect.poll(topRoute).toBe('pages/webView/serviceWebView')
  await host.back()
  await sees('跳转客服中！')

  // Coming back does not open the chat again; the next back goes home instead of leaving the
  // shopper on a transit page.
  host.pressBack()
  await expect.poll(topRoute).toBe('pages/tabBar/homePages')
})

it('says so and leads home when the mobile number cannot be decrypted', async () => {
  openShop().reply('MEMBERTK/member/v1/findMemberMobile', noNetwork)
  await showClient(PAGE)
  await shown.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  await expect.poll(topRoute).toBe('pages/tabBar/homePages')
})
