import type { PageRow } from '@/host'

export default {
  'pages/redPacketDilatedIndex': { title: '免费领红包' },
  'pages/redPacketDilatedRule': { title: '活动规则' },
  'pages/redPacketDilatedHelp': { title: '免费领红包' },
  'pages/redPacketDilatedWithdraw': { title: '红包余额' },
  'pages/redPacketDilated618Index': { title: '免费领红包' },
  'pages/redPacketDilated618Rule': { title: '活动规则' },
  'pages/redPacketDilated618Help': { title: '免费领红包' },
  'pages/redPacketDilated618Withdraw': { title: '红包余额' },
  'pages/redPacketDilated11Index': { title: '免费领红包' },
  'pages/redPacketDilated11Rule': { title: '活动规则' },
  'pages/redPacketDilated11Help': { title: '免费领红包' },
  'pages/redPacketDilated11Withdraw': { title: '红包余额' },
} satisfies Record<string, PageRow>
