/*
 * Lists sample queries for the order pages. A page has either one query or several under labels,
 * and the order numbers used more than once are constants, so the entries stay in step.
 */
import type { Demos } from '@/host'

// Orders of the demo member, from gateway/data/pastOrders.ts.
const UNPAID = '202600000000000101'
/**
 * A merged payment is opened by this number in the same orderNo field as a single order.
 */
const MERGED = 'R202600000000000100'
/**
 * The refund entry also derives its orderId from this number by putting an "O" in front.
 */
const PAID = '202600000000000201'
const SHIPPED = '202600000000000301'

/**
 * satisfies checks the entries against Demos but keeps their exact keys and texts as the type.
 */
export default {
  createOrder: 'codes=S654000191586&qty=1',
  appPayOrderPages: 'codes=S654000191586&qty=1',
  integralSubmitOrder: {
    积分足够: 'ids=S660000203080&nums=1&listId=1001',
    积分不足: 'ids=S795000152886&nums=1&listId=1001',
  },
  payOrderPages: { 单个订单: `orderNo=${UNPAID}`, 合并支付: `orderNo=${MERGED}` },
  paySuccessPages: `money=20.20&order_number=${PAID}`,
  showOrder: { 全部: 'orderStatus=0', 待付款: 'orderStatus=1' },
  detailOrder: {
    待付款: `orderNo=${UNPAID}`,
    合并支付: 'orderNo=202600000000000102',
    待发货: `orderNo=${PAID}`,
    待收货: `orderNo=${SHIPPED}`,
    已完成: 'orderNo=202600000000000401',
    积分订单: 'orderNo=202600000000000402',
    门店自提: 'orderNo=202600000000000403',
    已取消: 'orderNo=202600000000000501',
    退款中: 'orderNo=202600000000000601',
    已退款: 'orderNo=202600000000000701',
  },
  logisticsInformationPages: { 国内: `orderNo=${SHIPPED}`, 海外: 'orderNo=202600000000000302' },
  refundPages: `orderNo=${PAID}&orderId=O${PAID}`,
  refundSuccessPages: '',
  refundListPages: '',
  purchaseNotes: '',
  orderCourtesy: '',
} satisfies Demos
