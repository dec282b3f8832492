import { afterEach, expect, it } from 'vitest'
import { host } from '@/host'
import { closeClient, openClient, shown } from '@tests/client'

afterEach(closeClient)

it('unsubscribes on opening, also a number that was already unsubscribed', async () => {
  const shop = await openClient('/pages/unsubscribe')
  await expect.element(shown.getByText('退订成功')).toBeVisible()
  host.setVisible(false)
  host.setVisible(true)
  expect(shop.calls('MARKNEW/mark/coupons/insertMktCouponsBlack')).toHaveLength(1)

  await host.push('/pages/unsubscribe')
  await expect.element(shown.getByText('退订成功').last()).toBeVisible()
  expect(shop.calls('MARKNEW/mark/coupons/insertMktCouponsBlack')).toHaveLength(2)

  host.pressBack()
  expect(host.pages.map(({ route }) => route)).toEqual(['pages/tabBar/homePages'])
})

it('shows the reason of a failure, and retries on request', async () => {
  const shop = await openClient('/pages/my/setPage')
  shop.reply('MARKNEW/mark/coupons/insertMktCouponsBlack', { returnCode: -1, message: '系统繁忙' })
  await host.push('/pages/unsubscribe')
  await expect.element(shown.getByText('系统繁忙')).toBeVisible()

  shop.reply('MARKNEW/mark/coupons/insertMktCouponsBlack')
  await shown.getByRole('button', { name: '重新加载' }).click()
  await expect.element(shown.getByText('退订成功')).toBeVisible()
})

it('asks a guest to log in', async () => {
  await openClient('/pages/unsubscribe', { guest: true })
  await shown.getByRole('button', { name: '去登录' }).click()
  expect(host.pages.at(-1)!.route).toBe('pages/login/verificationCodePages')
})
