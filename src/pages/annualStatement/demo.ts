import type { Demos } from '@/host'

export default {
  annualStatementPageA: '',
  annualStatementPage: '',
  annualStatementPageC: '',
  annualStatementPageD: '',
  annualStatementPageE: '',
  annualStatementPageF: '',
  choiceness: '',
} satisfies Demos
