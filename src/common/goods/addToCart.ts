import type { Reply } from '@/common/calls'
import { isLoggedInOrToast } from '@/common/member/loginAfterToast'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { getCurPageInfo, getCurPageS } from '@/common/server/pageTrail'
import { failedWith, ignoreFailure, request, toastFailure } from '@/common/server/request'
import { currentSession, refuseLate } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { CART_TAB } from '@/common/values/cartTab'
import { oneForEach } from '@/common/waiting/oneForEach'
import { host } from '@/host'
import { findCart, linesOf } from './findCart'
import type { GoodsOrigin } from './goodsOrigin'

/** Shows the number of cart lines on the cart tab. */
export async function refreshCartBadge() {
  const session = currentSession()
  const memberId = localStore.getMemberID() || undefined
  const { object: count } = await request.LumoRequest('ORDERTK/cart/v1/countNumber', { memberId }, { login: true })
  refuseLate(session)
  if (count > 0) host.setTabBadge(CART_TAB, String(count))
  else host.removeTabBadge(CART_TAB)
  return count
}

/** The attribution fields of a cart line: the page that sold the product, by default the top page. */
export function attribution(singleCode: string, origin?: GoodsOrigin) {
  const { ptype, pid } = getCurPageInfo()
  const { cpages, thirdPartyFlow, thirdPartyObjectId } = origin ?? {
    thirdPartyFlow: ptype,
    thirdPartyObjectId: pid,
    cpages: getCurPageS(),
  }
  return { thirdPartyInfo: JSON.stringify({ singleCode, thirdPartyFlow, thirdPartyObjectId }), paths: cpages }
}

async function piecesInCart(singleCode: string, loading: boolean) {
  const cart = await findCart({ loading }).catch(ignoreFailure)
  return linesOf(cart).find((line) => line.singleCode === singleCode)?.qty ?? 0
}

type AddReply = Pick<Reply, 'returnCode' | 'message'>

/** How a page adds its products to the cart. */
export interface AddOptions {
  qty?: number
  /** Covers the page with "请稍候..." until the product was added. */
  loading?: boolean
  /** Each tap adds a piece. Without it a second tap on a product is dropped until the first one was answered. */
  countsEachTap?: boolean
  /** The toast after a success. */
  successText?: (reply: AddReply) => string
  /** A guest reads "请先登录" and is then taken to the login page. Without it a guest reads "请登录" and stays. */
  leadsToLogin?: boolean
  /** The page that sold it, if that isn't the top page. */
  origin?: GoodsOrigin
}

/** For posts and campaigns: after a success with another code than 0 they show the server's message instead. */
export const textAtCodeZero =
  (text: string) =>
  ({ returnCode, message }: AddReply) =>
    (String(returnCode) !== '0' && message) || text

async function add({ singleCode, ...options }: AddOptions & { singleCode: string }) {
  const { qty = 1, loading = false, successText = () => '添加购物车成功！' } = options
  try {
    const fields = { singleCode, figureUpFlag: true, qty, ...attribution(singleCode, options.origin) }
    const reply = await request.LumoRequest('ORDERTK/cart/v1/saveOrUpdateCart', fields, { login: true, loading })
    showPrompt.LUMOshowToast(successText(reply))
  } catch (error) {
    const held = failedWith(error, 'no answer') ? await piecesInCart(singleCode, loading) : 0
    if (!held) {
      toastFailure(error, '添加失败')
      return false
    }
    // Nothing tells whether it was this call that added them. The number keeps the shopper from adding them twice.
    showPrompt.LUMOshowToast(`购物车中已有${held}件该商品`)
  }
  // The product was added, even if the badge cannot be updated.
  refreshCartBadge().catch(ignoreFailure)
  return true
}

const addOnce = oneForEach(({ singleCode }) => singleCode, add)

/**
 * Adds a product to the cart and toasts the result; resolves to whether it was added. If no answer comes, a product
 * that lies in the cart counts as added.
 */
export async function addToCart(singleCode: string, options: AddOptions = {}) {
  if (options.leadsToLogin && !isLoggedInOrToast()) return false
  const addition = { ...options, singleCode }
  return (await (options.countsEachTap ? add(addition) : addOnce(addition))) ?? false
}

/** For zones and campaigns, where a guest gets the login page at once, with a toast above it. */
export function addToCartOrLogIn(singleCode: string, options?: AddOptions) {
  if (requireLogin()) void addToCart(singleCode, options)
  else showPrompt.LUMOshowToast('您还未登录请登录，请先登录')
}
