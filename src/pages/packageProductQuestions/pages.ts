import type { PageRow } from '@/host'

export default {
  'pages/productQuestionListPage': { title: '商品问答' },
  'pages/myProductQuestionListPage': { title: '我的问答' },
} satisfies Record<string, PageRow>
