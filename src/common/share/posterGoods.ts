import { Decimal } from 'decimal.js'
import type { PosterGoods } from '@/common/goods/detailRecords'

export const priceLabels: Record<string, string | undefined> = {
  ordinary: '特惠价',
  LABEL: '活动价',
  seckill: '秒杀价',
  Group: '团购价',
}

/** Such as "8.3折". Empty when the old price is missing or not noticeably higher. */
export function discountOf(goods: Pick<PosterGoods, 'commodity_price' | 'commodity_old_price'>) {
  const [price, oldPrice] = [Number(goods.commodity_price), Number(goods.commodity_old_price)]
  if (!(price < oldPrice)) return ''
  const tenths = new Decimal(price).times(10).div(oldPrice).toFixed(1, Decimal.ROUND_HALF_UP)
  return tenths === '10.0' ? '' : `${tenths}折`
}

export const PRICE_NOTE = '*以上活动价具有时效性，最终活动及价格以实际价格为准'
