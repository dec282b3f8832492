import type { Demos } from '@/host'

export default {
  'pages/memberRulePage': '',
  'pages/memberCustomerPage': '',
} satisfies Demos
