import type { PageRow } from '@/host'

export default {
  'pages/notifyListPage': {},
  'pages/notifyDetailPage': {},
} satisfies Record<string, PageRow>
