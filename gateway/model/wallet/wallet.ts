/*
 * Keeps each member's money as a list of entries in which every entry carries the balance before
 * and after it. A wallet is opened on first access and brought up to date on every later one:
 * `walletOf` first books promised balance that has come due, then takes back expired gifts. Reads
 * and changes go through it, so they see settled amounts. `enter` is the one place that appends an
 * entry.
 */
import { Decimal } from 'decimal.js'
import { Refusal, slice, type Shop } from '../../kit'
import { DAY } from '../../time'
import { DEMO_PASSWORD, type Member } from '../member/members'
import { expiringGifts, EXPIRY_REMARK, expiryOf } from './beanMovements'
import type { Account, Entry } from './entry'

/**
 * There is no separate total, so an entry changed or inserted later would disagree with the
 * balances after it.
 */
interface Wallet {
  /** Oldest first; an account's balance is that of its last entry. */
  entries: Entry[]
  /** The digest of the password. */
  payPassword: string
  /** Topped up with a physical card; only then can the balance pay for products that require it. */
  hasToppedUp: boolean
  /** Balance that was promised for a later time. */
  due: { at: number; value: Decimal.Value; remark: string }[]
}

/** Days ago, amount, remark. */
type Past = [days: number, value: string, remark: string][]

/**
 * Rows must be oldest first within an account, since each balance builds on the row before. The 福豆
 * of `M-1` fall to exactly 0 with the debit 41.3 days ago and end at 26.50. The last gift follows
 * the last payment, so it can still expire.
 */
const pasts: Record<string, Record<Account, Past>> = {
  'M-1': {
    balance: [
      [236.383, '500.00', '电子卡充值'],
      [231.198, '-168.00', '订单支付'],
      [219.134, '-89.90', '订单支付'],
      [214.329, '89.90', '订单退款'],
      [203.302, '-236.50', '订单支付'],
      [188.127, '25.00', '积分兑换'],
      [181.248, '-59.00', '订单支付'],
      [166.073, '300.00', '电子卡充值'],
      [160.231, '-128.00', '订单支付'],
      [149.204, '-45.80', '订单支付'],
      [137.14, '10.00', '活动赠送'],
      [128.187, '-139.00', '订单支付'],
      [115.086, '18.60', '积分兑换'],
      [104.059, '-69.00', '订单支付'],
      [96.143, '200.00', '电子卡充值'],
      [88.227, '-99.90', '订单支付'],
      [79.274, '-72.00', '订单支付'],
      [74.089, '72.00', '订单退款'],
      [63.062, '-79.00', '订单支付'],
      [51.378, '-29.40', '订单支付'],
      [40, '200.00', '购物卡充值'],
      [12, '-80.00', '订单支付'],
    ],
    gold: [[20, '30.00', '活动赠送']],
    beans: [
      [84.2, '8.60', '下单返福豆'],
      [71.7, '-5.00', '订单支付'],
      [71.6, '5.00', '订单取消退回'],
      [63.4, '-6.20', '订单支付'],
      [55.1, '4.80', '下单返福豆'],
      [48.9, '2.10', '售后退款'],
      [48.8, '-1.60', '退货扣减'],
      [41.3, '-7.70', '过期扣减'],
      [30, '33.50', '下单返福豆'],
      [28.6, '-9.80', '订单支付'],
      [27.2, '3.40', '下单返福豆'],
      [25.9, '2.75', '下单返福豆'],
      [24.4, '-6.00', '订单支付'],
      [24.3, '6.00', '订单取消退回'],
      [22.8, '5.10', '下单返福豆'],
      [21.1, '-4.50', '订单支付'],
      [19.7, '1.95', '下单返福豆'],
      [18.3, '1.50', '售后退款'],
      [16.6, '4.20', '下单返福豆'],
      [14.9, '-8.30', '订单支付'],
      [13.4, '2.60', '下单返福豆'],
      [11.8, '1.10', '下单返福豆'],
      [9, '-12.00', '订单抵扣'],
      [3.2, '5.00', '活动赠送'],
    ],
    points: [[60, '500', '会员积分']],
  },
  'M-2': {
    balance: [[25, '800.00', '实体卡充值']],
    gold: [],
    beans: [[15, '6.66', '下单返福豆']],
    points: [[80, '36000', '会员积分']],
  },
}

const wallets = slice(() => new Map<string, Wallet>())

export function walletOf(shop: Shop, { id }: Pick<Member, 'id'>) {
  const wallet = wallets(shop).get(id) ?? openWallet(shop, id)
  // Looks only at the front, so a promise waits for those queued before it. The entry gets the
  // promised time, not the time of this call.
  while (wallet.due[0] && wallet.due[0].at <= shop.now()) {
    const { value, remark, at } = wallet.due.shift()!
    enter(wallet, 'balance', value, remark, at)
  }
  takeBackExpiredGifts(wallet, shop.now())
  return wallet
}

function takeBackExpiredGifts(wallet: Wallet, now: number) {
  // The list is complete before the loop appends debits. Their remark doesn't count as a payment,
  // so taking back one gift doesn't make the others permanent.
  for (const gift of expiringGifts(wallet.entries).filter((gift) => expiryOf(gift) <= now)) {
    gift.hasExpired = true
    // Other debits may have left less than the gift: with 3 left of a gift of 5, only 3 are taken
    // and the account ends at 0.
    const debit = Decimal.min(gift.value, lastOf(wallet, 'beans'))
    enter(wallet, 'beans', debit.negated(), EXPIRY_REMARK, expiryOf(gift))
  }
}

/** With the wallet's history, if the member has one. */
function openWallet(shop: Shop, id: string) {
  const past = pasts[id]
  const wallet: Wallet = { entries: [], payPassword: past ? DEMO_PASSWORD : '', hasToppedUp: id === 'M-2', due: [] }
  // Stored at once, so later calls find this wallet and its history is entered only once.
  wallets(shop).set(id, wallet)
  for (const [account, entries] of Object.entries(past ?? {})) {
    for (const [days, value, remark] of entries) {
      // Bypasses `changeAccount`, which would date the entry now.
      enter(wallet, account as Account, value, remark, shop.now() - days * DAY)
    }
  }
  return wallet
}

/**
 * An account without entries holds 0.
 */
const lastOf = ({ entries }: Wallet, account: Account) =>
  entries.findLast((entry) => entry.account === account)?.after ?? new Decimal(0)

/**
 * Doesn't check for a negative result; callers must refuse or cap a debit first.
 */
function enter(wallet: Wallet, account: Account, value: Decimal.Value, remark: string, at: number, orderNo?: string) {
  const before = lastOf(wallet, account)
  const after = before.plus(value)
  wallet.entries.push({ account, value: new Decimal(value), before, after, remark, at, orderNo })
}

export const heldBy = (shop: Shop, member: Pick<Member, 'id'>, account: Account) =>
  lastOf(walletOf(shop, member), account)

/** Newest first. */
export const historyOf = (shop: Shop, member: Pick<Member, 'id'>, account: Account) =>
  walletOf(shop, member)
    .entries.filter((entry) => entry.account === account)
    .toReversed()
    .toSorted((first, second) => second.at - first.at)

const names: Record<Account, string> = { balance: '余额', gold: '购物金', beans: '福豆', points: '积分' }

/** Credits an account, or debits it up to its balance. */
export function changeAccount(
  shop: Shop,
  member: Pick<Member, 'id'>,
  account: Account,
  value: Decimal.Value,
  remark: string,
  orderNo?: string,
) {
  // A change of 0 leaves no trace in the history.
  if (new Decimal(value).isZero()) return
  // `heldBy` settles the wallet first, so an expired gift can't be spent. Of 26.50, a debit of
  // 26.50 passes and one of 26.51 is refused.
  if (heldBy(shop, member, account).plus(value).isNegative()) throw new Refusal(`您的${names[account]}不足`)
  enter(walletOf(shop, member), account, value, remark, shop.now(), orderNo)
}

/** Refuses a payment from the balance without the right password. */
export function checkPayPassword(shop: Shop, member: Pick<Member, 'id'>, digest: string | undefined) {
  const { payPassword } = walletOf(shop, member)
  // Checked first, so that a member without a password is told to set one instead of being told it
  // is wrong.
  if (!payPassword) throw new Refusal('您还未设置支付密码')
  if (payPassword !== digest) throw new Refusal('支付密码错误')
}

/** Yuan for one point. */
export const POINT_WORTH = '0.01'
