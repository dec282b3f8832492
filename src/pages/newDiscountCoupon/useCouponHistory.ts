import { computed, ref } from 'vue'
import { useLoading } from '@/common/page/loading'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'

export type PastKind = 'used' | 'expired'

/** The member's coupons of both services that are used or no longer valid. */
export function useCouponHistory() {
  const kind = ref<PastKind>('used')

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

  const { data, status, problem, load, loadAnew } = useLoading(find)
  const coupons = computed(() => data.value?.[0].object?.rows ?? [])
  const olderCoupons = computed(() => data.value?.[1].object?.result ?? [])
  const isEmpty = computed(() => !coupons.value.length && !olderCoupons.value.length)

  return { kind, status, problem, coupons, olderCoupons, isEmpty, load, choose: loadAnew }
}
