import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { findValidCoupons } from './heldCoupons'

/** A printed code is the coupon number followed by its password. */
const NUMBER_LENGTH = 10
const CODE_LENGTH = 16

/** Whether a code, exactly as typed, is worth sending. Shows a toast if it is not. */
export function checkCouponCode(code: string) {
  if (code.length === CODE_LENGTH) return true
  showPrompt.LUMOshowToast('请输入16位优惠券券码')
  return false
}

/** Turns a printed code into a coupon of the member. */
export async function exchangeCouponCode(code: string) {
  const couponsNo = code.slice(0, NUMBER_LENGTH)
  const fields = { couponsNo, password: code.slice(NUMBER_LENGTH), memberId: localStore.getMemberID() }
  // The coupon keeps the code's number, by which it is found if no answer comes.
  const wasExchanged = async () => (await findValidCoupons()).some((coupon) => coupon.couponsNo === couponsNo)
  await ensureDone(request.LumoRequest('MARKNEW/mark/coupons/exchange', fields), wasExchanged)
}
