import { toFixed } from '@/common/base/prices'
import type { GoodsListItem } from '@/common/goods/listRecords'

const whole = (value: number) => toFixed(value, 0)

/** In tenths of the price; what would round to the full price keeps its decimal. */
const folds = (share: number) => (share < 0.95 ? whole(share * 10) : toFixed(share * 10, 1))

/** What an order saves at each step of a goods' promotion: "满199减20", or "满2件9折" for a value of 0.9. */
export function promotionSteps({ promoType, promoRule }: Pick<GoodsListItem, 'promoType' | 'promoRule'>) {
  return (promoRule ?? '').split(',').flatMap((step) => {
    const [from = NaN, value = NaN] = step.split(':').map(parseFloat)
    if (Number.isNaN(from) || Number.isNaN(value)) return []
    if (promoType === 'DISCOUNT') return `满${whole(from)}件${folds(value)}折`
    return promoType === 'PRODUCT' ? `满${whole(from)}减${whole(value)}` : []
  })
}
