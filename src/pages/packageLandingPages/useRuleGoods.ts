/*
 * Loads two product lists for a landing page: those its rule recommends and those the member
 * viewed lately. Both replace their list as a whole and load again at a show, but the first does
 * so only after a failure. A failed recommendation is announced by a toast, whereas a failed
 * lookup of viewed products stays silent.
 */
import { shallowRef, watch, type Ref } from 'vue'
import { findCouponGoods, type CouponGoods } from '@/common/coupons/couponGoods'
import type { CouponTerms } from '@/common/coupons/coupons'
import type { ShownGoods } from '@/common/goods/goods'
import { searchGoods } from '@/common/goods/searchGoods'
import { currentMemberId } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure } from '@/common/server/request'
import { exposure } from '@/common/tracking/exposure'
import { newestOnly } from '@/common/waiting/newestOnly'
import { onShow } from '@/host'
import type { Rule } from './rule'

/**
 * Limits both the view events and the search page, so the codes from 50 events fit on one page.
 */
const VIEWED_COUNT = 50

/** The products that the rule recommends. They load once its coupon is known, and after a failure at the next show. */
export function useOffers(rule: Rule, coupon: Ref<CouponTerms | null | undefined>) {
  const offers = shallowRef<CouponGoods[]>([])
  let hasFailed = false

  async function load() {
    // Undefined means that the coupon is still being looked up, so loading waits; null means that
    // there is none, and the products load without it.
    if (coupon.value === undefined || !rule.id || !rule.goodsCodes) return
    hasFailed = false
    try {
      offers.value = await findCouponGoods({ singleCodes: rule.goodsCodes }, coupon.value)
    } catch (error) {
      hasFailed = true
      ignoreFailure(error)
      showPrompt.LUMOshowToast('请求失败')
    }
  }

  // Runs at once as well, because the coupon may already be known when this is called.
  watch(coupon, load, { immediate: true })
  onShow(() => void (hasFailed && load()))
  return offers
}

async function findViewedGoods(userId: string) {
  const events = await exposure.esSearch({ actionName: 'goodsDetailPageView', userId, pageSize: VIEWED_COUNT })
  const codes = events.map(({ singleCode_var }) => singleCode_var).filter(Boolean)
  // Without codes the search would have nothing to narrow it down, so it is skipped.
  if (!codes.length) return []
  const { goods, items } = await searchGoods({ pageSize: VIEWED_COUNT, currentPage: 1, singleCodes: codes.join(',') })
  // Relies on `goods` and `items` having the same order. A `mobilePrice` of 0 is kept; only null
  // or undefined falls back.
  return goods.map((one, index) => ({ ...one, price: items[index]!.mobilePrice ?? one.price }))
}

/** The products that the member viewed lately. They load now and at each show; a failure keeps the old ones. */
export function useViewedGoods(rule: Rule) {
  const viewed = shallowRef<ShownGoods[]>([])
  const startRequest = newestOnly()

  async function load() {
    const memberId = currentMemberId()
    if (rule.isPreview || !rule.id || !memberId) return
    const isNewest = startRequest()
    const found = await findViewedGoods(memberId).catch(ignoreFailure)
    // An older request that answers late is dropped, and an empty result leaves the list as it
    // was.
    if (isNewest() && found?.length) viewed.value = found
  }

  void load()
  onShow(load)
  return viewed
}
