import { showPrompt } from '@/common/prompts/showPrompt'
import { logEvent } from '@/common/server/eventLog'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { markToday, passedToday } from '@/common/storage/onceADay'
import { platform } from '@/platform'
import { systemStore } from '@/store/system'
import { settings } from '@settings'

/** Sets whose acceptance is confirmed with a toast. */
const CONFIRMED_SETS = ['2', '5', '6', '10', '11', '13', '14']
/** WeChat's codes for a standing refusal and for a request without a tap. */
const STANDING_REFUSALS = [20004, 3002]

function templatesOf(set: string, custom: string[]): string[] {
  if (set === 'custom') return custom
  if (set === '21A') return localStore.get_msgTemplates() || []
  return settings.messageTemplates[set] ?? []
}

/** WeChat mixes other keys into its answers; template ids have 43 characters. */
const acceptedIn = (answers: Record<string, string>) =>
  Object.keys(answers).filter((id) => id.length === 43 && answers[id] === 'accept')

const openId = () => localStore.getPayOpenid() || undefined

const saveMsgTempletUser = (templetIds: string[], remark: string) =>
  request.LumoRequest(
    'SNSTC/sns/message/v1/saveMsgTempletUser',
    { templetIds, remark, openId: openId() },
    { login: true },
  )

async function askForConsent(ids: string[]) {
  try {
    return await platform.wechat.requestSubscription(ids)
  } catch (error) {
    throw STANDING_REFUSALS.includes((error as { errCode?: number }).errCode ?? 0) ? '始终拒绝' : error
  }
}

/**
 * Asks for consent to the messages of a template set and resolves to the accepted ids. `remark` names the button
 * that was tapped. What could not be saved is rejected with its ids.
 */
async function wxNewsSubscription(set: string, remark: string, custom: string[] = []) {
  const answers = await askForConsent(templatesOf(set, custom))
  void logEvent('requestSubscribeMessage', { answers, remark })
  if (set === '15') markToday('commoditysubscription')
  const accepted = acceptedIn(answers)
  if (!accepted.length) return []
  try {
    await saveMsgTempletUser(accepted, remark)
  } catch {
    throw accepted
  }
  if (CONFIRMED_SETS.includes(set)) showPrompt.LUMOshowToast('订阅成功')
  return accepted
}

/** What the member decided on a set of three templates; nothing while one of them is undecided. */
async function get_subscriptionsSetting_three(set: string, custom: string[] = []) {
  const answer = await platform.wechat.subscriptionSettings().catch(() => null)
  const chosen = answer?.subscriptionsSetting
  if (!chosen?.mainSwitch) return
  systemStore.updateWxSettingInfo(answer)
  const items = chosen.itemSettings ?? {}
  const ids = templatesOf(set, custom)
  if (ids.filter((id) => id in items).length !== 3) return
  const acceptArray = acceptedIn(items).filter((id) => ids.includes(id))
  return { acceptArray, rejectArray: ids.filter((id) => !acceptArray.includes(id)) }
}

/** Resolves when what is stored under the key has not happened today. Its caller marks the day with `markToday`. */
const onceADay = (key: string) => async () => {
  if (passedToday(key)) throw false
  return true
}

export const newsSubscription = {
  wxNewsSubscription,
  saveMsgTempletUser,
  get_subscriptionsSetting_three,
  is_onec_homeStart: onceADay('startBouncedTime'),
  is_onec_homeDiscountCoupon: onceADay('homeDiscountCoupon'),
  is_one_buyLevel50: onceADay('buyLevel50'),
  is_one_buyLevel91: onceADay('buyLevel91'),
  is_one_buyLevel55: onceADay('buyLevel55'),
  is_one_buyLevel66: onceADay('buyLevel66'),
  is_one_buyLevel77: onceADay('buyLevel77'),
  is_one_showOrder: onceADay('showOrder'),
  is_one_showLiveView: onceADay('showLiveView'),
}

export const newsSubscription38 = {
  countMsgTempletUser: () =>
    request.LumoRequest('SNSTC/sns/message/v1/countMsgTempletUser', { msgChannel: '禾岚栖町', openId: openId() }),

  /** The campaign's item as a row of a goods list; its page fills it in. */
  get_array38: () => ({
    singleCode: 'ms38',
    materTitle: '',
    salesPrice: 0,
    originPrice: 0,
    picUrl: '',
    img_url: '',
    app_url: '/pages/packageMS/pages/ativityPoductDetails',
  }),
}
