import type { Calls } from '@/common/calls'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { amountOf, textOf } from '@/common/values/sentValues'
import { readCoupons } from './coupons'

type Fields<Path extends keyof Calls> = Calls[Path]['fields']

/** One page of the member's coupons. */
export async function findHeldCoupons(fields: Omit<Fields<'MARKNEW/mark/coupons/getCoupons'>, 'memberId'>) {
  const memberId = localStore.getMemberID()
  const { object } = await request.LumoRequest('MARKNEW/mark/coupons/getCoupons', { memberId, ...fields })
  const rows = readCoupons(object?.rows).map((coupon) => ({
    ...coupon,
    couponsNo: textOf(coupon.couponsNo),
    useStarttime: textOf(coupon.useStarttime),
  }))
  return { rows, total: amountOf(object?.total) }
}

/** One page of the member's 禾岚券, from the legacy coupon service. */
export async function findHeldLegacyCoupons(
  fields: Omit<Fields<'MARKETINGTK/coupon/v1/findUserCouponList'>, 'isMerchants'>,
) {
  const { object } = await request.LumoRequest(
    'MARKETINGTK/coupon/v1/findUserCouponList',
    { ...fields, isMerchants: '0' },
    { login: true },
  )
  const rows = listOf(object?.result).map((coupon) => ({
    ...coupon,
    couponNo: textOf(coupon.couponNo),
    money: amountOf(coupon.money),
  }))
  return { rows, total: amountOf(object?.totalCount) }
}

/** The member's coupons that are neither used nor expired, up to 500. */
export const findValidCoupons = async () =>
  (await findHeldCoupons({ isUse: 'N', beOverdue: 'N', pageNum: '1', pageSize: '500' })).rows

/** The codes of the batches of which the member holds a valid coupon. */
export const findHeldBatchCodes = async () =>
  new Set((await findValidCoupons()).map(({ batchCode }) => String(batchCode)))
