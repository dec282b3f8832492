/*
 * Sample queries by page; the result page has three, named by the code's state.
 */
import type { Demos } from '@/host'

export default {
  'pages/memberAwardListPage': '',
  'pages/memberAwardPage': '',
  'pages/memberAwardResultPage': { 未兑换: 'c=13905740001', 已兑换: 'c=13905740002', 已过期: 'c=13905740041' },
  'pages/memberMakeCodePage': '',
} satisfies Demos
