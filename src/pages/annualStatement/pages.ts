/*
 * Describes the eight pages of this folder. Just `annualStatementPageA` sets a background, and
 * `choiceness` alone turns on pull-down refresh. `annualStatementPageE` has a name but no title.
 */
import type { PageRow } from '@/host'

export default {
  annualStatementPageA: { title: '年度报告', background: '#170B38' },
  annualStatementPageB: { title: '测试页面', titleBar: true },
  // Trial pages, which only a link reaches.
  annualStatementPageF: { title: '年度账单6', name: '测试订阅', titleBar: true },
  annualStatementPage: { title: '年度账单', titleBar: true },
  choiceness: { title: '精选', titleBar: true, pullDownRefresh: true },
  annualStatementPageC: { title: '年度账单4', titleBar: true },
  annualStatementPageD: { title: '年度账单5' },
  annualStatementPageE: { name: '语音助手', titleBar: true },
} satisfies Record<string, PageRow>
