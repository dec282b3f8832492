/*
 * Gives the search pages sample queries to open with, some under a name.
 */
import type { Demos } from '@/host'

export default {
  searchAssociatePages: '',
  searchListPages: {
    有结果: 'listType=search&searchVua=面霜',
    无结果: 'listType=search&searchVua=火箭',
    积分商城: 'listType=jfShop&sTitle=积分商城',
  },
  brandPages: 'id=2101',
  LUMOshoppingCard: '',
} satisfies Demos
