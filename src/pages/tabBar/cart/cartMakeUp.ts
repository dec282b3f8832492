import { ruleText } from '@/common/goods/promotionRule'
import { goodsListPage, type GoodsListQuery } from '@/common/links/pageAddresses'
import { schemeHandler } from '@/common/links/schemeHandler'
import type { SelectionTotals } from './cartRequests'

/** The tiers of a promotion, lowest first: "满99减10" or "满2件8.5折". */
export function tierTexts({
  activityType,
  ruleList,
}: Pick<SelectionTotals['cartProductObject'][number], 'activityType' | 'ruleList'>) {
  const tiers = ruleList.toSorted((first, second) => first.accrule - second.accrule)
  return activityType === 'PRODUCT' || activityType === 'DISCOUNT'
    ? tiers.map((tier) => ruleText(activityType, tier))
    : []
}

const openGoodsList = (query: GoodsListQuery) => schemeHandler.gotoPage(goodsListPage(query))

/** Lists the products that count towards the same promotion. */
export const openPromotionGoods = (activityId: string | null) =>
  openGoodsList({ listType: 'LUMOPromo', searchVua: activityId ?? '', sTitle: '活动专区' })

interface Reduction {
  accrule: number
  couponsBatchCode: string
}

/** Lists a warehouse's products that count towards a full-reduction coupon. `searchVua` is their lowest price. */
export const openReductionGoods = (name: string, { accrule, couponsBatchCode }: Reduction, warehouseId: string) =>
  openGoodsList({
    listType: 'myCoupon',
    searchVua: String(Math.min(accrule, 100)),
    sTitle: name,
    need_login: '0',
    batchCode: couponsBatchCode,
    warehouseId,
  })

/** Lists the products that count towards a warehouse's free shipping. */
export const openWarehouseGoods = (id: string, name: string) =>
  openGoodsList({ listType: 'JD', searchVua: '', sTitle: name, mergeWarehoseId: id })
