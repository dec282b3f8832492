import type { PageRow } from '@/host'

const picture = { title: '免费领红包', screen: 'pages/packageRedPacketDilated/pages/redPacketDilatedIndex' }
const withdrawal = { ...picture, title: '红包余额' }
const rules = { title: '活动规则', screen: 'pages/packageRedPacketDilated/pages/redPacketDilatedRule' }

export default {
  'pages/redPacketDilatedIndex': picture,
  'pages/redPacketDilatedRule': rules,
  'pages/redPacketDilatedHelp': picture,
  'pages/redPacketDilatedWithdraw': withdrawal,
  'pages/redPacketDilated618Index': picture,
  'pages/redPacketDilated618Rule': rules,
  'pages/redPacketDilated618Help': picture,
  'pages/redPacketDilated618Withdraw': withdrawal,
  'pages/redPacketDilated11Index': picture,
  'pages/redPacketDilated11Rule': rules,
  'pages/redPacketDilated11Help': picture,
  'pages/redPacketDilated11Withdraw': withdrawal,
} satisfies Record<string, PageRow>
