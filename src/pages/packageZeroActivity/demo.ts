/*
 * Supplies the queries with which the demo opens the raffle pages, all for raffle 10. The detail
 * page appears once for each stage and result of an item.
 */
import type { Demos } from '@/host'

// Raffles and items from gateway/model/campaigns/raffles.ts.
const item = (id: number, memberId = 'M-1') => `activityId=10&activityCid=${id}&memberId=${memberId}`

/**
 * The help page gets "M-2" as the inviting member, while the detail links use the default "M-1".
 */
export default {
  'pages/zeroActivityPage': 'activityId=10',
  'pages/zeroActivityListPage': 'activityId=10',
  'pages/zeroActivityRulePage': 'activityId=10',
  'pages/zeroActivityDetailPage': {
    未开始: item(124),
    抽奖中: item(123),
    开奖中: item(122),
    已中奖: item(121),
    未中奖: item(120),
  },
  'pages/zeroActivityHelpPage': { 好友的邀请: item(123, 'M-2'), 已开奖: item(121, 'M-2') },
  'pages/zeroActivityRaffleRecordPage': { 全部: 'activityId=10', 中奖: 'activityId=10&type=1' },
  'pages/zeroActivityWinningRecordPage': 'activityId=10',
} satisfies Demos
