import type { GoodsSearchFields } from '@/common/goods/listRecords'
import type { Query } from '@/host'

/** A tab of the sort bar. "积分" has no tab: only a link selects it. */
export type Sort = '综合' | '价格' | '销量' | '活动' | '新品' | '积分'

/** How a link sets up the result list. */
interface ListPreset {
  sort: Sort
  /** The page's type and value in the event log and in cart lines. */
  type: string
  value: string
  /** Conditions that hold whatever the shopper chooses. */
  conditions: GoodsSearchFields
  /** Shown instead of the search box unless `isSearch`. */
  title: string
  isSearch: boolean
  word: string
  isCardOnly: boolean
  /** Takes the title from the first product: its activity's name, or its promotion's tiers. */
  titleFrom?: 'activity' | 'promotion'
  /** Without a search word, the default sort lists products in promotions. */
  startsWithPromotions: boolean
}

const DEFAULT_TITLE = '活动页'
const isCategoryId = (text: string) => text.length === 32

const presets: Record<string, (word: string, title: string, given: Query) => Partial<ListPreset>> = {
  search: (word) => ({ type: '搜索结果', value: word, isSearch: true, word }),
  myCoupon: (word) => ({ sort: '销量', type: '优惠劵专场', value: word, conditions: { salesPriceMin: word } }),
  classify: (word) => ({
    sort: '销量',
    type: '分类商品列表',
    value: word,
    conditions: { categoryName: word, ismain: 1 },
  }),
  categoryIDS: (word, title) => ({
    sort: '销量',
    type: '生活小超市分类页',
    value: title,
    conditions: { categoryIds: word, ismain: 1 },
  }),
  newPro: (word) => ({
    sort: '新品',
    type: '新品上线',
    value: word,
    conditions: { categoryIds: isCategoryId(word) ? word : '', ismain: 1 },
  }),
  activity: () => ({ type: '结果活动', value: '结果活动' }),
  jfShop: () => ({
    sort: '积分',
    type: '积分商城',
    value: '积分商城',
    conditions: { isIntegral: 1 },
    startsWithPromotions: false,
  }),
  activityPro: (word) => ({
    sort: '销量',
    type: '活动商品区',
    value: word,
    conditions: { activityId: word },
    titleFrom: 'activity',
  }),
  LUMOPromo: (word) => ({
    sort: '销量',
    type: '订单级营销活动商品区',
    value: word,
    conditions: { promoId: word },
    titleFrom: 'promotion',
  }),
  JD: (_, __, { mergeWarehoseId = '' }) => ({ conditions: { mergeWarehoseId }, startsWithPromotions: false }),
  LUMOCard: (word, title) => ({
    sort: '销量',
    type: '购物卡分类页',
    value: title,
    conditions: { categoryIds: word },
    isCardOnly: true,
  }),
}

const anyGoods = (): Partial<ListPreset> => ({ type: '默认', value: '搜索结果', isSearch: true })

/** Some links carry the text "undefined" for a missing title. */
export const givenTitle = ({ sTitle = '' }: Query) => (sTitle === 'undefined' ? '' : sTitle)

const conditionKeys = 'mergeWarehoseId warehouseId storehouseId batchCode is_shopping_card isStrictSelection'.split(' ')

/** The conditions that a link adds to those of its list type. Without them, a shared link would list other products. */
export const givenConditions = (query: Query): Query =>
  Object.fromEntries(Object.entries(query).filter(([key]) => conditionKeys.includes(key)))

export function readPreset(query: Query): ListPreset {
  const { listType = '', searchVua = '' } = query
  const given = givenConditions(query)
  const { batchCode = '', warehouseId = '', storehouseId = '' } = given
  const title = givenTitle(query) || DEFAULT_TITLE
  const preset = (Object.hasOwn(presets, listType) ? presets[listType]! : anyGoods)(searchVua, title, given)
  const isStrict = given.isStrictSelection === 'Y'
  const mergeWarehoseId = storehouseId || preset.conditions?.mergeWarehoseId || warehouseId
  return {
    sort: '综合',
    type: '',
    value: '',
    title,
    isSearch: false,
    word: '',
    startsWithPromotions: !isStrict,
    ...preset,
    isCardOnly: preset.isCardOnly || given.is_shopping_card === '1',
    conditions: {
      batchCode,
      ...preset.conditions,
      mergeWarehoseId,
      ...(isStrict && { isStrictSelection: 'Y' }),
    },
  }
}

const composite: GoodsSearchFields = { sortType: 9, sortViewType: false }

/** The search conditions of a sort tab. */
export function sortConditions(
  sort: Sort,
  {
    word,
    conditions: { batchCode },
    startsWithPromotions,
  }: Pick<ListPreset, 'word' | 'conditions' | 'startsWithPromotions'>,
): GoodsSearchFields {
  if (sort === '价格') return { sortType: 6 }
  if (sort === '销量') return { sortType: 10, sortViewType: false }
  if (sort === '新品') return { sortType: 1, sortViewType: false }
  if (sort === '活动') return { isActivityType: 'Y', ...(!word && composite) }
  if (!startsWithPromotions || (word && !batchCode)) return {}
  return { ...composite, isActivityType: batchCode ? 'N' : 'Y' }
}
