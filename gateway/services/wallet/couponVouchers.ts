/*
 * Exchanges partner vouchers for coupons in two steps: prepare shows the coupon behind a code,
 * verify gives it to a member. Both use the same lookup, so an unknown code is refused in either
 * step.
 */
import { partnerVouchers } from '../../data/coupons'
import { ok, once, Refusal, slice, type Answers, type Shop } from '../../kit'
import { memberById } from '../../model/member/members'
import { couponsOf, findBatch, giveCoupon, validityOf } from '../../model/wallet/coupons'
import { timeText } from '../../time'

type Partner = keyof typeof partnerVouchers

const redeemed = slice(() => new Set<string>())

/** The coupon that a voucher is exchanged for; none once it is redeemed. */
function couponsOfVoucher(shop: Shop, partner: Partner, code: string) {
  const batch = findBatch(shop, partnerVouchers[partner][code] ?? '')
  if (!batch) throw new Refusal('券码不存在')
  if (redeemed(shop).has(code)) return []
  // The period shown is what a claim at this moment would get, so a later verify may lead to other
  // dates.
  const { endsAt } = validityOf(batch, shop.now())
  return [{ name: batch.name, useStarttime: timeText(shop.now()), useEndtime: timeText(endsAt) }]
}

function redeem(shop: Shop, partner: Partner, code: string, memberId: string) {
  const member = memberById(shop, memberId)
  // An empty list can only mean a redeemed code, since the lookup throws for an unknown one. That
  // is why the batch code below is certain to exist.
  if (!couponsOfVoucher(shop, partner, code).length) throw new Refusal('券码已经核销过了')
  const batchCode = partnerVouchers[partner][code]!
  // Comes before the code is marked as redeemed, so the voucher stays open if the member already
  // has this coupon, even a used one.
  if (couponsOf(shop, member).some(({ batch }) => batch.code === batchCode)) throw new Refusal('优惠券达到领取上限')
  redeemed(shop).add(code)
  giveCoupon(shop, member, batchCode)
  return ok(null)
}

const answers: Answers = {
  'MARKNEW/mark/coupons/meituan/prepare': ({ shop, fields }) =>
    ok({ couponsConf: couponsOfVoucher(shop, 'meituan', fields.code) }),
  'MARKNEW/mark/coupons/meituan/verify': once(({ shop, fields }) =>
    redeem(shop, 'meituan', fields.code, fields.memberId),
  ),
  'MARKNEW/mark/coupons/douyin/prepare'({ shop, fields: { code } }) {
    const couponsConf = couponsOfVoucher(shop, 'douyin', code)
    // `encrypted_code` is the code in Base64, which verify undoes with `atob`; both sides have to
    // change together.
    return ok({ verify_token: `verify-${code}`, certificates: [{ encrypted_code: btoa(code), couponsConf }] })
  },
  'MARKNEW/mark/coupons/douyin/verify': once(({ shop, fields }) =>
    redeem(shop, 'douyin', atob(fields.encryptedCodes), fields.memberId),
  ),
}

export default answers
