import { computed, type Ref } from 'vue'
import { localStore } from '@/common/localStore'
import { share_url } from '@/common/share_url'
import { showPrompt } from '@/common/showPrompt'
import { onShareAppMessage } from '@/host'
import { Cancelled, platform } from '@/platform'
import { settings } from '@settings'
import type { GoodsReplies } from './goodsReplies'
import type { Offer } from './useOffer'

/** How the goods shown is shared: always the variant and the price that the shopper sees. */
export function useGoodsShare(replies: Ref<GoodsReplies | undefined>, offer: Offer, isForPoints: () => boolean) {
  const query = () => `code=${replies.value?.detail.singleCode ?? ''}${isForPoints() ? '&showIntegral=Y' : ''}`

  /** What the share sheet and its posters say of the goods. */
  const shareDetailInfo = computed(() => {
    if (!replies.value || !offer.price.value) return
    const { portionDic, dateDict } = offer.price.value
    const [picture] = replies.value.detail.picList ?? []
    return {
      linePrice: portionDic.oldPrice,
      salesPrice: portionDic.newPriceFloat,
      futurePrice: offer.estimates.value.useCoupons?.discountPrice ?? '',
      name: localStore.getNickName(),
      source: 'MS',
      goodsImage: picture ? settings.imageRoot + picture : '',
      storeName: portionDic.title,
      share_page: '商品详情',
      isActivityGoods: Object.keys(dateDict).length > 0,
    }
  })

  async function share() {
    const card = shareDetailInfo.value
    if (!card) return
    const link = share_url.get_share_url(query())
    try {
      if (platform.share.isOffered) {
        await platform.share.send({ title: card.storeName, summary: `￥${card.salesPrice}`, link })
      } else {
        await platform.clipboard.write(link)
        showPrompt.LUMOshowToast('复制成功')
      }
    } catch (error) {
      if (!(error instanceof Cancelled)) showPrompt.LUMOshowToast('分享失败')
    }
  }

  onShareAppMessage(() => ({
    title: shareDetailInfo.value?.storeName ?? '',
    path: share_url.get_MP_WEIXIN_path(query()),
  }))

  return { shareDetailInfo, share }
}
