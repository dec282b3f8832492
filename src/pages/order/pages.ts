/*
 * Maps the key of each order page to its title and, for some pages, a separate `name` or a
 * `titleBar` flag; `satisfies` checks the rows against `PageRow` and still keeps the literal keys.
 */
import type { PageRow } from '@/host'

export default {
  createOrder: { title: '提交订单', name: '创建订单' },
  payOrderPages: { title: '支付', name: '支付页面' },
  paySuccessPages: { title: '支付结果', name: '支付结果页' },
  showOrder: { title: '订单列表' },
  detailOrder: { title: '订单详情' },
  logisticsInformationPages: { title: '物流信息' },
  refundPages: { title: '申请退款', titleBar: true },
  refundSuccessPages: { title: '申请售后结果', titleBar: true },
  refundListPages: { title: '申请售后列表' },
  appPayOrderPages: { title: '支付' },
  integralSubmitOrder: { title: '提交订单', name: '提交积分订单页' },
  purchaseNotes: { title: '用户购买须知', titleBar: true },
  orderCourtesy: { title: '创建订单-下单有礼' },
} satisfies Record<string, PageRow>
