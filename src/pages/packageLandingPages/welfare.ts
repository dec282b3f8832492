/*
 * Turns coupon batches, 福豆 status replies and cash amounts into cards of one shape, and holds the
 * claims for coupons and 福豆. Each claim pairs a question, isOpen, with an action, send. The 福豆
 * card and the 福豆 claim judge a status with the same isClaimed, so they agree on what counts as
 * claimed.
 */
import { ensureClaimed, findClaimableBatches } from '@/common/coupons/claimCoupon'
import type { CouponBatch } from '@/common/coupons/coupons'
import { ensureDone } from '@/common/server/ensureDone'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { flagOf } from '@/common/values/sentValues'
import type { FudouStatus } from './calls'
import type { Rule, WelfareType } from './rule'

export interface WelfareCard {
  type: WelfareType
  name: string
  /** Yuan. */
  amount: string
  description: string
  terms: string
  /** "busy" while the server is asked or a claim is under way. */
  state: 'claimable' | 'claimed' | 'busy'
}

/**
 * An empty openid becomes undefined, so no empty string is passed on as an id.
 */
const fudouFields = (rule: Rule) => ({ cirId: rule.id, openId: localStore.getPayOpenid() || undefined })

export async function findFudouStatus(rule: Rule) {
  const path = 'RODUvo/yx/index.php/api/CustomPushMsgFudou/index'
  return (await request.LumoRequest_activity_php(path, fudouFields(rule))).object?.data
}

const isClaimed = (status: FudouStatus | null | undefined) => flagOf(status?.isCompleted)

/**
 * An accrule of 100 gives the terms 满100元使用; without one they read 满0元使用.
 */
export const couponCard = ({ discount, accrule, dec }: CouponBatch, state: WelfareCard['state']): WelfareCard => ({
  type: 'coupon',
  name: '优惠券',
  amount: String(discount),
  description: dec ?? '',
  terms: `满${accrule ?? 0}元使用`,
  state,
})

/**
 * An expiryAtDay of 30 gives 使用期限: 有效期30天; without a status or a number of days the terms stay
 * empty.
 */
export const fudouCard = (amount: string, status: FudouStatus | null | undefined): WelfareCard => ({
  type: 'fudou',
  name: '福豆',
  amount,
  description: '福豆下单可抵用现金',
  terms: status?.expiryAtDay ? `使用期限: 有效期${status.expiryAtDay}天` : '',
  state: isClaimed(status) ? 'claimed' : 'claimable',
})

export const cashCard = (amount: string): WelfareCard => ({
  type: 'cash',
  name: '现金红包',
  amount,
  description: '现金红包领取后自动发放至微信零钱',
  terms: '您可以在我的零钱查看到账款项',
  state: 'claimable',
})

export interface Claim {
  isOpen: (rule: Rule) => Promise<boolean>
  /** Resolves to whether the welfare was granted. */
  send: (rule: Rule) => Promise<boolean>
}

/** The kinds of welfare that are claimed on the page itself. */
export const claims: Record<'coupon' | 'fudou', Claim> = {
  coupon: {
    // The rule must carry a coupon here: the assertion tells the compiler so, but checks nothing
    // at run time.
    isOpen: async ({ welfare }) => (await findClaimableBatches([welfare.coupon!])).length > 0,
    // Resolves to true once ensureClaimed resolves. Its failure rejects instead of giving false.
    send: ({ welfare }) => ensureClaimed([welfare.coupon!]).then(() => true),
  },
  fudou: {
    isOpen: async (rule) => !isClaimed(await findFudouStatus(rule)),
    async send(rule) {
      const path = 'RODUvo/yx/index.php/api/CustomPushMsgFudou/exchange'
      const isHeld = async () => isClaimed(await findFudouStatus(rule))

      async function exchange() {
        const { object } = await request.LumoRequest_activity_php(path, fudouFields(rule))
        // A reply without data leaves the outcome open, so the status is asked for again.
        return object?.data ? isClaimed(object.data) : isHeld()
      }
      // Only null or undefined from ensureDone is turned into true; an explicit false still means
      // not granted.
      return (await ensureDone(exchange(), isHeld)) ?? true
    },
  },
}
