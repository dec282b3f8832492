import { reactive, ref, shallowRef, watch } from 'vue'
import { useSubscriptionAward } from '@/common/campaigns/subscriptionAward'
import type { CouponTerms } from '@/common/coupons/coupons'
import { findBatches } from '@/common/coupons/findBatches'
import { schemeHandler } from '@/common/links/schemeHandler'
import { loginRequest, requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText, ignoreFailure, toastFailure } from '@/common/server/request'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { onShow } from '@/host'
import type { Rule } from './rule'
import type { Skin } from './skins'
import { cashCard, claims, couponCard, findFudouStatus, fudouCard, type Claim, type WelfareCard } from './welfare'

const PREVIEW_STATUS = { isCompleted: false, expiryAtDay: 7 }

/** A failed check lets the member try: the server refuses a second claim. */
async function readState(card: WelfareCard, { isOpen }: Claim, rule: Rule) {
  const isClaimable = (await isOpen(rule).catch(ignoreFailure)) ?? true
  card.state = isClaimable ? 'claimable' : 'claimed'
}

async function take(card: WelfareCard, claim: Claim, rule: Rule) {
  card.state = 'busy'
  const isGranted = await claim.send(rule).catch(toastFailure)
  card.state = isGranted ? 'claimed' : 'claimable'
  if (isGranted) showPrompt.LUMOshowToast('领取成功')
}

/** The welfare cards of one rule, in the order in which their lookups answer. It loads when it is created. */
export function useWelfareCards(rule: Rule, skin: Skin) {
  const { welfare, isPreview } = rule
  const cards = reactive<WelfareCard[]>([])
  /** What prices the recommended products: null without a coupon, undefined while that is unknown. */
  const coupon = shallowRef<CouponTerms | null>()
  const isLoading = ref(true)
  const problem = ref('')

  async function addCoupon() {
    const [batch] = await findBatches(welfare.coupon)
    coupon.value = batch ?? null
    if (!batch) return
    const card = reactive(couponCard(batch, isPreview ? 'claimable' : 'busy'))
    cards.push(card)
    if (!isPreview) await readState(card, claims.coupon, rule)
  }

  async function addFudou() {
    if (welfare.fudou && rule.id) cards.push(fudouCard(welfare.fudou, await findFudouStatus(rule)))
  }

  function addCash() {
    if (welfare.cash) cards.push(cashCard(welfare.cash))
  }

  if (isPreview) {
    if (welfare.fudou) cards.push(fudouCard(welfare.fudou, PREVIEW_STATUS))
    addCash()
  }
  const missing = new Set(isPreview ? [addCoupon] : [addCoupon, addFudou])

  async function lookUp(add: () => Promise<void>) {
    try {
      await add()
      missing.delete(add)
    } catch (error) {
      problem.value = failureText(error)
    }
  }

  /** Runs the lookups that have not succeeded yet. */
  async function load() {
    isLoading.value = true
    problem.value = ''
    await Promise.all([...missing].map(lookUp))
    isLoading.value = false
    // Without a card the page shows the problem in their place.
    if (problem.value && cards.length) showPrompt.LUMOshowToast(problem.value)
  }

  const attempts = {
    coupon: oneAttempt((_, card: WelfareCard) => take(card, claims.coupon, rule)),
    fudou: oneAttempt((_, card: WelfareCard) => take(card, claims.fudou, rule)),
    cash: () => skin.cashPage(rule.id) && schemeHandler.gotoPage(skin.cashPage(rule.id)),
  }

  function claim(card: WelfareCard) {
    if (!isPreview && requireLogin() && card.state === 'claimable') return attempts[card.type](card)
  }

  // Outside a preview the cash card needs this check, which no page runs at present.
  watch(useSubscriptionAward().isOffered, (isOffered) => isOffered && addCash())

  void load()
  onShow(() => {
    if (problem.value && !isLoading.value && (isPreview || loginRequest.isLogin())) void load()
  })
  return { cards, coupon, isLoading, problem, load, claim }
}
