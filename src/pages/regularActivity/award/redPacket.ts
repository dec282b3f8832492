import type { SubscribeActivity } from '@/common/campaigns/calls'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import type { Query } from '@/host'

const STATES = ['taskOpen', 'ready', 'withdrawn', 'failed'] as const

/** Undefined while the campaign is closed to the member. */
function readCampaign(activity?: SubscribeActivity | null) {
  if (activity?.isOpen !== 'Y' || activity.isShow !== 'Y') return
  const entry = activity.activityInfo
  return {
    packet: entry ? { state: STATES[Number(entry.status)], amount: String(entry.amount ?? '') } : undefined,
    offers: activity.amountInfo,
  }
}

/** Resolves to the campaign as the server has it after this step. */
export async function sendStep(step: 'index' | 'complete' | 'exchange') {
  const { object } = await request.LumoRequest_activity_php(
    `RODUvo/yx/index.php/api/SubscribeActivity/${step}`,
    { openId: localStore.getPayOpenid() },
    { loading: step !== 'index' },
  )
  return readCampaign(object?.data)
}

function originOf({ source, cirId }: Query) {
  if (source === 'vip') return { source: 'member' }
  return source === 'customPushMsg' && cirId ? { source, cirId } : {}
}

/** Enters the member in the campaign. No screen calls it: it follows a subscription in the mini program. */
export async function join(member: { wxOpenid?: string; isSubscribed: boolean; hasGuide: boolean }, query: Query) {
  const typeWithoutGuide = member.isSubscribed ? 'type2' : 'type3'
  const { object } = await request.LumoRequest_activity_php(
    'RODUvo/yx/index.php/api/SubscribeActivity/join',
    {
      openId: localStore.getPayOpenid(),
      wxOpenid: member.wxOpenid || undefined,
      type: member.hasGuide ? 'type1' : typeWithoutGuide,
      ...originOf(query),
    },
    { loading: true },
  )
  return readCampaign(object?.data)
}
