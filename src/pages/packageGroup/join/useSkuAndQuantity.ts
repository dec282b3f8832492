/*
 * Keeps which variant and how many pieces are chosen, while `detail` supplies what there is to
 * choose from. The rows for display and the actions work on the same two refs, `sku` and `qty`.
 */
import { computed, ref, shallowRef, watch } from 'vue'
import { showPrompt } from '@/common/prompts/showPrompt'
import { util } from '@/common/util'
import type { GroupSkuRecord } from '../calls'
import type { GroupSkuDetail } from './calls'

export const labelOf = ({ salePropsStr }: GroupSkuRecord) => util.attrIncise(salePropsStr)

/** The variant and quantity that a shopper chooses. A new detail selects its own variant and keeps the quantity. */
export function useSkuAndQuantity(detail: () => GroupSkuDetail | undefined, { resetsQuantity = false } = {}) {
  const sku = shallowRef<GroupSkuRecord>()
  const qty = ref(1)
  // Runs at the assignment itself, not in a later flush, so whoever sets the detail can read the
  // matching `sku` right after.
  watch(detail, (loaded) => (sku.value = loaded?.groupItemSKU), { flush: 'sync' })

  const variants = computed(() => (detail()?.skuList ?? []).filter(labelOf))
  // A missing, zero or unreadable limit means no limit.
  const maxNum = computed(() => Number(detail()?.groupItem.maxNum) || Infinity)
  const isChosen = ({ id }: GroupSkuRecord) => String(id) === String(sku.value?.id)

  /** For `option-rows`: one chip for each variant. */
  const rows = computed(() => {
    const values = variants.value.map((one) => ({ value: labelOf(one), isSelect: isChosen(one), isDisable: false }))
    return values.length ? [{ name: '规格', values }] : []
  })

  function choose(label: string) {
    const variant = variants.value.find((one) => labelOf(one) === label)
    if (!variant || isChosen(variant)) return
    sku.value = variant
    if (resetsQuantity) qty.value = 1
  }

  function step(direction: 'plus' | 'minus') {
    const wanted = qty.value + (direction === 'plus' ? 1 : -1)
    if (direction === 'plus' && wanted > maxNum.value) showPrompt.LUMOshowToast(`最大购买数量${maxNum.value}个`)
    // With a limit of 5, plus at 5 wants 6, shows the toast and stays at 5; minus at 1 wants 0 and
    // stays at 1.
    qty.value = Math.max(1, Math.min(wanted, maxNum.value))
  }

  return { sku, qty, maxNum, rows, choose, step }
}
