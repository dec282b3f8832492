import { Decimal } from 'decimal.js'
import { localStore } from '@/common/storage/localStore'

/** The most 福豆 that an order of one piece earns: a share of the margin. Call it in a `computed`: the rate may come late. */
export function cashBackOf(price: Decimal.Value, cost: Decimal.Value, defaultRate: number) {
  const { cash_back_fee_rate_conf } = localStore.getLumo_appStartDataCache() || {}
  const rate = Number(cash_back_fee_rate_conf?.cash_back_fee_rate ?? defaultRate)
  return Decimal.max(new Decimal(price).minus(cost).times(rate), 0).toFixed(2)
}
