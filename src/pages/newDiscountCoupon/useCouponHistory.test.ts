/*
 * Lets one of the two coupon services fail at a time and checks that the history keeps the other's
 * coupons, names the failure, and recovers on the next load.
 */
import { expect, it } from 'vitest'
import { openShop } from '@gateway/testing'
import { useCouponHistory } from './useCouponHistory'

const CURRENT = 'MARKNEW/mark/coupons/getCoupons'
const LEGACY = 'MARKETINGTK/coupon/v1/findUserCouponList'
const busy = { returnCode: -1, message: '系统繁忙' }

it.each([
  { failing: LEGACY, showsLegacy: false },
  { failing: CURRENT, showsLegacy: true },
] as const)(
  "shows the other service's coupons and the failure when $failing fails",
  async ({ failing, showsLegacy }) => {
    const shop = openShop()
    shop.reply(failing, busy)
    const { coupons, problem, load } = useCouponHistory()
    await load()

    // Only legacy coupons carry this label. A set with exactly one value proves both that the list
    // isn't empty and that it comes from one service.
    expect(new Set(coupons.value.map(({ face }) => face.label === '禾岚券'))).toEqual(new Set([showsLegacy]))
    expect(problem.value).toBe('系统繁忙')

    shop.reply(failing)
    await load()
    expect(problem.value).toBe('')
  },
)

it('fails instead of looking empty when one service fails and the other has no coupons', async () => {
  const shop = openShop()
  shop.reply(LEGACY, busy)
  // A null object is a successful reply without coupons.
  shop.reply(CURRENT, { returnCode: 0, object: null })
  const { status, problem, load } = useCouponHistory()
  await load()

  expect([status.value, problem.value]).toEqual(['failed', '系统繁忙'])
})
