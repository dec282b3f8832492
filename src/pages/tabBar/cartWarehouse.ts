import { Decimal } from 'decimal.js'
import { computed, reactive, ref, shallowRef } from 'vue'
import { oneAttempt } from '@/common/base/oneAttempt'
import { claimCoupons } from '@/common/coupons/claimCoupon'
import { openOrderPage } from '@/common/goods/buyNow'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { getCurPageS } from '@/common/server/pageTrail'
import { ignoreFailure, request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { host, writeQuery } from '@/host'
import { settings } from '@settings'
import type { CartLine, CartWarehouseGroup, CartWarehouseTotals } from './cartRecords'
import { coverWhile } from './coverWhile'

export const CART = '购物车'

export const isSelectable = ({ version, stockCount }: CartLine) => version === 1 && stockCount > 0

/** Which page sold a line, for the page or the order that it goes on to. */
export const originOf = ({ thirdPartyObjectId, thirdPartyFlow, paths }: CartLine) => ({
  thirdPartyObjectId: thirdPartyObjectId || CART,
  thirdPartyFlow: thirdPartyFlow || CART,
  cpages: paths || getCurPageS(),
})

/** The quantity one step up or down, or why there is none. */
export function nextQuantity({ qty, addCount, stockCount, buyLimit, minBuyCount }: CartLine, way: 'add' | 'down') {
  const next = way === 'add' ? qty + addCount : qty - addCount
  if (way === 'down') return next < minBuyCount ? '小于最小购买数量' : next
  if (next > stockCount) return '库存不够'
  return next > buyLimit ? '超过最大购买数量' : next
}

const put = (set: Set<string>, code: string, isIn: boolean) => set[isIn ? 'add' : 'delete'](code)

async function findBestCoupon(lines: CartLine[]) {
  const singleCodes = Object.fromEntries(lines.map(({ singleCode, qty }) => [singleCode, qty]))
  const jsonStr = JSON.stringify({ singleCodes, memberId: localStore.getMemberID() })
  try {
    return (await request.LumoRequest('MARKNEW/mark/coupons/findMaxSingleCode', { jsonStr }, { login: true })).object
  } catch (error) {
    // The goods cost the same without it.
    ignoreFailure(error)
    return null
  }
}

/**
 * One warehouse of the cart: what is chosen of its lines and what that costs. It is opened anew with each answer of
 * the cart, so that nothing chosen outlives the lines that it was chosen from.
 */
export function openWarehouse(group: CartWarehouseGroup) {
  const { warehouseId, warehouseName, cartMKTList: buckets } = reactive(group)
  const cartMKTList = (buckets ?? []).map(({ cartProductList }) => ({ cartProductList: cartProductList ?? [] }))
  const selectable = cartMKTList.flatMap(({ cartProductList }) => cartProductList).filter(isSelectable)
  const selected = reactive(new Set<string>())
  const chosen = computed(() => selectable.filter(({ singleCode }) => selected.has(singleCode)))
  const isWhole = computed(() => selectable.length > 0 && chosen.value.length === selectable.length)
  const pieces = computed(() => chosen.value.reduce((sum, { qty }) => sum + qty, 0))

  /** Of the lines in `priced`; nothing while the shop has not named them. */
  const totals = shallowRef<CartWarehouseTotals | null>(null)
  const coupon = shallowRef<Awaited<ReturnType<typeof findBestCoupon>>>(null)
  const prices = computed(() => new Map(totals.value?.cartProductObject.map((price) => [price.singleCode, price])))
  const couponPrices = computed(
    () =>
      new Map(
        coupon.value?.useCoupons?.flatMap(({ singleCode, accrule }) => {
          const price = prices.value.get(singleCode)
          if (!price) return []
          const left = new Decimal(price.salesPrice).minus(new Decimal(accrule).div(price.qty))
          return [[singleCode, Decimal.max(0, left).toFixed(2)]]
        }),
      ),
  )
  const discount = computed(() =>
    new Decimal(totals.value?.totalDiscountPrice ?? 0).plus(coupon.value?.discount ?? 0).toFixed(2),
  )

  /** What the amounts stand for. Taps may run ahead of it: each is priced in its turn, none is lost. */
  const priced = new Set<string>()
  const waiting = ref(0)
  let last: Promise<unknown> = Promise.resolve()

  function inTurn(run: () => Promise<unknown>) {
    waiting.value++
    const turn = last
      .then(() => coverWhile(run()))
      .catch(toastFailure)
      .finally(() => {
        // What the shop refused to price is no longer chosen.
        if (!--waiting.value) for (const { singleCode } of selectable) put(selected, singleCode, priced.has(singleCode))
      })
    last = turn.catch(() => {})
    return turn
  }

  /** Asks for the amounts of these lines; they become the priced ones when the shop names them. */
  async function updateActivityPric(codes: ReadonlySet<string> = priced) {
    const lines = selectable.filter(({ singleCode }) => codes.has(singleCode))
    let object: CartWarehouseTotals | null = null
    if (lines.length) {
      const fields = {
        singleCodes: lines.map(({ singleCode }) => singleCode).join(),
        qtys: lines.map(({ qty }) => qty).join(),
      }
      object = (
        await request.LumoRequest('ORDERTK/cart/v1/mktActivityInfoV2', fields, { login: true, onlyCodeZero: true })
      ).object
    }
    for (const { singleCode } of selectable) put(priced, singleCode, codes.has(singleCode))
    coupon.value = null
    totals.value = object
    if (object) coupon.value = await findBestCoupon(lines)
  }

  function select(lines: CartLine[], isChosen: boolean) {
    const codes = lines.map(({ singleCode }) => singleCode).filter((code) => selected.has(code) !== isChosen)
    for (const code of codes) put(selected, code, isChosen)
    return inTurn(() => {
      const next = new Set(priced)
      for (const code of codes) put(next, code, isChosen)
      return updateActivityPric(next)
    })
  }

  function onClickSelect(line: CartLine) {
    if (isSelectable(line)) return select([line], !selected.has(line.singleCode))
  }

  function onClickWarehouseSelect() {
    if (selectable.length) return select(selectable, !isWhole.value)
  }

  const updateCartProductNum = (line: CartLine, way: 'add' | 'down') =>
    inTurn(async () => {
      const qty = nextQuantity(line, way)
      if (typeof qty === 'string') return showPrompt.LUMOshowToast(qty)
      const fields = { singleCode: line.singleCode, figureUpFlag: false, qty }
      await request.LumoRequest('ORDERTK/cart/v1/saveOrUpdateCart', fields, { login: true })
      line.qty = qty
      try {
        await updateActivityPric()
      } catch (error) {
        totals.value = coupon.value = null
        throw error
      }
    })

  /** A coupon that the member could not get doesn't keep the goods from being bought. */
  async function autoReceiveCoupons() {
    if (!coupon.value || coupon.value.memberId) return
    await claimCoupons([coupon.value.batchCode]).catch(ignoreFailure)
  }

  function gotoCreateOrderPage({ cartProductObject }: CartWarehouseTotals) {
    const origins = selectable.map((line) => [line.singleCode, originOf(line)] as const)
    const codes = cartProductObject.map(({ singleCode }) => singleCode)
    const qty = cartProductObject.map((line) => line.qty).join()
    const ordered = Object.fromEntries(origins.filter(([code]) => codes.includes(code)))
    openOrderPage(`/pages/order/createOrder?${writeQuery({ codes: codes.join(), qty, countryType: 2 })}`, ordered)
  }

  const onClickAccounts = oneAttempt(() => {
    if (!requireLogin()) return showPrompt.LUMOshowToast('您还未登录请登录，请先登录')
    const page = host.pages.at(-1)
    return inTurn(async () => {
      if (!totals.value) await updateActivityPric()
      await autoReceiveCoupons()
      if (totals.value && host.pages.at(-1) === page) gotoCreateOrderPage(totals.value)
    })
  })

  /** Lines whose quantity can be changed: by their codes, until the page scrolls. */
  const steppers = reactive(new Set<string>())

  return reactive({
    warehouseId,
    warehouseName,
    cartMKTList,
    /** Sent free from a certain amount. */
    isFromJd: warehouseId === settings.jdMergeWarehouseId,
    selected,
    isWhole,
    isSelectable: selectable.length > 0,
    pieces,
    waiting,
    totals,
    discount,
    prices,
    couponPrices,
    steppers,
    onClickSelect,
    onClickWarehouseSelect,
    updateCartProductNum,
    onClickAccounts,
  })
}

export type CartWarehouse = ReturnType<typeof openWarehouse>
