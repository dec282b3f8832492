/*
 * Runs boards of eight prizes and records each draw and each friend's help per shop. Chances are
 * not stored but counted from today's records. A draw pays an account prize at once, while a
 * product stays open in its draw until claimGridWin orders it. A draw keeps only the cell number,
 * and the prize is looked up again by that position, so reordering gridPrizes changes what past
 * draws have won.
 */
import { Refusal, slice, type Shop } from '../../kit'
import { DAY, isToday } from '../../time'
import { requireRunning, type ActivityDays } from '../content/activityPages'
import { addressesOf } from '../delivery/addresses'
import { goodsOf } from '../goods/goods'
import type { Member } from '../member/members'
import { offerBillFor, payableOf } from '../order/bill'
import { draftOrder, selectionAt } from '../order/ordering'
import { placeOrder } from '../order/orders'
import { changeAccount } from '../wallet/wallet'

export const grids: Record<string, { title: string; days: ActivityDays }> = {
  luckdraw3000: { title: '幸运大抽奖', days: [-7] },
  luckdraw3001: { title: '周年庆大抽奖', days: [3, 10] },
  luckdraw2999: { title: '开学季大抽奖', days: [-30, -20] },
  luckdraw3344: { title: '到店有礼', days: [-7] },
  luckdraw3529: { title: '企微好友专享抽奖', days: [-7] },
}

/** A product, or an amount that goes into an account. */
type GridPrize = { name: string; code?: string; account?: 'balance' | 'beans'; amount?: number }

const product = (shop: Shop, code: string): GridPrize => ({ name: goodsOf(shop, code).title, code })
const beans = (amount: number): GridPrize => ({ name: `${amount}福豆`, account: 'beans', amount })
const balance = (amount: number): GridPrize => ({ name: `${amount}元余额`, account: 'balance', amount })

/**
 * Counted from 1 like the cells of draws; it must stay the position of the prize without code or
 * account in gridPrizes.
 */
export const BLANK_CELL = 4
/**
 * Includes the free chance, so only the first two helps of a day add anything.
 */
export const DAILY_CAP = 3

/** Clockwise from the top left. */
export const gridPrizes = (shop: Shop): GridPrize[] => [
  beans(1),
  product(shop, 'S654000191586'),
  balance(2),
  { name: '谢谢参与' },
  beans(5),
  balance(1),
  beans(2),
  balance(5),
]

interface GridDraw {
  id: number
  alias: string
  memberId: string
  /** Counted from 1. */
  cell: number
  at: number
  /**
   * Missing for a blank cell and for a product that has not been ordered yet.
   */
  issuedAt?: number
  orderNo?: string
}

const state = slice((shop) => {
  const draws = [5, 1, 3, 2].map((cell, place): GridDraw => {
    // The four draws lie 5, 4, 3 and 2 days back and the one added below a day back, so none of
    // them uses up a chance of today.
    const at = shop.now() - (5 - place) * DAY
    return { id: 701 + place, alias: 'luckdraw3000', memberId: 'M-1', cell, at, issuedAt: cell === 2 ? undefined : at }
  })
  draws.push({ id: 705, alias: 'luckdraw3344', memberId: 'M-1', cell: 2, at: shop.now() - DAY })
  return { draws, helps: [] as { alias: string; from: string; to: string; at: number }[] }
})

/** Oldest first. */
export const drawsOf = (shop: Shop, member: Member, alias: string) =>
  state(shop).draws.filter((draw) => draw.memberId === member.id && draw.alias === alias)

const helpsToday = (shop: Shop, member: Member, alias: string) =>
  state(shop).helps.filter((help) => help.to === member.id && help.alias === alias && isToday(shop, help.at))

/** One chance a day, and one more for each friend's help. */
export function gridChances(shop: Shop, member: Member, alias: string) {
  const used = drawsOf(shop, member, alias).filter((draw) => isToday(shop, draw.at)).length
  // With two helps the total is 3, and with four it is still 3; after one draw 2 are left.
  return { used, left: Math.min(DAILY_CAP, 1 + helpsToday(shop, member, alias).length) - used }
}

function requireOpen(shop: Shop, alias: string) {
  const grid = grids[alias]
  if (!grid) throw new Refusal('活动不存在')
  requireRunning(shop, grid.days)
}

/** A member's draws go round the board. */
export function drawInGrid(shop: Shop, member: Member, alias: string) {
  requireOpen(shop, alias)
  if (gridChances(shop, member, alias).left < 1) throw new Refusal('抽奖机会已用完')
  const { draws } = state(shop)
  const prizes = gridPrizes(shop)
  // Counts the member's draws in this grid on all days, before the new one is added. After the
  // four sample draws the place is 4, which is cell 5 with 5 beans; the ninth draw starts again at
  // cell 1.
  const place = drawsOf(shop, member, alias).length % prizes.length
  const { name, account, amount = 0 } = prizes[place]!
  const at = shop.now()
  if (account) changeAccount(shop, member, account, amount, '抽奖获得')
  // Ids go on from the length of the list, so draws must not be removed. A blank or a product has
  // no account, which leaves issuedAt undefined.
  draws.push({ id: 701 + draws.length, alias, memberId: member.id, cell: place + 1, at, issuedAt: account && at })
  return { name, cell: place + 1 }
}

export function helpInGrid(shop: Shop, helper: Member, sharer: Member, alias: string) {
  requireOpen(shop, alias)
  if (helper === sharer) throw new Refusal('不能给自己助力', -3)
  // Limits a helper to one help a day for the same sharer and grid; other sharers can still be
  // helped.
  if (helpsToday(shop, sharer, alias).some(({ from }) => from === helper.id))
    throw new Refusal('今天已经帮好友助力过了')
  state(shop).helps.push({ alias, from: helper.id, to: sharer.id, at: shop.now() })
}

/** The member's win of a product. */
export function productWin(shop: Shop, member: Member, id: string) {
  const draw = state(shop).draws.find((one) => String(one.id) === id && one.memberId === member.id)
  // Only products have a code, so blanks, account prizes and draws of other members all end in the
  // same refusal.
  const code = draw && gridPrizes(shop)[draw.cell - 1]!.code
  if (!code) throw new Refusal('未找到中奖记录')
  return { draw, code }
}

/** Orders the prize once, to the default address; the member pays the postage. A later claim gets the same order. */
export function claimGridWin(shop: Shop, member: Member, id: string) {
  const { draw, code } = productWin(shop, member, id)
  // Must come before the check of issuedAt, which an ordered prize also has; otherwise a repeated
  // claim would be refused instead of getting its order.
  if (draw.orderNo) return draw.orderNo
  if (draw.issuedAt) throw new Refusal('该奖品已领取')
  const addresses = addressesOf(shop, member.id)
  const address = addresses.find(({ isDefault }) => isDefault) ?? addresses[0]
  if (!address) throw new Refusal('请先添加收货地址')
  // The price of zero makes the goods free, and the bill below uses no coupons, beans, gold or
  // balance.
  const selection = selectionAt(shop, [{ code, qty: 1, price: '0' }])
  const bill = offerBillFor(shop, member, selection, {
    coupons: [],
    usesBeans: false,
    usesGold: false,
    usesBalance: false,
  })
  // The fee is worked out with the same offerBillFor that draftOrder receives, so that both rest
  // on one way of billing.
  const fields = { memberDlvAddressId: address.recvAddressId, paymentFee: payableOf(bill.lines).toFixed(2) }
  // The draw changes only once the order is placed, so after a failure the member can claim again.
  draw.orderNo = placeOrder(shop, member, draftOrder(shop, member, fields, selection, offerBillFor).draft).orderNo
  draw.issuedAt = shop.now()
  return draw.orderNo
}
