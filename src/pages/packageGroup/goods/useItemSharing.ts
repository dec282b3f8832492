import { computed } from 'vue'
import { toFixed } from '@/common/base/prices'
import { useJdWarehouse } from '@/common/share/jdWarehouse'
import { usePosterPicker } from '@/common/share/posterPicker'
import { writeQuery, type Query } from '@/host'
import { settings } from '@settings'
import { groupPage } from '../groupPages'
import { paintingOf, shipsFromJd } from '../groupSharing'
import type { GroupItemState } from './useGroupItem'

/** Links lead to the public page, also those that are made on the private one. */
const PATH = groupPage('groupGoodsDetailPage')

/** Share sheet and poster picker of a group item. Both link to the variant that the page was opened with. */
export function useItemSharing(
  { detail, choice, ownSingle }: GroupItemState,
  { groupItemSkuId = '', show_offered }: Query,
) {
  const isFromJd = useJdWarehouse(() => shipsFromJd(detail.value?.single))

  /** The props of the share sheet. */
  const sheet = computed(() => {
    if (!detail.value) return undefined
    const { groupItemSKU, groupItem } = detail.value
    const { price, productTitle } = groupItemSKU
    return {
      share_type: '团购商品详情',
      mainId: groupItemSkuId,
      params: { path: PATH, groupItemSkuId, show_offered: show_offered === 'no' ? 'no' : '' },
      menuTitle: `一起拼更省! 快来${price}元抢${productTitle}`,
      menuSummary: productTitle,
      paintingInfo: paintingOf(groupItemSKU, groupItem.joins),
    }
  })

  const posters = usePosterPicker(() => {
    const { productImg, productTitle, salePropsStr, price } = choice.sku.value!
    return {
      commodity_iamge: settings.imageRoot + productImg,
      commodity_name: productTitle,
      commodity_quantity: salePropsStr ?? '',
      commodity_price: String(price),
      commodity_old_price: ownSingle.value ? toFixed(Number(ownSingle.value.salesPrice), 2) : '',
      commodity_tpye: 'Group',
      commodity_address: `${PATH}?${writeQuery({ groupItemSkuId })}`,
      warehouse_name: detail.value!.single.storehouseName ?? '',
      commodity_is_JD: isFromJd.value ? 'Y' : 'N',
    }
  })

  return { isFromJd, sheet, posters }
}
