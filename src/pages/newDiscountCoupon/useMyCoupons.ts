import { ref } from 'vue'
import type { MarkCoupon } from '@/common/coupons/coupons'
import { findHeldCoupons, findHeldLegacyCoupons } from '@/common/coupons/heldCoupons'
import { usePagedList } from '@/common/page/pagedList'
import { serverNow } from '@/common/storage/localStore'
import { readTime } from '@/common/values/clock'
import { TimeToTimestampConversionTime, TimeTransformation } from '@/common/values/dates'

/** When the coupon was claimed. The date format differs while the coupon is not valid yet. */
export const claimedAt = ({ useStarttime, createdAt }: MarkCoupon) =>
  (readTime(useStarttime) > serverNow() ? TimeToTimestampConversionTime : TimeTransformation)(createdAt)

/** The member's coupons of both services that are neither used nor expired. */
export function useMyCoupons() {
  /** Undefined until the first response. */
  const total = ref<number>()
  const legacyTotal = ref<number>()

  const coupons = usePagedList({
    pageSize: 10,
    async loadPage(pageNum, pageSize) {
      const found = await findHeldCoupons({ isUse: 'N', beOverdue: 'N', pageNum, pageSize })
      if (pageNum === 1) total.value = found.total
      return found
    },
    idOf: ({ couponsNo }) => couponsNo,
  })

  const legacyCoupons = usePagedList({
    pageSize: 20,
    async loadPage(pageIndex, pageSize) {
      const found = await findHeldLegacyCoupons({ pageSize, pageIndex, status: '0' })
      if (pageIndex === 1) legacyTotal.value = found.total
      return found
    },
    idOf: ({ couponNo }) => couponNo,
  })

  return { coupons, total, legacyCoupons, legacyTotal }
}
