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
    需添加福利官: 'groupItemSkuId=7210-S558000129608',
  },
  'pages/privateGroupGoodsDetailPage': {
    可参团: 'groupItemSkuId=8801-S117000152861',
    需联系客户经理: 'groupItemSkuId=8801-S967000121488',
  },
  'pages/groupBuyGoodsDetail': 'groupItemSkuId=5264-S654000191586',
  'pages/groupBuyDetail': 'groupItemSkuId=5264-S654000191586&groupId=G101',
} satisfies Demos
