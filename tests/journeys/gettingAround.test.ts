import { expect, it } from 'vitest'
import { clientAddress, openPhone, top } from './browser'

const text = (type: string) => `/pages/webView/certificationWebView?type=${encodeURIComponent(type)}`

it('goes back through pages of the same kind, each with its own content', async () => {
  const phone = await openPhone('/pages/my/setPage')
  await top(phone).getByText('隐私协议').click()
  await expect.poll(() => phone.url()).toBe(clientAddress(text('隐私政策')))
  await phone.evaluate((address) => (location.hash = address), text('用户协议'))
  await expect.poll(() => phone.locator('section.frame').count()).toBe(3)

  await phone.goBack()
  await expect.poll(() => phone.locator('section.frame').count()).toBe(2)
  expect(phone.url()).toBe(clientAddress(text('隐私政策')))
  await phone.goBack()
  await expect.poll(() => top(phone).getByText('个性化推荐服务').isVisible()).toBe(true)
})

it('shows the same page after a reload, from which the browser goes back to the one before', async () => {
  const phone = await openPhone('/pages/my/setPage')
  await top(phone).getByText('用户协议').click()
  await expect.poll(() => phone.url()).toBe(clientAddress(text('用户协议')))
  await phone.reload()
  await expect.poll(() => top(phone).getAttribute('data-route')).toBe('pages/webView/certificationWebView')

  await phone.goBack()
  await expect.poll(() => top(phone).getByText('个性化推荐服务').isVisible()).toBe(true)
})

it('leads from an unknown address to the home tab, and stays on the open page when a link is wrong', async () => {
  const phone = await openPhone('/pages/nowhere')
  await expect.poll(() => top(phone).getAttribute('data-route')).toBe('pages/tabBar/homePages')

  await phone.goto(clientAddress('/pages/my/setPage'))
  await phone.evaluate(() => (location.hash = '/pages/nowhere'))
  await expect.poll(() => phone.getByText('页面不存在').isVisible()).toBe(true)
  await expect.poll(() => phone.url()).toBe(clientAddress('/pages/my/setPage'))
})
