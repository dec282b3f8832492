import type { CartLine, CartLinePrice } from '@/common/goods/cartRecords'
import { findCart, linesOf } from '@/common/goods/findCart'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { failedWith, ignoreFailure, request, RequestError, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { amountOf, textOf } from '@/common/values/sentValues'

const readPrice = (price: CartLinePrice) => ({
  ...price,
  singleCode: textOf(price.singleCode),
  qty: amountOf(price.qty),
  salesPrice: amountOf(price.salesPrice),
  mobilePrice: amountOf(price.mobilePrice ?? price.salesPrice),
  ruleList: listOf(price.ruleList).map(({ accrule, discount }) => ({
    accrule: amountOf(accrule),
    discount: amountOf(discount),
  })),
})

/** What these lines cost, without coupons. */
export async function findTotals(lines: CartLine[]) {
  const fields = {
    singleCodes: lines.map(({ singleCode }) => singleCode).join(),
    qtys: lines.map(({ qty }) => qty).join(),
  }
  const options = { login: true, onlyCodeZero: true }
  const { object } = await request.LumoRequest('ORDERTK/cart/v1/mktActivityInfoV2', fields, options)
  // Checkout takes its codes and quantities from this list.
  const cartProductObject = listOf(object?.cartProductObject).map(readPrice)
  if (!object || !cartProductObject.length) throw new RequestError('')
  return {
    cartProductObject,
    totalSalesPriceTotal: amountOf(object.totalSalesPriceTotal),
    totalDiscountPrice: amountOf(object.totalDiscountPrice),
    totalPayableFee: amountOf(object.totalPayableFee),
    totalQty: amountOf(object.totalQty),
  }
}

export type SelectionTotals = Awaited<ReturnType<typeof findTotals>>

/** Toasts every failure except the service's refusals: it uses code 200 for messages that are meant for the shopper. */
export function reportPricingFailure(error: unknown) {
  const isSilent = failedWith(error, 'refused') && error.reply && String(error.returnCode) !== '200'
  if (!isSilent) toastFailure(error)
}

/** Resolves to null on failure: the lines can be bought without a coupon. */
export async function findBestCoupon(lines: Pick<CartLine, 'singleCode' | 'qty'>[]) {
  const singleCodes = Object.fromEntries(lines.map(({ singleCode, qty }) => [singleCode, qty]))
  const jsonStr = JSON.stringify({ singleCodes, memberId: localStore.getMemberID() })
  const reply = await request
    .LumoRequest('MARKNEW/mark/coupons/findMaxSingleCode', { jsonStr }, { login: true, onlyCodeZero: true })
    .catch(ignoreFailure)
  if (!reply?.object) return null
  const { useCoupons, discount, batchCode, memberId } = reply.object
  return {
    useCoupons: listOf(useCoupons).map(({ singleCode, accrule }) => ({ singleCode, accrule: amountOf(accrule) })),
    discount: amountOf(discount),
    batchCode,
    memberId,
  }
}

/**
 * Resolves to whether the server made the change; `wasMade` tells it from the cart if no answer came. The server's
 * failure texts are not written for shoppers.
 */
async function changeCart(change: Promise<unknown>, wasMade: (lines: CartLine[]) => boolean) {
  try {
    await ensureDone(change, async () => wasMade(linesOf(await findCart())))
    return true
  } catch (error) {
    ignoreFailure(error)
    showPrompt.LUMOshowToast('操作失败')
    return false
  }
}

export function saveQuantity({ singleCode }: CartLine, qty: number) {
  const fields = { singleCode, figureUpFlag: false, qty }
  const change = request.LumoRequest('ORDERTK/cart/v1/saveOrUpdateCart', fields, { login: true })
  return changeCart(change, (lines) => lines.some((line) => line.singleCode === singleCode && line.qty === qty))
}

export function deleteLine({ cartId }: CartLine) {
  const change = request.LumoRequest('ORDERTK/cart/v1/deleteCartById', { cartId }, { login: true, loading: true })
  return changeCart(change, (lines) => lines.every((line) => line.cartId !== cartId))
}
