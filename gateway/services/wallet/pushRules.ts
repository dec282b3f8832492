/*
 * Serves gift campaigns that are pushed to members, and pays out the beans they contain. Fixed
 * plans are turned into the client's rules, with real dates and product codes, and kept per shop.
 * A member is matched to a rule by phone number or asks for one by id. Claims are checked against
 * the rule's period and remembered per member and rule.
 */
import type { RuleConfig } from '../../../src/pages/packageLandingPages/calls'
import { ok, once, Refusal, slice, via, type Answers, type Shop } from '../../kit'
import { goodsInStock, priceOf, promotionsOf, type Goods } from '../../model/goods/goods'
import { memberById, memberByOpenId } from '../../model/member/members'
import { GIFT_DAYS } from '../../model/wallet/beanMovements'
import { findBatch } from '../../model/wallet/coupons'
import { changeAccount } from '../../model/wallet/wallet'
import { DAY, SECOND, startOfDay, unixTime } from '../../time'

/**
 * A rule before it is tied to a date and a stock: `rules` turns its days into times and its
 * categories into product codes.
 */
interface RulePlan {
  /** The first and the last day, counted from the stand-in's start. */
  days: [from: number, to: number]
  /**
   * The keys are sent to the client as `welfareType`, so renaming one changes the answer. The
   * coupon is required because its threshold decides which products are recommended.
   */
  welfare: { coupon: string; fudou?: string; cash?: string }
  /** Where its recommended products come from. */
  categories: string[]
  look?: Pick<RuleConfig, 'bgColor' | 'banner'>
}

const thanks = { welfare: { coupon: '30180001', fudou: '5', cash: '2' }, categories: ['美妆护肤', '母婴奶粉'] }

const plans: Record<string, RulePlan> = {
  7001: { ...thanks, days: [-3, 11] },
  7002: {
    days: [-1, 6],
    welfare: { coupon: '30180002', fudou: '3' },
    categories: ['营养保健'],
    look: { bgColor: '#14573F', banner: 'landing/health.webp' },
  },
  7003: { ...thanks, days: [5, 12] },
  7004: { ...thanks, days: [-20, -6] },
}

const USUAL_RULE = '7001'
/** The members who get another rule, by phone number; empty for none. */
const pushed: Record<string, string> = {
  13800138001: '7002',
  13800138007: '7003',
  13800138008: '7004',
  13800138009: '',
}

/** Of each category two products that reach the coupon's threshold, and one product that doesn't. */
function recommended(shop: Shop, categories: string[], batchCode: string) {
  // The threshold itself counts as reached: with 199, a product at 199 passes and one at 198.99
  // doesn't. The batch must exist, or this throws.
  const reaches = (goods: Goods) => Number(priceOf(shop, goods)) >= Number(findBatch(shop, batchCode)!.from)
  // One promotion that excludes coupons is enough to rule the product out.
  const takesCoupons = (goods: Goods) => [goods, ...promotionsOf(shop, goods)].every((one) => one.takesCoupons)
  const shelves = categories.map((category) => goodsInStock(shop, category).filter(takesCoupons))
  // Only the first category supplies the cheaper product, so a plan needs at least one category.
  const cheaper = shelves[0]!.filter((goods) => !reaches(goods)).slice(0, 1)
  // Two categories give at most 2 + 2 + 1 = 5 codes, fewer if the stock has too few matches.
  return [...shelves.flatMap((shelf) => shelf.filter(reaches).slice(0, 2)), ...cheaper].map(({ code }) => code)
}

const rules = slice((shop) => {
  const today = startOfDay(shop.now())
  // Both days are included. For `[-3, 11]` the rule starts at the beginning of the day three days
  // back and ends one second before day 12, which makes 15 days.
  const describe = (pushRuleId: string, { days, welfare, categories, look }: RulePlan): RuleConfig => ({
    pushRuleId,
    startTime: unixTime(today + days[0] * DAY),
    endTime: unixTime(today + (days[1] + 1) * DAY - SECOND),
    welfareList: Object.entries(welfare).map(([welfareType, welfareValue]) => ({ welfareType, welfareValue })),
    cirCodes: recommended(shop, categories, welfare.coupon).join(),
    ...look,
  })
  return new Map(Object.entries(plans).map(([id, plan]) => [id, describe(id, plan)]))
})

const beanClaims = slice(() => new Set<string>())

/**
 * Resolves a claim to its member, amount and key, and refuses a rule that is unknown or gives no
 * beans. Both bean routes use it, so they agree on the key.
 */
function beanClaimOf(shop: Shop, { cirId, openId }: { cirId: string; openId?: string }) {
  const member = memberByOpenId(shop, openId)
  const beans = plans[cirId]?.welfare.fudou
  if (!beans) throw new Refusal('活动不存在')
  return { member, beans, key: `${member.id} ${cirId}` }
}

const beanStatus = (shop: Shop, key: string) =>
  ok({ data: { isCompleted: beanClaims(shop).has(key), expiryAtDay: GIFT_DAYS } })

const answers: Answers = {
  'PRODUCTTK/push/msg/v1/findRuleConfig'({ shop, fields: { id, memberId } }) {
    // Without an id the phone number picks the rule, and members not listed in `pushed` get the
    // usual one. Finding no rule here gives null, whereas an unknown id that was sent is refused.
    if (!id) return ok(rules(shop).get(pushed[memberById(shop, memberId).mobile] ?? USUAL_RULE) ?? null)
    const rule = rules(shop).get(id)
    if (!rule) throw new Refusal('活动不存在')
    return ok(rule)
  },

  ...via('LumoRequest_activity_php', {
    'RODUvo/yx/index.php/api/CustomPushMsgFudou/index': ({ shop, fields }) =>
      beanStatus(shop, beanClaimOf(shop, fields).key),
    'RODUvo/yx/index.php/api/CustomPushMsgFudou/exchange': once(({ shop, fields }) => {
      const { member, beans, key } = beanClaimOf(shop, fields)
      // Certain to exist, because `beanClaimOf` has thrown for ids without a plan and each plan
      // has a rule.
      const { startTime, endTime } = rules(shop).get(fields.cirId)!
      // Rule times are in seconds and the shop's clock is in milliseconds, hence the factor.
      if (shop.now() < startTime! * 1000 || shop.now() > endTime! * 1000) throw new Refusal('不在活动时间内')
      // A repeated claim pays nothing but gets the same answer as the first, not a refusal. The
      // key is added after the payment, so a payment that throws leaves the claim open.
      if (!beanClaims(shop).has(key)) changeAccount(shop, member, 'beans', beans, '活动赠送')
      beanClaims(shop).add(key)
      return beanStatus(shop, key)
    }),
  }),
}

export default answers
