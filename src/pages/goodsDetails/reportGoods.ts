import { goodsEventFields } from '@/common/goods/goodsEvent'
import type { GoodsOrigin } from '@/common/goods/goodsOrigin'
import { systemInfo } from '@/common/tracking/systemInfo'
import type { GoodsReplies } from './goodsReplies'
import type { GoodsOffer } from './useOffer'

interface Shown {
  replies: GoodsReplies
  offer: GoodsOffer
  origin: GoodsOrigin
  /** The older page reports its one promotion by name, not by kind. */
  isOlder: boolean
}

/** The fields of a product event. */
function describe({ replies: { detail }, offer: { price, points }, origin, isOlder }: Shown) {
  const { portionDic, dateDict } = price.value!
  const decisive = dateDict.LABEL ?? Object.values(dateDict)[0]
  const promotion = isOlder ? decisive?.activityName : decisive?.activityType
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
export function reportGoods(actionName: string, shown: Shown) {
  const event = () => describe(shown)
  void systemInfo.esInsert(event, actionName)
  if (actionName === 'goodsDetailPageView') void systemInfo.uploading_single_data('goodsDetailsPages', event)
}
