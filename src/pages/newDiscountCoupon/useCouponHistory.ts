/*
 * Loads the used or expired coupons of two services side by side and joins them into one list of
 * card faces. Each service has its own loading state, and the computed values merge these into one
 * status and one problem for the page. Selecting a tab changes what both finders ask for and loads
 * them anew.
 */
import { computed, ref } from 'vue'
import type { MarkCoupon } from '@/common/coupons/coupons'
import { findHeldCoupons, findHeldLegacyCoupons } from '@/common/coupons/heldCoupons'
import { useLoading } from '@/common/page/loading'
import { serverNow } from '@/common/storage/localStore'
import { readTime } from '@/common/values/clock'
import { TimeToTimestampConversionTime } from '@/common/values/dates'
import { SIDE_CALL_WAIT, waitAtMost } from '@/common/waiting/waitAtMost'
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
  // A used coupon is found by `isUse` alone. An expired one must also be unused, so no coupon
  // belongs to both tabs.
  const filter = tab === 'used' ? ({ isUse: 'Y' } as const) : ({ isUse: 'N', beOverdue: 'Y' } as const)
  // One page is requested and none follows, so the tab is filled from this single reply.
  const { rows } = await findHeldCoupons({ ...filter, pageNum: '1', pageSize: '300' })
  return rows.map((coupon) => ({
    number: coupon.couponsNo,
    face: faceOf(coupon, startOf(coupon)),
    stamp: tab === 'used' ? '已使用' : '已过期',
  }))
}

async function findLegacy(tab: HistoryTab): Promise<PastCoupon[]> {
  const { rows } = await findHeldLegacyCoupons({ pageSize: '200', pageIndex: 1, status: tab === 'used' ? '1' : '3' })
  // Used coupons keep the date text of the service, while expired ones get the dotted form.
  const format = (date: string) => (tab === 'used' ? date : dottedDay(date))
  return rows.map((coupon) => ({
    number: coupon.couponNo,
    face: faceOfLegacy(coupon, datesOf(format(coupon.issueStartTime), format(coupon.validityDate))),
    stamp: legacyStamp(coupon),
  }))
}

/** The member's used or expired coupons from both coupon services. A slow or failed one doesn't hold back the other. */
export function useCouponHistory() {
  const tab = ref<HistoryTab>('used')
  // `tab` is read when a load starts, not here, so the same two loaders serve both tabs.
  const services = [findCurrent, findLegacy].map((find) => useLoading(() => find(tab.value), { keepsContent: true }))
  /** The first moment of a tab, in which its coupons wait for each other. */
  const isWaiting = ref(true)

  const coupons = computed(() => services.flatMap(({ data }) => data.value ?? []))
  const isLoading = computed(() => services.some(({ status }) => status.value === 'loading'))
  const failed = computed(() => services.find(({ problem }) => problem.value))
  const status = computed(() => {
    // Once the first moment is over, coupons that have arrived stay visible while the other
    // service is still loading.
    if (isLoading.value && (isWaiting.value || !coupons.value.length)) return 'loading'
    // A failure decides the status only when there is nothing to show. With coupons on the page it
    // is 'ready', and the failure appears through `problem` alone.
    return coupons.value.length ? 'ready' : (failed.value?.status.value ?? 'ready')
  })

  async function load(how: 'load' | 'loadAnew' = 'load') {
    const loading = Promise.all(services.map((service) => service[how]()))
    // Ends when both services have answered or the time is up. If one answers at once and the
    // other hangs, the first one's coupons appear after this wait.
    await waitAtMost(SIDE_CALL_WAIT, loading)
    isWaiting.value = false
    // Callers still wait for both services, so a refresh doesn't end early.
    await loading
  }

  function selectTab(next: HistoryTab) {
    // Tapping the open tab refreshes it in place, without going back to the waiting state.
    if (next === tab.value) return load()
    tab.value = next
    isWaiting.value = true
    return load('loadAnew')
  }

  const problem = computed(() => failed.value?.problem.value ?? '')
  return { tab, status, problem, coupons, isLoading, load: () => load(), selectTab }
}
