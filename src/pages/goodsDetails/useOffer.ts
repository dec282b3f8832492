import { computed, type Ref } from 'vue'
import { bestCoupon, couponChips, reductionFor, worksOnPhone } from '@/common/coupons/coupons'
import type { GoodsReplies } from './goodsReplies'
import { estimatesOf, flashEntry, groupEntry, priceOf, type GoodsPrice } from './priceModel'

const noEstimates = { useCoupons: null, useMemberCoupons: null }

interface Sources {
  replies: Ref<GoodsReplies | undefined>
  now: Ref<number>
}

/** The price and offers of the product shown, computed from the replies so far. */
export function useOffer({ replies, now }: Sources) {
  const price = computed<GoodsPrice | undefined>(() => {
    if (!replies.value) return
    const { detail, activities = [] } = replies.value
    return priceOf(detail, activities, now.value)
  })
  const amount = computed(() => price.value?.portionDic.newPriceFloat ?? '0')

  /** No estimate until the promotions are known: they may exclude coupons. */
  const estimates = computed(() =>
    replies.value?.activities && price.value
      ? estimatesOf(price.value, replies.value.coupons ?? [], replies.value.memberCoupons ?? [])
      : noEstimates,
  )
  /** Also where coupons don't count: then with the best one that this phone could use. */
  const chips = computed(() => {
    const coupons = replies.value?.coupons ?? []
    const best = estimates.value.useCoupons ?? bestCoupon(coupons, { price: amount.value }, worksOnPhone)
    return couponChips(coupons, best)
  })

  const points = computed(() =>
    replies.value?.points?.find(({ singleCode }) => singleCode === replies.value?.detail.singleCode),
  )
  const flash = computed(
    () => replies.value?.activities && flashEntry(replies.value.flashItems ?? [], amount.value, now.value),
  )
  const group = computed(() => replies.value?.activities && groupEntry(replies.value.groups ?? [], amount.value))
  const reduction = computed(() => reductionFor(replies.value?.reduction, 'useMarketing'))

  return { price, estimates, chips, points, flash, group, reduction }
}

export type GoodsOffer = ReturnType<typeof useOffer>
