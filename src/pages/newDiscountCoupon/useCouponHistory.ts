import { computed, ref } from 'vue'
import type { MarkCoupon } from '@/common/coupons/coupons'
import { findHeldCoupons, findHeldLegacyCoupons } from '@/common/coupons/heldCoupons'
import { useLoading } from '@/common/page/loading'
import { failureText } from '@/common/server/request'
import { serverNow } from '@/common/storage/localStore'
import { readTime } from '@/common/values/clock'
import { TimeToTimestampConversionTime } from '@/common/values/dates'
import {
  datesOf,
  dottedDay,
  faceOf,
  faceOfLegacy,
  legacyStamp,
  type CouponFace,
} from '@/components/coupons/coupon-card/couponFace'

type HistoryTab = 'used' | 'expired'

interface PastCoupon {
  number: string
  face: CouponFace
  stamp?: '已使用' | '已过期' | ''
}

/** A coupon that is not valid yet shows the time it was claimed instead of its start. */
const startOf = ({ useStarttime, useStarttimeStr, createdAt }: MarkCoupon) =>
  readTime(useStarttime) > serverNow() ? TimeToTimestampConversionTime(createdAt) : useStarttimeStr

async function findCurrent(tab: HistoryTab): Promise<PastCoupon[]> {
  const filter = tab === 'used' ? ({ isUse: 'Y' } as const) : ({ isUse: 'N', beOverdue: 'Y' } as const)
  const { rows } = await findHeldCoupons({ ...filter, pageNum: '1', pageSize: '300' })
  return rows.map((coupon) => ({
    number: coupon.couponsNo,
    face: faceOf(coupon, startOf(coupon)),
    stamp: tab === 'used' ? '已使用' : '已过期',
  }))
}

async function findLegacy(tab: HistoryTab): Promise<PastCoupon[]> {
  const { rows } = await findHeldLegacyCoupons({ pageSize: '200', pageIndex: 1, status: tab === 'used' ? '1' : '3' })
  const format = (date: string) => (tab === 'used' ? date : dottedDay(date))
  return rows.map((coupon) => ({
    number: coupon.couponNo,
    face: faceOfLegacy(coupon, datesOf(format(coupon.issueStartTime), format(coupon.validityDate))),
    stamp: legacyStamp(coupon),
  }))
}

/** If one service fails, the other's coupons still show. With nothing to show, the whole load fails. */
async function findHistory(tab: HistoryTab) {
  const results = await Promise.allSettled([findCurrent(tab), findLegacy(tab)])
  const coupons = results.flatMap((result) => (result.status === 'fulfilled' ? result.value : []))
  const failure = results.find((result) => result.status === 'rejected')
  if (failure && !coupons.length) throw failure.reason
  return { coupons, partialFailure: failure ? failureText(failure.reason) : '' }
}

/** The member's used or expired coupons from both coupon services. */
export function useCouponHistory() {
  const tab = ref<HistoryTab>('used')
  const { data, status, problem, load, loadAnew } = useLoading(() => findHistory(tab.value), { keepsContent: true })
  const coupons = computed(() => data.value?.coupons ?? [])
  const partialFailure = computed(() => data.value?.partialFailure)

  async function selectTab(next: HistoryTab) {
    if (next === tab.value) return load()
    tab.value = next
    await loadAnew()
  }

  return { tab, status, problem, coupons, partialFailure, load, selectTab }
}
