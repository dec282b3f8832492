/*
 * Opens the automatic claim page and the limited offer page against a simulated shop, then checks
 * what they show and how many claim requests were sent. A path keeps a replaced reply until
 * `shop.reply` is called for it without one, which brings the usual reply back.
 */
import { expect, it } from 'vitest'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { logIn, noNetwork, openShop } from '@gateway/testing'
import { SECOND, timeText } from '@gateway/time'
import { buttonWith, openClient, sees, showClient, shown, topPage, topRoute } from '@tests/client'

const AUTOMATIC = '/pages/newDiscountCoupon/recycleActivityPage'
const LIMITED = '/pages/newDiscountCoupon/LimitedTicket'
const RECEIVE = 'MARKNEW/mark/coupons/receive'

/**
 * Covers the page with another one and uncovers it, so that it is shown again without being opened
 * anew.
 */
async function leaveAndReturn() {
  await host.push('/pages/my/setPage')
  host.back()
}

it('asks a guest to log in, and claims the batch of the link once afterwards', async () => {
  const shop = await openClient(`${AUTOMATIC}?batchCode=30010007`, { guest: true })
  await buttonWith('前往登录').click()
  await expect.poll(topRoute).toBe('pages/login/verificationCodePages')
  logIn(shop)
  host.back()
  await sees('领取成功！')

  await leaveAndReturn()
  await expect.element(buttonWith('去查看')).toBeVisible()
  expect(shop.calls(RECEIVE)).toHaveLength(1)
})

it('still claims when the phone reloads the page during the login, but not again after the claim', async () => {
  const shop = await openClient(`${AUTOMATIC}?batchCode=30010007`, { guest: true })
  await buttonWith('前往登录').click()
  logIn(shop)
  // The reloaded address has no `batchCode`, so the batch must have been remembered from before
  // the login.
  await showClient(`${AUTOMATIC}?isRedirect=1`)
  await sees('领取成功！')

  // The claim has put `claimedBy` into the address, so this reload shows the success without a
  // second request.
  await showClient(topPage().address)
  await sees('优惠券领取成功！')
  expect(shop.calls(RECEIVE)).toHaveLength(1)

  // For another member `claimedBy` doesn't match and no batch is left to claim, so both ways back
  // must end in the error, not in the first member's success.
  logIn(shop, '13800138001')
  for (const next of [leaveAndReturn, () => showClient(topPage().address)]) {
    await next()
    await sees('领取优惠券异常')
  }
  expect(shop.calls(RECEIVE)).toHaveLength(1)
})

it("does not show another link's claim after a reload", async () => {
  const shop = openShop()
  shop.reply(RECEIVE, noNetwork)
  await showClient(`${AUTOMATIC}?batchCode=30010007`)
  await expect.element(buttonWith('重新领取')).toBeVisible()
  await host.push(`${AUTOMATIC}?batchCode=30030003`)
  // Waits until the second link has sent its own request before the usual reply is restored.
  await expect.poll(() => shop.calls(RECEIVE).length).toBe(2)
  shop.reply(RECEIVE)
  host.back()
  await sees('全场满减券')

  await showClient(`${AUTOMATIC}?isRedirect=1`)
  // This name differs from the one claimed above, so the reloaded page is not repeating the first
  // link's claim.
  await sees('全场满799减80')
})

it('shows the refusal of an automatic claim', async () => {
  await openClient(`${AUTOMATIC}?batchCode=30010001`)
  await sees('您已领取过该优惠券')
  await expect.element(buttonWith('去查看')).not.toBeInTheDocument()
})

it('offers the limited pack again until a claim was answered', async () => {
  const shop = await openClient(LIMITED)
  shop.reply(RECEIVE, noNetwork)
  await buttonWith('开心收下').click()
  await sees('您的网络异常')

  // The request itself succeeds here, and only the result of the batch inside it is a refusal.
  shop.reply(RECEIVE, { returnCode: 0, object: [{ returnCode: -2, message: '已抢光' }] })
  await leaveAndReturn()
  await buttonWith('开心收下').click()
  await sees('已抢光')
  // A refusal is an answer, so the offer's end time is stored. The network failure stored nothing,
  // which is why the pack could be tapped a second time.
  expect(localStore.get_coupon_collection_time()).toBeTruthy()
})

it('stops the countdown at zero', async () => {
  const end_time = timeText(Date.now() + 4 * SECOND)
  const object = { data: { coupons: '30070001', end_time } }
  openShop().reply('RODUvo/yx/index.php/api/CouponTimeDiscount/index', { returnCode: 0, object })
  // A stored time equal to the offer's end marks the pack as claimed, so it is not offered over
  // the countdown.
  localStore.set_coupon_collection_time(end_time)
  await showClient(LIMITED)
  await expect.element(shown.getByRole('timer')).toHaveTextContent(/00\s*时\s*00\s*分\s*00\s*秒/)
})

it('shows the products below the message when the limited offer cannot be loaded', async () => {
  openShop().reply('RODUvo/yx/index.php/api/CouponTimeDiscount/index', noNetwork)
  await showClient(LIMITED)
  await sees('您的网络异常')
  await expect.element(shown.getByText(/人下单/).first()).toBeVisible()
})
