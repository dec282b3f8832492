import type { PageRow } from '@/host'

export default {
  annualStatementPageA: { title: '年度报告' },
  annualStatementPageF: { title: '年度账单6' },
  annualStatementPage: { title: '年度账单' },
  choiceness: { title: '精选' },
  annualStatementPageC: { title: '年度账单4' },
  annualStatementPageD: { title: '年度账单5' },
  annualStatementPageE: {},
} satisfies Record<string, PageRow>
