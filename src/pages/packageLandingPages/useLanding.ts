import { computed, ref } from 'vue'
import { addToCart } from '@/common/goods/addToCart'
import type { ShownGoods } from '@/common/goods/goods'
import { openGoods } from '@/common/goods/knownGoods'
import { useLoading } from '@/common/page/loading'
import { currentMemberId } from '@/common/page/loadState'
import { useRecommendedGoods } from '@/components/goods/recommended-goods/useRecommendedGoods'
import { host, onShow, usePage } from '@/host'
import { findRuleConfig } from './rule'

/** The page's rule and its best sellers. With a `previewId` an operator looks at that rule, and taps do nothing. */
export function useLanding(previewId: string) {
  const page = usePage()
  const config = useLoading(() => findRuleConfig(previewId))
  const bestSellers = useRecommendedGoods({})
  /** The member at the last show. */
  const memberId = ref(currentMemberId())
  const isGuest = computed(() => !previewId && !memberId.value)
  /** The rule, unless it is outside its dates. */
  const rule = computed(() => (config.data.value?.closedText ? undefined : config.data.value))

  onShow(() => {
    const previous = memberId.value
    memberId.value = currentMemberId()
    // Everything on the page belongs to the member who has logged out.
    if (!previewId && previous && memberId.value !== previous) return void host.redirect(page.address)
    if (!isGuest.value) {
      if (config.status.value !== 'ready') void config.loadAnew()
      // The campaign may have begun in the meantime.
      else if (config.data.value?.closedText) void config.load()
    }
    if (!bestSellers.goods.value.length) void bestSellers.load()
  })

  return {
    config,
    rule,
    isGuest,
    bestSellers: bestSellers.goods,
    open: (goods: ShownGoods) => void (previewId || openGoods(goods)),
    add: ({ code }: ShownGoods) => void (previewId || addToCart(code, { countsEachTap: true })),
  }
}
