/*
 * Holds the content of the raffle's popups. A caller picks a number from `POPUP` and passes one
 * text to `popups`, which returns the whole table with that text filled in where a popup uses it.
 * Buttons carry no function but the name of an event, so whoever shows the popup decides what
 * happens.
 */
import gift from '@/static/campaign/gift.webp'
import message from '@/static/campaign/message.webp'
import bell from '@/static/raffle/bell.webp'
import clover from '@/static/raffle/clover.webp'
import hourglass from '@/static/raffle/hourglass.webp'
import party from '@/static/raffle/party.webp'
import { DRAW_RULES } from './rules'

/**
 * The numbers are the keys of the table below. `closed` is 0 and therefore falsy, so a truth test
 * would mistake it for no popup.
 */
export const POPUP = {
  closed: 0,
  joined: 1,
  noEntriesLeft: 2,
  followToJoin: 3,
  reminderSet: 4,
  helped: 5,
  followToHelp: 6,
  helpedBefore: 7,
  noHelpsLeft: 8,
  ownInvitation: 9,
  drawn: 10,
  won: 11,
  drawRules: 12,
  subscribeFirst: 13,
} as const

/**
 * The union of the numbers above. As the table is a `Record` over it, a new number without an
 * entry fails the type check.
 */
export type PopupType = (typeof POPUP)[keyof typeof POPUP]

/**
 * These strings have to match the handlers exactly, including the spelling of 'onClickShwoCode'.
 */
export type PopupEvent =
  | 'onClickClose'
  | 'onClickStop'
  | 'onClickShare'
  | 'onClickGoToWxGZH'
  | 'onClickGoToIndex'
  | 'onClickShwoCode'
  | 'onClickGoToOrder'
  | 'onClickShowSubscription'

interface Popup {
  title: string
  lines?: string[]
  picture?: string
  /**
   * Text and event belong together. `drawRules` has no button at all.
   */
  button?: [text: string, event: PopupEvent]
  /** Small, below the button. */
  footnote?: string
}

/**
 * Shared by the popups about helping a friend and by the one for a drawn item.
 */
const CAPTION = '0元抽蔻驰小方包'
const INVITE_NOTE = '（邀请好友助力得更多抽奖幸运码哦~）'
const FOLLOW_LINE = '请先关注禾岚栖町公众号'

/**
 * These three buttons are shared by several popups: one shares the item, one leads to following
 * the account and one to the raffle's start.
 */
const invite: Popup['button'] = ['立即邀请好友', 'onClickShare']
const follow: Popup['button'] = ['立即关注', 'onClickGoToWxGZH']
const play: Popup['button'] = ['我也要玩', 'onClickGoToIndex']

/** `text` is the variable part: a reason, a draw code or an issue's label. */
export const popups = (text: string): Record<PopupType, Popup> => ({
  [POPUP.closed]: { title: text || '活动已经结束了哦！', picture: hourglass, button: ['确定', 'onClickStop'] },
  [POPUP.joined]: { title: '参与抽奖成功', lines: [`抽奖号：${text}`, INVITE_NOTE], picture: party, button: invite },
  [POPUP.noEntriesLeft]: {
    title: '参与抽奖失败',
    lines: ['您的参与抽奖次数已经用完了', INVITE_NOTE],
    picture: clover,
    button: invite,
  },
  [POPUP.followToJoin]: {
    title: '您还没有关注公众号',
    lines: [FOLLOW_LINE, '（关注公众号以后抽奖幸运值更高哦~）'],
    picture: message,
    button: follow,
  },
  [POPUP.reminderSet]: {
    title: '订阅提醒成功',
    lines: ['我们将在该期抽奖开始之前', '10分钟通知您', '（请注意查收消息及时参与抽奖哦~）'],
    picture: bell,
    button: ['确定', 'onClickClose'],
  },
  [POPUP.helped]: {
    title: '助力成功',
    lines: [CAPTION],
    picture: party,
    button: play,
    footnote: '您已成功获得一次额外抽奖机会',
  },
  [POPUP.followToHelp]: { title: '您暂无助力资格', lines: [FOLLOW_LINE], picture: message, button: follow },
  [POPUP.helpedBefore]: { title: '您已经给好友助力过了哦', lines: [CAPTION], picture: gift, button: play },
  [POPUP.noHelpsLeft]: { title: '该期抽奖您的助力次数已经用完了哦！', lines: [CAPTION], picture: gift, button: play },
  [POPUP.ownInvitation]: {
    title: '您不能给自己助力哦',
    lines: [CAPTION],
    picture: clover,
    button: ['查看我的抽奖码', 'onClickShwoCode'],
  },
  [POPUP.drawn]: { title: '该期抽奖商品已经开奖了哦', lines: [CAPTION], picture: hourglass, button: play },
  [POPUP.won]: {
    title: '天将好运-锦鲤附体',
    lines: [`恭喜您中奖${text}0元抽奖商品`],
    picture: party,
    button: ['立即领取', 'onClickGoToOrder'],
  },
  [POPUP.drawRules]: { title: '开奖说明', lines: DRAW_RULES },
  [POPUP.subscribeFirst]: {
    title: '商品开奖通知将会以小程序消息推送，',
    lines: ['为保证您能及时接收商品开奖消息，', '请您先订阅小程序消息通知'],
    picture: bell,
    button: ['立即订阅', 'onClickShowSubscription'],
  },
})
