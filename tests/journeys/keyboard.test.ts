/*
 * Logs in, orders and pays without a single tap, to prove that the controls on the way can be
 * reached and used by keyboard. press and fill both rely on tabTo, which moves the focus from
 * wherever the step before left it, so a lost or trapped focus makes the journey fail.
 */
import type { Locator, Page } from 'playwright'
import { expect, it, onTestFinished } from 'vitest'
import { newcomerPrompt, newPhone, top } from './browser'
import { startShop } from './server'

/**
 * Ends the search when the focus circles without reaching its target.
 */
const MOST_TAB_STOPS = 80

/** Presses Tab until the focus is on `target`. */
async function tabTo(phone: Page, target: Locator) {
  await target.waitFor()
  for (let stops = 0; stops < MOST_TAB_STOPS; stops++) {
    // Runs in the target's own document, so it also works for a button inside the payment frame.
    if (await target.evaluate((element) => element === document.activeElement)) return
    await phone.keyboard.press('Tab')
  }
  throw new Error(`The keyboard does not reach ${target}`)
}

it('logs in, orders and pays by keyboard alone', async () => {
  // A shop of its own: the buying journey runs at the same time and pays the member's newest unpaid order.
  const shop = await startShop()
  onTestFinished(shop.stop)
  const phone = await newPhone()
  await phone.goto(`${shop.url}#/pages/goodsDetails/goodsDetailsPages?code=S654000191586`)
  await newcomerPrompt(phone).waitFor()
  await phone.keyboard.press('Escape')
  await newcomerPrompt(phone).waitFor({ state: 'hidden' })
  // Names the invitations by their text, because the sheet that confirms the purchase is a dialog
  // too and must stay open.
  const invitation = phone.getByRole('dialog').filter({ hasText: /新人专区|尊享会员|待评价/ })
  await phone.addLocatorHandler(invitation, () => phone.keyboard.press('Escape'))
  // Matches the beginning of a name: "登录" finds the login button but not "密码登录".
  const button = (name: string, within = top(phone)) =>
    within.getByRole('button', { name: new RegExp(`^${name}`) }).first()
  async function press(target: Locator, key = 'Enter') {
    await tabTo(phone, target)
    await phone.keyboard.press(key)
  }
  async function fill(placeholder: string, text: string) {
    await tabTo(phone, top(phone).getByPlaceholder(placeholder))
    await phone.keyboard.type(text)
  }

  await press(button('立即购买'))
  await press(button('密码登录'))
  await top(phone).getByPlaceholder('密码').waitFor()
  await fill('手机号', '13800138000')
  await fill('密码', '123456')
  await press(top(phone).getByRole('checkbox'), 'Space')
  await press(button('登录'))

  // As a guest, the same button led to the login, so the purchase starts again here.
  await press(button('立即购买'))
  await press(button('立即购买', phone.getByRole('dialog')))
  await press(button('提交订单'))

  const method = top(phone).getByRole('radio').last()
  await press(method, 'Space')
  await expect.poll(() => method.getAttribute('aria-checked')).toBe('true')
  await press(button('立即支付'))
  // While the focus is inside a frame, the outer page reports the frame itself as active. The
  // payment sheet must take the focus on opening.
  await expect.poll(() => phone.evaluate(() => document.activeElement?.tagName)).toBe('IFRAME')
  await press(phone.frameLocator('iframe[title=支付]').getByRole('button', { name: '确认付款' }))
  await top(phone).getByText('订单支付成功！').waitFor()

  await phone.evaluate(() => (location.hash = '/pages/order/showOrder'))
  await press(top(phone).getByRole('tab', { selected: true }), 'ArrowRight')
  await top(phone).getByRole('tab', { name: '待付款', selected: true }).waitFor()
})
