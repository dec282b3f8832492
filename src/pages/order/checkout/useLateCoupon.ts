import { shallowRef, watch } from 'vue'
import { onLateClaim } from '@/common/coupons/lateClaim'
import { firstChoices, type OrderChoices } from '@/common/order/choices'
import { blankRecord } from '@/common/order/record'
import type { OrderPage } from '@/common/order/useOrder'

const KINDS = ['legacyCoupon', 'goodsCoupon', 'memberCoupon'] as const

/** Takes over a coupon that was granted only after the page had opened, unless the shopper has chosen the coupons. */
export function useLateCoupon({ record, choices, isFrozen, reload }: OrderPage) {
  const bestOnes = () => firstChoices(record.value ?? blankRecord)
  /** The best coupons before the grant, until the new one is taken over. */
  const former = shallowRef<OrderChoices>()
  onLateClaim(() => (former.value = bestOnes()))

  async function takeOver(before: OrderChoices) {
    former.value = undefined
    await reload()
    if (KINDS.some((kind) => choices[kind] !== before[kind])) return
    const best = bestOnes()
    for (const kind of KINDS) choices[kind] = best[kind]
  }

  // An order that is being placed stays as it was shown.
  watch(
    () => (isFrozen.value ? undefined : former.value),
    (before) => before && takeOver(before),
  )
}
