import { computed, ref } from 'vue'
import { refreshCartBadge } from '@/common/goods/addToCart'
import { toastFailure } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { CART_TAB } from '@/common/values/cartTab'
import { host, onShow } from '@/host'

/** The number of cart lines, 0 included; undefined for a guest. It follows the tab's badge, which every add renews. */
export function useCartCount() {
  const isCounted = ref(false)

  async function getCartNo() {
    if (!isLogin()) isCounted.value = false
    else if (!isCounted.value) await refreshCartBadge().then(() => (isCounted.value = true), toastFailure)
  }

  void getCartNo()
  onShow(getCartNo)
  return computed(() => host.badges.get(CART_TAB) ?? (isCounted.value ? '0' : undefined))
}
