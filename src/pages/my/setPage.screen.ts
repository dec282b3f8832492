import { expect, it } from 'vitest'
import { loginRequest } from '@/common/member/loginRequest'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { lostReply } from '@gateway/testing'
import { openClient, sees, shown, topRoute } from '@tests/client'

it('opens the privacy policy', async () => {
  await openClient('/pages/my/setPage')
  await shown.getByRole('button', { name: '隐私协议' }).click()
  await expect
    .poll(() => host.pages.at(-1))
    .toMatchObject({
      route: 'pages/webView/certificationWebView',
      query: { type: '隐私政策' },
    })
})

it('keeps the choice for personal recommendations until the member logs out', async () => {
  await openClient('/pages/my/setPage')
  await shown.getByRole('switch', { name: '个性化推荐服务' }).click()
  expect(localStore.get_individuation()).toBe(true)

  await shown.getByRole('button', { name: '退出登录' }).click()
  await expect.poll(topRoute).toBe('pages/tabBar/homePages')
  expect(loginRequest.isLogin()).toBe(false)
  expect(localStore.get_individuation()).toBe(false)
  expect(JSON.stringify(localStorage)).not.toMatch(/accessToken":"\w|小禾爱囤货/)
})

it('shows a guest no logout or account deletion', async () => {
  await openClient('/pages/my/setPage', { guest: true })
  await sees('用户协议')
  expect(shown.getByRole('button', { name: '注销' }).query()).toBeNull()
})

it('closes the account only after a confirmation, and keeps the session when the server refuses', async () => {
  const shop = await openClient('/pages/my/setPage')
  const closeAccount = shown.getByRole('button', { name: '注销', exact: true })

  await closeAccount.click()
  await shown.getByRole('button', { name: '取消' }).click()
  expect(shop.calls('SNSTC/sns/sso/v1/banUser')).toHaveLength(0)

  shop.reply('SNSTC/sns/sso/v1/banUser', { returnCode: -2, message: '您还有未完成的订单' })
  await closeAccount.click()
  await shown.getByRole('button', { name: '确认' }).click()
  await sees('您还有未完成的订单')
  expect(loginRequest.isLogin()).toBe(true)

  shop.reply('SNSTC/sns/sso/v1/banUser', lostReply)
  await closeAccount.click()
  await shown.getByRole('button', { name: '确认' }).click()
  await sees('注销成功')
  expect(loginRequest.isLogin()).toBe(false)
})

it('hides logout and account deletion when the session turns out to be over', async () => {
  const shop = await openClient('/pages/my/setPage')
  shop.reply('SNSTC/sns/sso/v1/banUser', { returnCode: -12, message: '请登录' })
  shop.reply('SNSTC/sns/sso/v1/quietLogin', { returnCode: -2, message: '请登录' })
  await shown.getByRole('button', { name: '注销', exact: true }).click()
  await shown.getByRole('button', { name: '确认' }).click()
  await expect.poll(() => shown.getByRole('button', { name: '退出登录' }).query()).toBeNull()
})
