/*
 * Exchanges a partner's code and manages the reward that goes with it: load runs the reward checks
 * and the offer side by side, exchange reports through the dialog and then runs the checks again,
 * and claim takes the featured batch. The code here sets isRewarded and isClaimed to true but
 * never back, so a reload doesn't withdraw what the member has been shown.
 */
import { ref, shallowRef } from 'vue'
import { takeCoupons } from '@/common/coupons/claimCoupon'
import { checkCouponCode, exchangeCouponCode } from '@/common/coupons/couponCode'
import type { CouponBatch } from '@/common/coupons/coupons'
import type { ShownGoods } from '@/common/goods/goods'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, failureText, ignoreFailure } from '@/common/server/request'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { FEATURED_BATCH, findFeaturedBatch, findFeaturedGoods, rewardChecks } from './partnerCampaign'
import { useResultDialog } from './resultDialog'

/**
 * Keyed by returnCode as text; a refusal with another code falls through to failureText.
 */
const refusalTexts: Record<string, string> = { '-1': '该券码已经被兑换过了', '-3': '每人只能兑换一次哦' }

const exchangeFailureText = (error: unknown) =>
  (failedWith(error, 'refused') && refusalTexts[String(error.returnCode)]) || failureText(error)

/** Exchanges a partner's code. Members who have done so are offered another coupon, with goods to spend it on. */
export function usePartnerCampaign() {
  const code = ref('')
  const isRewarded = ref(false)
  const batch = shallowRef<CouponBatch>()
  const goods = shallowRef<ShownGoods[]>([])
  const isClaimed = ref(false)
  const { dialog, open, close } = useResultDialog()

  async function checkReward() {
    if (isRewarded.value) return
    const unlockIf = async (check: Promise<unknown>) => {
      if (await check) isRewarded.value = true
    }
    // The checks run side by side, so the first that succeeds unlocks the reward without waiting
    // for slower ones.
    await Promise.all(rewardChecks().map(unlockIf))
  }

  /** Keeps what it showed if a reload fails or finds nothing. */
  async function loadOffer() {
    batch.value = (await findFeaturedBatch()) ?? batch.value
    if (!batch.value) return
    // A batch reloaded with a count of 0 leaves an earlier claim standing.
    isClaimed.value ||= Number(batch.value.validCouponsCoun) > 0
    const found = await findFeaturedGoods()
    if (found.length) goods.value = found
  }

  const load = () => Promise.all([checkReward(), loadOffer().catch(ignoreFailure)])

  const exchange = oneAttempt(async ({ whileOpen }) => {
    if (!requireLogin()) return
    if (!code.value) return showPrompt.LUMOshowToast('请输入优惠券券码')
    if (!checkCouponCode(code.value)) return
    try {
      await exchangeCouponCode(code.value)
    } catch (error) {
      return open('a', exchangeFailureText(error))
    }
    open('d')
    await whileOpen()
    // The exchange may have earned the reward just now; this returns at once if it was unlocked
    // before.
    await checkReward()
  })

  const claim = oneAttempt(async () => {
    // Once this is true the right side is not evaluated, so no second claim is sent.
    isClaimed.value ||= await takeCoupons([FEATURED_BATCH])
  })

  function closeAndClear() {
    close()
    code.value = ''
  }

  return { code, isRewarded, batch, goods, isClaimed, dialog, load, exchange, claim, close, closeAndClear }
}
