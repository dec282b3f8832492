import { listOf } from '@/common/base/listOf'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, ignoreFailure, request, RequestError, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import type { CartLine } from './cartRecords'

export async function findCart() {
  const options = { login: true, onlyCodeZero: true }
  const { object } = await request.LumoRequest('ORDERTK/cart/v1/findCartsV2', { allChannel: 'Y' }, options)
  return listOf(object)
}

export async function findTotals(lines: CartLine[]) {
  const fields = {
    singleCodes: lines.map(({ singleCode }) => singleCode).join(),
    qtys: lines.map(({ qty }) => qty).join(),
  }
  const options = { login: true, onlyCodeZero: true }
  const { object } = await request.LumoRequest('ORDERTK/cart/v1/mktActivityInfoV2', fields, options)
  // Checkout takes its codes and quantities from this list.
  if (!listOf(object?.cartProductObject).length) throw new RequestError('')
  return object!
}

/** Toasts every failure except the service's refusals: it uses code 200 for messages that are meant for the shopper. */
export function reportPricingFailure(error: unknown) {
  const isSilent = failedWith(error, 'refused') && error.reply && String(error.returnCode) !== '200'
  if (!isSilent) toastFailure(error)
}

/** Resolves to null on failure: the lines can be bought without a coupon. */
export async function findBestCoupon(lines: CartLine[]) {
  const singleCodes = Object.fromEntries(lines.map(({ singleCode, qty }) => [singleCode, qty]))
  const jsonStr = JSON.stringify({ singleCodes, memberId: localStore.getMemberID() })
  const reply = await request
    .LumoRequest('MARKNEW/mark/coupons/findMaxSingleCode', { jsonStr }, { login: true, onlyCodeZero: true })
    .catch(ignoreFailure)
  return reply?.object ?? null
}

/** Resolves to whether the server made the change. Its failure texts are not written for shoppers. */
async function changeCart(change: Promise<unknown>) {
  try {
    await change
    return true
  } catch (error) {
    ignoreFailure(error)
    showPrompt.LUMOshowToast('操作失败')
    return false
  }
}

export function saveQuantity({ singleCode }: CartLine, qty: number) {
  const fields = { singleCode, figureUpFlag: false, qty }
  return changeCart(request.LumoRequest('ORDERTK/cart/v1/saveOrUpdateCart', fields, { login: true }))
}

export const deleteLine = ({ cartId }: CartLine) =>
  changeCart(request.LumoRequest('ORDERTK/cart/v1/deleteCartById', { cartId }, { login: true, loading: true }))
