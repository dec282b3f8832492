/*
 * Follows a guest from the pop-up on a goods page through the newcomers' zone, login and coupons
 * to the checkout, and compares the price promised in the zone with the bill. It has a shop of its
 * own, as it claims coupons.
 */
import { expect, it, onTestFinished } from 'vitest'
import { closeInvitations, newPhone, openedSheet, top } from './browser'
import { startShop } from './server'

it('leads a guest through the zone to a checkout at the price that it promised', async () => {
  const shop = await startShop()
  onTestFinished(shop.stop)
  const phone = await newPhone()
  const tap = (name: string | RegExp, within = top(phone)) => within.getByRole('button', { name }).first().click()
  await phone.goto(`${shop.url}#/pages/goodsDetails/goodsDetailsPages?code=S654000191586`)

  await tap('去看看', phone.getByRole('dialog'))
  await tap('全部领取')
  await top(phone).getByPlaceholder('手机号').fill('13900000001')
  await top(phone).getByPlaceholder('验证码').fill('123456')
  await top(phone).getByRole('checkbox').check()
  await tap(/^登录$/)
  // The guest's tap led to the login, so the coupons are claimed now.
  await tap('全部领取')
  await top(phone).getByRole('button', { name: '已领取' }).waitFor()

  // Its own promotion starts at two pieces, so only the coupon changes its price.
  const product = top(phone)
    .getByRole('button', { name: /樱花柔肤身体乳 400ml/ })
    .first()
  const [, promised] = /预估新人价\s*￥([\d.]+)/.exec(await product.innerText())!
  await closeInvitations(phone)
  await product.click()
  await tap('立即购买')
  await tap('立即购买', openedSheet(phone))

  await top(phone).getByText('新人满减券').waitFor()
  // Without white space, each label directly precedes its amount, however the lines break.
  const bill = (await top(phone).innerText()).replace(/\s/g, '')
  const amount = (name: string) => Number(new RegExp(`${name}：\\D*([\\d.]+)`).exec(bill)![1])
  // The promise leaves out postage: a bill of 47.90 with 8.00 postage matches 39.90. The
  // comparison tolerates rounding in the subtraction.
  expect(amount('应付金额') - amount('运费')).toBeCloseTo(Number(promised))
})
