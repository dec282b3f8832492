import type { Calls } from '@/common/calls'
import { ignoreFailure, request } from '@/common/server/request'
import { amountOf } from '@/common/values/sentValues'
import type { Gate } from './gates'
import type { OrderAmounts, OrderRecord } from './record'
import type { Order } from './useOrder'

const GIFT = 'PRODUCTTK/single/v2/getCashBackGive'

/**
 * The cash-back points that an order earns, for its `cashBackFeeGive`. `lookUp` goes among the gates and never stops
 * the order: without fields, or after a failure, the amount is 0.
 */
export function cashBackGift<Confirmed extends OrderRecord, Amounts extends OrderAmounts>(
  fieldsOf: (order: Order<Confirmed, Amounts>) => Calls[typeof GIFT]['fields'] | undefined,
) {
  let amount = 0
  const lookUp: Gate<Confirmed, Amounts> = async (order) => {
    const fields = fieldsOf(order)
    const reply = fields && (await request.LumoRequest(GIFT, fields, { login: true }).catch(ignoreFailure))
    amount = amountOf(reply?.object)
    return undefined
  }
  return { lookUp, amount: () => amount }
}
