/*
 * Answers the client's coupon calls: the coupons a member holds, offers for a product, the best
 * discount for a cart, claims, and details of batches. The routes resolve ids to members, goods
 * and batches, ask the coupon model what is on offer or claimable, and shape the answer. Held
 * coupons and offers share one description; batch details build on it and add the claim period and
 * the member's count.
 */
import type { CouponOffer, MarkCoupon, CouponBatch } from '../../../src/common/coupons/coupons'
import { fullReduction, monthlyCodes, specialPriceCode } from '../../data/coupons'
import { ok, once, pageOf, Refusal, splitList, yesOrNo, type Answers, type Shop } from '../../kit'
import { goodsOf } from '../../model/goods/goods'
import { memberById, members } from '../../model/member/members'
import {
  activateCode,
  claimCoupon,
  claimProblem,
  couponsOf,
  coversGoods,
  discountOf,
  findBatch,
  offersTo,
  isUsable,
  share,
  stateOf,
  validityOf,
  type Batch,
  type Coupon,
} from '../../model/wallet/coupons'
import { DAY, timeText } from '../../time'

/** Without a coupon, describes the batch as if it were claimed now. */
function describe(shop: Shop, batch: Batch, coupon?: Coupon): CouponOffer {
  const { startsAt, endsAt } = coupon ?? validityOf(batch, shop.now())
  const [starts, ends] = [timeText(startsAt), timeText(endsAt)]
  return {
    batchCode: batch.code,
    name: batch.name,
    couponsType: batch.kind === 'goods' ? '1' : '2',
    couponsDesc: batch.text || null,
    discount: Number(batch.off),
    accrule: Number(batch.from),
    useStarttime: starts,
    useEndtime: ends,
    useStarttimeStr: starts,
    useEndtimeStr: ends,
    memberId: coupon?.memberId ?? null,
    useChannel: 'ANDROID,IOS',
    useMarketing: yesOrNo(!batch.isWithoutPromotions),
  }
}

/**
 * The coupon is passed along with its batch so that the dates are those fixed for this coupon, not
 * those of a claim made now.
 */
const describeHeld = (shop: Shop, coupon: Coupon): MarkCoupon => ({
  ...describe(shop, coupon.batch, coupon),
  couponsNo: coupon.number,
  createdAt: timeText(coupon.takenAt),
})

function describeBatch(shop: Shop, batch: Batch, memberId?: string): CouponBatch {
  const { useStarttime, useEndtime, name, discount, accrule } = describe(shop, batch)
  // A missing or unknown member is no error here: the batch is still described, with a count of 0.
  const member = members(shop).get(memberId ?? '')
  // Batches are compared by identity, so `findBatch` has to return the very object that the
  // coupons hold. A copy would make the count 0.
  const held = member ? couponsOf(shop, member).filter((coupon) => coupon.batch === batch) : []
  // `memo` depends on the threshold: 100 gives 满100元可用, while 0 gives 无门槛.
  return {
    batchCode: batch.code,
    name,
    couponsType: batch.kind === 'goods' ? '1' : '2',
    discount,
    accrule,
    dec: batch.text,
    memo: accrule ? `满${accrule}元可用` : '无门槛',
    useStarttime,
    useEndtime,
    sendStarttime: timeText(batch.claimFrom),
    sendEndtime: timeText(batch.claimUntil),
    validCouponsCoun: held.filter((coupon) => stateOf(shop, coupon) === 'unused').length,
  }
}

/**
 * Codes without a batch vanish from the result, because `flatMap` flattens the empty array that
 * replaces them.
 */
const describeBatches = (shop: Shop, codes: string[], memberId?: string) =>
  codes.flatMap((code) => findBatch(shop, code) ?? []).map((batch) => describeBatch(shop, batch, memberId))

const answers: Answers = {
  'MARKNEW/mark/coupons/getCoupons'({ shop, fields }) {
    const member = memberById(shop, fields.memberId)
    // `isUse` of Y wins over `beOverdue`. Otherwise Y selects expired coupons and N unused ones;
    // any other value leaves `wanted` undefined, and the filter below then takes unused and
    // expired coupons but no used ones.
    const wanted = fields.isUse === 'Y' ? ['used'] : { Y: ['expired'], N: ['unused'] }[fields.beOverdue ?? '']
    const found = couponsOf(shop, member).filter(
      (coupon) => coupon.batch.kind !== 'legacy' && (wanted ?? ['unused', 'expired']).includes(stateOf(shop, coupon)),
    )
    // `total` counts all the matches, while `rows` holds a single page of them.
    return ok({
      rows: pageOf(found, fields.pageNum, fields.pageSize, 500).map((coupon) => describeHeld(shop, coupon)),
      total: found.length,
    })
  },
  'MARKNEW/mark/coupons/findSingleCode'({ shop, fields }) {
    // Without a product code no offer is filtered out by product. The member is optional as well,
    // unlike in the next route.
    const goods = fields.singleCode ? goodsOf(shop, fields.singleCode) : undefined
    return ok(
      offersTo(shop, members(shop).get(fields.memberId ?? ''), ['goods'])
        .filter(({ batch }) => !goods || coversGoods(batch, goods))
        .map(({ batch, coupon }) => describe(shop, batch, coupon)),
    )
  },
  // The client checks the product's promotion itself, using `useMarketing`.
  'MARKNEW/mark/coupons/getSingleMemberCoupons'({ shop, fields }) {
    const goods = goodsOf(shop, fields.singleCode)
    return ok(
      offersTo(shop, memberById(shop, fields.memberId), ['member']).flatMap(({ batch, coupon }) => {
        // A group or flash sale needs a batch that allows it; other marketing types have no entry
        // and pass. It has to be `??`, since `||` would turn a batch's false into true.
        const isAllowed = { GROUP: !!batch.isForGroups, FLASH: !!batch.isForFlashSales }[fields.marketingType] ?? true
        // Offers that the member hasn't claimed have no coupon and are left out, as are batches
        // that don't cover the product.
        return coupon && isAllowed && coversGoods(batch, goods) ? describeHeld(shop, coupon) : []
      }),
    )
  },
  'MARKNEW/mark/coupons/findMaxSingleCode'({ shop, fields }) {
    const { singleCodes, memberId }: { singleCodes: Record<string, number>; memberId: string } = JSON.parse(
      fields.jsonStr,
    )
    // Quantities come keyed by product code, so `{"A": "2"}` becomes one line with code A and the
    // number 2.
    const lines = Object.entries(singleCodes).map(([code, qty]) => ({ code, qty: Number(qty) }))
    // Offers that save nothing are dropped and the largest discount goes first. On a tie a held
    // coupon (0) precedes an unclaimed one (1): of 20 unclaimed, 20 held and 15 held, the held 20
    // is taken.
    const [best] = offersTo(shop, memberById(shop, memberId), ['goods', 'member'])
      .map((offer) => ({ ...offer, ...discountOf(shop, offer.batch, lines) }))
      .filter(({ discount }) => discount.gt(0))
      .sort((first, second) => second.discount.cmp(first.discount) || Number(!first.coupon) - Number(!second.coupon))
    // A cart that no coupon makes cheaper is a normal case, answered with null rather than a
    // refusal.
    if (!best) return ok(null)
    // `share` divides the discount among the products by weight. In these entries `accrule` is a
    // product's part of the discount, not the threshold it stands for in the other answers.
    // `memberId` is null if the best coupon is yet to be claimed.
    return ok({
      useCoupons: [...share(best.discount, best.weights)].map(([singleCode, part]) => ({
        singleCode,
        accrule: part.toNumber(),
      })),
      discount: best.discount.toNumber(),
      batchCode: best.batch.code,
      memberId: best.coupon?.memberId ?? null,
    })
  },
  'MARKNEW/mark/coupons/getFullReductionCoupons': ({ shop }) =>
    ok({
      rName: fullReduction.name,
      reductionCoupons: fullReduction.codes.map((code) => {
        // Each code listed in `fullReduction` must have a batch; a missing one would make the
        // whole route throw on the next lines.
        const batch = findBatch(shop, code)!
        return {
          couponsBatchCode: code,
          accrule: Number(batch.from),
          discount: Number(batch.off),
          useMarketing: yesOrNo(!batch.isWithoutPromotions),
          useGroup: yesOrNo(batch.isForGroups),
          useFlash: yesOrNo(batch.isForFlashSales),
        }
      }),
    }),

  'MARKNEW/mark/coupons/findBatchCode': ({ shop, fields }) =>
    ok(
      fields.batchCode
        ? describeBatches(shop, splitList(fields.batchCode), fields.memberId)
        : offersTo(shop, members(shop).get(fields.memberId ?? ''), ['goods', 'member']).map(({ batch }) =>
            describeBatch(shop, batch, fields.memberId),
          ),
    ),
  'MARKNEW/mark/coupons/checkBatchCode'({ shop, fields }) {
    const member = memberById(shop, fields.memberId)
    // This is a dry run: nothing is claimed, and whatever the problem is, the client gets just -2
    // for it.
    return ok(
      splitList(fields.batchCode).map((batchCode) => ({
        batchCode,
        returnCode: claimProblem(shop, member, findBatch(shop, batchCode)) ? -2 : 0,
      })),
    )
  },
  'MARKNEW/mark/coupons/receive': once(({ shop, fields }) => {
    const { batchCode: codes, memberId }: { batchCode: string[]; memberId?: string } = JSON.parse(fields.jsonStr)
    const member = memberById(shop, memberId)
    // Each code is claimed separately. With three codes of which the second is refused, the first
    // and third are still claimed and the answer has three entries in the order sent.
    return ok(
      codes.map((batchCode) => {
        // Looked up outside the `try`, so that the name is there for a refused claim too.
        const name = findBatch(shop, batchCode)?.name ?? ''
        try {
          claimCoupon(shop, member, batchCode)
          return { batchCode, returnCode: 0, message: '领取成功', name }
        } catch (error) {
          // Refusals become entries of the answer; any other error is a failure of the program and
          // must not pass for one.
          if (!(error instanceof Refusal)) throw error
          return { batchCode, returnCode: error.returnCode, message: error.message, name }
        }
      }),
    )
  }),
  'MARKNEW/mark/coupons/exchange': once(({ shop, fields }) => {
    activateCode(shop, memberById(shop, fields.memberId), fields.couponsNo, fields.password)
    return ok(null)
  }),
  // The usable coupons that expire within a week, soonest first.
  'MARKNEW/mark/coupons/remind/getRemindCouponsByMemberId'({ shop, fields }) {
    const soon = shop.now() + 7 * DAY
    // The filter yields a new array, so sorting in place doesn't reorder the model's list.
    return ok(
      couponsOf(shop, memberById(shop, fields.memberId))
        .filter((coupon) => coupon.batch.kind !== 'legacy' && isUsable(shop, coupon) && coupon.endsAt < soon)
        .sort((first, second) => first.endsAt - second.endsAt)
        .map((coupon) => {
          const described = describeHeld(shop, coupon)
          // The dates go out under both spellings, `useStarttime` and `useStartTime`, so removing
          // either changes the answer's shape.
          return { ...described, useStartTime: described.useStarttime, useEndTime: described.useEndtime }
        }),
    )
  },
  'MARKNEW/mark/rule/coupons': ({ shop, fields }) =>
    ok(describeBatches(shop, { 3: monthlyCodes, 5: [specialPriceCode] }[fields.sendType] ?? [])),
}

export default answers
