/*
 * Sample queries that open the group pages in their different states, such as a group to join, one
 * that is full and one that failed. Each page has either one query or several under labels, and an
 * empty text opens it without a query.
 */
import type { Demos } from '@/host'

/**
 * The part of an item's id before the dash is the id of its campaign in the list page, as 5264 in
 * `5264-S654000191586`. A `groupId` must go with the item of its own group: G101 stands with that
 * same item on all the pages that use it. The private pages take items of 8801 and the groups from
 * G201 on.
 */
export default {
  'pages/groupListPage': {
    超值团购: 'id=5264',
    百万补贴: 'id=1464',
    好友拼团: 'id=7210',
    组队: 'id=8801',
  },
  'pages/groupGoodsDetailPage': {
    可参团: 'groupItemSkuId=5264-S654000191586',
    无人开团: 'groupItemSkuId=5264-S828000151896',
    只能开团: 'groupItemSkuId=5264-S654000191586&show_offered=no',
    新人团: 'groupItemSkuId=5264-S862000154642',
  },
  'pages/privateGroupGoodsDetailPage': {
    可参团: 'groupItemSkuId=8801-S117000152861',
    需联系客户经理: 'groupItemSkuId=8801-S967000121488',
  },
  'pages/groupBuyGoodsDetail': 'groupItemSkuId=5264-S654000191586',
  'pages/groupBuyDetail': 'groupItemSkuId=5264-S654000191586&groupId=G101',
  'pages/groupSubmitOrderPage': {
    开团: 'ids=5264-S654000191586&nums=1',
    参团: 'ids=5264-S654000191586&nums=2&groupId=G101',
    当前地区无货: 'ids=7210-S417000206041&nums=1',
  },
  'pages/myGroupBuyPage': '',
  'pages/groupBuyOrderDetailPage': {
    待付款: 'orderNo=TG202600000000000110',
    待成团: 'orderNo=TG202600000000000102',
    已成团: 'orderNo=TG202600000000000104',
    待退款: 'orderNo=TG202600000000000106',
  },
  'pages/groupDetailPage': {
    可参团: 'groupItemSkuId=5264-S654000191586&groupId=G101',
    邀请好友: 'groupItemSkuId=5264-S648000170913&groupId=G102',
    别人已成团: 'groupItemSkuId=5264-S847000129541&groupId=G103',
    拼团成功: 'groupItemSkuId=5264-S828000151896&groupId=G104',
    已结束: 'groupItemSkuId=5264-S227000017522&groupId=G105',
    待退款: 'groupItemSkuId=5264-S227000017522&groupId=G106',
    三十人团: 'groupItemSkuId=5264-S275000129540&groupId=G107',
    新人团: 'groupItemSkuId=5264-S862000154642&groupId=G109',
  },
  'pages/privateGroupDetailPage': {
    可加入: 'groupItemSkuId=8801-S117000152861&groupId=G201',
    队长: 'groupItemSkuId=8801-S367000026962&groupId=G202',
    队员: 'groupItemSkuId=8801-S117000152861&groupId=G203',
    已集齐: 'groupItemSkuId=8801-S197000054205&groupId=G204',
    集齐失败: 'groupItemSkuId=8801-S197000054205&groupId=G205',
  },
} satisfies Demos
