import { ref } from 'vue'
import { readTime } from '@/common/base/clock'
import { TimeToTimestampConversionTime, TimeTransformation } from '@/common/base/dates'
import type { MarkCoupon } from '@/common/coupons/coupons'
import { usePagedList } from '@/common/page/pagedList'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'

/** When the member got a coupon; written differently while it cannot be used yet. */
export const takenAt = ({ useStarttime, createdAt }: MarkCoupon) =>
  (readTime(useStarttime) > Date.now() ? TimeToTimestampConversionTime : TimeTransformation)(createdAt)

/** The member's coupons of both services that are neither used nor expired. */
export function useMyCoupons() {
  /** Unknown until the first answer. */
  const total = ref<number>()
  const olderTotal = ref<number>()

  const coupons = usePagedList({
    pageSize: 10,
    async loadPage(pageNum, pageSize) {
      const { object } = await request.LumoRequest('MARKNEW/mark/coupons/getCoupons', {
        memberId: localStore.getMemberID(),
        isUse: 'N',
        beOverdue: 'N',
        pageNum,
        pageSize,
      })
      total.value = object.total
      return { rows: object.rows, isLast: pageNum * pageSize >= object.total }
    },
  })

  const olderCoupons = usePagedList({
    pageSize: 20,
    async loadPage(pageIndex, pageSize) {
      const { object } = await request.LumoRequest(
        'MARKETINGTK/coupon/v1/findUserCouponList',
        { pageSize, pageIndex, isMerchants: '0', status: '0' },
        { login: true },
      )
      olderTotal.value = object.totalCount
      return { rows: object.result, isLast: pageIndex * pageSize >= object.totalCount }
    },
  })

  return { coupons, total, olderCoupons, olderTotal }
}
