/*
 * Tests the coupon claim pages in a browser against simulated replies: the login and level check
 * of a whole pack, packs outside their period, and the claim of a single 禾岚券. Requests are counted
 * at the end of a test, so the count covers its earlier taps too.
 */
import { expect, it } from 'vitest'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { logIn } from '@gateway/testing'
import { buttonWith, openClient, sees, tapTwice, topPage, topRoute } from '@tests/client'

const FOLDER = '/pages/discountCoupon'
const LOGIN = 'pages/login/verificationCodePages'

it('sends a guest to the login and then lets a member of the right level claim the pack once', async () => {
  const shop = await openClient(`${FOLDER}/getCouponDouble11?pageId=3001`, { guest: true })
  await expect.poll(topRoute).toBe(LOGIN)
  logIn(shop)
  host.back()

  // The pack isn't open to this level. The single call counted below also proves that this tap
  // sent nothing.
  localStore.set_receiveLevel('1')
  await buttonWith('立即领取').click()
  await sees('抱歉，暂时无法领取')

  localStore.set_receiveLevel('1,3')
  await tapTwice(buttonWith('立即领取'))
  await expect.element(buttonWith('查看我的优惠券')).toBeVisible()
  expect(shop.calls('RODUvo/yx/api/page/takeCoupon')).toHaveLength(1)
})

it.each([
  { pageId: '3002', text: '活动未开始！' },
  { pageId: '3003', text: '活动已结束！' },
])('offers no claim while a pack says $text', async ({ pageId, text }) => {
  await openClient(`${FOLDER}/getCouponNewDouble11?pageId=${pageId}`)
  await sees(text)
  await expect.element(buttonWith('立即领取')).not.toBeInTheDocument()
})

it('leaves a refused 禾岚券 claimable, and leads from a claimed one to its goods', async () => {
  const PUBLISH = 'SNSTC/sns/coupon/v1/publishSignleCoupon'
  const shop = await openClient(`${FOLDER}/getActivityCoupon?code=coupon22spring`)
  const ticket = buttonWith('夏日禾岚券')
  // This reply stays in force until `shop.reply(PUBLISH)` below brings back the usual one.
  shop.reply(PUBLISH, { returnCode: -2, message: '已抢光' })
  await ticket.click()
  await sees('已抢光')

  shop.reply(PUBLISH)
  await tapTwice(ticket)
  await expect.element(ticket).toHaveTextContent('去使用')
  // One call for the refused tap and one for the double tap.
  expect(shop.calls(PUBLISH)).toHaveLength(2)
  // The same button now opens the goods instead of claiming again.
  await ticket.click()
  expect(topPage().query).toMatchObject({ sTitle: '夏日禾岚券', searchVua: '' })
})
