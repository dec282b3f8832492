/*
 * Holds the wording and buttons of the cash packet's dialogs: fixed objects where nothing varies,
 * and functions where the caller supplies an amount, a button or an action. Building a prompt
 * shows nothing; the composables do that by storing it in their `prompt` ref. `periodPrompt`
 * chooses between two of the fixed ones from a failed request.
 */
import { inPlace, webPage } from '@/common/links/pageAddresses'
import { schemeHandler } from '@/common/links/schemeHandler'
import { failedWith } from '@/common/server/request'
import type { PacketPrompt, PromptButton } from '@/components/campaigns/redPackets/packetPrompt'
import type { Receipt } from './calls'
import { CAMPAIGN_NAME, CAMPAIGN_PAGE } from './campaign'

type Act = () => unknown

const back = () => schemeHandler.navigateBack()
const startAfresh = () => schemeHandler.gotoPage(inPlace(CAMPAIGN_PAGE))
const openFollowGuide = () => schemeHandler.gotoPage(webPage(CAMPAIGN_NAME))

export const prompts = {
  over: { title: '活动已结束', buttons: [{ text: '好的', act: back }] },
  upcoming: { title: '活动未开始', buttons: [{ text: '好的', act: back }] },
  followFirst: {
    title: '需要激活助力资格后才可帮好友助力领百元现金红包哦！',
    buttons: [{ text: '去激活助力资格', act: openFollowGuide }],
  },
  helpRefused: (title: string, button: PromptButton) => ({ title, buttons: [button] }),
  friendExpired: (button: PromptButton) => ({ title: '抱歉，来晚了', text: '你好友的红包已失效', buttons: [button] }),
  friendDone: (button: PromptButton) => ({
    title: '好友已成功领取红包',
    text: '无需助力了，你要加油哦！',
    buttons: [button],
  }),
  helped: (amount: string, button: PromptButton) => ({ title: '助力成功', text: `+${amount}元`, buttons: [button] }),
  notFull: (share: Act) => ({
    title: '累计到100元就能提现拿到微信零钱',
    buttons: [{ text: '分享微信群，加速提现', act: share }],
  }),
  full: (withdraw: Act) => ({ title: '恭喜你，可提现', amount: '100', buttons: [{ text: '立即提现', act: withdraw }] }),
  overButFull: (withdraw: Act) => ({
    title: '活动已结束',
    text: '您有一个100元红包可提现',
    buttons: [{ text: '立即提现', act: withdraw }],
  }),
  // After the campaign's end the button goes back, otherwise it reopens the campaign page for the
  // next packet. A missing receipt gives an empty amount, not the word "undefined".
  withdrawn: (receipt: Receipt | null | undefined, isOver: boolean) => ({
    title: '你已提现',
    amount: String(receipt?.allCashWithdrawBalanceYuan ?? ''),
    text: receipt?.describe,
    buttons: [{ text: '知道了', act: isOver ? back : startAfresh }],
  }),
}

/** The prompt for a refusal that is about the campaign's period. */
export function periodPrompt(error: unknown): PacketPrompt | undefined {
  if (!failedWith(error, 'refused')) return
  // Either sign is enough: an `s` of 0, sent as number or string, or a message that merely
  // contains the phrase. A missing `s` does not count as 0.
  if (String(error.reply?.object?.s) === '0' || error.message.includes('活动已结束')) return prompts.over
  // This message must match exactly. Undefined tells the caller to explain the refusal in another
  // way.
  return error.message === '活动还未开始' ? prompts.upcoming : undefined
}
