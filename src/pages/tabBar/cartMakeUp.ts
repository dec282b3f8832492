import { Decimal } from 'decimal.js'
import { schemeHandler } from '@/common/links/schemeHandler'
import { writeQuery } from '@/host'
import type { CartLinePrice } from './cartRecords'

type Steps = Pick<CartLinePrice, 'activityType' | 'ruleList'>

/** The steps of a promotion, the nearest first: "满99减10" or "满2件8.5折". */
export function stepTexts({ activityType, ruleList }: Steps) {
  const steps = (ruleList ?? []).toSorted((first, second) => Number(first.accrule) - Number(second.accrule))
  if (activityType === 'PRODUCT') return steps.map(({ accrule, discount }) => `满${accrule}减${discount}`)
  if (activityType !== 'DISCOUNT') return []
  return steps.map(({ accrule, discount }) => `满${accrule}件${new Decimal(discount).times(10)}折`)
}

function openGoodsList(listType: string, searchVua: string, sTitle: string, more: Record<string, string> = {}) {
  schemeHandler.gotoPage(`/pages/search/searchListPages?${writeQuery({ listType, searchVua, sTitle, ...more })}`)
}

/** Goods that count for the same promotion. */
export const openPromotionGoods = (activityId: string | null) =>
  openGoodsList('LUMOPromo', activityId ?? '', '活动专区')

interface Reduction {
  accrule: number
  couponsBatchCode: string
}

/** Goods of a warehouse that count for a coupon for large orders, up to a price of 100. */
export const openReductionGoods = (name: string, { accrule, couponsBatchCode }: Reduction, warehouseId: string) =>
  openGoodsList('myCoupon', String(Math.min(accrule, 100)), name, {
    need_login: '0',
    batchCode: couponsBatchCode,
    warehouseId,
  })

/** Goods that are sent free together. */
export const openWarehouseGoods = (id: string, name: string) => openGoodsList('JD', '', name, { mergeWarehoseId: id })
