import { ref } from 'vue'
import { findClaimableBatches } from '@/common/coupons/claimCoupon'
import { followsOfficialAccount } from '@/common/member/verify'
import { ignoreFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { onShopClock } from '@/common/values/dates'

/** For members who follow the official account. */
const FOLLOW_COUPON = '62756030'

/** The follow check is not sent around ten o'clock. */
function isQuietTime() {
  const time = onShopClock().format('HH:mm:ss')
  return time > '09:55:00' && time < '10:05:00'
}

/** Undefined when the check failed. */
async function canClaimCoupon() {
  const claimable = await findClaimableBatches([FOLLOW_COUPON], localStore.getTerminalType()).catch(ignoreFailure)
  return claimable?.includes(FOLLOW_COUPON)
}

/** Offers a coupon to members who don't follow the official account yet and can still claim it. */
export function useFollowOffer() {
  const isFollowOffered = ref(false)
  /** The member follows already or cannot claim the coupon, so later shows skip the check. */
  let isSettled = false

  async function checkOffer() {
    if (isSettled || isQuietTime()) return false
    const follows = await followsOfficialAccount().catch(ignoreFailure)
    const canClaim = follows === false ? await canClaimCoupon() : undefined
    isSettled = follows === true || canClaim === false
    return canClaim === true
  }

  async function offerToFollow() {
    isFollowOffered.value = await checkOffer()
  }

  return { isFollowOffered, offerToFollow }
}
