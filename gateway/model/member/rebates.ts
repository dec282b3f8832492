/*
 * Holds each member's cash-back account: rebate orders, withdrawals and the payee who must be
 * registered before money can be taken out. No balance is stored; the figures are summed from the
 * two lists whenever they are asked for. A withdrawal is checked against those figures and then
 * added to the list, which lowers the next result.
 */
import { Decimal } from 'decimal.js'
import { Refusal, slice, type Shop } from '../../kit'
import { DAY, isToday } from '../../time'
import { allGoods, type Goods } from '../goods/goods'
import type { Member } from './members'

export type RebateState = 'pending' | 'granted' | 'available' | 'cancelled'

/** A buyer's order that came through a product which the member shared. */
export interface RebateOrder {
  placedAt: number
  state: RebateState
  buyerMobile: string
  lines: { goods: Goods; qty: number }[]
  rebate: Decimal
}

export interface Withdrawal {
  askedAt: number
  amount: Decimal
}

interface RebateAccount {
  payee?: { name: string; idCard: string }
  /** Both lists are newest first. */
  orders: RebateOrder[]
  withdrawals: Withdrawal[]
}

const REBATE_SHARE = '0.03'
const REVIEW_TIME = 7 * DAY
export const MIN_WITHDRAWAL = 2
const MAX_WITHDRAWAL = 500

/**
 * For the 26 demo orders this gives five pending (0 to 2, 4 and 5), one cancelled (3), six granted
 * (6 to 11) and fourteen available (12 to 25).
 */
function stateOf(position: number): RebateState {
  if (position === 3) return 'cancelled'
  return position < 6 ? 'pending' : position < 12 ? 'granted' : 'available'
}

/** Two pages of pending and of withdrawable orders, and withdrawals in both states. */
function demoAccount(shop: Shop): RebateAccount {
  const goods = allGoods(shop).filter(({ state, price }) => state === 'selling' && Number(price) < 400)
  const orders = Array.from({ length: 26 }, (_, position): RebateOrder => {
    // Positions 1, 4, 7 and so on get two lines with quantities 1 and 2, the others a single
    // piece. The modulo keeps the index inside the filtered goods, which must not be empty.
    const lines = (position % 3 === 1 ? [1, 2] : [1]).map((qty, line) => ({
      goods: goods[(position * 37 + line * 101) % goods.length]!,
      qty,
    }))
    const paid = Decimal.sum(...lines.map(({ goods, qty }) => new Decimal(goods.price).times(qty)))
    return {
      placedAt: shop.now() - (position * 1.73 + 0.11) * DAY,
      state: stateOf(position),
      buyerMobile: `1${[39, 58, 86, 77][position % 4]}0000${1000 + ((position * 2731) % 9000)}`,
      lines,
      rebate: paid.times(REBATE_SHARE).toDecimalPlaces(2),
    }
  })
  // With a review time of seven days, the one from 2.3 days ago starts in review and the two older
  // ones count as received.
  const withdrawal = (days: number, amount: string) => ({
    askedAt: shop.now() - days * DAY,
    amount: new Decimal(amount),
  })
  return {
    payee: { name: '林晓禾', idCard: '330203199203080029' },
    orders,
    withdrawals: [withdrawal(2.3, '10'), withdrawal(12.6, '12.5'), withdrawal(19.1, '5')],
  }
}

const accounts = slice((shop) => new Map([['M-1', demoAccount(shop)]]))

/**
 * Creates an empty account on first use and returns the stored object, so that withdraw and
 * savePayee can change it in place.
 */
export function rebateAccountOf(shop: Shop, { id }: Member) {
  if (!accounts(shop).has(id)) accounts(shop).set(id, { orders: [], withdrawals: [] })
  return accounts(shop).get(id)!
}

/** The member's figures, as the cash-back service names them. */
export function rebateFiguresOf(shop: Shop, member: Member) {
  const { orders, withdrawals } = rebateAccountOf(shop, member)
  // The leading 0 is needed because Decimal.sum fails without arguments, as it would for an
  // account with no matching orders.
  const sumOf = (...states: RebateState[]) =>
    Decimal.sum(0, ...orders.filter(({ state }) => states.includes(state)).map(({ rebate }) => rebate))
  // Withdrawals still in review count too, so an amount stops being available as soon as it is
  // asked for. The demo account starts with 10 + 12.5 + 5 = 27.50 used.
  const withdrawn = Decimal.sum(0, ...withdrawals.map(({ amount }) => amount))
  return {
    totalRevenue: sumOf('pending', 'granted', 'available').toFixed(2),
    rebateAmount: sumOf('pending').toFixed(2),
    rebatedAmount: sumOf('granted').toFixed(2),
    availableAmount: sumOf('available').minus(withdrawn).toFixed(2),
    usedAmount: withdrawn.toFixed(2),
  }
}

/** Undefined while the withdrawal is in review. */
export const receivedAt = (shop: Shop, { askedAt }: Withdrawal) =>
  askedAt + REVIEW_TIME <= shop.now() ? askedAt + REVIEW_TIME : undefined

export const mayWithdrawToday = (shop: Shop, member: Member) =>
  !rebateAccountOf(shop, member).withdrawals.some(({ askedAt }) => isToday(shop, askedAt))

/**
 * The format is tested before the text reaches Decimal, which throws its own error on malformed
 * input. Both limits are inclusive: 2 and 500 pass, 1.99 and 500.01 are refused. Adding at the
 * front keeps the list newest first.
 */
export function withdraw(shop: Shop, member: Member, typed: string) {
  const account = rebateAccountOf(shop, member)
  if (!account.payee) throw new Refusal('请先完成微信打款认证')
  if (!mayWithdrawToday(shop, member)) throw new Refusal('每人每天仅可提现一次')
  if (!/^\d+(\.\d{1,2})?$/.test(typed)) throw new Refusal('提现金额不正确')
  const amount = new Decimal(typed)
  if (amount.lt(MIN_WITHDRAWAL)) throw new Refusal(`提现金额不足${MIN_WITHDRAWAL}元`)
  if (amount.gt(MAX_WITHDRAWAL)) throw new Refusal(`单笔提现金额不能超过${MAX_WITHDRAWAL}元`)
  if (amount.gt(rebateFiguresOf(shop, member).availableAmount)) throw new Refusal('可提现返利不足')
  account.withdrawals.unshift({ askedAt: shop.now(), amount })
}

export function savePayee(shop: Shop, member: Member, name: string, idCard: string) {
  if (name.trim().length < 2) throw new Refusal('请输入正确的姓名')
  // Accepts 15 digits, or 17 digits followed by a digit or an X in either case; a check digit is
  // not computed.
  if (!/^(\d{15}|\d{17}[\dX])$/i.test(idCard)) throw new Refusal('身份证号码不正确')
  rebateAccountOf(shop, member).payee = { name: name.trim(), idCard }
}
