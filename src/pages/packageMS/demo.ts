/*
 * Gives sample queries for the pages of this package: one query string for a page, or several,
 * each under a label for the case it opens.
 */
import type { Demos } from '@/host'

export default {
  'pages/msIndexPage': { 抢购中: 'c=4201', 即将开抢: 'c=4201&selectI=2', 浏览得红包: 'c=6457&prizeCashId=P1' },
  'pages/msActivityPage': 'c=8781',
  'pages/msDetailPage': {
    抢购中: 'c=38-0-0-0',
    即将开抢: 'c=8044-2-0-0',
    已抢光: 'c=8044-1-5-0',
    已结束: 'c=8044-0-0-0',
    活动价: 'c=8781-1-0-0&type=activity',
    每日特价: 'c=8044-1-0-0&punchCardType=1',
  },
  'pages/msSubmitOrder': 'ids=38-0-0-0&nums=1',
  'pages/ativityPoductDetails': '',
  'pages/msIndex': 'c=4201',
  'pages/msDetail': 'c=38-0-0-0',
} satisfies Demos
