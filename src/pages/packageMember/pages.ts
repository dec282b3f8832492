import type { PageRow } from '@/host'

export default {
  'pages/memberIndexPage': { title: '会员权益' },
  'pages/memberStrategyPage': { title: '会员攻略' },
  'pages/memberRulePage': { title: '查看规则' },
  'pages/memberCustomerPage': { title: '专属客服' },
  'pages/memberOpenPage': { title: '领取会员权益' },
} satisfies Record<string, PageRow>
