import { computed } from 'vue'
import { usePosterPicker } from '@/common/share/posterPicker'
import { pictureAt } from '@/common/values/pictureSize'
import { textOf, twoDecimals } from '@/common/values/sentValues'
import { writeQuery, type Query } from '@/host'
import { groupPage } from '../groupPages'
import { paintingOf, shipsFromJd } from '../groupSharing'
import { findSkuDetail } from '../join/skuDetail'
import type { GroupItemState } from './useGroupItem'

/** Links lead to the public page, also those that are made on the private one. */
const PATH = groupPage('groupGoodsDetailPage')

/** Share sheet and poster picker of a group item, always for the variant shown. */
export function useItemSharing({ detail, choice, ownSingle }: GroupItemState, { show_offered }: Query) {
  const isFromJd = computed(() => shipsFromJd(detail.value?.single))

  /** The props of the share sheet. */
  const sheet = computed(() => {
    const sku = choice.sku.value
    if (!detail.value || !sku) return undefined
    const { id, price, productTitle } = sku
    return {
      share_type: '团购商品详情',
      mainId: id,
      params: { path: PATH, groupItemSkuId: id, show_offered: show_offered === 'no' ? 'no' : '' },
      menuTitle: `一起拼更省! 快来${price}元抢${productTitle}`,
      menuSummary: productTitle,
      paintingInfo: paintingOf(sku, detail.value.groupItem.joins),
    }
  })

  const posters = usePosterPicker(async () => {
    const { id, productImg, productTitle, salePropsStr, price } = choice.sku.value!
    // The loaded detail has the list price of its own variant only.
    const { salesPrice, storehouseName } = ownSingle.value ?? (await findSkuDetail(id)).single
    return {
      commodity_iamge: pictureAt(productImg),
      commodity_name: productTitle,
      commodity_quantity: textOf(salePropsStr),
      commodity_price: String(price),
      commodity_old_price: twoDecimals(salesPrice),
      commodity_tpye: 'Group',
      commodity_address: `${PATH}?${writeQuery({ groupItemSkuId: id })}`,
      warehouse_name: textOf(storehouseName),
      commodity_is_JD: isFromJd.value ? 'Y' : 'N',
    }
  })

  return { isFromJd, sheet, posters }
}
