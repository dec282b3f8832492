/*
 * Covers claiming coupon batches: a refusal of one entry or of the whole response rejects with the
 * server's message, while `ensureClaimed` also copes with an answer that got lost.
 */
import { expect, it } from 'vitest'
import { lostReply, noNetwork, openShop } from '@gateway/testing'
import { claimCoupons, ensureClaimed } from './claimCoupon'

const FREE = '30010007'
const HELD = '30010001'
const RECEIVE = 'MARKNEW/mark/coupons/receive'

it("rejects a claim with the server's message if any of its entries is refused", async () => {
  const shop = openShop()
  expect(await claimCoupons([FREE])).toMatchObject([{ name: '全场满减券' }])
  expect(JSON.parse(shop.calls(RECEIVE)[0]!.jsonStr!)).toEqual({
    batchCode: [FREE],
    memberId: 'M-1',
    channel: 'ANDROID',
  })
  await expect(claimCoupons([HELD])).rejects.toThrow('您已领取过该优惠券')
  // One refused batch rejects the whole call, even beside others in the same claim.
  await expect(claimCoupons(['30050001', '30050003', HELD])).rejects.toThrow('您已领取过该优惠券')
})

it('uses the code of the response when it has no entries', async () => {
  const shop = openShop()
  // Success without entries gives an empty list, not an error.
  shop.reply(RECEIVE, { returnCode: 0, object: null })
  expect(await claimCoupons([FREE])).toEqual([])
  shop.reply(RECEIVE, { returnCode: -2, message: '活动太火爆' })
  await expect(claimCoupons([FREE])).rejects.toThrow('活动太火爆')
})

it.each([FREE, Number(FREE)])('counts a claim of %j as done when only its answer was lost', async (code) => {
  const shop = openShop()
  shop.reply(RECEIVE, noNetwork)
  await expect(ensureClaimed([code])).rejects.toThrow('网络异常')
  // Unlike `noNetwork`, here the claim reaches the shop and only its answer is missing. It
  // therefore resolves, with an empty list because no entries came back.
  shop.reply(RECEIVE, lostReply)
  expect(await ensureClaimed([code])).toEqual([])
})
