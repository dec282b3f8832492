import type { PageRow } from '@/host'

export default {
  'pages/activityIndexPage': { title: '2022领元宵红包', props: { type: '红包活动页' } },
  'pages/activityHelpPage': {
    title: '2022领元宵红包',
    screen: 'pages/packageActivity/pages/activityIndexPage',
    props: { type: '红包助力页' },
  },
  'pages/luckyGrid': {},
  'pages/luckyShare': { title: '幸运大抽奖分享', titleBar: true },
  'pages/luckyList': { title: '中奖记录', titleBar: true },
  'pages/luckyDailyPage': { title: '天天领红包', titleBar: true },
  'pages/luckyWheelPage': { title: '禾岚积分大转盘', background: 'var(--red)' },
  'pages/luckyWheelRecordPage': { title: '中奖记录', background: 'var(--red)' },
} satisfies Record<string, PageRow>
