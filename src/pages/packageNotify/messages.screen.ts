/*
 * Tests the message list and the letter through their visible controls. Opening an unread message
 * must mark it with one call, an order message leads to its order, and a letter that cannot be
 * shown must lead back to the list.
 */
import { expect, it } from 'vitest'
import { host } from '@/host'
import { openClient, shown, topRoute } from '@tests/client'

const LIST = '/pages/packageNotify/pages/notifyListPage'
const ADD_READ = 'MEMBERTK/msg/v1/addRead'

/**
 * Unread messages carry this button name, so the matches count the unread ones in view.
 */
const unread = () => shown.getByRole('button', { name: '未读' })

it('shows a system message as a letter, and as read on return', async () => {
  const shop = await openClient(LIST)
  await expect.poll(() => unread().elements()).toHaveLength(2)
  await unread().first().click()
  await expect.element(shown.getByRole('heading', { name: '每日特价已更新' })).toBeVisible()
  await expect.poll(() => shop.calls(ADD_READ)).toHaveLength(1)

  await host.back()
  await expect.poll(() => unread().elements()).toHaveLength(1)
  // Two were unread and one has been opened, so the tab counts 1.
  await expect.element(shown.getByRole('tablist')).toHaveTextContent('系统消息1')
})

it('opens the order of an order message, and marks only an unread one', async () => {
  const shop = await openClient(LIST)
  await shown.getByRole('tab', { name: '订单消息' }).click()
  await shown.getByRole('button', { name: '退款成功' }).click()
  await expect.poll(topRoute).toBe('pages/order/detailOrder')
  // This message was already read, so no call may be made; the unread one below makes the first.
  expect(shop.calls(ADD_READ)).toEqual([])

  await host.back()
  await unread().first().click()
  await expect.poll(() => shop.calls(ADD_READ)).toHaveLength(1)
})

// The first query has no message ID, the second an unknown one, and their dialogs have different
// buttons.
it.each([
  ['', '知道了'],
  ['?rid=unknown', '确定'],
])('leaves the letter "%s" that cannot be shown through its dialog', async (query, button) => {
  await openClient(LIST)
  await host.push(`/pages/packageNotify/pages/notifyDetailPage${query}`)
  await shown.getByRole('dialog').getByRole('button', { name: button }).click()
  await expect.poll(() => host.pages.length).toBe(1)
})
