import { computed, shallowRef, type Ref } from 'vue'
import { fullAddress } from '@/common/delivery/deliveryAddress'
import { schemeHandler } from '@/common/links/schemeHandler'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText, ignoreFailure, request, RequestError } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { newestOnly } from '@/common/waiting/newestOnly'
import { usePagePresence } from '@/common/waiting/pagePresence'
import type { OrderChoices } from './choices'
import type { OrderRecord } from './record'
import type { Known } from './useIdentity'

const FAILED = '部分商品库存获取失败，请点击重新查询或稍后再来!'

async function requestStock(fields: { fullAddress: string; skuQuantityList: string }) {
  const path = 'RODUvo/yx/api/QuenJd/stockQuery'
  const reply = await request.LumoRequest_add_php(path, fields, { login: true })
  // The message of a success says nothing about the missing list.
  if (!reply.stockStateList) throw new RequestError(FAILED)
  const there = listOf(reply.stockStateList).filter(({ areaStockState }) => Number(areaStockState) === 1)
  return there.map(({ skuQuantity }) => String(skuQuantity.skuId))
}

/**
 * Checks that products with regional stock are available at the chosen address. With `hidesReason` a failed check is
 * told in general words, whatever the server said.
 */
export function useRegionalStock(record: Readonly<Ref<OrderRecord>>, choices: OrderChoices, hidesReason = false) {
  const { isOnTop } = usePagePresence()
  const ask = newestOnly()
  let isDialogOpen = false

  const lines = computed(() => record.value.regionalLines)
  const fields = computed(
    () =>
      choices.address && {
        fullAddress: fullAddress(choices.address),
        skuQuantityList: JSON.stringify(lines.value.map(({ erpCode, qty }) => ({ quantity: qty, skuId: erpCode }))),
      },
  )
  const answer = shallowRef<{ to: string; inStock: string[] }>()
  /** The supplier's codes that are in stock. A response is valid only for the requested address and lines. */
  const inStock = computed(() => {
    if (!fields.value) return []
    return answer.value?.to === JSON.stringify(fields.value) ? answer.value.inStock : undefined
  })
  const missingCodes = computed(() =>
    lines.value.map(({ erpCode }) => String(erpCode)).filter((code) => !inStock.value?.includes(code)),
  )

  const stock = computed<Known>(() => {
    if (!missingCodes.value.length) return 'fine'
    return inStock.value ? 'missing' : 'unknown'
  })
  const isMissing = (erpCode?: string) => stock.value === 'missing' && missingCodes.value.includes(String(erpCode))

  async function offerRetry(error: unknown) {
    const reason = (error instanceof RequestError && error.reply?.jdErrMsg) || failureText(error, FAILED)
    const message = hidesReason ? FAILED : reason
    isDialogOpen = true
    const again = await showPrompt.confirm({ message, confirmText: '重新查询', cancelText: '稍后再来' })
    isDialogOpen = false
    if (again) await checkStock()
    // The dialog also closes when its page is left, which must not navigate back again.
    else if (isOnTop()) schemeHandler.navigateBack()
  }

  async function checkStock() {
    if (isDialogOpen || !lines.value.length || !fields.value) return
    const isCurrent = ask()
    const to = JSON.stringify(fields.value)
    answer.value = undefined
    try {
      const found = await requestStock(fields.value)
      if (isCurrent()) answer.value = { to, inStock: found }
    } catch (error) {
      if (!isCurrent() || !isOnTop()) return ignoreFailure(error)
      answer.value = { to, inStock: [] }
      void offerRetry(error)
    }
  }

  return { stock, isMissing, checkStock }
}
