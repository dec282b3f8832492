/*
 * Takes orders through the shop as a customer would: buying, returning, receiving, paying again
 * after a failure, and reloading in the middle of a checkout. Each journey opens a page as a
 * guest, clears away the pop-ups that would cover it, and is sent to the login by the page or by
 * its first tap. After logInHere the client is back on the page that asked, and the journey goes
 * on from there. The helpers look at the page on top, because the pages below it stay in the
 * document.
 */
import type { Page } from 'playwright'
import { expect, it } from 'vitest'
import { closeInvitations, closeNewcomerPrompt, enterPassword, openPhone, openedSheet, top } from './browser'

const GOODS = '/pages/goodsDetails/goodsDetailsPages?code=S654000191586'

/** Waits for a busy button, which ignores taps. */
const tap = (phone: Page, name: string) =>
  top(phone)
    .locator('button:not(.van-button--loading)')
    .and(phone.getByRole('button', { name, exact: true }))
    .first()
    .click()
const see = (phone: Page, text: string) => top(phone).getByText(text).first().waitFor()

/** Logs in on the login page to which a guest was sent. */
async function logInHere(phone: Page) {
  await top(phone).getByText('密码登录').click()
  await enterPassword(phone)
}

it('buys a product and returns it, then tracks and receives the parcels of another order', async () => {
  const phone = await openPhone(GOODS)
  await closeNewcomerPrompt(phone)
  await closeInvitations(phone)

  await tap(phone, '加入购物车')
  await logInHere(phone)

  // The guest's tap led to the login, so it is repeated as a member. This opens a sheet that has a
  // button of the same name.
  await top(phone).getByRole('button', { name: '加入购物车' }).click()
  await openedSheet(phone).getByRole('button', { name: '加入购物车' }).click()
  await tap(phone, '购物车')
  const parcel = top(phone).getByRole('region', { name: '上海自营仓' })
  await parcel.getByRole('checkbox').first().click()
  await parcel.getByRole('button', { name: '结算' }).click()
  await tap(phone, '提交订单')

  // The built client loads stylesheets in an order of its own, in which widgets can lose their styles.
  const payButton = top(phone).getByRole('button', { name: '立即支付' })
  // Computed colours are reported as rgb(), even where the stylesheet uses hex.
  expect(await payButton.evaluate((button) => getComputedStyle(button).backgroundColor)).toBe('rgb(217, 30, 46)')
  await payButton.click()
  await phone.frameLocator('iframe[title=支付]').getByRole('button', { name: '确认付款' }).click()
  await see(phone, '订单支付成功！')
  // Splits at the full-width colon: "订单编号：123" gives "123". The order page uses another label, so
  // just the number is compared later.
  const orderNo = (await top(phone).getByText('订单编号：').innerText()).split('：')[1]!

  await tap(phone, '查看订单')
  await tap(phone, '申请售后')
  await tap(phone, '提 交')
  await see(phone, '提交成功！')
  await tap(phone, '返回订单')
  await see(phone, `订单号：${orderNo}`)

  // A new hash moves on inside the running client, without loading it again.
  await phone.evaluate(() => (location.hash = '/pages/order/showOrder?orderStatus=3'))
  await see(phone, '待收货')
  const orders = top(phone).getByRole('article')
  // count() does not wait, so it is polled until the list has loaded.
  await expect.poll(() => orders.count()).toBe(2)
  await tap(phone, '查看物流')
  await top(phone).getByRole('tab', { name: '包裹二' }).click()
  await see(phone, '您的包裹已出库')
  await phone.goBack()

  await tap(phone, '确认收货')
  await phone.getByRole('dialog').getByRole('button', { name: '确认' }).click()
  await expect.poll(() => orders.count()).toBe(1)
})

it('detects a payment that the phone did not report, and pays no order twice', async () => {
  const phone = await openPhone('/pages/order/showOrder?orderStatus=1')
  await closeInvitations(phone)
  await logInHere(phone)

  await tap(phone, '立即付款')
  await tap(phone, '立即付款')
  // Kept for the end, when this address belongs to an order that is already paid.
  const cashier = phone.url()
  const sheet = phone.frameLocator('iframe[title=支付]')
  await tap(phone, '立即支付')
  await sheet.getByRole('button', { name: '支付失败' }).click()
  await phone.getByText('支付失败，请重新支付').waitFor()

  await tap(phone, '立即支付')
  // The sheet takes the payment but reports nothing, so the client has to find out by itself.
  await sheet.getByRole('button', { name: '付款后没有回应' }).click()
  await see(phone, '订单支付成功！')

  // Without this stop, an address that differs in its hash only would not load the client anew.
  await phone.goto('about:blank')
  await phone.goto(cashier)
  await see(phone, '您的订单当前状态为 待发货')
})

it('orders to the chosen address, also when the phone reloads the pages on which it was chosen', async () => {
  const phone = await openPhone('/pages/order/createOrder?codes=S654000191586&qty=1')
  await closeInvitations(phone)
  await logInHere(phone)
  await top(phone).getByText('林晓禾').click()
  await see(phone, '我的地址')
  await phone.reload()
  await top(phone).getByText('周予安').click()
  await see(phone, '选择优惠券')
  await phone.reload()

  // Has to start before the tap, as it misses requests that were sent earlier.
  const order = phone.waitForRequest(/order\/v2\/createOrder/)
  await tap(phone, '提交订单')
  expect((await order).postData()).toContain('memberDlvAddressId=7002')
})

it('shows the order after a reload while it was being created, instead of offering to order again', async () => {
  const phone = await openPhone('/pages/order/createOrder?codes=S654000191586&qty=1')
  await closeInvitations(phone)
  await logInHere(phone)
  const created = new Promise<void>((resolve) => {
    void phone.route(/order\/v2\/createOrder/, async (route) => {
      // The shop creates the order, but its reply is never passed on, so the client is still
      // waiting when the page reloads.
      await route.fetch()
      resolve()
    })
  })
  await tap(phone, '提交订单')
  await created
  await phone.reload()
  await see(phone, '待付款')
  expect(phone.url()).toContain('/pages/order/showOrder')
})
