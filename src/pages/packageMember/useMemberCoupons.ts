import { reactive, shallowRef } from 'vue'
import { findClaimableBatches, takeCoupons } from '@/common/coupons/claimCoupon'
import { readCoupons, type CouponBatch } from '@/common/coupons/coupons'
import { subscribeToMessages } from '@/common/member/newsSubscription'
import { ignoreFailure, request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { newestOnly } from '@/common/waiting/newestOnly'
import { oneAttempt } from '@/common/waiting/oneAttempt'

const sendTypes = { monthly: 3, specialPrice: 5 } as const

/** The coupon batches of one kind that premium members can claim. Loads fail silently. */
export function useMemberCoupons(kind: keyof typeof sendTypes) {
  /** Undefined until the server has answered. */
  const batches = shallowRef<CouponBatch[]>()
  /** By batch code; a batch is missing while its state is unknown. */
  const isClaimable = reactive(new Map<string, boolean>())
  const startCheck = newestOnly()

  async function findBatches() {
    const { object } = await request.LumoRequest('MARKNEW/mark/rule/coupons', { sendType: sendTypes[kind] })
    const found = readCoupons(object)
    batches.value = kind === 'specialPrice' ? found.slice(0, 1) : found
  }

  async function checkClaims() {
    const codes = listOf(batches.value).map(({ batchCode }) => String(batchCode))
    if (!codes.length) return
    const isNewest = startCheck()
    try {
      const open = await findClaimableBatches(codes)
      if (isNewest()) for (const code of codes) isClaimable.set(code, open.includes(code))
    } catch (error) {
      ignoreFailure(error)
      // The member may try: the claim itself is refused if the coupon was claimed before.
      for (const code of codes) if (!isClaimable.has(code)) isClaimable.set(code, true)
    }
  }

  /** Resolves once the batches are known; their claim states follow. */
  async function load() {
    if (!batches.value?.length) await findBatches().catch(ignoreFailure)
    void checkClaims()
  }

  const claim = oneAttempt(async ({ whileOpen }, { batchCode }: CouponBatch) => {
    const claiming = takeCoupons([batchCode], { loading: true })
    void subscribeToMessages('21', '领券')
    if (await whileOpen(claiming)) isClaimable.set(String(batchCode), false)
    // Also after a failure: a claim without an answer may have been granted.
    void checkClaims()
  })

  return { batches, load, claim, canClaim: ({ batchCode }: CouponBatch) => isClaimable.get(String(batchCode)) }
}
