import type { GoodsSearchFields } from '@/common/goods/listRecords'
import { departments } from '@/common/values/departments'
import { featured } from './tabSearch'

const bestSelling = (categoryIds: string): GoodsSearchFields => ({ sortType: 10, categoryIds })

/** The tabs above the goods at the end of the home tab, and what each of them searches. */
export const goodsTabList: { title: string; subtitle: string; search: GoodsSearchFields }[] = [
  { title: '精选', subtitle: '猜你喜欢', search: featured },
  { title: '美妆', subtitle: '大牌好价', search: bestSelling(departments.beauty) },
  { title: '母婴', subtitle: '安心之选', search: bestSelling(departments.baby) },
  { title: '保健', subtitle: '每日营养', search: bestSelling(departments.health) },
  { title: '家居', subtitle: '居家好物', search: bestSelling(departments.household) },
  { title: '轻奢', subtitle: '品质生活', search: bestSelling(departments.luxury) },
]
