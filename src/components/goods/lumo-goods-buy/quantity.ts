/** The quantity fields of a product record. */
export interface QuantityRules {
  qty: number
  /** The step. */
  addCount: number
  minAmount: number
  buyLimit: number
  currentStock: number
}

export const largestQuantity = ({ buyLimit, currentStock }: QuantityRules) => Math.min(buyLimit, currentStock)

/** The next larger quantity, or why there is none. */
export function moreOf(goods: QuantityRules): number | string {
  const largest = largestQuantity(goods)
  if (goods.qty < largest) return Math.min(goods.qty + goods.addCount, largest)
  return goods.currentStock <= 0 ? '库存不足' : `超出最大限购数量${largest}件`
}

/** The next smaller quantity, or why there is none. */
export function fewerOf({ qty, addCount, minAmount }: QuantityRules): number | string {
  return qty - addCount >= minAmount ? qty - addCount : '小于最小购买数量'
}
