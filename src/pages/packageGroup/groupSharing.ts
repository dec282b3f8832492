import { computed, watch } from 'vue'
import { toFixed } from '@/common/base/prices'
import { getGlobalAPP } from '@/common/storage/globalData'
import { onShow } from '@/host'
import { settings } from '@settings'
import type { GroupSkuRecord } from './calls'
import type { GroupSingle } from './join/calls'

type Offer = Pick<GroupSkuRecord, 'productTitle' | 'productImg' | 'price'>

/** What the share card and the poster show of an item or a group. */
export const paintingOf = ({ productTitle, productImg, price }: Offer, joins: number) => ({
  goodsImage: settings.imageRoot + productImg,
  storeName: `[${joins}人团]${productTitle}`,
  salesPrice: toFixed(Number(price), 2),
})

/** Whether the page's product ships from the JD warehouse. Posters read this from an app-wide flag for their badge. */
export function useJdWarehouse(single: () => GroupSingle | undefined) {
  const isFromJd = computed(() => single()?.storehouseId === settings.jdStorehouseId)
  const publish = () => void (getGlobalAPP().globalData.is_Jd_Logistics = isFromJd.value)
  watch(isFromJd, publish)
  onShow(publish)
  return isFromJd
}
