/*
 * Opens the unsubscribe page in a test client and checks both what it shows and how often the
 * server was called.
 */
import { expect, it } from 'vitest'
import { host } from '@/host'
import { openClient, sees, shown, topRoute } from '@tests/client'

it('unsubscribes on opening, also a number that was already unsubscribed', async () => {
  const shop = await openClient('/pages/unsubscribe')
  await sees('退订成功')
  // Hiding and showing the client must not send the request again; the count stays at 1 until the
  // page is opened anew.
  host.setVisible(false)
  host.setVisible(true)
  expect(shop.calls('MARKNEW/mark/coupons/insertMktCouponsBlack')).toHaveLength(1)

  await host.push('/pages/unsubscribe')
  await expect.element(shown.getByText('退订成功').last()).toBeVisible()
  expect(shop.calls('MARKNEW/mark/coupons/insertMktCouponsBlack')).toHaveLength(2)

  // One step back leads to the home page, although the unsubscribe page was opened twice.
  host.pressBack()
  expect(host.pages.map(({ route }) => route)).toEqual(['pages/tabBar/homePages'])
})

it('shows the reason of a failure, and retries on request', async () => {
  const shop = await openClient('/pages/my/setPage')
  shop.reply('MARKNEW/mark/coupons/insertMktCouponsBlack', { returnCode: -1, message: '系统繁忙' })
  await host.push('/pages/unsubscribe')
  await sees('系统繁忙')

  // Replaces the refusal set above, so that the retry gets through.
  shop.reply('MARKNEW/mark/coupons/insertMktCouponsBlack')
  await shown.getByRole('button', { name: '重新加载' }).click()
  await sees('退订成功')
})

it('asks a guest to log in', async () => {
  await openClient('/pages/unsubscribe', { guest: true })
  await shown.getByRole('button', { name: '去登录' }).click()
  expect(topRoute()).toBe('pages/login/verificationCodePages')
})
