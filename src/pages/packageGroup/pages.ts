/*
 * Describes the pages of the group buying package: their titles, names and special treatment. Two
 * private pages reuse the screens of the public detail pages and differ by the `isPrivate` prop,
 * and two more paths forward to those public pages.
 */
import { h } from 'vue'
import { knownGoods } from '@/common/goods/knownGoods'
import { forwardRow } from '@/common/links/forwardRow'
import type { PageRow, Query } from '@/host'
import ItemOpening from './goods/component/item-opening.vue'

/**
 * Gives the goods page something to show from goods that are already known. If none are known
 * under this ID, the empty result is returned and nothing is rendered.
 */
function opening({ groupItemSkuId = '' }: Query) {
  const goods = knownGoods(groupItemSkuId)
  return goods && h(ItemOpening, { goods })
}

export default {
  'pages/groupListPage': { title: '团购列表' },
  'pages/groupGoodsDetailPage': { title: '团购商品详情', name: '团购商品详情页', opening },
  'pages/groupSubmitOrderPage': { title: '提交订单', name: '提交团购订单页' },
  'pages/groupDetailPage': { title: '团购详情', name: '团购分享' },
  'pages/myGroupBuyPage': { title: '我的团购', name: '团购订单列表', titleBar: true },
  'pages/groupBuyOrderDetailPage': { title: '订单详情', name: '团购订单详情' },
  'pages/privateGroupDetailPage': {
    title: '组队详情',
    name: '私域团购分享',
    screen: 'pages/packageGroup/pages/groupDetailPage',
    props: { isPrivate: true },
  },
  'pages/privateGroupGoodsDetailPage': {
    title: '团购商品详情',
    name: '私域团购商品详情页',
    screen: 'pages/packageGroup/pages/groupGoodsDetailPage',
    props: { isPrivate: true },
  },
  'pages/groupBuyGoodsDetail': { title: '团购商品详情', ...forwardRow('./groupGoodsDetailPage') },
  'pages/groupBuyDetail': { name: '团购详情', ...forwardRow('./groupDetailPage') },
} satisfies Record<string, PageRow>
