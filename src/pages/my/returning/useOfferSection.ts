import { Decimal } from 'decimal.js'
import { computed } from 'vue'
import type { CouponTerms } from '@/common/coupons/coupons'
import { findBatches } from '@/common/coupons/findBatches'
import type { GoodsSearchFields } from '@/common/goods/listRecords'
import { inOrderOf, searchGoods } from '@/common/goods/searchGoods'
import { useLoading } from '@/common/page/loading'

interface SectionKind {
  /** The page size for configured products, and the search that stands in for them. */
  configuredSize: number
  byPrice: GoodsSearchFields
  mostGoods?: number
}

export const SPECIAL: SectionKind = {
  configuredSize: 48,
  byPrice: { pageSize: 36, salesPriceMax: 400, isActivityType: 'Y' },
}
export const NO_THRESHOLD: SectionKind = {
  configuredSize: 100,
  byPrice: { pageSize: 15, salesPriceMax: 50 },
  mostGoods: 42,
}

const NO_COUPON: CouponTerms = { discount: 0, accrule: 0 }
const BEST_SELLERS = { currentPage: 1, sortViewType: false, isHaveGoods: true, sortType: 10, ismain: 1 } as const
/** Anything up to this length is a placeholder, not a list of product codes. */
const PLACEHOLDER_LENGTH = 7

async function findGoods(kind: SectionKind, singleCodes: string, { accrule }: CouponTerms) {
  if (singleCodes.length <= PLACEHOLDER_LENGTH) {
    const salesPriceMin = Decimal.add(accrule || 0, 1).toNumber()
    const { goods } = await searchGoods({ ...BEST_SELLERS, ...kind.byPrice, salesPriceMin })
    return goods
  }
  const { goods } = await searchGoods({ currentPage: 1, pageSize: kind.configuredSize, singleCodes })
  const found = goods.slice(0, kind.mostGoods)
  return inOrderOf(singleCodes.split(','), found)
}

/** Products priced with a coupon. They are searched once the coupon is known, because its threshold narrows them. */
export function useOfferSection(kind: SectionKind, configured: () => { batch?: string | null; codes?: string | null }) {
  const terms = useLoading<CouponTerms>(async () => (await findBatches(configured().batch))[0] ?? NO_COUPON, {
    onLoaded: () => void goods.load(),
  })
  const coupon = computed(() => terms.data.value ?? NO_COUPON)
  const goods = useLoading(() => findGoods(kind, configured().codes ?? '', coupon.value))
  /** The step that is under way, or that failed. */
  const step = computed(() => (terms.status.value === 'ready' ? goods : terms))

  return { terms, coupon, goods, step, load: terms.load }
}

export type OfferSection = ReturnType<typeof useOfferSection>
