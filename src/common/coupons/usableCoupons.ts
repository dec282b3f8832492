import { computed, ref } from 'vue'
import { useLoading } from '@/common/page/loading'
import type { ListPage } from '@/common/page/pagedList'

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
    const found: Coupon[] = []
    for (let page = 1; found.length < usable.size; page++) {
      const { rows, isLast } = await findPage(page)
      found.push(...rows.filter((coupon) => usable.has(numberOf(coupon))))
      if (isLast) break
    }
    return found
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
