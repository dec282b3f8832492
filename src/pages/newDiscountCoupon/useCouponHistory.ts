import { computed, ref } from 'vue'
import { findHeldCoupons, findHeldLegacyCoupons } from '@/common/coupons/heldCoupons'
import { useLoading } from '@/common/page/loading'

export type PastKind = 'used' | 'expired'

/** The member's coupons of both services that are used or no longer valid. */
export function useCouponHistory() {
  const kind = ref<PastKind>('used')

  function find() {
    const isUsed = kind.value === 'used'
    return Promise.all([
      findHeldCoupons({
        isUse: isUsed ? 'Y' : 'N',
        beOverdue: isUsed ? undefined : 'Y',
        pageNum: '1',
        pageSize: '300',
      }),
      findHeldLegacyCoupons({ pageSize: '200', pageIndex: 1, status: isUsed ? '1' : '3' }),
    ])
  }

  const { data, status, problem, load, loadAnew } = useLoading(find)
  const coupons = computed(() => data.value?.[0].rows ?? [])
  const olderCoupons = computed(() => data.value?.[1].rows ?? [])
  const isEmpty = computed(() => !coupons.value.length && !olderCoupons.value.length)

  return { kind, status, problem, coupons, olderCoupons, isEmpty, load, choose: loadAnew }
}
