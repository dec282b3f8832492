/*
 * Loads the cart and turns each group of the answer into a warehouse with its own selection, while
 * the badge count and the coupon offer are fetched beside it. The answer lands in `groups`; a
 * synchronous watcher then opens the warehouses anew and hands them what was ticked meanwhile. The
 * loader's `status` steers the rest: whether a reload is masked, whether the tab badge goes, and
 * where the button of a cart without lines leads.
 */
import { shallowRef, watch } from 'vue'
import { reductionFor } from '@/common/coupons/coupons'
import { findFullReduction } from '@/common/coupons/goodsCoupons'
import { refreshCartBadge } from '@/common/goods/addToCart'
import type { CartLine } from '@/common/goods/cartRecords'
import { findCart } from '@/common/goods/findCart'
import { goodsPageHandOff } from '@/common/goods/goodsOrigin'
import { openGoods } from '@/common/goods/knownGoods'
import { openHome } from '@/common/links/schemeHandler'
import { loginRequest } from '@/common/member/loginRequest'
import { useLoading } from '@/common/page/loading'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure } from '@/common/server/request'
import { updateTag } from '@/common/tracking/updateTag'
import { CART_TAB } from '@/common/values/cartTab'
import { pictureAt } from '@/common/values/pictureSize'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { host } from '@/host'
import { deleteLine } from './cartRequests'
import { CART, openWarehouse, originOf, type CartWarehouse } from './cartWarehouse'
import { maskIfSlow } from './maskIfSlow'

/** The member's cart by warehouse, and the full-reduction coupons on offer. */
export function useCart() {
  const {
    data: groups,
    status,
    problem,
    load,
  } = useLoading(findCart, { fallbackText: '订单信息加载失败,请稍后再试！' })
  const warehouses = shallowRef<CartWarehouse[]>([])
  const offer = shallowRef<ReturnType<typeof reductionFor>>(null)

  function openWarehouses() {
    warehouses.value = groups.value?.map(openWarehouse) ?? []
  }

  /** A reload clears the selection when it starts. What the shopper ticks before it ends is ticked again. */
  function replaceWarehouses() {
    // Read before `openWarehouses`, which replaces the array and the old selections with it. The
    // codes of all warehouses go into one set, and each new warehouse is handed the whole of it.
    const ticked = new Set(warehouses.value.flatMap(({ selected }) => [...selected]))
    openWarehouses()
    for (const warehouse of warehouses.value) void warehouse.tick(ticked)
  }
  // Runs within the assignment to `groups`, so that no render sees the new groups beside the old
  // warehouses.
  watch(groups, replaceWarehouses, { flush: 'sync' })

  async function getCartData() {
    openWarehouses()
    void updateTag.updateLoginGuide()
    // Only a cart that is already on show is masked during a slow reload.
    await (status.value === 'ready' ? maskIfSlow(load()) : load())
    // Has to follow the load, which can change the status.
    if (status.value === 'guest') host.removeTabBadge(CART_TAB)
  }

  async function getFullReductionCoupons() {
    // Caught here, because one rejection would reject the whole `Promise.all` of `refreshData`.
    offer.value = reductionFor(await findFullReduction().catch(ignoreFailure), 'useMarketing')
  }

  const getCartNo = () => refreshCartBadge().catch(ignoreFailure)

  const refreshData = () => Promise.all([getCartData(), getCartNo(), getFullReductionCoupons()])

  function show() {
    // A guest's load sends nothing: it fails at once, and drops a response that is still on its way.
    return loginRequest.isLogin() ? refreshData() : getCartData()
  }

  /** The button of the empty, failed and guest states. */
  function reloadLoad() {
    if (status.value === 'guest') return loginRequest.logInAnew()
    if (status.value === 'ready') return openHome()
    return refreshData()
  }

  const onclickDelectCart = oneAttempt(async (_, line: CartLine) => {
    if (!(await showPrompt.confirm({ title: '是否删除该商品' }))) return
    if (!(await deleteLine(line))) return
    // Not awaited, so a slow count does not hold up the reload of the cart.
    void getCartNo()
    await getCartData()
  })

  function onClickProduct(line: CartLine) {
    const { singleCode: code, title, imageUrl, salesPrice: price } = line
    goodsPageHandOff.write({ [code]: originOf(line) })
    openGoods({ code, title, picture: pictureAt(imageUrl), price }, { ot: CART, on: CART })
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
