/*
 * Works out the tracking of an order's parcels from the time since shipment and a fixed timetable,
 * so no events are stored. An order that has not shipped gets null in place of a list.
 */
import { ok, type Answers } from '../../kit'
import type { Order } from '../../model/order/order'
import { ownOrder } from '../../model/order/orderViews'
import { HOUR } from '../../time'

/** The carrier's tracking events, by hours since shipment. */
const steps: [after: number, text: (order: Order) => string][] = [
  [0, ({ warehouse }) => `【${warehouse.name}】您的包裹已出库，正在等待揽收`],
  [4, () => '快递员已揽收，包裹正发往转运中心'],
  [16, () => '【杭州转运中心】包裹已到达，正发往目的地'],
  [40, () => '【宁波集散中心】包裹已到达，准备派送'],
  [52, () => '快递员正在派送，请保持电话畅通'],
  [55, () => '您的包裹已签收，感谢使用，期待再次为您服务'],
]

const DELIVERED = 3

const answers: Answers = {
  'ORDERTK/order/v1/searchRoute'(call) {
    const order = ownOrder(call, call.fields.orderNo)
    const shippedAt = order.since.shipped
    if (shippedAt === undefined) return ok({ dispatchs: null })

    const isForeign = order.warehouse.kind === 'overseas'
    // An event shows once its hour is reached: 20 hours after shipment those at 0, 4 and 16 have
    // passed.
    const passed = steps.filter(([after]) => shippedAt + after * HOUR <= call.shop.now())
    // Each line names its parcel; the first two lines share one.
    const dispatchs = order.lines.map((_, line) => {
      const parcel = Math.max(0, line - 1)
      // The second parcel leaves the warehouse a little later.
      const routes = passed.slice(0, Math.max(1, passed.length - parcel))
      // Events go out newest first, each moved by the parcel's index in hours, so the 4-hour event
      // of parcel 1 is dated 5 hours after shipment.
      return {
        mailNumber: `QF${order.orderNo.slice(-12)}${parcel + 1}`,
        expressName: isForeign ? 'null' : '栖风快递',
        redirectUrl: `${call.origin}/o/${isForeign ? 'parcel-tracking' : 'express'}?num=`,
        status: routes.length === steps.length ? DELIVERED : 0,
        routes: routes
          .map(([after, text]) => ({ context: text(order), eventTime: shippedAt + (after + parcel) * HOUR }))
          .toReversed(),
      }
    })
    return ok({ dispatchs })
  },
}

export default answers
