import type { GoodsListItem } from '@/common/goods/listRecords'
import { toFixed } from '@/common/values/prices'

const whole = (value: number) => toFixed(value, 0)

/** A price fraction in tenths (折). One that would round to the full price keeps its decimal. */
const tenths = (share: number) => (share < 0.95 ? whole(share * 10) : toFixed(share * 10, 1))

/** The tiers of a product's promotion: "满199减20", or "满2件9折" for a value of 0.9. */
export function promotionTiers({ promoType, promoRule }: Pick<GoodsListItem, 'promoType' | 'promoRule'>) {
  return (promoRule ?? '').split(',').flatMap((tier) => {
    const [from = NaN, value = NaN] = tier.split(':').map(parseFloat)
    if (Number.isNaN(from) || Number.isNaN(value)) return []
    if (promoType === 'DISCOUNT') return `满${whole(from)}件${tenths(value)}折`
    return promoType === 'PRODUCT' ? `满${whole(from)}减${whole(value)}` : []
  })
}
