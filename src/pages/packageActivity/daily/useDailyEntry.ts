import { offerWayBack } from '@/common/links/offerWayBack'
import { logInAfterToast } from '@/common/member/loginAfterToast'
import { useMembersOnly } from '@/common/page/membersOnly'
import { showPrompt } from '@/common/prompts/showPrompt'
import { onLoad, onReady, type Query } from '@/host'

export const NO_ACTIVITY = '打开活动失败，没有找到相关活动哦！'

/** Checks the link and the login. Returns whether the shopper is a guest; undefined for a link without an activity. */
export function useDailyEntry({ pageId, luckdrawId }: Query) {
  onLoad(() => {
    if (!pageId) showPrompt.LUMOshowToast('缺少必要参数')
  })
  if (!luckdrawId) return void onReady(() => offerWayBack({ message: NO_ACTIVITY, confirmText: '稍后再来' }))
  return useMembersOnly(() => {}, logInAfterToast)
}
