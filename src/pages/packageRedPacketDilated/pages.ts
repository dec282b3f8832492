/*
 * Titles, names and screens of the twelve campaign pages: three editions (520, 618 and 双11) with
 * four pages each. The parts that the editions share stand in three constants, and each row
 * spreads one of them and adds its own name, so a change to a constant reaches every edition at
 * once.
 */
import type { PageRow } from '@/host'

const picture = { title: '免费领红包', screen: 'pages/packageRedPacketDilated/pages/redPacketDilatedIndex' }
/**
 * Keeps the screen of `picture` and replaces its title only, because the later key wins over the
 * spread.
 */
const withdrawal = { ...picture, title: '红包余额' }
const rules = { title: '活动规则', screen: 'pages/packageRedPacketDilated/pages/redPacketDilatedRule' }

export default {
  'pages/redPacketDilatedIndex': { ...picture, name: '520红包膨胀主页' },
  'pages/redPacketDilatedRule': { ...rules, name: '520红包膨胀规则页' },
  'pages/redPacketDilatedHelp': { ...picture, name: '520红包膨胀助力页' },
  'pages/redPacketDilatedWithdraw': { ...withdrawal, name: '520红包膨胀提现页' },
  'pages/redPacketDilated618Index': { ...picture, name: '618红包膨胀主页' },
  'pages/redPacketDilated618Rule': { ...rules, name: '618红包膨胀规则页' },
  'pages/redPacketDilated618Help': { ...picture, name: '618红包膨胀助力页' },
  'pages/redPacketDilated618Withdraw': { ...withdrawal, name: '618红包膨胀提现页' },
  'pages/redPacketDilated11Index': { ...picture, name: '双11红包膨胀主页' },
  'pages/redPacketDilated11Rule': { ...rules, name: '双11红包膨胀规则页' },
  'pages/redPacketDilated11Help': { ...picture, name: '双11红包膨胀助力页' },
  'pages/redPacketDilated11Withdraw': { ...withdrawal, name: '双11红包膨胀提现页' },
} satisfies Record<string, PageRow>
