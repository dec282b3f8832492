import { shallowRef, watch } from 'vue'
import { onLateClaim } from '@/common/coupons/lateClaim'
import { firstChoices, type OrderChoices } from '@/common/order/choices'
import { blankRecord } from '@/common/order/record'
import type { OrderPage } from '@/common/order/useOrder'

/** Takes over a coupon that was granted only after the page had opened. Coupons that the shopper chose stay. */
export function useLateCoupon({ record, choices, isFrozen, reload }: OrderPage) {
  const bestOnes = () => firstChoices(record.value ?? blankRecord)
  /** The best coupons before the grant, until the new one is taken over. */
  const former = shallowRef<OrderChoices>()
  onLateClaim(() => (former.value = bestOnes()))

  async function takeOver(before: OrderChoices) {
    former.value = undefined
    await reload()
    const best = bestOnes()
    for (const kind of ['legacyCoupon', 'goodsCoupon', 'memberCoupon'] as const) {
      if (choices[kind] === before[kind]) choices[kind] = best[kind]
    }
  }

  // An order that is being placed stays as it was shown.
  watch(
    () => (isFrozen.value ? undefined : former.value),
    (before) => before && takeOver(before),
  )
}
