/*
 * Works out the price card of a daily special for the variant shown. A change of variant starts
 * three lookups side by side, for the 福豆 balance, the daily special and a running promotion, and
 * their answers feed ms_imputed_activity_price. The card is stored with its SKU id, so it can't
 * appear beside another variant.
 */
import { Decimal } from 'decimal.js'
import { computed, shallowRef, watch } from 'vue'
import { ms_imputed_activity_price, type PriceCard } from '@/common/campaigns/priceCard'
import { currentMemberId } from '@/common/page/loadState'
import { ignoreFailure, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { newestOnly } from '@/common/waiting/newestOnly'
import { findBeanAccount } from '@/common/wallet/beanAccount'
import type { FlashDetail, FlashVariant } from '../calls'
import type { FlashItem } from './useFlashItem'

/** The member's 福豆 in yuan. */
async function findCashBack() {
  const memberId = currentMemberId()
  if (!memberId) return 0
  const account = await findBeanAccount(memberId)
  // A balanceValue of 250 gives 2.5; without an account the result is 0.
  return Decimal.div(account?.balanceValue ?? 0, 100)
}

async function isDailySpecial({ flashItem }: FlashDetail) {
  const fields = { topicCode: localStore.get_topicCode(), listNum: 1 }
  const { object } = await request.LumoRequest('MS/flash/dailyspecial/get', fields)
  const items = listOf(listOf(object?.flashList)[0]?.itemList)
  // Compared as text, so 42 and "42" count as the same SKU.
  return items.some(({ defaultSkuId }) => String(defaultSkuId) === String(flashItem.defaultSkuId))
}

/** The price of a running special offer, which replaces the regular price in the sum. */
async function findPromoPrice({ singleCode }: FlashVariant) {
  const { object } = await request.LumoRequest('MARKNEW/mark/mkt/activitySingle', { singleCodes: singleCode })
  const [promotion] = listOf(object)
  return promotion?.activityType === 'LABEL' ? promotion.promoPrice : undefined
}

/** For a daily special: the shown variant's price after the reduction and the member's 福豆. Nothing for other items. */
export function usePunchCard({ detail, shown }: FlashItem) {
  const found = shallowRef<{ skuId: string; card: PriceCard }>()
  const startRequest = newestOnly()

  watch(shown, async (variant) => {
    // Taken before the early return, so that losing the variant also outdates lookups still under
    // way.
    const isCurrent = startRequest()
    if (!variant) return
    // Each failure is caught separately: a failed balance counts as 0 and a failed promotion
    // leaves salePrice in use, but without an answer about the daily special there is no card.
    const [cashBack, isSpecial, promoPrice] = await Promise.all([
      findCashBack().catch(ignoreFailure),
      isDailySpecial(detail.value!).catch(ignoreFailure),
      findPromoPrice(variant).catch(ignoreFailure),
    ])
    if (!isCurrent() || !isSpecial) return
    const item = { ...variant, defaultSkuId: variant.id }
    const card = ms_imputed_activity_price(item, cashBack ?? 0, variant.price, promoPrice ?? variant.salePrice)
    found.value = { skuId: variant.id, card }
  })

  // After a switch the ids differ until the new answers arrive, so no card shows meanwhile.
  return computed(() => (found.value?.skuId === shown.value?.id ? found.value?.card : undefined))
}
