/*
 * Sends the group-buying entries of the event log, one when an item is viewed and one when the
 * shopper orders. Both build on the same product fields and hand `esInsert` a function that makes
 * the event, not a finished object.
 */
import { goodsEventFields, type GoodsFacts } from '@/common/goods/goodsEvent'
import { systemInfo } from '@/common/tracking/systemInfo'
import type { GroupSkuRecord } from '../calls'
import type { GroupSingle, GroupSkuDetail } from './calls'

const GROUP = '团购'

const optionsOf = ({ salePropsStr }: GroupSkuRecord) => (salePropsStr ? salePropsStr.split(';') : [])

const eventOf = (single: GroupSingle, facts: Partial<GoodsFacts>) => ({
  ...goodsEventFields({
    ...single,
    warehouseName: single.storehouseName,
    categoryPath: single.categoriesObj?.categoryPathText,
    options: [],
    ...facts,
  }),
  promoType_var: GROUP,
  promoName_var: GROUP,
  activityName_var: GROUP,
})

export function reportView({ single, groupItemSKU, groupConfig }: GroupSkuDetail) {
  const event = () => ({
    ...eventOf(single, { options: optionsOf(groupItemSKU) }),
    activityType_var: groupConfig?.title,
  })
  void systemInfo.esInsert(event, 'goodsDetailPageView')
}

/** Unlike a view, this event also numbers empty options. */
export function reportOrder(single: GroupSingle, sku: GroupSkuRecord, moreFields?: object) {
  // Later spreads win, so `moreFields` can replace anything before it. Options "a;;b" give
  // `attr1_var` "a", `attr2_var` "" and `attr3_var` "b".
  const event = () => ({
    ...eventOf(single, { singleCode: sku.singleCode, title: sku.productTitle }),
    ...Object.fromEntries(optionsOf(sku).map((option, index) => [`attr${index + 1}_var`, option])),
    activityType_var: GROUP,
    ...moreFields,
  })
  void systemInfo.esInsert(event, 'directOrder')
}
