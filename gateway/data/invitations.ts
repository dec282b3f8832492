import type { Account } from '../model/wallet/entry'

/** Money for one of the wallet's accounts, or a coupon of a batch. */
export type AwardPlan = { name: string; account: Exclude<Account, 'points'>; yuan: string } | { batch: string }

export interface InvitationItem {
  id: string
  award: AwardPlan
  /** What each helper gets. */
  helpAward?: AwardPlan
  helpersNeeded: number
  /** Seconds between two made-up friends. */
  pace: number
}

const helpCoupon = { batch: '30190003' }
const helpBeans = { name: '0.5福豆', account: 'beans', yuan: '0.5' } as const

export const invitationItems: InvitationItem[] = [
  { id: 'I1', award: { batch: '30190001' }, helpAward: helpCoupon, helpersNeeded: 3, pace: 30 },
  {
    id: 'I2',
    award: { name: '邀请福豆', account: 'beans', yuan: '6.6' },
    helpAward: helpBeans,
    helpersNeeded: 2,
    pace: 15,
  },
  { id: 'I3', award: { batch: '30190004' }, helpAward: { batch: '30190005' }, helpersNeeded: 4, pace: 30 },
  { id: 'I4', award: { name: '邀请购物金', account: 'gold', yuan: '10' }, helpersNeeded: 5, pace: 15 },
  {
    id: 'I5',
    award: { name: '现金红包', account: 'balance', yuan: '8.8' },
    helpAward: helpBeans,
    helpersNeeded: 6,
    pace: 10,
  },
  // More than there are made-up friends: it expires unless real members help.
  { id: 'I6', award: { batch: '30190002' }, helpAward: helpCoupon, helpersNeeded: 12, pace: 15 },
]

/** Name and avatar; an empty name stands for a friend who has none. */
export const invitedFriends: [name: string, avatar: string][] = [
  ['林小满', 'panda'],
  ['', 'rabbit'],
  ['一颗柚子', 'bear'],
  ['橘猫爸爸', 'lion'],
  ['苏苏', 'koala'],
  ['晚风', 'rabbit'],
  ['米粒妈', 'panda'],
  ['向南', 'bear'],
  ['半糖去冰', 'fox'],
  ['周末不起床', 'lion'],
]
