/*
 * Exchanges partner vouchers for coupons. For each of two partners, a prepare call shows the
 * coupon and a verify call gives it, and both partners share one lookup and one set of redeemed
 * codes per shop. One partner's code goes out in base64 and is decoded on its return, so those two
 * steps must change together.
 */
import dayjs from 'dayjs'
import { partnerVouchers } from '../data/coupons'
import { ok, once, Refusal, slice, type Answers, type Shop } from '../kit'
import { couponsOf, findBatch, giveCoupon, memberById } from '../model/coupons'

const redeemed = slice(() => new Set<string>())

/** The coupon that a voucher is exchanged for; none once it is redeemed. */
function couponsOfVoucher(shop: Shop, code: string) {
  const batch = findBatch(shop, partnerVouchers[code] ?? '')
  if (!batch) throw new Refusal('券码不存在')
  // A redeemed code gives an empty list, not an error; redeem turns that into its own refusal.
  if (redeemed(shop).has(code)) return []
  const useStarttime = dayjs(shop.now()).format('YYYY-MM-DD HH:mm:ss')
  // A batch with lasts runs that many days from now: 7 days from 1 May 10:00 end on 8 May 10:00.
  // Otherwise its fixed end date applies.
  const until = batch.lasts ? dayjs(shop.now()).add(batch.lasts, 'day') : dayjs(batch.useUntil)
  return [{ name: batch.name, useStarttime, useEndtime: until.format('YYYY-MM-DD HH:mm:ss') }]
}

function redeem(shop: Shop, code: string, memberId: string) {
  const member = memberById(shop, memberId)
  if (!couponsOfVoucher(shop, code).length) throw new Refusal('券码已经核销过了')
  const batchCode = partnerVouchers[code]!
  // A member can hold one coupon of a batch by voucher. The check precedes the marking below, so a
  // refused voucher stays unused.
  if (couponsOf(shop, member).some(({ batch }) => batch.code === batchCode)) throw new Refusal('优惠券达到领取上限')
  redeemed(shop).add(code)
  giveCoupon(shop, member, batchCode)
  return ok(null)
}

const answers: Answers = {
  'MARKNEW/mark/coupons/meituan/prepare': ({ shop, fields }) =>
    ok({ couponsConf: couponsOfVoucher(shop, fields.code) }),
  'MARKNEW/mark/coupons/meituan/verify': once(({ shop, fields }) => redeem(shop, fields.code, fields.memberId)),
  'MARKNEW/mark/coupons/douyin/prepare': ({ shop, fields }) =>
    ok({
      verify_token: `verify-${fields.code}`,
      certificates: [{ encrypted_code: btoa(fields.code), couponsConf: couponsOfVoucher(shop, fields.code) }],
    }),
  'MARKNEW/mark/coupons/douyin/verify': once(({ shop, fields }) =>
    redeem(shop, atob(fields.encryptedCodes), fields.memberId),
  ),
}

export default answers
