import { openGoods } from '@/common/goods/knownGoods'
import type { BlockGoods } from './entries'

/** The operators typed the price, so the product page previews none: it charges its own. */
export function openBlockGoods(goods: BlockGoods) {
  if (goods.code) void openGoods({ ...goods, price: '' })
}
