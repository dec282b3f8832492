/*
 * Looks up the products of a post by their codes and puts them into the cart, singly or all
 * together. `load` keeps the codes and starts the lookup, `whenLoaded` waits for that same
 * promise, and `addAll` sends the codes of the goods that were found.
 */
import { computed, shallowRef } from 'vue'
import { addToCart, attribution, refreshCartBadge, textAtCodeZero } from '@/common/goods/addToCart'
import { findCart, linesOf } from '@/common/goods/findCart'
import type { ShownGoods } from '@/common/goods/goods'
import { searchGoods } from '@/common/goods/searchGoods'
import { isLoggedInOrToast } from '@/common/member/loginAfterToast'
import { currentMemberId } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, ignoreFailure, request, toastFailure } from '@/common/server/request'
import { CART_TAB } from '@/common/values/cartTab'
import { host } from '@/host'

export const LOOKUP_FAILED = '请求错误(错误码:104)！'

async function add({ code, isInStock }: ShownGoods) {
  if (!isInStock) return void showPrompt.LUMOshowToast('库存不足！')
  const successText = textAtCodeZero('添加购物成功！')
  await addToCart(code, { leadsToLogin: true, countsEachTap: true, successText })
}

async function areInCart(codes: string[]) {
  const held = new Set(linesOf(await findCart().catch(ignoreFailure)).map(({ singleCode }) => singleCode))
  // True for no codes at all, but `addAll` returns before it could ask that.
  return codes.every((code) => held.has(code))
}

/** The products of a post, and their way into the cart. The cart lines credit the top page. */
export function usePostGoods() {
  const list = shallowRef<ShownGoods[]>([])
  const cartCount = computed(() => Number(host.badges.get(CART_TAB) ?? 0))
  let codes: string[] = []
  // Already true, so that `whenLoaded` before any `load` doesn't start a lookup.
  let lookup = Promise.resolve(true)

  async function lookUp() {
    try {
      if (codes.length) {
        const { goods, items } = await searchGoods({ singleCodes: codes.join() }, { onlyCodeZero: true })
        // Prices are joined by position: `items` must run parallel to `goods`. A missing item
        // throws and counts as a failed lookup.
        list.value = goods.map((one, index) => ({ ...one, price: items[index]!.salesPrice }))
      }
      return true
    } catch (error) {
      ignoreFailure(error)
      showPrompt.LUMOshowToast(LOOKUP_FAILED)
      return false
    }
  }

  function load(postCodes: string[]) {
    // Blank and repeated codes are dropped: 'A', '', 'A' is looked up as 'A'.
    codes = [...new Set(postCodes.filter(Boolean))]
    lookup = lookUp()
  }

  /** Waits for the lookup and repeats a failed one. Resolves to whether `list` is known. */
  const whenLoaded = async () => (await lookup) || (lookup = lookUp())

  async function addAll() {
    const all = list.value.map(({ code }) => code)
    if (!all.length || !isLoggedInOrToast()) return
    const singleCodes = all.join()
    // One quantity for each code, in the same order: two products give '1,1'.
    const pieces = { figureUpFlag: true, singleCodes, qtys: all.map(() => 1).join() }
    try {
      const fields = { ...pieces, ...attribution(singleCodes), memberId: currentMemberId() }
      const reply = await request.LumoRequest('ORDERTK/cart/v1/batchSaveCarts', fields, { login: true })
      showPrompt.LUMOshowToast(textAtCodeZero(`共${all.length}件商品加入购物车成功`)(reply))
    } catch (error) {
      // Without an answer, the products may have arrived all the same, so the cart is asked before
      // a failure is reported. Other failures are reported at once.
      if (!failedWith(error, 'no answer') || !(await areInCart(all))) return toastFailure(error)
      // They may have been there before. The text keeps the shopper from adding them twice.
      showPrompt.LUMOshowToast('这些商品已在购物车中，请核对数量')
    }
    refreshCartBadge().catch(ignoreFailure)
  }

  return { list, cartCount, load, whenLoaded, add, addAll }
}

export type PostGoods = ReturnType<typeof usePostGoods>
