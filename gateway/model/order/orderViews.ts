/*
 * Turns stored orders into the records that the order pages read, and finds orders on behalf of
 * the calling member. Amounts kept as strings become numbers on the way out, and the three kinds
 * of receiver are folded into one shape. `ownOrder` goes through `ownOrders`, so another member's
 * order is refused with the same words as an unknown number.
 */
import type { OrderDetail, OrderItem } from '../../../src/pages/order/orderRecords'
import { memberOf, Refusal, type Call } from '../../kit'
import { fullAddress } from '../delivery/addresses'
import { optionsText } from '../goods/goodsViews'
import type { Order } from './order'
import { findOrders } from './orders'

export const itemOf = ({
  id,
  goods,
  qty,
  price,
  amount,
  gold,
  points,
  isReviewed,
}: Order['lines'][number]): OrderItem => ({
  id,
  singleCode: goods.code,
  singleTitle: goods.title,
  singleProps: optionsText(goods.options),
  singleImageUrl: goods.pictures[0]!,
  salesPrice: Number(price),
  salesTotalFee: Number(amount),
  qty,
  procPoint: points ?? 0,
  hasComment: !!isReviewed,
  couponsBalance: Number(gold),
})

export function receiverOf({ receiver }: Order): Pick<OrderDetail, 'selfTakeId' | 'receiverObject'> {
  if (receiver.kind === 'home') {
    const { address } = receiver
    return {
      selfTakeId: null,
      receiverObject: {
        receiverName: address.recvLinkman,
        receiverMobile: address.recvMobile,
        receiverCertNo: address.idCard || null,
        completeAddress: fullAddress(address),
      },
    }
  }
  // Both remaining kinds fill `selfTakeId` with readable text, whereas home delivery leaves it
  // null.
  const [store, receiverMobile] =
    receiver.kind === 'store'
      ? [`${receiver.point.selfTakeStoreName} ${receiver.point.selfTakeAddress}`, receiver.point.selfTakeTel]
      : ['门店现场自提', receiver.mobile]
  return {
    selfTakeId: store,
    receiverObject: { receiverName: '到店自提', receiverMobile, receiverCertNo: null, completeAddress: '' },
  }
}

/** One of the calling member's orders, or all that are paid together. */
export function ownOrders(call: Pick<Call, 'shop' | 'member'>, number: string | undefined) {
  const member = memberOf(call)
  const orders = findOrders(call.shop, number ?? '')
  // Checking the first order is enough, as `placeOrder` gives one member to orders that share a
  // root number. `findOrders` throws rather than return an empty list.
  if (orders[0]!.memberId !== member.id) throw new Refusal('订单不存在')
  return orders
}

export function ownOrder(call: Pick<Call, 'shop' | 'member'>, orderNo: string | undefined) {
  // `findOrders` adds siblings and also accepts a root number, so the exact match is still needed;
  // a root number by itself is refused here.
  const order = ownOrders(call, orderNo).find((one) => one.orderNo === orderNo)
  if (!order) throw new Refusal('订单不存在')
  return order
}
