import type { PageRow } from '@/host'

export default {
  'pages/notifyListPage': { title: '消息通知', titleBar: true, pullDownRefresh: true },
  'pages/notifyDetailPage': { title: '消息通知' },
} satisfies Record<string, PageRow>
