/*
 * Maps the paths of the member pages to their titles and background. `satisfies` checks the rows
 * against PageRow while the type keeps the literal paths as keys.
 */
import type { PageRow } from '@/host'

export default {
  'pages/memberIndexPage': { title: '会员权益', name: '会员权益首页', background: 'var(--night)' },
  'pages/memberStrategyPage': { title: '会员攻略', name: '会员权益攻略', background: 'var(--night)' },
  'pages/memberRulePage': { title: '查看规则', name: '会员权益规则', background: 'var(--night)' },
  'pages/memberCustomerPage': { title: '专属客服', name: '会员权益客服', background: 'var(--night)' },
  'pages/memberOpenPage': { title: '领取会员权益', background: 'var(--night)' },
} satisfies Record<string, PageRow>
