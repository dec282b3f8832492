import { EventChannel, host, onShow, onUnload, writeQuery } from '@/host'
import type { CouponChoice, LegacyCoupon, MarkCoupon } from './coupons'

/** The coupon fields in an order confirmation. */
export type OrderCoupon = Pick<MarkCoupon, 'couponsNo' | 'name' | 'discount'>
export type LegacyOrderCoupon = Pick<LegacyCoupon, 'couponNo' | 'couponDefName' | 'money'>

/**
 * For order pages: opens the page on which the shopper chooses a goods and a member coupon. `choose` gets their
 * numbers, or null for none; it is not called if the shopper just goes back.
 *
 *     const openChooser = useCouponChooser((choice) => (chosen.value = choice))
 *     openChooser({ couponsOrderItem, couponsOrderMember }, chosen.value)
 */
export function useCouponChooser(choose: (choice: CouponChoice | null) => void) {
  // The event is app-wide, so listen only while this page's chooser is open.
  const stopListening = () => host.events.off('couponsNo', choose)
  onShow(stopListening)
  onUnload(stopListening)

  return function open(
    usable: { couponsOrderItem?: OrderCoupon[]; couponsOrderMember?: OrderCoupon[] },
    chosen: CouponChoice | null,
  ) {
    if (!usable.couponsOrderItem?.length && !usable.couponsOrderMember?.length) return
    const channel = new EventChannel()
    channel.hand('acceptDataFromOpenerPage', usable)
    host.events.on('couponsNo', choose)
    const query = writeQuery({ ...chosen })
    void host.push(`/pages/newDiscountCoupon/newCouponSelect${query && `?${query}`}`, { channel })
  }
}

/** The same for the one 禾岚券 of an order; `choose` gets its number, or "" for none. */
export function openLegacyCouponChooser(
  couponList: LegacyOrderCoupon[],
  couponNo: string,
  choose: (couponNo: string) => void,
) {
  if (!couponList.length) return
  const channel = new EventChannel()
  channel.hand('acceptDataFromOpenerPage', { couponList })
  channel.on('acceptDataFromOpenedPage', (answer: { couponNo: string }) => choose(answer.couponNo))
  void host.push(`/pages/discountCoupon/couponSelect?${writeQuery({ couponNo })}`, { channel })
}
