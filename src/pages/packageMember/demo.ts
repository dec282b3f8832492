/*
 * Maps each member page to its demo queries, empty where none is needed.
 */
import type { Demos } from '@/host'

export default {
  'pages/memberIndexPage': '',
  'pages/memberOpenPage': { 自己打开: '', 导购邀请: 'memberGuider=LD6T01' },
  'pages/memberStrategyPage': '',
  'pages/memberRulePage': '',
  'pages/memberCustomerPage': '',
} satisfies Demos
