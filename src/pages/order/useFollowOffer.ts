import dayjs from 'dayjs'
import { ref } from 'vue'
import { verify } from '@/common/member/verify'
import { ignoreFailure, RequestError } from '@/common/server/failure'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'

/** For members who follow the official account. */
const FOLLOW_COUPON = '62756030'

/** The follow check is not sent around ten o'clock. */
function isQuietTime() {
  const time = dayjs().format('HH:mm:ss')
  return time > '09:55:00' && time < '10:05:00'
}

async function isNoFollower() {
  try {
    await verify.userIsSubscribe()
    return false
  } catch (error) {
    return (
      error instanceof RequestError &&
      ([-88, -2].includes(Number(error.returnCode)) || error.message.includes('未关注'))
    )
  }
}

async function canTakeCoupon() {
  const fields = { batchCode: FOLLOW_COUPON, memberId: localStore.getMemberID(), channel: localStore.getTerminalType() }
  const reply = await request.LumoRequest('MARKNEW/mark/coupons/checkBatchCode', fields).catch(ignoreFailure)
  return !!reply?.object?.some(({ batchCode, returnCode }) => String(batchCode) === FOLLOW_COUPON && returnCode === 0)
}

/** Whether the member doesn't follow the official account yet, and could still take the coupon for it. */
export function useFollowOffer() {
  const isFollowOffered = ref(false)

  async function offerToFollow() {
    isFollowOffered.value = !isQuietTime() && (await isNoFollower()) && (await canTakeCoupon())
  }

  return { isFollowOffered, offerToFollow }
}
