/*
 * Gives the pages of this package their titles, names and look, keyed by route. Two routes share
 * one screen: `activityHelpPage` points to the screen of `activityIndexPage`, and the `type` prop
 * tells that screen which of them is open.
 */
import type { PageRow } from '@/host'

export default {
  'pages/activityIndexPage': { title: '2022领元宵红包', name: '红包活动页', props: { type: '红包活动页' } },
  'pages/activityHelpPage': {
    title: '2022领元宵红包',
    name: '红包助力页',
    screen: 'pages/packageActivity/pages/activityIndexPage',
    props: { type: '红包助力页' },
  },
  'pages/luckyGrid': { name: '大转盘主页' },
  // The event log has always known these two by each other's name.
  'pages/luckyShare': { title: '幸运大抽奖分享', name: '大转盘中奖列表', titleBar: true },
  'pages/luckyList': { title: '中奖记录', name: '大转盘分享页面', titleBar: true },
  'pages/luckyDailyPage': { title: '天天领红包', titleBar: true },
  'pages/luckyWheelPage': { title: '禾岚积分大转盘', name: '禾岚积分惊喜大转盘', background: 'var(--red)' },
  'pages/luckyWheelRecordPage': { title: '中奖记录', name: '禾岚积分惊喜大转盘中奖记录', background: 'var(--red)' },
} satisfies Record<string, PageRow>
