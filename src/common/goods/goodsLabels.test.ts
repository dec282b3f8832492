/*
 * Checks which labels a product earns and in what order, before any list is cut or shortened.
 */
import { expect, it } from 'vitest'
import { getSystemTime } from '@/common/values/dates'
import { addCommodityLabel } from './goodsLabels'

// The card label goes in at index 1 after the selection label did, so it ends up ahead of it. With
// no sales label, 香港 stays first.
it.each([
  {
    goods: { salesCount: 900, activityType: 'PRODUCT', canUseConpon: 1, isStrictSelection: 'Y', balanceRatio: '50' },
    labels: ['人气商品', '部份支持购物卡支付', '大牌精选', '满减', '可用券'],
  },
  { goods: { salesCount: 0, sevenDaySalesCount: 11, updateAt: getSystemTime() }, labels: ['本周爆品', '新品'] },
  { goods: { thirtyDaySalesCount: 51, deliveryPlace: 'null', balanceRatio: 0 }, labels: [] },
  { goods: { activityType: 'LABEL', canUseConpon: 1, isStrictSelection: 'Y' }, labels: ['限时立减'] },
  { goods: { activityType: 'LABEL', tagName: '周年庆', isStrictSelection: 'Y' }, labels: ['周年庆', '大牌精选'] },
  { goods: { balanceRatio: '100', deliveryPlace: '香港' }, labels: ['香港', '购物卡支付'] },
])('labels $goods', ({ goods, labels }) => expect(addCommodityLabel(goods)).toEqual(labels))
