/*
 * Reports views and orders of a flash item to the event log. Both events start from the fields
 * built by eventOf and add the topic title. Nothing waits for the reports, so they don't hold up
 * the page or the purchase.
 */
import { goodsEventFields } from '@/common/goods/goodsEvent'
import { systemInfo } from '@/common/tracking/systemInfo'
import type { FlashDetail, FlashProduct } from '../calls'

const FLASH = '秒杀'

/**
 * A salePropsStr of "颜色:红;尺码:L" gives two options, and null gives an empty list.
 */
const eventOf = (detail: FlashDetail, product: FlashProduct) => ({
  ...goodsEventFields({
    ...product,
    title: product.productTitle,
    warehouseName: product.wareName,
    categoryPath: product.categoryPathName,
    options: product.salePropsStr?.split(';') ?? [],
  }),
  promoType_var: FLASH,
  promoName_var: FLASH,
  unit_price: detail.price,
  productCode_var: detail.productCode,
})

/**
 * The detail is passed as the product too, so a view describes the item and not the chosen
 * variant.
 */
export function reportView(detail: FlashDetail) {
  const event = () => ({
    ...eventOf(detail, detail),
    activityName_var: detail.flashTopic?.title,
    activityType_var: FLASH,
  })
  void systemInfo.esInsert(event, 'goodsDetailPageView')
  void systemInfo.uploading_single_data('msDetailPage', event)
}

/** The event log expects the two activity fields the other way round than in a view. */
export function reportOrder(detail: FlashDetail, variant: FlashProduct) {
  const event = () => ({
    ...eventOf(detail, variant),
    activityName_var: FLASH,
    activityType_var: detail.flashTopic?.title,
  })
  void systemInfo.esInsert(event, 'directOrder')
}
