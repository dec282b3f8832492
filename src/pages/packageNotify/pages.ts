/*
 * Declares the titles and names of the message pages, keyed by path.
 */
import type { PageRow } from '@/host'

export default {
  'pages/notifyListPage': { title: '消息通知', name: '消息通知列表', titleBar: true, pullDownRefresh: true },
  'pages/notifyDetailPage': { title: '消息通知', name: '消息通知详情' },
} satisfies Record<string, PageRow>
