/*
 * Gives demo queries for two pages directly in `src/pages`, one of them with two named states.
 */
import type { Demos } from '@/host'

export default {
  rf: { 显示编号: 'id=77', 打开商品: 'singleCode=S654000191586' },
  unsubscribe: '',
} satisfies Demos
