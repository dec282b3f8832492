import { computed, ref } from 'vue'
import { useLoading } from '@/common/page/loading'
import { findPages, type ListPage } from '@/common/page/pagedList'

/**
 * The member's coupons that an order may use. `offer` takes their numbers, then pages of the member's coupons are
 * fetched until all are found.
 */
export function useUsableCoupons<Coupon>(
  numberOf: (coupon: Coupon) => string,
  findPage: (page: number) => Promise<ListPage<Coupon>>,
) {
  const numbers = ref<Set<string>>()

  async function findUsable(usable: Set<string>) {
    const found = new Map<string, Coupon>()
    if (!usable.size) return []
    for await (const coupons of findPages(findPage)) {
      for (const coupon of coupons) if (usable.has(numberOf(coupon))) found.set(numberOf(coupon), coupon)
      if (found.size === usable.size) break
    }
    return [...found.values()]
  }

  const loading = useLoading(() => findUsable(numbers.value ?? new Set()))
  const coupons = computed(() => loading.data.value ?? [])
  const status = computed(() => (numbers.value ? loading.status.value : 'waiting'))

  function offer(offered: string[]) {
    numbers.value = new Set(offered)
    return loading.load()
  }

  return { status, problem: loading.problem, coupons, offer, load: loading.load }
}
