import { ref, shallowRef } from 'vue'
import { toastFailure } from '@/common/server/request'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import type { GroupSingle, GroupSkuDetail } from './calls'
import { findSkuDetail } from './skuDetail'
import { useBuyCheck, type BuyCheckOptions } from './useBuyCheck'
import { useSkuAndQuantity } from './useSkuAndQuantity'

export type JoinDialog = ReturnType<typeof useJoinDialog>

/** The group that a page shows. Price and product are only needed for the event log. */
interface ShownGroup {
  groupId: string
  groupItemSkuId: string
  price?: number
  single?: GroupSingle | null
}

/** The sheet in which a shopper chooses variant and quantity to join a group. `join-dialog.vue` draws it. */
export function useJoinDialog(group: () => ShownGroup, options: Pick<BuyCheckOptions, 'isPrivate' | 'onRefused'> = {}) {
  const isOpen = ref(false)
  const detail = shallowRef<GroupSkuDetail>()
  const choice = useSkuAndQuantity(() => detail.value)
  const close = () => void (isOpen.value = false)
  const { buy, membership } = useBuyCheck({ ...options, isCancelled: () => !isOpen.value, onLeave: close })

  const open = oneAttempt(async ({ whileOpen }) => {
    if (buy.isRunning) return void (isOpen.value = true)
    try {
      detail.value = await whileOpen(findSkuDetail(group().groupItemSkuId))
      isOpen.value = true
    } catch (error) {
      toastFailure(error)
    }
  })

  function confirm() {
    const { groupId, price } = group()
    const single = group().single ?? detail.value!.single
    const event = { unit_price: price, productCode_var: single.productCode }
    return buy({ item: detail.value!.groupItem, single, sku: choice.sku.value!, qty: choice.qty.value, groupId, event })
  }

  return { isOpen, open, close, choice, confirm, buy, membership }
}
