/*
 * Titles and window options of the staff's code pages; only the record list has pull-down refresh.
 */
import type { PageRow } from '@/host'

export default {
  'pages/memberAwardListPage': { title: '兑换记录', titleBar: true, pullDownRefresh: true },
  'pages/memberAwardPage': { title: '兑换码核销', titleBar: true },
  'pages/memberAwardResultPage': { title: '兑换码详情', titleBar: true },
  'pages/memberMakeCodePage': { title: '生成兑换码' },
} satisfies Record<string, PageRow>
