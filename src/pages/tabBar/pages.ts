import type { PageRow } from '@/host'

export default {
  homePages: {},
  classifyPages: { title: '分类' },
  shoppingCartPages: { title: '购物车' },
  myPages: { title: '我的' },
  shoppingCardZone: { title: '购物卡专区' },
} satisfies Record<string, PageRow>
