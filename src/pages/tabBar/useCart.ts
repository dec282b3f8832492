/*
 * Loads the member's cart and turns its groups into warehouses that can be selected and bought
 * from. show() decides at each visit between the guest state and a refresh, which fetches the
 * cart, the tab's number and the coupon offer together. Each cart request makes the earlier ones
 * stale, so a late answer cannot replace newer content or bring a cart back after the logout. The
 * records last received and their owner are remembered, so the same member sees the known cart
 * while the new one loads.
 */
import { ref, shallowRef } from 'vue'
import { CART_TAB } from '@/common/base/cartTab'
import { newestOnly } from '@/common/base/newestOnly'
import { oneAttempt } from '@/common/base/oneAttempt'
import { reductionFor } from '@/common/coupons/coupons'
import { refreshCartBadge } from '@/common/goods/addToCart'
import { goodsPageHandOff } from '@/common/goods/goodsOrigin'
import { openGoods } from '@/common/goods/knownGoods'
import { schemeHandler } from '@/common/links/schemeHandler'
import { loginRequest } from '@/common/member/loginRequest'
import { describeFailure } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure, request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { updateTag } from '@/common/tracking/updateTag'
import { host } from '@/host'
import { settings } from '@settings'
import type { CartLine, CartWarehouseGroup } from './cartRecords'
import { CART, openWarehouse, originOf, type CartWarehouse } from './cartWarehouse'
import { coverWhile } from './coverWhile'

/** What the member's cart holds, by warehouse, and the coupons for large orders. */
export function useCart() {
  // Ready also covers an empty cart; the warehouses tell the difference.
  const status = ref<'loading' | 'ready' | 'guest' | 'failed'>('loading')
  const problem = ref('')
  const warehouses = shallowRef<CartWarehouse[]>([])
  const offer = shallowRef<ReturnType<typeof reductionFor>>(null)
  const ask = newestOnly()
  // The records behind the warehouses, kept so that show() can open them afresh.
  let groups: CartWarehouseGroup[] = []
  // The member whose cart is held, compared at the next show.
  let owner = ''

  /** Nothing is chosen yet in warehouses that were just opened. */
  function hold(next: CartWarehouseGroup[]) {
    groups = next
    warehouses.value = groups.map(openWarehouse)
  }

  function showGuest() {
    hold([])
    status.value = 'guest'
    host.removeTabBadge(CART_TAB)
  }

  async function getCartData() {
    const isCurrent = ask()
    void updateTag.updateLoginGuide()
    // A cart that is already shown stays ready during the reload and does not fall back to the
    // loading state.
    if (status.value !== 'ready') status.value = 'loading'
    const answer = request.LumoRequest(
      'ORDERTK/cart/v1/findCartsV2',
      { allChannel: 'Y' },
      { login: true, onlyCodeZero: true },
    )
    try {
      const { object } = await (status.value === 'ready' ? coverWhile(answer) : answer)
      // Another load or a logout has happened in the meantime, and this answer must not touch the
      // page.
      if (!isCurrent()) return
      // A member without a cart may get no object, which counts as an empty list.
      hold(object ?? [])
      status.value = 'ready'
    } catch (error) {
      const failure = describeFailure(error, '订单信息加载失败,请稍后再试！')
      if (!isCurrent()) return
      // After a failure the old lines go too, so nothing can be bought from a cart that could not
      // be confirmed.
      hold([])
      problem.value = failure.problem
      // A failure that means no login ends in the guest state, which also removes the number from
      // the tab.
      if (failure.status === 'guest') showGuest()
      else status.value = 'failed'
    }
  }

  async function getFullReductionCoupons() {
    const channel = localStore.getTerminalType()
    try {
      const { object } = await request.LumoRequest('MARKNEW/mark/coupons/getFullReductionCoupons', { channel })
      offer.value = reductionFor(object, 'useMarketing')
    } catch (error) {
      ignoreFailure(error)
      // A failed request takes the offer away quietly; the cart itself does not depend on it.
      offer.value = null
    }
  }

  // The tab shows what it knew.
  const getCartNo = () => refreshCartBadge().catch(ignoreFailure)

  const refreshData = () => Promise.all([getCartData(), getCartNo(), getFullReductionCoupons()])

  function show() {
    if (!loginRequest.isLogin()) {
      // Starting a number without a request makes the answer to an earlier one stale.
      ask()
      return showGuest()
    }
    const member = localStore.getMemberID()
    // Reopening the known groups clears the selection at each show. For another member the list is
    // emptied at once, so the previous cart is not seen while loading.
    hold(member === owner ? groups : [])
    // Without this, a status of ready would present the emptied list as a cart without goods.
    if (member !== owner) status.value = 'loading'
    owner = member
    return refreshData()
  }

  /** The one button of a tab that shows no goods. */
  function reloadLoad() {
    // The button's meaning follows the state: a guest goes to the login, an empty cart leads to
    // the home page, and a failure loads again.
    if (!loginRequest.isLogin()) return loginRequest.navigateToLogin()
    if (status.value === 'ready') return schemeHandler.gotoPage('/pages/tabBar/homePages')
    return refreshData()
  }

  const onclickDelectCart = oneAttempt(async (_, { cartId }: CartLine) => {
    if (!(await showPrompt.confirm({ title: '是否删除该商品' }))) return
    try {
      await request.LumoRequest('ORDERTK/cart/v1/deleteCartById', { cartId }, { login: true, loading: true })
    } catch (error) {
      // The line stays in the list, as nothing was reloaded.
      return toastFailure(error, '操作失败')
    }
    // Reloads the cart and its number from the server, and does not cut the line out locally. This
    // opens the warehouses anew, so the selection is cleared.
    await Promise.all([getCartData(), getCartNo()])
  })

  function onClickProduct(line: CartLine) {
    const { singleCode: code, title, imageUrl, salesPrice: price } = line
    // Written before the page opens, so that the origin is there for it to read.
    goodsPageHandOff.write({ [code]: originOf(line) })
    openGoods({ code, title, picture: settings.imageRoot + imageUrl, price }, { ot: CART, on: CART })
  }

  return {
    status,
    problem,
    warehouses,
    offer,
    show,
    getCartData,
    refreshData,
    reloadLoad,
    onclickDelectCart,
    onClickProduct,
  }
}
