import { afterEach, expect, it } from 'vitest'
import { host } from '@/host'
import { noNetwork, openShop } from '@gateway/testing'
import { closeClient, openClient, showClient, shown } from '@tests/client'

const PAGE = '/pages/packageQiYuKF/pages/qiyuKFPage'

const topRoute = () => host.pages.at(-1)?.route

afterEach(closeClient)

it('opens the chat once, and leads home from then on', async () => {
  await openClient(PAGE)
  await expect.poll(topRoute).toBe('pages/webView/serviceWebView')
  await host.back()
  await expect.element(shown.getByText('跳转客服中！')).toBeVisible()

  host.pressBack()
  await expect.poll(topRoute).toBe('pages/tabBar/homePages')
})

it('says so and leads home when the mobile number cannot be decrypted', async () => {
  openShop().reply('MEMBERTK/member/v1/findMemberMobile', noNetwork)
  await showClient(PAGE)
  await shown.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  await expect.poll(topRoute).toBe('pages/tabBar/homePages')
})
