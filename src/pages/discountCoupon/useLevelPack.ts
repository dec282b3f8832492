import { ref } from 'vue'
import { checkReceiveLevel } from '@/common/coupons/couponJS'
import { followsOfficialAccount } from '@/common/member/verify'
import { RequestError } from '@/common/server/request'
import type { Query } from '@/host'
import { usePack } from './usePack'

/** The one pack that is only for followers of the shop's official account. */
const FOLLOWERS_PACK = '2903'

/** A pack that is claimed as a whole, by members of certain levels. */
export function useLevelPack(query: Query) {
  const isAskedToFollow = ref(false)

  async function requireFollower() {
    isAskedToFollow.value = !(await followsOfficialAccount(true))
    if (isAskedToFollow.value) throw new RequestError('请先关注公众号')
  }

  const pack = usePack(query, query.pageId === FOLLOWERS_PACK ? requireFollower : undefined)

  async function claim() {
    if (checkReceiveLevel(String(pack.page.value?.coupon_info?.receiveLevel || ''))) await pack.claimWhole()
  }

  return { pack, isAskedToFollow, claim }
}
