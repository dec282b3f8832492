import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'

const STATES = ['taskOpen', 'ready', 'withdrawn', 'failed'] as const

/** The campaign as the server has it after this step; undefined while it is closed to the member. */
export async function sendStep(step: 'index' | 'complete' | 'exchange') {
  const { object } = await request.LumoRequest_activity_php(
    `RODUvo/yx/index.php/api/SubscribeActivity/${step}`,
    { openId: localStore.getPayOpenid() },
    { loading: step !== 'index' },
  )
  const activity = object?.data
  if (activity?.isOpen !== 'Y' || activity.isShow !== 'Y') return
  const entry = activity.activityInfo
  return {
    packet: entry ? { state: STATES[Number(entry.status)], amount: String(entry.amount ?? '') } : undefined,
    offers: activity.amountInfo,
  }
}
