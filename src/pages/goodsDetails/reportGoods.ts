import { goodsEventFields } from '@/common/goods/goodsEvent'
import type { GoodsOrigin } from '@/common/goods/goodsOrigin'
import { systemInfo } from '@/common/tracking/systemInfo'
import type { GoodsReplies } from './goodsReplies'
import type { Offer } from './useOffer'

/** The fields of a product event. */
function describe({ detail }: GoodsReplies, { price, points }: Offer, origin: GoodsOrigin) {
  const { portionDic, dateDict } = price.value!
  const promotion = dateDict.LABEL ? 'LABEL' : Object.keys(dateDict)[0]
  return {
    ...goodsEventFields({
      ...detail,
      title: portionDic.title,
      warehouseName: detail.storehouseName,
      categoryPath: detail.categoriesObj?.categoryPathText,
      options: Object.entries(detail.fattrs ?? {}).map(([name, value]) => `${name}:${value}`),
    }),
    promoType_var: promotion,
    promoName_var: promotion,
    activityType_var: origin.thirdPartyFlow,
    fromPage_var: origin.thirdPartyFlow,
    activityName_var: origin.thirdPartyObjectId,
    unit_price: portionDic.newPriceFloat,
    productCode_var: detail.productCode,
    integralInfoItem_integral: points.value?.integral,
    integralInfoItem_price: points.value?.price,
  }
}

/** Logs an event for the product shown. A view is also sent to the recommendation service. */
export function reportGoods(actionName: string, replies: GoodsReplies, offer: Offer, origin: GoodsOrigin) {
  const event = describe(replies, offer, origin)
  void systemInfo.esInsert(event, actionName)
  if (actionName === 'goodsDetailPageView') void systemInfo.uploading_single_data('goodsDetailsPages', event)
}
