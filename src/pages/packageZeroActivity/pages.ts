/*
 * Titles and names of the raffle's seven pages. The help page has a name but no title, and only
 * the winners' page asks for a title bar and pull-down refresh.
 */
import type { PageRow } from '@/host'

export default {
  'pages/zeroActivityPage': { title: '0元抽大牌' },
  'pages/zeroActivityRulePage': { title: '活动规则', name: '0元抽大牌规则' },
  'pages/zeroActivityHelpPage': { name: '0元抽大牌助力' },
  'pages/zeroActivityDetailPage': { title: '宝贝详情', name: '0元抽大牌详情' },
  'pages/zeroActivityWinningRecordPage': {
    title: '中奖公告',
    name: '0元抽大牌中奖公告',
    titleBar: true,
    pullDownRefresh: true,
  },
  'pages/zeroActivityRaffleRecordPage': { title: '抽奖记录', name: '0元抽大牌抽奖记录' },
  'pages/zeroActivityListPage': { title: '下期预告', name: '0元抽大牌下期预告' },
} satisfies Record<string, PageRow>
