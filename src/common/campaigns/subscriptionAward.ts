import { ref } from 'vue'
import { ignoreFailure, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'

async function findActivity(openId: string) {
  const { object } = await request.LumoRequest_activity_php('RODUvo/yx/index.php/api/SubscribeActivity/index', {
    openId,
  })
  return object?.data
}

async function isAwardOpen() {
  const openId = localStore.getPayOpenid()
  const activity = await findActivity(openId)
  if (!activity) return false
  if (activity.activityInfo) {
    return activity.isOpen === 'Y' && activity.isShow === 'Y' && Number(activity.activityInfo.status) !== 2
  }
  const fields = { openId, mobileNumber: localStore.getMobileNumber() }
  await request.LumoRequest_activity_php('RODUvo/yx/index.php/api/SubscribeActivity/insert', fields)
  return false
}

/**
 * The red packet for subscribing to messages. No page runs `check` at present, because it puts a member
 * without a red packet on the campaign's blacklist.
 */
export function useSubscriptionAward() {
  const isOffered = ref(false)

  async function check() {
    isOffered.value = (await isAwardOpen().catch(ignoreFailure)) ?? false
  }

  return { isOffered, check }
}
