import { showPrompt } from '@/common/prompts/showPrompt'
import { logEvent } from '@/common/server/eventLog'
import { ignoreFailure, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { markToday, passedToday } from '@/common/storage/onceADay'
import { rejectWith } from '@/common/waiting/rejectWith'
import { platform } from '@/platform'
import { systemStore } from '@/store/system'
import { settings } from '@settings'

/** Sets whose acceptance is confirmed with a toast. */
const CONFIRMED_SETS = ['2', '5', '6', '10', '11', '13', '14']
/** WeChat's codes for a permanent refusal and for a request without a tap. */
const STANDING_REFUSALS = [20004, 3002]

function templatesOf(set: string, custom: string[]): string[] {
  if (set === 'custom') return custom
  if (set === '21A') return localStore.get_msgTemplates() || []
  return settings.messageTemplates[set] ?? []
}

/** WeChat mixes other keys into its responses; template ids have 43 characters. */
const acceptedIn = (answers: Record<string, string>) =>
  Object.keys(answers).filter((id) => id.length === 43 && answers[id] === 'accept')

const openId = () => localStore.getPayOpenid() || undefined

const saveMsgTempletUser = (templetIds: string[], remark: string) =>
  request.LumoRequest(
    'SNSTC/sns/message/v1/saveMsgTempletUser',
    { templetIds, remark, openId: openId() },
    { login: true },
  )

/** Asks for consent to the messages of a template set and resolves to the accepted ids. */
async function askForConsent(set: string, remark: string, custom: string[]) {
  const answers = await platform.wechat.requestSubscription(templatesOf(set, custom))
  void logEvent('requestSubscribeMessage', () => ({ answers, remark }))
  if (set === '15') markToday('commoditysubscription')
  return acceptedIn(answers)
}

/** Resolves to whether the server saved the consent. */
async function saveConsent(set: string, remark: string, accepted: string[]) {
  const isSaved = !!(await saveMsgTempletUser(accepted, remark).catch(ignoreFailure))
  if (isSaved && CONFIRMED_SETS.includes(set)) showPrompt.LUMOshowToast('订阅成功')
  return isSaved
}

/**
 * Asks for consent to the messages of a template set; `remark` names the button that was tapped. Resolves to whether
 * the member accepted any and the server saved that. It never rejects: a browser has no such prompt at all.
 */
export async function subscribeToMessages(set: string, remark: string, custom: string[] = []) {
  const accepted = await askForConsent(set, remark, custom).catch(() => [])
  return accepted.length > 0 && saveConsent(set, remark, accepted)
}

/** Resolves to the accepted ids. Rejects with them if saving failed, and with "始终拒绝" for a permanent refusal. */
async function wxNewsSubscription(set: string, remark: string, custom: string[] = []) {
  const accepted = await askForConsent(set, remark, custom).catch((error: { errCode?: number }) =>
    rejectWith(STANDING_REFUSALS.includes(error.errCode ?? 0) ? '始终拒绝' : error),
  )
  return !accepted.length || (await saveConsent(set, remark, accepted)) ? accepted : rejectWith(accepted)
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

/** Resolves unless the key is marked for today. The caller marks it with `markToday`. */
const onceADay = (key: string) => async () => !passedToday(key) || rejectWith(false)

export const newsSubscription = {
  /** @deprecated Rejects with plain values. Use `subscribeToMessages`, unless you need the accepted ids. */
  wxNewsSubscription,
  saveMsgTempletUser,
  get_subscriptionsSetting_three,
  /** @deprecated Rejects with `false`. Use `passedToday('startBouncedTime')`. */
  is_onec_homeStart: onceADay('startBouncedTime'),
  /** @deprecated Rejects with `false`. Use `passedToday('homeDiscountCoupon')`. */
  is_onec_homeDiscountCoupon: onceADay('homeDiscountCoupon'),
  /** @deprecated Rejects with `false`. Use `passedToday('buyLevel50')`. */
  is_one_buyLevel50: onceADay('buyLevel50'),
  /** @deprecated Rejects with `false`. Use `passedToday('buyLevel91')`. */
  is_one_buyLevel91: onceADay('buyLevel91'),
  /** @deprecated Rejects with `false`. Use `passedToday('buyLevel55')`. */
  is_one_buyLevel55: onceADay('buyLevel55'),
  /** @deprecated Rejects with `false`. Use `passedToday('buyLevel66')`. */
  is_one_buyLevel66: onceADay('buyLevel66'),
  /** @deprecated Rejects with `false`. Use `passedToday('buyLevel77')`. */
  is_one_buyLevel77: onceADay('buyLevel77'),
  /** @deprecated Rejects with `false`. Use `passedToday('showOrder')`. */
  is_one_showOrder: onceADay('showOrder'),
  /** @deprecated Rejects with `false`. Use `passedToday('showLiveView')`. */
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
