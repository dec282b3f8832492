/*
 * Rows for the goods screens. Two rows share one opening, drawn from goods already known under the
 * query's `code`; goodSkip reuses the goodsDetailsPages screen and sets `isOlder`.
 */
import { h } from 'vue'
import { knownGoods } from '@/common/goods/knownGoods'
import type { PageRow, Query } from '@/host'
import GoodsOpening from './component/goodsOpening.vue'
import { linkedRow } from './linkedRow'

function opening({ code = '' }: Query) {
  const goods = knownGoods(code)
  // A falsy result for an unknown code means no opening.
  return goods && h(GoodsOpening, { goods })
}

export default {
  goodsDetailsPages: { ...linkedRow, opening },
  goodSkip: {
    title: '美白出游不负春光',
    screen: 'pages/goodsDetails/goodsDetailsPages',
    props: { isOlder: true },
    opening,
  },
  goodsImage: { title: '公司资质', titleBar: true },
  multipleSubjects: { title: '多主题' },
} satisfies Record<string, PageRow>
