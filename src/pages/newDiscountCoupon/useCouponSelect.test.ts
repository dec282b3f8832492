/*
 * Checks that coupons chosen earlier stay chosen when the service returns fewer rows per page than
 * requested.
 */
import { expect, it } from 'vitest'
import { findValidCoupons } from '@/common/coupons/heldCoupons'
import { openShop } from '@gateway/testing'
import { useCouponSelect } from './useCouponSelect'

it("keeps an order's coupons when the service spreads them over short pages", async () => {
  const shop = openShop()
  const held = await findValidCoupons()
  // The last member coupon lies as deep in the short pages as this wallet allows.
  const goods_coupons = held.find(({ couponsType }) => couponsType === '1')!.couponsNo
  const member_coupons = held.findLast(({ couponsType }) => couponsType === '2')!.couponsNo
  shop.reply('MARKNEW/mark/coupons/getCoupons', ({ fields }) => {
    // Ignores the requested page size: page 1 gives rows 0 to 2, page 2 gives rows 3 to 5.
    const start = 3 * (Number(fields.pageNum) - 1)
    return { returnCode: 0, object: { rows: held.slice(start, start + 3) } }
  })

  const { choice, offer } = useCouponSelect({ goods_coupons, member_coupons })
  await offer([goods_coupons, member_coupons])

  expect(choice.value).toEqual({ goods_coupons, member_coupons })
})
