import { computed, ref, shallowRef } from 'vue'
import type { LegacyCoupon, MarkCoupon } from '@/common/coupons'
import { localStore } from '@/common/localStore'
import { newestOnly } from '@/common/newestOnly'
import { failureText, request } from '@/common/request'

export type PastKind = 'used' | 'expired'

/** The member's coupons of both services that are used or no longer valid. */
export function useCouponHistory() {
  const kind = ref<PastKind>('used')
  const status = ref<'loading' | 'ready' | 'failed'>('loading')
  const problem = ref('')
  const coupons = shallowRef<MarkCoupon[]>([])
  const olderCoupons = shallowRef<LegacyCoupon[]>([])
  const isEmpty = computed(() => !coupons.value.length && !olderCoupons.value.length)
  const ask = newestOnly()

  async function load() {
    const isCurrent = ask()
    const isUsed = kind.value === 'used'
    status.value = 'loading'
    try {
      const [current, older] = await Promise.all([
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
      if (!isCurrent()) return
      coupons.value = current.object.rows
      olderCoupons.value = older.object.result
      status.value = 'ready'
    } catch (error) {
      if (!isCurrent()) return
      problem.value = failureText(error)
      status.value = 'failed'
    }
  }

  return { kind, status, problem, coupons, olderCoupons, isEmpty, load }
}
