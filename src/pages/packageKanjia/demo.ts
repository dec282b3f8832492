/*
 * Offers sample queries for each of the bargain pages, keyed by page path and then by a label for
 * the situation shown. `detail` leaves out `&id=` when no bargain id is given, as in the
 * not-yet-started sample.
 */
import type { Demos } from '@/host'

// Activities and bargains from gateway/model/campaigns/bargains.ts.
const detail = (code: string, id?: number) => `alias=kj01&product_code=${code}${id ? `&id=${id}` : ''}`

export default {
  'pages/kanJiaListPage': { 进行中: 'alias=kj01', 未开始: 'alias=kj02', 已结束: 'alias=kj00' },
  'pages/kanJiaDetailPage': {
    砍价中: detail('S465000140542', 504),
    未发起: detail('S730000152858'),
    待购买: detail('S220000208760', 503),
    待兑换: detail('S200000208200', 502),
    帮好友砍: detail('S440000207720', 505),
  },
  'pages/kanJiaMyListPage': { 进行中: 'alias=kj01', 已结束: 'alias=kj00', 还未发起: 'alias=kj02' },
  'pages/kanJiaCreateOrderPage': {
    奖品换购: 'activityOrderId=AO1001',
    免费奖品: 'activityOrderId=AO1002',
    门店自提: 'activityOrderId=AO1003',
  },
} satisfies Demos
