/*
 * Drives the client in a real browser through a card top-up and checks that the second click of a
 * double tap sends no top-up request after the first has moved the page.
 */
import { expect, it, onTestFinished } from 'vitest'
import { userEvent } from 'vitest/browser'
import { buttonWith, openClient, sees, shown } from '@tests/client'

it('tops up nothing when a double tap on "去充值" scrolls the button "充 值" under the finger', async () => {
  await shown.viewport(390, 750)
  onTestFinished(() => shown.viewport(390, 844))
  const shop = await openClient('/pages/personalCenter/balanceEntityCard')
  await buttonWith('请选择9位数实体卡编号').click()
  await shown.getByText('233600731').click()
  await buttonWith('确定').click()
  await shown.getByPlaceholder('请输入实体卡卡号').fill('1000001')
  await shown.getByPlaceholder('请输入实体卡密码').fill('888888')
  await buttonWith('查询余额').click()
  await sees(/此卡可用余额为/)
  await shown.getByPlaceholder('请输入充值金额').fill('1')

  await buttonWith('我的礼品').click()
  await userEvent.dblClick(buttonWith('去充值'))
  // Proves that the page has moved: without it, an empty list of calls would also fit a tap that
  // did nothing.
  await expect.element(buttonWith('充 值')).toBeInViewport()
  expect(shop.calls('RODUvo/yx/api/Rechrage/newRechageFromUpCardToMember')).toEqual([])
})
