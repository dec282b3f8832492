/*
 * Builds the prompts of the activity pages and the navigation behind their buttons. Fixed prompts
 * are looked up by result code, where a code without an entry gives undefined and leaves the
 * caller to go on or fall back to `refusal`. The others are built from the server's message, the
 * award or the activity code.
 */
import { followGuidePage, HOME_PAGE } from '@/common/links/pageAddresses'
import { schemeHandler } from '@/common/links/schemeHandler'
import type { PacketPrompt, PromptButton } from '@/components/campaigns/redPackets/packetPrompt'
import { host, writeQuery } from '@/host'
import { requestLine, type Award } from './awards'

export interface Prompt extends PacketPrompt {
  /** The launcher who asks for help. */
  avatar?: string
  /** What the helper got. */
  award?: Award
}

export const goHome = () => void host.switchTab(HOME_PAGE)

export const openActivityList = (actCode: string) =>
  schemeHandler.gotoPage(
    `/pages/couponDeliveryActivity/couponDeliveryActivityList?${writeQuery({ jump: 'redirectTo', actCode })}`,
  )

const openFollowGuide = () => schemeHandler.gotoPage(followGuidePage())

const browse = { text: '去逛逛', act: goHome }
const back = { text: '确定', act: () => schemeHandler.navigateBack() }
/** Without a code there is no activity to lead to. */
const playToo = (actCode: string): PromptButton[] =>
  actCode ? [{ text: '我也要玩', act: () => openActivityList(actCode) }] : []

/** By the result code of any load. */
export const outsidePeriod: Record<string, Prompt | undefined> = {
  '-5': { title: '活动还未开始哦！', text: '请在活动期间参与活动！', buttons: [browse] },
  '-6': { title: '活动已经结束！', text: '下次记得早点来哦！', buttons: [browse] },
}

/** By the result code of a launch. */
export const launchRefusals: Record<string, Prompt | undefined> = {
  '-21': { title: '该奖项库存不足', text: '请选择其他奖项发起活动', buttons: [back] },
  '-25': { title: '很抱歉', text: '您的发起次数已达上限', buttons: [back] },
}

export const followFirst: Prompt = {
  title: '您还没有关注栖町公众',
  text: '请先关注公众号再参与活动!',
  buttons: [
    { text: '先逛逛', act: goHome },
    { text: '立即关注', act: openFollowGuide },
  ],
}

/**
 * `||` makes an empty message fall back to the general text too.
 */
export const refusal = (message: string | undefined, actCode: string): Prompt => ({
  title: message || '请求失败，请稍后再试',
  buttons: [browse, ...playToo(actCode)],
})

/**
 * An empty request line is filtered out, so the title does not start with a blank line. `help`
 * itself replaces this prompt with the outcome, which is why the button carries `keepsOpen`.
 */
export const helpRequest = (avatar: string, awardType: string | undefined, help: () => unknown): Prompt => ({
  title: [requestLine(awardType), '请帮我助力'].filter(Boolean).join('\n'),
  avatar,
  buttons: [{ text: '立即助力', act: help, keepsOpen: true }],
})

/**
 * With an award there is a button to the shop, and one to the activity if its code is known.
 * Without an award only the activity is offered, or the shop if there is no code, so at least one
 * button remains.
 */
export const helped = (award: Award | undefined, actCode: string): Prompt => ({
  title: '助力成功',
  text: award && `送您${award.name}`,
  award,
  buttons: award || !actCode ? [{ text: '去下单', act: goHome }, ...playToo(actCode)] : playToo(actCode),
})
