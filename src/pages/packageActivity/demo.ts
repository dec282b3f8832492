import type { Demos } from '@/host'

/** The staff member's encrypted number and open id, as a shared link carries them. */
const GRID_SHARER = 'mobileNumber=Qm%2BMTM4MDAxMzgwMDE%2Fe7A%3D%3D&openId=o-13800138001'

export default {
  'pages/luckyDailyPage': 'pageId=00000000&luckdrawId=33444',
  'pages/activityIndexPage': '',
  'pages/activityHelpPage': 'c=1',
  'pages/luckyGrid': 'pageId=3000',
  'pages/luckyShare': `pageId=3000&${GRID_SHARER}`,
  'pages/luckyList': { 有奖品: 'pageId=3000', 未中奖: 'pageId=3529' },
  'pages/luckyWheelPage': '',
  'pages/luckyWheelRecordPage': '',
} satisfies Demos
