/*
 * Looks up the ordinary price, the guarantees and the questions for the product shown. Each lookup
 * passes through useFound, which starts again whenever the product code changes and drops the
 * answer for an earlier code.
 */
import { computed, onWatcherCleanup, shallowRef, watch } from 'vue'
import { questionAPI } from '@/common/goods/questionAPI'
import { searchGoods } from '@/common/goods/searchGoods'
import { ignoreFailure, request, toastFailure } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'

type Code = () => string | undefined

/** What `find` brings for the product shown. Undefined while it loads, after a failure and without a product. */
function useFound<Value>(code: Code, find: (code: string) => Promise<Value>) {
  const found = shallowRef<Value | void>()
  // Not immediate: a code that is already there at setup is looked up only after it changes.
  watch(code, async (singleCode) => {
    let isCurrent = true
    // Has to be registered before the first await, as Vue no longer knows the running watcher
    // afterwards.
    onWatcherCleanup(() => (isCurrent = false))
    // Keeps the previous variant's value from standing beside the new one.
    found.value = undefined
    const value = singleCode ? await find(singleCode).catch(ignoreFailure) : undefined
    if (isCurrent) found.value = value
  })
  return computed(() => found.value ?? undefined)
}

/** What the product costs on its ordinary page, with its promotions, and its list price. */
async function findOwnPrice(singleCodes: string) {
  const found = await searchGoods({ pageSize: 10, currentPage: 1, singleCodes }).catch(toastFailure)
  const listed = found?.items[0]
  if (!listed) return undefined
  const reply = await request.LumoRequest('MARKNEW/mark/mkt/activitySingle', { singleCodes }).catch(ignoreFailure)
  const promotions = listOf(reply?.object).filter(
    ({ singleCode, promoPrice }) => singleCode === singleCodes && promoPrice,
  )
  // The last matching promotion counts: 55.5 on a listed 77.7 gives price 55.5 and listPrice 77.7.
  // Without one, or if that call failed, both are 77.7.
  return { price: promotions.at(-1)?.promoPrice ?? listed.salesPrice, listPrice: listed.salesPrice }
}

const findPromises = async (code: string) =>
  listOf((await request.LumoRequest('MARKETINGTK/group/findSafeBuyInfo', { code })).object)

export const useOwnPrice = (code: Code) => useFound(code, findOwnPrice)
export const usePromises = (code: Code) => useFound(code, findPromises)
export const useQuestions = (code: Code) => useFound(code, (scode) => questionAPI.getByScode(scode, 1, 2))
