import { platform } from '@/platform'
import { systemStore } from '@/store/system'

/** Asks for consent once more; the answer counts only at the next check. */
export async function requestSubscribeMessage(ids: string[]) {
  await platform.wechat.requestSubscription(ids).catch(() => {})
}

/** Resolves when the member accepts all of these subscription messages; else it rejects. */
export async function isRequestSubscribeMessage(ids: string[], refresh = false) {
  const refusal = { returnCode: -1, mainSwitch: false, list: [] }
  if (refresh || !systemStore.state.wxSettingInfo) {
    const answer = await platform.wechat.subscriptionSettings().catch(() => null)
    if (!answer) throw refusal
    systemStore.updateWxSettingInfo(answer)
  }
  const chosen = systemStore.state.wxSettingInfo?.subscriptionsSetting
  const accepted = chosen?.mainSwitch ? ids.filter((id) => chosen.itemSettings?.[id] === 'accept') : []
  if (accepted.length) void requestSubscribeMessage(accepted)
  if (!chosen?.mainSwitch || accepted.length < ids.length) throw refusal
  return { returnCode: 0, mainSwitch: true, list: ids }
}
