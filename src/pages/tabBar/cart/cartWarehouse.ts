import { Decimal } from 'decimal.js'
import { computed, reactive, ref, shallowRef } from 'vue'
import { claimCoupons } from '@/common/coupons/claimCoupon'
import { reportLateClaim } from '@/common/coupons/lateClaim'
import { openOrderPage } from '@/common/goods/buyNow'
import type { CartLine } from '@/common/goods/cartRecords'
import type { CartGroup } from '@/common/goods/findCart'
import type { GoodsOrigin } from '@/common/goods/goodsOrigin'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { getCurPageS } from '@/common/server/pageTrail'
import { ignoreFailure, toastFailure } from '@/common/server/request'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { PRICE_CALL_WAIT, waitAtMost } from '@/common/waiting/waitAtMost'
import { host, writeQuery } from '@/host'
import { settings } from '@settings'
import { findBestCoupon, findTotals, reportPricingFailure, saveQuantity, type SelectionTotals } from './cartRequests'
import { maskIfSlow } from './maskIfSlow'

export const CART = '购物车'

export const isSelectable = ({ version, stockCount }: CartLine) => version === 1 && stockCount > 0

/** The page on which a line was added; the product page and the order receive it. */
export const originOf = ({ thirdPartyObjectId, thirdPartyFlow, paths }: CartLine): GoodsOrigin => ({
  thirdPartyObjectId: thirdPartyObjectId || CART,
  thirdPartyFlow: thirdPartyFlow || CART,
  cpages: paths || getCurPageS(),
})

type Direction = 'add' | 'down'

const nextQuantity = ({ qty, addCount }: CartLine, direction: Direction) =>
  direction === 'add' ? qty + addCount : qty - addCount

/** Why the quantity cannot move one step, if it can't. A quantity above the stock may still go down. */
export function quantityProblem(line: CartLine, direction: Direction) {
  const next = nextQuantity(line, direction)
  if (direction === 'down') return next < line.minBuyCount ? '小于最小购买数量' : undefined
  if (next > line.stockCount) return '库存不够'
  return next > line.buyLimit ? '超过最大购买数量' : undefined
}

const put = (set: Set<string>, code: string, isIn: boolean) => set[isIn ? 'add' : 'delete'](code)

/**
 * One warehouse of the cart: its selection and what that costs. Each load of the cart creates a new one, so a
 * selection never outlives its lines.
 */
export function openWarehouse(group: CartGroup) {
  const { warehouseId, warehouseName, cartMKTList } = reactive(group)
  const selectable = cartMKTList.flatMap(({ cartProductList }) => cartProductList).filter(isSelectable)
  const selected = reactive(new Set<string>())
  const selectedLines = computed(() => selectable.filter(({ singleCode }) => selected.has(singleCode)))
  const isAllSelected = computed(() => selectable.length > 0 && selectedLines.value.length === selectable.length)

  /** Null while nothing is selected, or when re-pricing failed after a change of quantity. */
  const totals = shallowRef<SelectionTotals | null>(null)
  /** The best coupon for these totals. It may arrive long after them. */
  const coupon = shallowRef<Awaited<ReturnType<typeof findBestCoupon>>>(null)
  let couponSearch = Promise.resolve()
  /** What was priced: the server may leave out pieces that are no longer in stock. */
  const pieces = computed(() => totals.value?.totalQty || selectedLines.value.reduce((sum, { qty }) => sum + qty, 0))
  const prices = computed(() => new Map(totals.value?.cartProductObject.map((price) => [price.singleCode, price])))
  const couponPrices = computed(
    () =>
      new Map(
        (coupon.value?.useCoupons ?? []).flatMap(({ singleCode, accrule }) => {
          const price = prices.value.get(singleCode)
          if (!price?.qty || !accrule) return []
          const left = new Decimal(price.salesPrice).minus(new Decimal(accrule).div(price.qty))
          return [[singleCode, Decimal.max(0, left).toFixed(2)]]
        }),
      ),
  )
  const discount = computed(() =>
    new Decimal(totals.value?.totalDiscountPrice ?? 0)
      .plus(coupon.value?.discount ?? 0)
      .toDecimalPlaces(2)
      .toNumber(),
  )

  /** The selection that `totals` belongs to. `selected` runs ahead of it while taps wait in the queue. */
  const priced = new Set<string>()
  const queueLength = ref(0)
  let queue: Promise<unknown> = Promise.resolve()

  /** Runs the shopper's actions one after another, so that quick taps are neither lost nor priced out of order. */
  function enqueue(action: () => Promise<unknown>) {
    queueLength.value++
    queue = queue
      .then(() => maskIfSlow(action()))
      .catch(toastFailure)
      .finally(() => {
        if (!--queueLength.value) revertUnpriced()
      })
    return queue
  }

  function revertUnpriced() {
    for (const { singleCode } of selectable) put(selected, singleCode, priced.has(singleCode))
  }

  /** Prices these lines. If that fails, `priced` and the amounts stay as they are. */
  async function updateActivityPric(codes: ReadonlySet<string> = priced) {
    const lines = selectable.filter(({ singleCode }) => codes.has(singleCode))
    const found = lines.length ? await findTotals(lines) : null
    for (const { singleCode } of selectable) put(priced, singleCode, codes.has(singleCode))
    totals.value = found
    coupon.value = null
    if (found) couponSearch = loadCoupon(found)
  }

  async function loadCoupon(found: SelectionTotals) {
    const best = await findBestCoupon(found.cartProductObject)
    if (totals.value === found) coupon.value = best
  }

  function select(lines: CartLine[], isSelected: boolean) {
    const codes = lines.map(({ singleCode }) => singleCode).filter((code) => selected.has(code) !== isSelected)
    for (const code of codes) put(selected, code, isSelected)
    return enqueue(() => {
      const next = new Set(priced)
      for (const code of codes) put(next, code, isSelected)
      return updateActivityPric(next).catch(reportPricingFailure)
    })
  }

  /** Selects those of these products that can be bought. */
  function tick(codes: ReadonlySet<string>) {
    const lines = selectable.filter(({ singleCode }) => codes.has(singleCode))
    if (lines.length) return select(lines, true)
  }

  function onClickSelect(line: CartLine) {
    if (isSelectable(line)) return select([line], !selected.has(line.singleCode))
  }

  function onClickWarehouseSelect() {
    if (selectable.length) return select(selectable, !isAllSelected.value)
  }

  const updateCartProductNum = (line: CartLine, direction: Direction) =>
    enqueue(async () => {
      const problem = quantityProblem(line, direction)
      if (problem) return showPrompt.LUMOshowToast(problem)
      const qty = nextQuantity(line, direction)
      if (!(await saveQuantity(line, qty))) return
      line.qty = qty
      try {
        await updateActivityPric()
      } catch (error) {
        // The old amounts belong to the old quantity.
        totals.value = coupon.value = null
        reportPricingFailure(error)
      }
    })

  /** Claims the best coupon unless the member holds it; resolves to whether it was granted. */
  async function claimBestCoupon() {
    await couponSearch
    if (!coupon.value?.batchCode || coupon.value.memberId) return false
    return claimCoupons([coupon.value.batchCode]).then(() => true, ignoreFailure)
  }

  /** Neither a refused nor a very slow claim blocks checkout, which takes over a coupon that is granted later. */
  async function autoReceiveCoupons() {
    const claim = claimBestCoupon()
    if (await waitAtMost(PRICE_CALL_WAIT, claim)) return
    void claim.then((isGranted) => isGranted && reportLateClaim())
  }

  function gotoCreateOrderPage({ cartProductObject }: SelectionTotals) {
    const origins = selectable.map((line) => [line.singleCode, originOf(line)] as const)
    const codes = cartProductObject.map(({ singleCode }) => singleCode)
    const qty = cartProductObject.map((line) => line.qty).join()
    const ordered = Object.fromEntries(origins.filter(([code]) => codes.includes(code)))
    openOrderPage(`/pages/order/createOrder?${writeQuery({ codes: codes.join(), qty, countryType: 2 })}`, ordered)
  }

  const onClickAccounts = oneAttempt(() => {
    if (!requireLogin()) return showPrompt.LUMOshowToast('您还未登录请登录，请先登录')
    const page = host.pages.at(-1)
    const wanted = new Set(selected)
    return enqueue(async () => {
      // A tick that was still waiting has failed: checkout would get other lines than the shopper chose.
      if (selectable.some(({ singleCode }) => wanted.has(singleCode) !== priced.has(singleCode))) return
      if (!totals.value) await updateActivityPric()
      await autoReceiveCoupons()
      if (totals.value && host.pages.at(-1) === page) gotoCreateOrderPage(totals.value)
    })
  })

  /** Codes of the lines whose stepper is open. */
  const steppers = reactive(new Set<string>())

  return reactive({
    warehouseId,
    warehouseName,
    cartMKTList,
    /** JD's warehouse has a free-shipping threshold. */
    isFromJd: warehouseId === settings.jdMergeWarehouseId,
    selected,
    isAllSelected,
    isSelectable: selectable.length > 0,
    pieces,
    isBusy: computed(() => queueLength.value > 0),
    totals,
    discount,
    prices,
    couponPrices,
    steppers,
    tick,
    onClickSelect,
    onClickWarehouseSelect,
    updateCartProductNum,
    onClickAccounts,
  })
}

export type CartWarehouse = ReturnType<typeof openWarehouse>
