/*
 * Sample queries for the message pages; only the letter takes one.
 */
import type { Demos } from '@/host'

export default {
  'pages/notifyListPage': '',
  'pages/notifyDetailPage': 'rid=sys-2',
} satisfies Demos
