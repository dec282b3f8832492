/*
 * Gives the product's question list and the member's own list their titles.
 */
import type { PageRow } from '@/host'

export default {
  'pages/productQuestionListPage': { title: '商品问答', name: '商品问答列表' },
  'pages/myProductQuestionListPage': { title: '我的问答', name: '我的问答列表' },
} satisfies Record<string, PageRow>
