import { schemeHandler } from '@/common/links/schemeHandler'
import { requireLogin } from '@/common/member/loginRequest'
import { updateTag } from '@/common/tracking/updateTag'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { currentPage, onShow, writeQuery } from '@/host'
import { orderHandOff, originFromPageBelow, type GoodsOrigin, type GoodsOrigins } from './goodsOrigin'

/** Opens an order page and tells it which pages sold its products. */
export function openOrderPage(address: string, origins: GoodsOrigins) {
  orderHandOff.write(origins)
  schemeHandler.gotoPage(address)
  void updateTag.updateLoginGuide()
}

interface Purchase {
  singleCode: string
  qty: number
  /** The address of another order page than the checkout: points, flash sale, group. */
  orderPage?: string
  /** The page below, unless given. */
  origin?: GoodsOrigin
  /** Awaited first, such as claiming coupons. With `false` it calls the purchase off. */
  prepare?: () => unknown
  /** Runs just before the order page opens. */
  onLeave?: () => void
}

/**
 * The action of a "立即购买" button: login check, one order page for any number of taps, attribution.
 * `describe` is called at the tap, so later changes of quantity or option don't reach the order.
 */
export function useBuyNow<Given extends unknown[]>(describe: (...given: Given) => Purchase | undefined) {
  const page = currentPage()
  const buyNow = oneAttempt(async (_, ...given: Given) => {
    const purchase = describe(...given)
    if (!purchase || !requireLogin()) return
    const { singleCode, qty, origin = originFromPageBelow() } = purchase
    if ((await purchase.prepare?.()) === false) return
    // A shopper who left meanwhile no longer wants to buy.
    if (page && !page.shown) return
    purchase.onLeave?.()
    const checkout = `/pages/order/createOrder?${writeQuery({ isLogin: 1, codes: singleCode, qty })}`
    const entry = { singleCode, ...origin }
    openOrderPage(purchase.orderPage ?? checkout, { [singleCode]: entry })
    return oneAttempt.done
  })
  onShow(buyNow.reopen)
  return buyNow
}
