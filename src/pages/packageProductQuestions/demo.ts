/*
 * Maps both question pages to a query naming the same product.
 */
import type { Demos } from '@/host'

export default {
  'pages/productQuestionListPage': 'code=S654000191586',
  'pages/myProductQuestionListPage': 'code=S654000191586',
} satisfies Demos
