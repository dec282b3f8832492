import { Decimal } from 'decimal.js'
import type { Calls } from '@/common/calls'
import { chosenCoupons } from '@/common/order/choices'
import type { Order } from '@/common/order/gates'
import type { OrderRecord } from '@/common/order/record'
import { failureText, request } from '@/common/request'
import { systemInfo } from '@/common/systemInfo'

const PATH = 'ORDERTK/order/v2/buildShare'

/**
 * Tells the shop when its server counts otherwise than the phone; the order goes on all the same. Resolves to what
 * hinders it.
 */
export async function compareTotals(fields: Calls[typeof PATH]['fields'], own: string, loading: boolean) {
  try {
    const reply = await request.LumoRequest(PATH, fields, { login: true, loading })
    const total = Decimal.sum(0, ...Object.values(reply.object ?? {}).map(({ paymentFee }) => paymentFee))
    if (total.eq(own)) return
    const reqDic = JSON.stringify({ ...fields, old_totlePrice: own, new_totlePrice: total.toNumber() })
    void systemInfo.esInsert({ reqUrl: PATH, reqDic, message: JSON.stringify(reply) }, 'requestError')
  } catch (error) {
    return failureText(error)
  }
}

/** The chosen coupons, under the names of pre-check and creation. */
export function couponFields({ record, choices }: Pick<Order<OrderRecord>, 'record' | 'choices'>) {
  const { older, goods, member } = chosenCoupons(record, choices)
  return { couponNo: older?.couponNo, couponsOrderItemNo: goods?.couponsNo, couponsOrderMemberNo: member?.couponsNo }
}
