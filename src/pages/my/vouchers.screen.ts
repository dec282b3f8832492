import { expect, it } from 'vitest'
import { userEvent } from 'vitest/browser'
import { host } from '@/host'
import { held, lostReply, noNetwork } from '@gateway/testing'
import { button, openClient, sees, shown, tapTwice } from '@tests/client'

const field = shown.getByRole('textbox')

async function send(code: string, action: string) {
  await field.fill(code)
  await button(action).click()
}

it.each([
  { page: 'meituan', service: 'meituan', code: 'MT 20260001', used: '美团券码已经核销过了' },
  { page: 'tiktok', service: 'douyin', code: 'DY2026 0001\u200B', used: '抖音券码已经核销过了' },
])('redeems a $service voucher once', async ({ page, service, code, used }) => {
  const shop = await openClient(`/pages/my/${page}CouponRedemption`)
  await send(code, '查询')
  await tapTwice(button('立即核销'))
  await sees('核销成功')
  expect(shop.calls(`MARKNEW/mark/coupons/${service as 'meituan' | 'douyin'}/verify`)).toHaveLength(1)

  await button('关闭').click()
  await field.fill(code)
  await userEvent.keyboard('{Enter}')
  await sees(used)
})

it.each([
  { what: 'arrived', reply: lostReply, text: '核销成功', state: '此券已核销' },
  { what: 'never left', reply: noNetwork, text: '您的网络异常', state: '此券未核销' },
])('finds out whether a redemption without an answer $what', async ({ reply, text, state }) => {
  const shop = await openClient('/pages/my/meituanCouponRedemption')
  shop.reply('MARKNEW/mark/coupons/meituan/verify', reply)
  await send('MT20260001', '查询')
  await button('立即核销').click()
  await sees(text)
  await sees(state)
})

it.each([
  { answer: 'its answer', reply: undefined },
  { answer: 'no answer', reply: lostReply },
])('redeems the code in the field instead of the one looked up, with $answer', async ({ reply }) => {
  const shop = await openClient('/pages/my/meituanCouponRedemption')
  shop.reply('MARKNEW/mark/coupons/meituan/verify', reply)
  await send('MT20260001', '查询')
  await sees('此券未核销')
  await send('MT20260002', '立即核销')
  await sees('核销成功')
  await expect.element(shown.getByText('此券已核销')).not.toBeInTheDocument()
})

it('reports a partner code as exchanged when only the answer got lost', async () => {
  const shop = await openClient('/pages/my/KFCdiscountCoupon')
  shop.reply('MARKNEW/mark/coupons/exchange', lostReply)
  await send('HUOBAN0001666666', '兑换')
  await sees('券码兑换成功!')
})

it('unlocks the reward as soon as one check finds its coupon', async () => {
  const shop = await openClient('/pages/my/KFCdiscountCoupon')
  const late = held()
  shop.reply('MARKNEW/mark/coupons/getCoupons', late.reply)
  await send('HUOBAN0001666666', '兑换')
  await sees('已为你解锁')
  late.release()
  await button('关闭').click()
  await expect.element(button('兑换')).toBeEnabled()
  await sees('已为你解锁')
})

it('unlocks the reward with one partner code, and explains why further codes fail', async () => {
  await openClient('/pages/my/KFCdiscountCoupon')
  await send('HUOBAN0001666666', '兑换')
  await button('关闭').click()
  await sees('伙伴专享券')

  for (const [code, text] of [
    ['HUOBAN0002666666', '每人只能兑换一次哦'],
    ['HUOBAN0001666666', '该券码已经被兑换过了'],
  ] as const) {
    await send(code, '兑换')
    await sees(text)
    host.pressBack()
    await expect.element(field).toHaveValue(code)
  }
})
