import { computed, ref, shallowRef, type Ref } from 'vue'
import { newestOnly } from '@/common/base/newestOnly'
import { fullAddress } from '@/common/delivery/deliveryAddress'
import { schemeHandler } from '@/common/links/schemeHandler'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText, request, RequestError } from '@/common/server/request'
import { currentPage } from '@/host'
import type { OrderChoices } from './choices'
import type { OrderRecord } from './record'
import type { Known } from './useIdentity'

const FAILED = '部分商品库存获取失败，请点击重新查询或稍后再来!'

/** Some suppliers have their goods only in some regions: whether the chosen address is in one. */
export function useRegionalStock(record: Readonly<Ref<OrderRecord | undefined>>, choices: OrderChoices) {
  const page = currentPage()
  const ask = newestOnly()
  const isAsking = ref(false)
  /** Supplier's codes that are in stock there. */
  const available = shallowRef(new Set<string>())
  const lines = computed(() => record.value?.regionalLines ?? [])

  const stock = computed<Known>(() => {
    if (lines.value.every(({ erpCode }) => available.value.has(erpCode))) return 'fine'
    return isAsking.value ? 'unknown' : 'missing'
  })
  const isMissing = (erpCode: string) =>
    stock.value === 'missing' && !available.value.has(erpCode) && lines.value.some((line) => line.erpCode === erpCode)

  async function askAgain(message: string) {
    const again = await showPrompt.confirm({ message, confirmText: '重新查询', cancelText: '稍后再来' })
    if (again) await checkStock()
    // A question that was never answered sends nobody away.
    else if (!page || page.shown) schemeHandler.navigateBack()
  }

  async function checkStock() {
    const isCurrent = ask()
    available.value = new Set()
    if (!lines.value.length || !choices.address) {
      isAsking.value = false
      return
    }
    isAsking.value = true
    const fields = {
      fullAddress: fullAddress(choices.address),
      skuQuantityList: JSON.stringify(lines.value.map(({ erpCode, qty }) => ({ quantity: qty, skuId: erpCode }))),
    }
    try {
      const path = 'RODUvo/yx/api/QuenJd/stockQuery'
      const { stockStateList, message = '' } = await request.LumoRequest_add_php(path, fields, { login: true })
      if (!isCurrent()) return
      if (!stockStateList) throw new RequestError(message || FAILED)
      const there = stockStateList.filter(({ areaStockState }) => areaStockState === 1)
      available.value = new Set(there.map(({ skuQuantity }) => skuQuantity.skuId))
    } catch (error) {
      const text = failureText(error)
      if (!isCurrent()) return
      showPrompt.LUMOshowToast(text)
      void askAgain(FAILED)
    }
    isAsking.value = false
  }

  return { stock, isMissing, checkStock }
}
