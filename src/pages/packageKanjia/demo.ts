import type { Demos } from '@/host'

export default {
  'pages/kanJiaCreateOrderPage': {
    奖品换购: 'activityOrderId=AO1001',
    免费奖品: 'activityOrderId=AO1002',
    门店自提: 'activityOrderId=AO1003',
  },
} satisfies Demos
