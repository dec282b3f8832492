/*
 * Puts together the state of the group item page. useGroupItem holds the detail, the chosen
 * variant and the open groups, and the purchase, sharing, price and side blocks all read from that
 * one object, so a new choice reaches them without further calls. Nothing is loaded during setup:
 * the item's load starts in onLoad, and the lookups follow once the detail supplies a product
 * code.
 */
import { computed, ref } from 'vue'
import { useNewCustomer } from '@/common/campaigns/newCustomer'
import { useWelfareOffer } from '@/common/campaigns/welfareOffer'
import { useCampaignCoupons } from '@/common/coupons/goodsCoupons'
import { useFavourite } from '@/common/goods/favourite'
import { qiyuKF } from '@/common/member/qiyuKF'
import { usePageEntry } from '@/common/page/pageEntry'
import { markLiveRoom } from '@/common/tracking/liveRoom'
import { systemInfo } from '@/common/tracking/systemInfo'
import { onLoad, usePage } from '@/host'
import { useGroupItem } from './useGroupItem'
import { useItemActions } from './useItemActions'
import { useItemSharing } from './useItemSharing'
import { useOwnPrice, usePromises, useQuestions } from './useSideBlocks'

export type GroupGoodsPage = ReturnType<typeof useGroupGoodsPage>

/** The page of a group item. That of a private squad has no sharing, filler groups, guarantees or questions. */
export function useGroupGoodsPage(isPrivate: boolean) {
  const { query, context } = usePage()
  const item = useGroupItem(query, isPrivate)
  const { detail, ownSingle, offersGroups } = item
  const { sku } = item.choice

  // Undefined switches a lookup off, which is how the private page goes without guarantees and a
  // searched price.
  const publicCode = () => (isPrivate ? undefined : sku.value?.singleCode)
  // Without groups the price alone isn't offered, and the loaded variant's list price is known.
  const ownPrice = useOwnPrice(() => (offersGroups.value || !ownSingle.value ? publicCode() : undefined))

  const isServiceCodeShown = ref(false)
  const askService = isPrivate ? qiyuKF.openKF : () => void (isServiceCodeShown.value = true)

  const type = isPrivate ? '私域团购商品详情页' : '团购商品详情页'
  usePageEntry({ type, value: query.groupItemSkuId ?? '', report: false })
  onLoad(() => {
    if (!isPrivate) markLiveRoom({ query, context })
    void systemInfo.getRouting()
    void item.load()
  })

  // The list price comes from the product's record for its own variant and from the search for the
  // others. Until the search has answered, or if it finds nothing, the price alone falls back to
  // the item's maxPrice. Questions go by the loaded product and stay the same when another variant
  // is chosen.
  return {
    isPrivate,
    item,
    actions: useItemActions(item, isPrivate),
    sharing: useItemSharing(item, query),
    formerPrice: computed(() => (ownSingle.value ? ownSingle.value.salesPrice : ownPrice.value?.listPrice)),
    alonePrice: computed(() => ownPrice.value?.price ?? detail.value?.groupItem.maxPrice),
    promises: usePromises(publicCode),
    questions: useQuestions(() => (isPrivate ? undefined : detail.value?.single.singleCode)),
    coupons: useCampaignCoupons('GROUP', () => sku.value),
    favourite: useFavourite(
      () => sku.value && { singleCode: sku.value.singleCode, productCode: detail.value!.single.productCode },
    ),
    newCustomer: useNewCustomer(),
    isWelfareOffered: useWelfareOffer(),
    isServiceCodeShown,
    askService,
  }
}
