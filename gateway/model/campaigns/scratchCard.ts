import { Refusal, slice, type Shop } from '../../kit'
import { DAY, isToday } from '../../time'
import type { Member } from '../member/members'
import { giveCoupon } from '../wallet/coupons'
import { changeAccount } from '../wallet/wallet'

const FREE_DRAWS = 2

interface ScratchPrize {
  kind: 'cash' | 'balance' | 'beans' | 'coupon' | 'none'
  name: string
  /** In yuan. */
  amount?: string
  batch?: string
}

interface Draw {
  prize: ScratchPrize
  at: number
}

const prizes = {
  coupon: { kind: 'coupon', name: '11元优惠券', amount: '11', batch: '30210001' },
  beans: { kind: 'beans', name: '5元福豆', amount: '5.00' },
  balance: { kind: 'balance', name: '8.88元余额', amount: '8.88' },
  none: { kind: 'none', name: '谢谢参与' },
  cash: { kind: 'cash', name: '1.11元现金红包', amount: '1.11' },
} satisfies Record<string, ScratchPrize>

/** Each member wins them in turn, so that every result can be seen. */
const turns: ScratchPrize[] = Object.values(prizes)

/** By alias: why nobody can play. */
const closedActivities: Record<string, [message: string, code: number] | undefined> = {
  luckdraw33443: ['活动已结束', -50007],
  luckdraw33445: ['活动还未开始', -50006],
}
const RUNNING = 'luckdraw33444'

const state = slice((shop) => {
  const daysAgo = (days: number, prize: ScratchPrize): Draw => ({ prize, at: shop.now() - days * DAY })
  const { beans, none, cash } = prizes
  // The 福豆 are those in the demo member's wallet.
  const past = [daysAgo(5.3, cash), daysAgo(5.29, none), daysAgo(3.2, beans), daysAgo(2.1, none), daysAgo(1.4, cash)]
  return {
    draws: new Map([['M-1', past]]),
    helps: [] as { helper: Member; friend: Member; at: number }[],
  }
})

const drawsOf = (shop: Shop, { id }: Member) => state(shop).draws.get(id) ?? []
const helpsToday = (shop: Shop) => state(shop).helps.filter((help) => isToday(shop, help.at))
const wasHelpedToday = (shop: Shop, member: Member) => helpsToday(shop).some(({ friend }) => friend === member)

function checkRunning(alias: string) {
  if (alias === RUNNING) return
  const [message, code] = closedActivities[alias] ?? ['活动不存在']
  throw new Refusal(message, code)
}

/** Today's chances. Refuses when there are none, with a code that tells whether a friend can still add one. */
export function chancesOf(shop: Shop, member: Member, alias: string) {
  checkRunning(alias)
  const wasHelped = wasHelpedToday(shop, member)
  const left = FREE_DRAWS + Number(wasHelped) - drawsOf(shop, member).filter((draw) => isToday(shop, draw.at)).length
  if (left <= 0) throw new Refusal('今日抽奖次数已用完', wasHelped ? -50008 : -50009)
  return left
}

/** Cash goes to the member's WeChat account, so it leaves only its record here. */
export function scratch(shop: Shop, member: Member, alias: string) {
  chancesOf(shop, member, alias)
  const draws = drawsOf(shop, member)
  const prize = turns[draws.length % turns.length]!
  if (prize.batch) giveCoupon(shop, member, prize.batch)
  if (prize.kind === 'beans' || prize.kind === 'balance') {
    changeAccount(shop, member, prize.kind, prize.amount!, '活动赠送')
  }
  state(shop).draws.set(member.id, [...draws, { prize, at: shop.now() }])
  return prize
}

export function helpFriend(shop: Shop, helper: Member, friend: Member, alias: string) {
  checkRunning(alias)
  const { helps } = state(shop)
  if (helper === friend) throw new Refusal('不能给自己助力哦')
  if (helps.some((help) => help.helper === helper && help.friend === friend)) {
    throw new Refusal('您已经帮助好友助力过了', 12)
  }
  if (helpsToday(shop).some((help) => help.helper === helper)) throw new Refusal('今日助力次数已用完', -60003)
  if (wasHelpedToday(shop, friend)) throw new Refusal('好友今天已经获得助力啦，明天再来吧')
  helps.push({ helper, friend, at: shop.now() })
}

/** Newest first. Cash is paid out two days after the draw, everything else at once. */
export const scratchRecords = (shop: Shop, member: Member, alias: string) =>
  (alias === RUNNING ? drawsOf(shop, member) : []).toReversed().map((draw) => {
    const due = draw.at + (draw.prize.kind === 'cash' ? 2 * DAY : 0)
    return { ...draw, sentAt: due <= shop.now() ? due : undefined }
  })
