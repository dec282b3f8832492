/*
 * Drives the wallet pages against a simulated shop, from the balance and its history to the pay
 * password, vouchers and top-up gifts. A test opens a shop, overrides replies where it needs to,
 * shows a page and taps, then waits for a text, a route or a recorded call. Replies are swapped
 * between steps, so the place of `shop.reply` before or after a tap decides which answer the page
 * gets.
 */
import { expect, it } from 'vitest'
import { md5 } from '@/common/server/signing'
import { host } from '@/host'
import { physicalCard, topUpFromPhysical } from '@gateway/model/wallet/shoppingCards'
import { findMember, DEMO_MOBILE } from '@gateway/model/member/members'
import { changeAccount, checkPayPassword } from '@gateway/model/wallet/wallet'
import { held, noNetwork, openShop } from '@gateway/testing'
import { HOUR } from '@gateway/time'
import { buttonWith, openClient, showClient, shown, tapQuickly, tapTwice, topPage, topRoute } from '@tests/client'

const FOLDER = '/pages/personalCenter/'
const CLAIM = 'RODUvo/yx/api/Rechrage/receive'

const field = (placeholder: string) => shown.getByPlaceholder(placeholder)
const sees = (text: string) => expect.element(shown.getByText(text).first()).toBeVisible()

/** A shop in which the member has made their first top-up. */
function shopAfterTopUp(yuan: string) {
  const opened = openShop()
  const { shop } = opened
  topUpFromPhysical(shop, findMember(shop, DEMO_MOBILE)!, physicalCard(shop, '2336007311000001', '888888'), yuan)
  return opened
}

it('shows a failed balance as a failure, and the new one after a top-up that outlived its page', async () => {
  const shop = openShop()
  shop.reply('SNSTC/sns/balance/v1/findBalanceTotal', noNetwork)
  await showClient(FOLDER + 'balanceIndex')
  await sees('您的网络异常')
  // Without a second argument, `reply` brings back the shop's usual answer.
  shop.reply('SNSTC/sns/balance/v1/findBalanceTotal')
  await buttonWith('重新加载').click()
  await sees('￥120.00')

  // Held back so that the exchange is still under way when its page is left. The 500 points are
  // worth 5.00 yuan, hence 125.00 at the end.
  const slow = held()
  shop.reply('RODUvo/yx/api/Rechrage/doPointRecharge', slow.reply)
  await buttonWith('积分充值').click()
  await buttonWith('确 定').click()
  await host.back()
  // The failed read, the reload and the read on return make three. Waiting for them before
  // `release` keeps the old balance on screen first, so the new one has to come from the late
  // success.
  await expect.poll(() => shop.calls('SNSTC/sns/balance/v1/findBalanceTotal')).toHaveLength(3)
  await sees('￥120.00')
  slow.release()
  await sees('￥125.00')
})

it('tells top-ups from spending by the balances, and hides movements of zero', async () => {
  // The first movement rises from 9.00 to 10.00 and gets a plus. The last has equal balances,
  // which counts as spending, and the zero in between is not drawn.
  const historyList = [
    { value: '1', valueBefore: '9.00', valueAfter: '10.00', eventTime: 0 },
    { value: '0', valueBefore: 9, valueAfter: 9, eventTime: 0 },
    { value: '5', valueBefore: 9, valueAfter: 9, eventTime: 0 },
  ]
  openShop().reply('SNSTC/sns/balance/v1/findBalanceHistory', { returnCode: 0, historyList, totalCount: 3 })
  await showClient(FOLDER + 'balanceDetail')
  await sees('没有更多数据了')
  const rows = shown.getByRole('listitem').elements()
  expect(rows.map((row) => row.querySelector('b')?.textContent)).toEqual(['+ ¥ 1', '- ¥ 5'])
})

it('changes the pay password; a wrong code empties only its own field', async () => {
  const { shop } = await openClient(FOLDER + 'changePassword')
  // A single letter among the six characters is enough to empty the field.
  await field('请输入新的支付密码').fill('65432a')
  await expect.element(field('请输入新的支付密码')).toHaveValue('')

  await field('请输入新的支付密码').fill('654321')
  await field('请输入验证码').fill('000000')
  await buttonWith('确定').click()
  await expect.element(field('请输入验证码')).toHaveValue('')

  // The new password is not typed again, so the success also proves that the wrong code left it in
  // place. The space in the code must do no harm.
  await field('请输入验证码').fill('123 456')
  await buttonWith('确定').click()
  await sees('修改成功')
  expect(() => checkPayPassword(shop, { id: 'M-1' }, md5('654321'))).not.toThrow()
})

it("keeps a guest's voucher while the login page is open", async () => {
  await openClient(FOLDER + 'activateVouchers', { guest: true })
  await field('请输入优惠券卡号').fill(' HELAN00001 ')
  await field('请输入优惠券密码').fill('888888')
  await buttonWith('激').click()
  await expect.poll(topRoute).toBe('pages/login/verificationCodePages')
  await host.back()
  // Typed with spaces around it, the number is still there after the return, but trimmed.
  await expect.element(field('请输入优惠券卡号')).toHaveValue('HELAN00001')
})

it('claims one gift at a time, and leads to its order again after the return', async () => {
  const shop = shopAfterTopUp('1000')
  await showClient(FOLDER + 'balanceEntityCard')
  // Two different gifts are tapped in quick succession, and just one claim may go out.
  await tapQuickly(buttonWith('待领取').first(), buttonWith('待领取').last())
  await expect.poll(topRoute).toBe('pages/packageKanjia/pages/kanJiaCreateOrderPage')
  expect(shop.calls(CLAIM)).toHaveLength(1)

  await host.back()
  shop.reply(CLAIM, { code: 0, object: { orvOrderNo: '', actOrderId: '' } })
  await buttonWith('查看订单').first().click()
  await sees('暂未获取到订单')

  // The same button is tapped once more, so a lookup that found no order must not use it up.
  shop.reply(CLAIM, { code: 0, object: { orvOrderNo: 'N1', actOrderId: 'A1' } })
  await buttonWith('查看订单').first().click()
  await expect.poll(() => topPage().query).toMatchObject({ orderNo: 'N1' })
})

// 499 yuan misses the threshold and 500 reaches it. The gift is pending at first, issued by hour
// 25 and expired by hour 73.
it.each([
  { yuan: '499', hours: 0, text: '还没有达到奖励门槛' },
  { yuan: '500', hours: 0, text: '待发放' },
  { yuan: '500', hours: 25, text: '已发放' },
  { yuan: '1000', hours: 73, text: '已过期' },
])('shows "$text" $hours hours after a first top-up of $yuan', async ({ yuan, hours, text }) => {
  // The clock moves before the page opens, so the page meets the gift at its later age.
  shopAfterTopUp(yuan).moveTime(hours * HOUR)
  await showClient(FOLDER + 'balanceEntityCard')
  await sees(text)
})

it.each([
  { page: 'createOrder?codes=S654000191586&qty=1' },
  { page: 'integralSubmitOrder?ids=S660000203080&nums=1&listId=1001' },
])('shows the topped-up balance on the return to $page', async ({ page }) => {
  const { shop } = openShop()
  const member = { id: 'M-1' }
  // This empties both accounts, which hold 120.00 yuan and 500 points, so the 12.34 seen later can
  // come only from the credit below.
  changeAccount(shop, member, 'balance', -120, 'test')
  changeAccount(shop, member, 'points', -500, 'test')
  await showClient(`/pages/order/${page}`)
  await shown.getByText('点击充值').click()
  await sees('当前余额')

  // Credited while the top-up page covers the order, which therefore has to read the balance anew
  // on the return.
  changeAccount(shop, member, 'balance', '12.34', 'test')
  await host.back()
  await sees('¥12.34')
})

it('opens no guide to the shopping cards before the member has chosen one, also after two taps', async () => {
  await openClient(FOLDER + 'balanceIndex')
  // The second tap must not land on one of the choices that the first one opens.
  await tapTwice(buttonWith('购物卡充值使用教程'))
  await expect.element(buttonWith('视频教程')).toBeVisible()
  expect(topRoute()).toContain('balanceIndex')
  await buttonWith('视频教程').click()
  await expect.poll(topRoute).toContain('videoDisplay')
})
