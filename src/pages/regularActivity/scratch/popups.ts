/*
 * Describes each pop-up of the scratch card as data: picture, title, lines and buttons. `faceOf`
 * picks the entry by the box's type and fills it with the prize and the server's message. A button
 * carries only an answer word, and what the answer does is decided by whoever handles it. Small
 * builders share the layout of wins, help results and requests to follow.
 */
import balance from '@/static/scratch/box-balance.webp'
import beans from '@/static/scratch/box-beans.webp'
import cash from '@/static/scratch/box-cash.webp'
import coupon from '@/static/scratch/box-coupon.webp'
import follow from '@/static/scratch/box-follow.webp'
import friends from '@/static/scratch/box-friends.webp'
import luck from '@/static/scratch/box-luck.webp'
import wait from '@/static/scratch/box-wait.webp'
import type { BoxType } from './boxType'
import type { Prize } from './prize'

export type BoxAnswer = 'home' | 'card' | 'use' | 'invite' | 'follow' | 'records'

/** The pop-up that is open. */
export interface Box {
  type: BoxType
  /** The server's message. */
  message?: string
}

interface Face {
  picture: string
  title: string
  lines?: string[]
  answers: { text: string; answer: BoxAnswer }[]
}

/**
 * `as const` keeps the answer as a literal, which BoxAnswer requires; a plain string would not
 * fit.
 */
const home = { text: '去首页逛逛', answer: 'home' } as const
const again = { text: '再刮一次', answer: 'card' } as const
const records = { text: '查看中奖记录', answer: 'records' } as const

const helpResult = (title: string, line: string): Face => ({
  picture: friends,
  title,
  lines: [line],
  answers: [home, { text: '我也要刮奖', answer: 'card' }],
})

/**
 * The action completes the sentence, so one face serves both drawing (刮奖) and helping (助力).
 */
const askToFollow = (action: string): Face => ({
  picture: follow,
  title: '请先关注公众号',
  lines: [`关注禾岚栖町公众号后即可${action}`],
  answers: [{ text: '去关注', answer: 'follow' }],
})

/**
 * Extra lines are optional. Without them `lines` is an empty array, not undefined.
 */
const win = (picture: string, prize: string, ...lines: string[]): Face => ({
  picture,
  title: `恭喜您获得${prize}`,
  lines,
  answers: [{ text: '去使用', answer: 'use' }, again],
})

/**
 * The Record type demands an entry for every BoxType, so a new type doesn't compile until it has a
 * face. Slots are partial because many boxes open without a prize.
 */
const faces: Record<BoxType, (slots: Partial<Prize> & Box) => Face> = {
  T30: () => ({ picture: wait, title: '今天的刮奖次数用光啦', lines: ['明天再来哦'], answers: [home] }),
  T31: () => ({
    picture: friends,
    title: '今天的刮奖次数用光啦',
    lines: ['邀请好友助力，再得1次机会'],
    answers: [{ text: '邀请好友助力', answer: 'invite' }],
  }),
  T41: () => ({ picture: luck, title: '很遗憾，没有中奖', lines: ['祝您下次好运'], answers: [home, again] }),
  T42: () => helpResult('您已经帮这位好友助力过了', '每位好友只能助力1次'),
  T43: () => askToFollow('刮奖'),
  T44: () => helpResult('助力成功', '好友获得了1次刮奖机会'),
  T45: () => helpResult('今天的助力次数用光啦', '每天只能助力1次，明天再来哦'),
  T51: ({ amount }) => win(beans, `${amount}元福豆`),
  T66: ({ amount }) => win(cash, `${amount}元红包`),
  T72: ({ amount }) => win(coupon, `${amount}元优惠券`),
  // The title is the server's message itself, or empty text if none came.
  T105: ({ message = '' }) => ({ picture: wait, title: message, answers: [home] }),
  T107: ({ amount }) => win(balance, `${amount}元余额`),
  T110: () => askToFollow('助力'),
  // `readPrize` chooses this one over T51 when the validity is above zero days: 7 days prints the
  // last line, 0 days leads to T51.
  T141: ({ amount, days }) => win(beans, `${amount}元福豆`, '无门槛-下单抵现金', `福豆在领取后的${days}天内有效`),
  otherPrize: ({ name }) => ({ picture: cash, title: `恭喜您获得${name}`, answers: [records, again] }),
  noResult: () => ({
    picture: wait,
    title: '没有收到刮奖结果',
    lines: ['网络不太顺畅。如果已经中奖，\n奖品会出现在中奖记录里'],
    answers: [records],
  }),
}

/**
 * Spreading an undefined prize adds nothing. Faces that print an amount need the prize: type T66
 * with the amount "1.5" gives the title 恭喜您获得1.5元红包.
 */
export const faceOf = (box: Box, prize?: Prize) => faces[box.type]({ ...prize, ...box })
