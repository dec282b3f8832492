/*
 * Builds a member's yearly report from their paid orders and hands out the coupon that goes with
 * it. The report needs a session token, gathers the statistics and adds the coupon's terms; a
 * separate call claims that coupon. Both calls use the same batch constant, so the coupon shown is
 * the one that can be claimed.
 */
import { Decimal } from 'decimal.js'
import type { AnnualReport } from '../../../src/common/member/LogonWithoutPassword'
import { ok, okData, once, Refusal, via, type Answers, type Shop } from '../../kit'
import { memberById, sessionOf, type Member } from '../../model/member/members'
import type { Order } from '../../model/order/order'
import { ordersOf } from '../../model/order/orders'
import { claimCoupon, findBatch } from '../../model/wallet/coupons'
import { DAY, timeText } from '../../time'

const BATCH = '30090001'

/** How long the demo's members have been with the shop. All others registered today. */
const membershipDays: Record<string, number> = { 'M-1': 1365, 'M-2': 420 }

/** The yuan from which a grade is given, and the percentage of members that it is ahead of. */
const grades = [
  { from: 20_000, title: '购物大神', rank: 99 },
  { from: 3000, title: '全球买手', rank: 92 },
  { from: 1500, title: '超级买手', rank: 78 },
  { from: 500, title: '购物达人', rank: 55 },
  { from: 0, title: '专业买家', rank: 20 },
]

/**
 * Falls back to the time the order was placed as unpaid, so one of the two times must be present.
 */
const paidAt = ({ since }: Order) => since.paid ?? since.unpaid!
/**
 * The part paid from the balance counts as spending too: 80 payable and 20 from the balance make
 * 100.
 */
const paidFor = ({ amounts }: Order) => Decimal.sum(amounts.payable, amounts.balance)

/**
 * Adds up pieces by title, so variants with the same title count as one product. The most bought
 * come first.
 */
function favouritesOf(orders: Order[]) {
  const pieces = new Map<string, number>()
  for (const { goods, qty } of orders.flatMap(({ lines }) => lines)) {
    pieces.set(goods.title, (pieces.get(goods.title) ?? 0) + qty)
  }
  return [...pieces]
    .map(([single_title, num]) => ({ single_title, num }))
    .sort((first, second) => second.num - first.num)
}

function statsOf(shop: Shop, member: Member): AnnualReport['stat_list'] {
  // The filter returns a new array, so sorting in place doesn't disturb the model's list. This
  // order by payment makes the first entry the earliest purchase.
  const orders = ordersOf(shop, member)
    .filter(({ state }) => ['paid', 'shipped', 'finished'].includes(state))
    .sort((first, second) => paidAt(first) - paidAt(second))
  const [earliest] = orders
  // toSorted leaves the order by payment intact for the later steps. Of equally dear orders, the
  // one paid first wins.
  const [dearest] = orders.toSorted((first, second) => paidFor(second).cmp(paidFor(first)))
  // The leading 0 is needed for members without orders, because Decimal.sum throws when it gets no
  // arguments.
  const spent = Decimal.sum(0, ...orders.map(paidFor))
  // Takes the first grade that the total reaches, so grades must run from high to low: 1600 passes
  // over 3000 and stops at 1500, giving rank 78. The entry from 0 guarantees a match for any total
  // that isn't negative.
  const { title, rank } = grades.find(({ from }) => spent.gte(from))!
  const days = membershipDays[member.id] ?? 1
  // The first day counts, so one day of membership means registered now, and 420 days means 419
  // days ago. Without orders there is no first purchase and the rank is 0, although the title of
  // the lowest grade is still given.
  return {
    stat_register: { diff_day: days, register_time: timeText(shop.now() - (days - 1) * DAY) },
    stat_order_goods: earliest && {
      goods: earliest.lines.map(({ goods }) => goods.title),
      first_pay_time: timeText(paidAt(earliest)),
    },
    stat_order_rank: { rank: earliest ? rank : 0 },
    stat_order_count: { order_count: orders.length },
    stat_order_total: { order_total: spent.toNumber() },
    stat_most_order: { pay_time: dearest ? timeText(paidAt(dearest)) : '' },
    stat_order_like: { goods: favouritesOf(orders).slice(0, 4) },
    title_info: { title },
  }
}

const answers: Answers = {
  ...via('jsonRequest', {
    'ESHK/api/services/annualAccount/getReport'({ shop, fields }) {
      const member = sessionOf(shop, fields.token)?.member
      if (!member) throw new Refusal('请登录')
      // The batch must exist in every shop, as its terms are read unchecked.
      const { off, from, name } = findBatch(shop, BATCH)!
      const coupon_info = { coupon_id: BATCH, DISCOUNT: off, MEMO: `满${from}元可用`, NAME: name }
      return { ...okData({ stat_list: statsOf(shop, member), coupon_info }), code: 200 }
    },
  }),
  'MARKNEW/mark/cms/annualReportReceive': once(({ shop, fields }) => {
    // Only the report's own batch can be claimed here, so the call can't be used to collect other
    // coupons.
    if (fields.batCode !== BATCH) throw new Refusal('优惠券不存在')
    claimCoupon(shop, memberById(shop, fields.memberId), BATCH)
    return ok(null, '领取成功')
  }),
}

export default answers
