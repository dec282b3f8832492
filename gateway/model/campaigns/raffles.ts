import { Refusal, slice, take, type Shop } from '../../kit'
import { DAY, HOUR, startOfDay } from '../../time'
import { goodsInStock, type Goods } from '../goods/goods'
import { members, type Member } from '../member/members'
import { openActivityOrder, type ActivityOrder } from './activityOrders'

/*
 * The zero-price raffle. One item opens each day at 16:00 and closes a day later. Its draw takes another day, so that
 * there is always an item in every stage.
 */

const FIRST_CODE = 10_000_001
/** The item that is open when the stand-in starts. */
const OPEN_ID = 123
const PAST_COUNT = 12

const CATEGORIES = '手表 耳机 香水 钱包 精华 墨镜 面霜 香薰 眼霜 淡香水 口红 游戏机 手提包 香水 高跟鞋 耳机 手表'.split(
  ' ',
)
const WINNER_NAMES = ['林间小鹿', '一颗柚子', '爱喝拿铁', '南风知意', '糯米妈妈', '海盐汽水', '晚星']

export interface Entry {
  id: number
  member: Member
  item: RaffleItem
  code: number
  at: number
  order?: ActivityOrder
}

export interface RaffleItem {
  id: number
  issue: string
  goods: Goods
  opensAt: number
  closesAt: number
  winningCodes: number[]
  subscribers: Set<string>
  /** Who helped whom, by member id. */
  helps: { from: string; to: string }[]
}

function createItem(shop: Shop, category: string, place: number): RaffleItem {
  const lastOpening = startOfDay(shop.now() - 16 * HOUR) + 16 * HOUR
  const opensAt = lastOpening + (place - PAST_COUNT) * DAY
  const stocked = goodsInStock(shop, category).toSorted((first, second) => second.stock - first.stock)
  return {
    id: OPEN_ID + place - PAST_COUNT,
    issue: `第${place + 1}期`,
    // Preferably from the warehouse without postage, so that the winner pays only the 1 yuan that customs require.
    goods: stocked.find(({ warehouse }) => warehouse.hasWelfareFloor) ?? stocked[0]!,
    opensAt,
    closesAt: opensAt + DAY,
    winningCodes: Array.from({ length: 1 + (place % 3) }, (_, rank) => FIRST_CODE + 311 + 97 * place + 523 * rank),
    subscribers: new Set(),
    helps: [],
  }
}

/** The demo member has entered several issues, the open one with the help of friends, and has won the last draw. */
function demoEntries(shop: Shop, items: RaffleItem[]) {
  const member = members(shop).get('M-1')
  if (!member) return []
  const entries: Entry[] = []
  const enter = (id: number, offset: number) => {
    const item = items.find((one) => one.id === id)!
    const at = Math.min(shop.now(), item.opensAt + offset * 41_000)
    entries.push({ id: 9001 + entries.length, member, item, code: FIRST_CODE + offset, at })
    return item
  }
  for (const id of [114, 117, 119, 120]) enter(id, id + 60)
  enter(121, items.find(({ id }) => id === 121)!.winningCodes[0]! - FIRST_CODE)
  enter(122, 208)
  for (const offset of [12, 31, 47, 58, 73, 86, 94]) enter(OPEN_ID, offset).helps.push({ from: '', to: member.id })
  return entries
}

const state = slice((shop) => {
  const items = CATEGORIES.map((category, place) => createItem(shop, category, place))
  return { items, entries: demoEntries(shop, items) }
})

const CLOSED_RAFFLES: Record<string, string> = { 9: '活动已结束', 11: '活动未开始' }

/** Raffle 10 is the one that runs. */
export function raffleItems(shop: Shop, activityId: string) {
  if (activityId !== '10') throw new Refusal(CLOSED_RAFFLES[activityId] ?? '活动不存在')
  return state(shop).items
}

export function raffleItem(shop: Shop, activityId: string, id: string) {
  const item = raffleItems(shop, activityId).find((one) => String(one.id) === id)
  if (!item) throw new Refusal('抽奖商品不存在')
  return item
}

export function stageOf(shop: Shop, { opensAt, closesAt }: RaffleItem) {
  if (shop.now() < opensAt) return 'upcoming'
  if (shop.now() < closesAt) return 'open'
  return shop.now() < closesAt + DAY ? 'drawing' : 'drawn'
}

export type Stage = ReturnType<typeof stageOf>

/** Oldest first. */
export const entriesOf = (shop: Shop, member: Member, item?: RaffleItem) =>
  state(shop).entries.filter((entry) => entry.member === member && (!item || entry.item === item))

export const hasWon = (shop: Shop, { item, code }: Entry) =>
  stageOf(shop, item) === 'drawn' && item.winningCodes.includes(code)

/** Other people enter as time passes. */
export function entryCount(shop: Shop, item: RaffleItem) {
  if (shop.now() < item.opensAt) return 0
  const others = 100 + Math.floor((Math.min(shop.now(), item.closesAt) - item.opensAt) / 25_000)
  return others + state(shop).entries.filter((entry) => entry.item === item).length
}

export const subscriberCount = ({ id, subscribers }: RaffleItem) => 600 + ((id * 379) % 1300) + subscribers.size

/** One for everybody, and one more for each help given or received. */
export const chancesOf = (shop: Shop, member: Member, item: RaffleItem) =>
  1 +
  item.helps.filter(({ from, to }) => from === member.id || to === member.id).length -
  entriesOf(shop, member, item).length

export function winnersOf(shop: Shop, item: RaffleItem) {
  return item.winningCodes.map((code) => {
    const member = state(shop).entries.find((entry) => entry.item === item && entry.code === code)?.member
    return {
      name: member?.nickName ?? take(WINNER_NAMES, code),
      mobile: member?.mobile ?? `1${[39, 58, 86][code % 3]}0000${String(code * 37).slice(-4)}`,
    }
  })
}

function requireOpen(shop: Shop, item: RaffleItem) {
  const stage = stageOf(shop, item)
  if (stage !== 'open') throw new Refusal(stage === 'upcoming' ? '活动未开始' : '该期商品已开奖')
}

export function enterRaffle(shop: Shop, member: Member, item: RaffleItem) {
  requireOpen(shop, item)
  if (chancesOf(shop, member, item) < 1) throw new Refusal('抽奖机会已用完!')
  const { entries } = state(shop)
  const entry = { id: 9001 + entries.length, member, item, code: FIRST_CODE + entryCount(shop, item), at: shop.now() }
  entries.push(entry)
  return entry
}

export function helpInRaffle(shop: Shop, helper: Member, inviter: Member, item: RaffleItem) {
  if (helper === inviter) throw new Refusal('您不能给自己助力哦')
  requireOpen(shop, item)
  if (item.helps.some(({ from }) => from === helper.id)) throw new Refusal('该期抽奖您的助力次数已经用完了')
  item.helps.push({ from: helper.id, to: inviter.id })
}

/** Makes the prize's order once; a later claim gets the same one. */
export function claimRaffleWin(shop: Shop, member: Member, id: string) {
  const entry = entriesOf(shop, member).find((one) => String(one.id) === id)
  if (!entry || !hasWon(shop, entry)) throw new Refusal('未找到中奖记录')
  return (entry.order ??= openActivityOrder(shop, member, { code: entry.item.goods.code, price: '0' }))
}
