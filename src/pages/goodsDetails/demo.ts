/*
 * Gives demo queries for the product pages; `multipleSubjects` opens by topic or by product.
 */
import type { Demos } from '@/host'

export default {
  goodsDetailsPages: 'code=S654000191586',
  goodSkip: 'code=S654000191586',
  goodsImage: 'code=S654000191586',
  multipleSubjects: { 专题: 'configId=1', 同类商品: 'code=S654000191586' },
} satisfies Demos
