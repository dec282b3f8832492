/*
 * Lists the eight pages of the annual statement folder as demos, checked against `Demos`.
 */
import type { Demos } from '@/host'

export default {
  annualStatementPageA: '',
  annualStatementPageB: '',
  annualStatementPage: '',
  annualStatementPageC: '',
  annualStatementPageD: '',
  annualStatementPageE: '',
  annualStatementPageF: '',
  choiceness: '',
} satisfies Demos
