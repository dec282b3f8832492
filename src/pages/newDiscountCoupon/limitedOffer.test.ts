/*
 * Checks the price estimate of a limited pack, the reading of its batch codes, and that the
 * server's clock, not the phone's, decides whether it runs.
 */
import { expect, it } from 'vitest'
import { getGlobalAPP } from '@/common/storage/globalData'
import { held, logIn, openShop } from '@gateway/testing'
import { HOUR, timeText } from '@gateway/time'
import { estimate, findLimitedOffer } from './limitedOffer'
import { useLimitedPack } from './useLimitedPack'

const batches = [
  { discount: 5, accrule: 0 },
  { discount: 20, accrule: 100 },
  { discount: 10, accrule: 50 },
]

// At 120.5 the 20 off applies and 100.5 rounds to 101; at 100 only the thresholds 0 and 50 are
// exceeded, so 10 comes off; at 3 the 5 off stops at 0.
it.each([
  { price: 120.5, after: '101' },
  { price: 100, after: '90' }, // a price equal to the threshold is not enough
  { price: 3, after: '0' },
  { price: 120.5, refusesCoupons: true, after: undefined },
])('estimates $after yuan for a price of $price', ({ price, refusesCoupons = false, after }) => {
  expect(estimate(batches, { price, refusesCoupons })?.price).toBe(after)
})

it('finds a pack of one coupon whose code came as a number', async () => {
  const object = { data: { coupons: 30070001, end_time: timeText(Date.now() + HOUR) } }
  const shop = openShop()
  logIn(shop)
  shop.reply('RODUvo/yx/index.php/api/CouponTimeDiscount/index', { returnCode: 0, object })
  expect((await findLimitedOffer())?.batchCodes).toEqual(['30070001'])
})

it("offers a running pack though the phone's clock is an hour ahead, also when the server's time comes late", async () => {
  const shop = openShop({ now: timeText(Date.now() - HOUR) })
  getGlobalAPP().globalData.ServerTimestamp = ''
  // Half an hour is left by the server's clock, but the phone's is half an hour past the end, so
  // the pack counts as over until the server's time is known.
  const object = { data: { coupons: '30070001', end_time: timeText(shop.now() + HOUR / 2) } }
  shop.reply('RODUvo/yx/index.php/api/CouponTimeDiscount/index', { returnCode: 0, object })
  const time = held()
  shop.reply('SNSTC/sns/timestamp', time.reply)
  const { running, isOffered, load } = useLimitedPack()
  // The wait for the server's time is limited, so load ends although that answer is still held.
  await load()
  expect(running.value).toBeUndefined()

  time.release()
  await expect.poll(() => running.value?.batchCodes).toEqual(['30070001'])
  expect(isOffered.value).toBe(true)
})
