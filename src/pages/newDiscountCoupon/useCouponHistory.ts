import { computed, ref, shallowRef } from 'vue'
import type { LegacyCoupon, MarkCoupon } from '@/common/coupons/coupons'
import { useLoading } from '@/common/page/loading'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'

export type PastKind = 'used' | 'expired'

/** The member's coupons of both services that are used or no longer valid. */
export function useCouponHistory() {
  const kind = ref<PastKind>('used')
  const coupons = shallowRef<MarkCoupon[]>([])
  const olderCoupons = shallowRef<LegacyCoupon[]>([])
  const isEmpty = computed(() => !coupons.value.length && !olderCoupons.value.length)

  function find() {
    const isUsed = kind.value === 'used'
    return Promise.all([
      request.LumoRequest('MARKNEW/mark/coupons/getCoupons', {
        memberId: localStore.getMemberID(),
        isUse: isUsed ? 'Y' : 'N',
        beOverdue: isUsed ? undefined : 'Y',
        pageNum: '1',
        pageSize: '300',
      }),
      request.LumoRequest(
        'MARKETINGTK/coupon/v1/findUserCouponList',
        { pageSize: '200', pageIndex: 1, isMerchants: '0', status: isUsed ? '1' : '3' },
        { login: true },
      ),
    ])
  }

  const { status, problem, load } = useLoading(find, ([current, older]) => {
    coupons.value = current.object.rows
    olderCoupons.value = older.object.result
  })

  /** Those of the other kind go at once. */
  function choose() {
    status.value = 'loading'
    return load()
  }

  return { kind, status, problem, coupons, olderCoupons, isEmpty, load, choose }
}
