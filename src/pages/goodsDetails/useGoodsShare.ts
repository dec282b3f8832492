/*
 * Turns the loaded product and its current price into the data for sharing, and follows both as
 * they change.
 */
import { computed, type Ref } from 'vue'
import { settings } from '@settings'
import type { GoodsReplies } from './goodsReplies'
import type { GoodsOffer } from './useOffer'

/** The props of the share sheet: always the variant and the price that the shopper sees. */
export function useGoodsShare(replies: Ref<GoodsReplies | undefined>, offer: GoodsOffer) {
  return computed(() => {
    // Without a product or a price there is nothing to share, and the value is undefined.
    if (!replies.value || !offer.price.value) return
    const { portionDic, dateDict } = offer.price.value
    const { singleCode, picList } = replies.value.detail
    // showIntegral is passed on only while there is a points offer. An empty dateDict makes
    // isActivityGoods false.
    return {
      share_type: '商品详情',
      menuImageUrl: '',
      mainId: singleCode,
      params: {
        path: '/pages/goodsDetails/goodsDetailsPages',
        code: singleCode,
        showIntegral: offer.points.value ? 'Y' : undefined,
      },
      paintingInfo: {
        goodsImage: picList?.[0] ? settings.imageRoot + picList[0] : settings.shareImage,
        storeName: portionDic.title,
        salesPrice: portionDic.newPriceFloat,
        futurePrice: String(offer.estimates.value.useCoupons?.discountPrice ?? ''),
        isActivityGoods: Object.keys(dateDict).length > 0,
      },
    }
  })
}
