import type { Demos } from '@/host'

export default {
  'pages/groupListPage': {
    超值团购: 'id=5264',
    百万补贴: 'id=1464',
    好友拼团: 'id=7210',
    组队: 'id=8801',
    已结束: 'id=3090',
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
} satisfies Demos
