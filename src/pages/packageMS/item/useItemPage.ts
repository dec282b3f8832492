/*
 * Assembles the state and actions of the flash item page from its query. useFlashItem holds the
 * loaded item and the variant shown; the buttons, coupons, punch card, share sheet and posters all
 * read from it, so they follow the shopper's choice together. Showing the page starts a load, and
 * the detail it brings is then reported as a view.
 */
import { computed, ref, watch } from 'vue'
import { useNewCustomer } from '@/common/campaigns/newCustomer'
import { useWelfareOffer } from '@/common/campaigns/welfareOffer'
import { useCampaignCoupons } from '@/common/coupons/goodsCoupons'
import { usePageEntry } from '@/common/page/pageEntry'
import { usePosterPicker } from '@/common/share/posterPicker'
import { markLiveRoom } from '@/common/tracking/liveRoom'
import { systemInfo } from '@/common/tracking/systemInfo'
import { toFixed } from '@/common/values/prices'
import { onLoad, onShow, usePage, writeQuery } from '@/host'
import { settings } from '@settings'
import { reportView } from './itemEvents'
import { useFlashItem } from './useFlashItem'
import { useItemActions } from './useItemActions'
import { usePunchCard } from './usePunchCard'

const PATH = '/pages/packageMS/pages/msDetailPage'

export type ItemPage = ReturnType<typeof useItemPage>

export function useItemPage() {
  const page = usePage()
  // Without c the id is empty, and the load ends in a not-found error before a detail is
  // requested.
  const { c = '', type, punchCardType } = page.query
  /** Opened from a custom topic, which compares with the list price. */
  const isActivity = type === 'activity'

  const item = useFlashItem(c)
  const { shown } = item
  const newCustomer = useNewCustomer()
  const popup = ref<'rules' | 'cashBack' | 'service'>()
  const picture = computed(() => shown.value && settings.imageRoot + shown.value.productImg)
  // With an originPrice of 199 and a salePrice of 159, a custom topic shows 199 and other entries
  // show 159. A missing or zero originPrice falls back to salePrice.
  const linePrice = computed(() => (isActivity && shown.value?.originPrice) || shown.value?.salePrice)
  const isFromJd = computed(() => shown.value?.mergeWarehoseName === settings.jdMergeWarehouseName)

  /** The props of the share sheet, always for the variant shown. */
  const sharing = computed(() => {
    // There is nothing to share until a variant is shown, and a page opened with punchCardType
    // offers no share data at all.
    if (!shown.value || punchCardType) return undefined
    const { id, price, productTitle } = shown.value
    // Travels in the share parameters as type, the same query field that sets isActivity when a
    // page opens.
    const activity_str = isActivity ? 'activity' : ''
    return {
      share_type: '秒杀详情',
      mainId: id,
      params: { path: PATH, c: id, type: activity_str },
      menuTitle: `即抢即赚！我${price}元已抢到市场价${linePrice.value}元的秒杀商品，再不来就被抢光咯~~`,
      menuSummary: productTitle,
      paintingInfo: {
        goodsImage: picture.value,
        storeName: productTitle,
        salesPrice: toFixed(Number(price), 2),
        activity_str,
      },
    }
  })

  // The assertion relies on a variant being shown, so this function may run only after the item
  // has loaded.
  const posters = usePosterPicker(() => {
    const { id, productTitle, salePropsStr, price, salePrice, wareName } = shown.value!
    return {
      commodity_iamge: picture.value!,
      commodity_name: productTitle,
      commodity_quantity: salePropsStr ?? '',
      commodity_price: String(price),
      commodity_old_price: String(salePrice),
      commodity_tpye: 'seckill',
      commodity_address: `${PATH}?${writeQuery({ c: id })}`,
      warehouse_name: wareName ?? '',
      commodity_is_JD: isFromJd.value ? 'Y' : 'N',
    }
  })

  watch(item.detail, (detail) => detail && reportView(detail))

  usePageEntry({ type: '秒杀商品详情页', value: c, report: false })
  onLoad(() => {
    markLiveRoom(page)
    void systemInfo.getRouting()
    systemInfo.save_common_recommend_data('msDetailPage')
    newCustomer.showPrompt()
  })
  // This also makes the first load, as onLoad doesn't request the item. Later shows refresh stock
  // and session times.
  onShow(item.load)

  // The query is read once during setup, so punchCard is either there for the page's whole life or
  // its lookups are never started.
  return {
    item,
    actions: useItemActions(item),
    coupons: useCampaignCoupons('FLASH', () => shown.value),
    punchCard: punchCardType ? usePunchCard(item) : undefined,
    isWelfareOffered: useWelfareOffer(),
    isActivity,
    isFromJd,
    picture,
    linePrice,
    sharing,
    posters,
    newCustomer,
    popup,
  }
}
