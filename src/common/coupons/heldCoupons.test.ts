/*
 * Checks that both lists of held coupons turn an empty reply into no rows and a total of 0.
 */
import { expect, it } from 'vitest'
import { openShop } from '@gateway/testing'
import { findHeldCoupons, findHeldLegacyCoupons } from './heldCoupons'

// The object with nulls carries the field names of both services, so it serves either call.
it.each([null, { rows: null, total: 0, result: null, totalCount: 0 }])('reads %j as no coupons', async (object) => {
  const shop = openShop()
  shop.reply('MARKNEW/mark/coupons/getCoupons', { returnCode: 0, object })
  shop.reply('MARKETINGTK/coupon/v1/findUserCouponList', { returnCode: 0, object })

  expect(await findHeldCoupons({ isUse: 'N', pageNum: 1, pageSize: 10 })).toEqual({ rows: [], total: 0 })
  expect(await findHeldLegacyCoupons({ status: 0, pageIndex: 1, pageSize: 10 })).toEqual({ rows: [], total: 0 })
})
