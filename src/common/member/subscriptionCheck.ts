import { rejectWith } from '@/common/waiting/rejectWith'
import { platform } from '@/platform'
import { systemStore } from '@/store/system'

/** Asks for consent once more; the result takes effect only at the next check. */
export async function requestSubscribeMessage(ids: string[]) {
  await platform.wechat.requestSubscription(ids).catch(() => {})
}

/** Whether the member accepts all of these subscription messages. */
async function acceptsMessages(ids: string[], refresh = false) {
  if (refresh || !systemStore.state.wxSettingInfo) {
    const answer = await platform.wechat.subscriptionSettings().catch(() => null)
    if (!answer) return false
    systemStore.updateWxSettingInfo(answer)
  }
  const chosen = systemStore.state.wxSettingInfo?.subscriptionsSetting
  if (!chosen?.mainSwitch) return false
  const accepted = ids.filter((id) => chosen.itemSettings?.[id] === 'accept')
  if (accepted.length) void requestSubscribeMessage(accepted)
  return accepted.length === ids.length
}

/** Rejects with a record if the member doesn't accept all of them. */
export const isRequestSubscribeMessage = async (ids: string[], refresh = false) =>
  (await acceptsMessages(ids, refresh))
    ? { returnCode: 0, mainSwitch: true, list: ids }
    : rejectWith({ returnCode: -1, mainSwitch: false, list: [] })
