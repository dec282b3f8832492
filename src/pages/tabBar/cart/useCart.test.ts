/*
 * Drives the cart's state against a model of the shop, taps included, and checks what a shopper
 * would see, what checkout receives and which requests go out. Tests that need a cart build a
 * fresh one with `openCart`, then use `reply` to replace the answer of a single path. The promise
 * of a tap settles once the warehouse's queue has handled it, so amounts can be checked right
 * after the await. The best coupon arrives outside that queue, so tests that expect one poll for
 * it. The last two tests call pure functions and need no shop.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { onLateClaim } from '@/common/coupons/lateClaim'
import type { CartLine } from '@/common/goods/cartRecords'
import { schemeHandler } from '@/common/links/schemeHandler'
import { loginRequest } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { goodsOf } from '@gateway/model/goods/goods'
import { findMember } from '@gateway/model/member/members'
import { addToCart, cartOf, removeLines } from '@gateway/model/order/cart'
import { priceSelection } from '@gateway/model/order/pricing'
import { changed, held, lostReply, noNetwork, openShop } from '@gateway/testing'
import { pause } from '@tests/pause'
import { tierTexts } from './cartMakeUp'
import { quantityProblem } from './cartWarehouse'
import { useCart } from './useCart'

/**
 * These must equal the paths in the request code, because `reply` and `calls` find a request by
 * its path.
 */
const CART = 'ORDERTK/cart/v1/findCartsV2'
const PRICE = 'ORDERTK/cart/v1/mktActivityInfoV2'
const CLAIM = 'MARKNEW/mark/coupons/receive'

/** Products of one warehouse: with tiers by amount, tiers by quantity, a special price, and no promotion. */
const byAmount = 'S240000202120'
const byPieces = 'S170000055558'
const special = 'S277000200321'
const plain = 'S380000202440'
const origin = { thirdPartyObjectId: '1001', thirdPartyFlow: '首页', paths: 'pages/tabBar/homePages' }

// The spies sit on shared objects such as `showPrompt` and `schemeHandler`. Without the restore,
// calls and mocked results of one test would leak into the counts of the next.
beforeEach(() => void vi.restoreAllMocks())

/**
 * Replaces whatever the member's cart held with one piece of each code, then loads it. `warehouse`
 * and `lineOf` are functions because each load of the cart creates new warehouses and a stored
 * reference would go stale. Despite its type, `lineOf` gives undefined for a line that is gone,
 * and the test of deletion relies on that.
 */
async function openCart(codes = [byAmount, byPieces, special, plain]) {
  const { shop, ...rest } = openShop()
  const member = findMember(shop, '13800138000')!
  removeLines(shop, member, () => true)
  addToCart(
    shop,
    member,
    codes.map((code) => ({ code, qty: 1 })),
    origin,
  )
  const cart = useCart()
  await cart.show()
  const warehouse = () => cart.warehouses.value[0]!
  const lineOf = (code: string) =>
    warehouse()
      .cartMKTList.flatMap(({ cartProductList }) => cartProductList)
      .find(({ singleCode }) => singleCode === code)!
  // Set after the first load, so the list of toasts holds only what the test itself causes.
  const toast = vi.spyOn(showPrompt, 'LUMOshowToast')
  return { ...rest, shop, member, cart, warehouse, lineOf, toast }
}

it('always shows the amounts of the current selection', async () => {
  const { shop, warehouse, lineOf } = await openCart()
  const all = () => warehouse().onClickWarehouseSelect()
  const tap = (code: string) => warehouse().onClickSelect(lineOf(code))
  const more = (code: string) => warehouse().updateCartProductNum(lineOf(code), 'add')
  // Each step depends on the ones before it. The third raises the quantity of a line that is not
  // selected, which must leave the amounts alone. The select-all tap completes a partial selection
  // but clears a full one, hence the two in a row that end in nothing.
  const steps: [tap: () => unknown, selected: string[]][] = [
    [() => tap(byPieces), [byPieces]],
    [() => more(byPieces), [byPieces]],
    [() => more(byAmount), [byPieces]],
    [all, [byAmount, byPieces, special, plain]],
    [() => more(byAmount), [byAmount, byPieces, special, plain]],
    [() => tap(plain), [byAmount, byPieces, special]],
    [all, [byAmount, byPieces, special, plain]],
    [all, []],
    [() => tap(special), [special]],
    [() => tap(special), []],
  ]
  for (const [run, selected] of steps) {
    await run()
    // The expected amounts come from the model's own pricing with the quantities now in the cart,
    // so no sums need to be kept up to date here.
    const { amount, promoDiscount } = priceSelection(
      shop,
      selected.map((code) => ({ code, qty: lineOf(code).qty })),
    )
    expect([...warehouse().selected].sort()).toEqual([...selected].sort())
    expect(warehouse().isAllSelected).toBe(selected.length === 4)
    // `totals` is null while nothing is selected, which has to agree with a price of zero for an
    // empty selection.
    expect(warehouse().totals?.totalSalesPriceTotal ?? 0).toBe(amount.toNumber())
    expect(warehouse().totals?.totalPayableFee ?? 0).toBe(amount.minus(promoDiscount).toNumber())
  }
})

/**
 * Code 200 marks a message meant for the shopper, so `reportPricingFailure` toasts it, while a
 * refusal with another code stays silent.
 */
const notice = { returnCode: 200, message: '活动已结束' }

// The last case has a code of success but no object. `findTotals` throws on that, so it is
// reported like a failure instead of clearing the amounts.
it.each([
  { failure: 'a notice', response: notice, toasts: [['活动已结束']] },
  { failure: 'a refusal', response: { returnCode: -1, message: 'SQL error 500' }, toasts: [] },
  { failure: 'no network', response: noNetwork, toasts: [['您的网络异常，请查看网络状况！']] },
  {
    failure: 'a success without totals',
    response: { returnCode: 0, object: null },
    toasts: [['请求失败，请稍后再试']],
  },
])('reverts only the tapped lines when re-pricing ends in $failure', async ({ response, toasts }) => {
  const { reply, warehouse, lineOf, toast } = await openCart()
  await warehouse().onClickSelect(lineOf(special))
  const before = warehouse().totals

  reply(PRICE, response)
  await warehouse().onClickWarehouseSelect()
  // Select-all had ticked the other three lines at once. When the queue runs empty they are put
  // back to the selection that was last priced, which is `special` alone.
  expect([...warehouse().selected]).toEqual([special])
  // The very same object is expected, since `totals` is only assigned after a pricing call has
  // succeeded.
  expect(warehouse().totals).toBe(before)
  expect(toast.mock.calls).toEqual(toasts)
})

it('shows a cart answered with 200 as failed, not as empty', async () => {
  const { reply, cart } = await openCart()
  reply(CART, notice)
  await cart.show()
  expect([cart.status.value, cart.problem.value]).toEqual(['failed', notice.message])
})

it("keeps the quantity and hides the server's text when a change is refused", async () => {
  const { reply, warehouse, lineOf, toast } = await openCart()
  reply('ORDERTK/cart/v1/saveOrUpdateCart', { returnCode: -1, message: 'SQL error 500' })
  await warehouse().updateCartProductNum(lineOf(plain), 'add')
  // The line takes its new quantity only after the server has accepted it, so a refusal leaves 1
  // in place.
  expect(lineOf(plain).qty).toBe(1)
  expect(toast.mock.calls).toEqual([['操作失败']])
})

it('finds out whether a change without an answer was made', async () => {
  const { reply, cart, warehouse, lineOf, toast } = await openCart([byAmount, plain])
  vi.spyOn(showPrompt, 'confirm').mockResolvedValue(true)
  // With `lostReply` the change is made but its answer never comes. `changeCart` then reads the
  // cart again and looks for the new quantity, or for the missing line, before it calls the change
  // a success.
  reply('ORDERTK/cart/v1/saveOrUpdateCart', lostReply)
  reply('ORDERTK/cart/v1/deleteCartById', lostReply)
  await warehouse().updateCartProductNum(lineOf(plain), 'add')
  await cart.onclickDelectCart(lineOf(byAmount))
  expect([lineOf(plain).qty, lineOf(byAmount)]).toEqual([2, undefined])

  reply('ORDERTK/cart/v1/saveOrUpdateCart', noNetwork)
  expect(toast).not.toHaveBeenCalled()
  // This step would lead to 3, but the cart that is read back still holds 2, so the change counts
  // as failed.
  await warehouse().updateCartProductNum(lineOf(plain), 'add')
  expect(lineOf(plain).qty).toBe(2)
  expect(toast.mock.calls).toEqual([['操作失败']])
})

it('prices quick taps in order, and reverts only the refused one', async () => {
  const { shop, warehouse, lineOf } = await openCart()
  // The stock runs out after the cart was loaded, so the page still lets the line be ticked and
  // only the pricing call refuses it.
  goodsOf(shop, special).stock = 0
  const taps = [byPieces, special, plain].map((code) => warehouse().onClickSelect(lineOf(code)))
  // Ticks show at once, before any answer. The three taps are not awaited one by one, so all of
  // them are in the queue here.
  expect(warehouse().selected.size).toBe(3)
  await Promise.all(taps)
  // The third tap builds on the last priced selection, not on the refused one: `byPieces` plus
  // `plain`.
  expect([...warehouse().selected]).toEqual([byPieces, plain])
  expect(warehouse().totals!.cartProductObject).toHaveLength(2)
})

it('ends with the selection of the last tap', async () => {
  const { reply, warehouse, lineOf } = await openCart()
  let asked = 0
  // Only the first pricing call fails. The taps mean on, off, on; the second leaves nothing to
  // price and sends no request, so the third makes the second call. Reverting right after the
  // first failure would undo the later taps, which is why the warehouse waits until its queue is
  // empty.
  reply(PRICE, (_, usual) => (asked++ ? usual() : noNetwork()))
  const tap = () => warehouse().onClickSelect(lineOf(byPieces))
  await Promise.all([tap(), tap(), tap()])
  expect([...warehouse().selected]).toEqual([byPieces])
  expect(warehouse().totals!.cartProductObject).toHaveLength(1)
})

it('keeps what is ticked while the cart is reloaded, but no earlier selection', async () => {
  const { reply, cart, warehouse, lineOf } = await openCart()
  await warehouse().onClickSelect(lineOf(special))
  const late = held()
  reply(CART, late.reply)
  const showing = cart.show()
  // This tap still reaches the warehouse of the earlier load, which the held reload is about to
  // replace. The new warehouse must take over `plain`, ticked during the reload, but not
  // `special`, ticked before it.
  const ticking = warehouse().onClickSelect(lineOf(plain))
  late.release()
  await Promise.all([showing, ticking])
  await vi.waitFor(() => expect(warehouse().totals?.cartProductObject).toMatchObject([{ singleCode: plain }]))
  expect([...warehouse().selected]).toEqual([plain])
})

it('passes the selected lines to checkout with their quantities and origins', async () => {
  const { warehouse, lineOf } = await openCart()
  const gotoPage = vi.spyOn(schemeHandler, 'gotoPage').mockReturnValue()
  // Raised before the line is selected, so checkout must pick up the 2 from the pricing and not
  // from an earlier total.
  await warehouse().updateCartProductNum(lineOf(byPieces), 'add')
  await warehouse().onClickSelect(lineOf(byPieces))
  await warehouse().onClickSelect(lineOf(special))
  await warehouse().onClickAccounts()

  const query = new URLSearchParams(gotoPage.mock.lastCall![0].split('?')[1])
  const quantities = query.get('qty')!.split(',')
  const bought = query.get('codes')!.split(',')
  // `codes` and `qty` are parallel lists. Pairing them by index keeps the check independent of the
  // order in which the server lists the products.
  expect(Object.fromEntries(bought.map((code, index) => [code, quantities[index]]))).toEqual({
    [byPieces]: '2',
    [special]: '1',
  })
  // A cart line calls the page trail `paths`, while the order expects it as `cpages`.
  const { paths: cpages, ...page } = origin
  const entry = { ...page, cpages }
  expect(localStore.getStorageSync('thirdPartyInfo')).toEqual({ [byPieces]: entry, [special]: entry })
})

it('prices the selection again before checkout when the last re-pricing failed', async () => {
  const { reply, warehouse, lineOf } = await openCart()
  const gotoPage = vi.spyOn(schemeHandler, 'gotoPage').mockReturnValue()
  await warehouse().onClickSelect(lineOf(byPieces))
  reply(PRICE, noNetwork)
  await warehouse().updateCartProductNum(lineOf(byPieces), 'add')
  // The quantity was saved but could not be priced, so the old amounts are dropped. Checkout sees
  // the null and prices again; while that fails too, it stays in the cart.
  expect(warehouse().totals).toBeNull()
  await warehouse().onClickAccounts()
  expect(gotoPage).not.toHaveBeenCalled()

  // Without a second argument, `reply` brings back the usual answer.
  reply(PRICE)
  await warehouse().onClickAccounts()
  expect(gotoPage).toHaveBeenCalledWith(expect.stringContaining(`codes=${byPieces}&qty=2`))
})

it('stays in the cart when a tick fails after checkout was tapped', async () => {
  const { reply, warehouse, lineOf } = await openCart()
  const gotoPage = vi.spyOn(schemeHandler, 'gotoPage').mockReturnValue()
  await warehouse().onClickSelect(lineOf(byPieces))
  reply(PRICE, noNetwork)
  // Checkout notes the ticked lines when it is tapped and compares them with the priced ones when
  // its turn comes. `special` is wanted but not priced, so it stops.
  await Promise.all([warehouse().onClickSelect(lineOf(special)), warehouse().onClickAccounts()])
  expect(gotoPage).not.toHaveBeenCalled()

  // The network is still down, yet this works: the failed tick has been reverted and the amounts
  // for `byPieces` are still held, so nothing needs pricing.
  await warehouse().onClickAccounts()
  expect(gotoPage).toHaveBeenCalledWith(expect.stringContaining(`codes=${byPieces}&qty=1`))
})

const BEST_COUPON = 'MARKNEW/mark/coupons/findMaxSingleCode'
/**
 * `memberId` is left out because the tests use it to say whether the member already holds the
 * coupon.
 */
const best = { useCoupons: [{ singleCode: byPieces, accrule: 20 }], discount: 20, batchCode: '30010007' }

// 20 over three pieces is 6.67 each, and 50 less that gives 43.33. 200 would take off 66.67 each,
// so the price stops at zero.
it.each([
  { accrule: 20, estimate: '43.33' },
  { accrule: 200, estimate: '0.00' }, // more than the line costs
])('spreads a coupon of $accrule over three pieces at 50: $estimate each', async ({ accrule, estimate }) => {
  const { reply, warehouse, lineOf } = await openCart()
  const cartProductObject = [{ singleCode: byPieces, qty: 3, salesPrice: 50 }]
  reply(PRICE, { returnCode: 0, object: { cartProductObject, totalDiscountPrice: 0.1 } })
  reply(BEST_COUPON, { returnCode: 0, object: { useCoupons: [{ singleCode: byPieces, accrule }], discount: accrule } })
  await warehouse().onClickSelect(lineOf(byPieces))
  await expect.poll(() => warehouse().couponPrices.get(byPieces)).toBe(estimate)
  // The discount shown adds the promotion's 0.1 to the coupon's amount, for example 20.1.
  expect(warehouse().discount).toBe(Number(`${accrule}.1`))
})

// A coupon with a `memberId` is already held and must not be claimed again. A refused claim is
// ignored, since the lines can be bought without it.
it.each([
  { of: 'a coupon that the member holds', memberId: 'M-1', claims: 0 },
  { of: 'a coupon that is not yet claimed', memberId: null, claims: 1 },
  { of: 'a coupon that is refused', memberId: null, claims: 1, refused: true },
])('opens checkout with $of', async ({ memberId, claims, refused }) => {
  const { reply, calls, warehouse, lineOf } = await openCart()
  const gotoPage = vi.spyOn(schemeHandler, 'gotoPage').mockReturnValue()
  reply(BEST_COUPON, { returnCode: 0, object: { ...best, memberId } })
  if (refused) reply(CLAIM, { returnCode: -2, message: '领取已结束' })
  await warehouse().onClickSelect(lineOf(byPieces))
  await warehouse().onClickAccounts()
  expect(calls(CLAIM)).toHaveLength(claims)
  expect(gotoPage).toHaveBeenCalledOnce()
})

it.each([null, { discount: 0, useCoupons: null }])('clears a coupon that no longer applies: %j', async (none) => {
  const { reply, warehouse, lineOf } = await openCart()
  reply(BEST_COUPON, { returnCode: 0, object: { ...best, memberId: 'M-1' } })
  await warehouse().onClickSelect(lineOf(byPieces))
  await expect.poll(() => warehouse().couponPrices.size).toBe(1)
  reply(BEST_COUPON, { returnCode: 0, object: none })
  await warehouse().onClickSelect(lineOf(special))
  // No polling here: the old coupon is dropped together with the old totals, before the next
  // search has answered.
  expect(warehouse().couponPrices.size).toBe(0)
  expect(warehouse().discount).toBe(0)
})

it.each([BEST_COUPON, CLAIM] as const)('holds checkout back while %s is slow, but no longer than 5 s', async (path) => {
  const { reply, calls, warehouse, lineOf } = await openCart()
  const gotoPage = vi.spyOn(schemeHandler, 'gotoPage').mockReturnValue()
  const takeOver = vi.fn()
  onLateClaim(takeOver)
  const late = held()
  reply(BEST_COUPON, { returnCode: 0, object: best })
  // In the `BEST_COUPON` run this replaces the answer set just above; in the `CLAIM` run the
  // coupon is found at once and only its claim is held.
  reply(path, (call) =>
    late.reply(call, async () => Response.json({ returnCode: 0, object: path === CLAIM ? [] : best })),
  )
  // Only the timeouts are faked, so that the wait of five seconds can be stepped through.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  await warehouse().onClickSelect(lineOf(byPieces))
  const leaving = warehouse().onClickAccounts()
  await vi.waitFor(() => expect(calls(path)).toHaveLength(1))
  await vi.advanceTimersByTimeAsync(4000)
  expect(gotoPage).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1000)
  await leaving
  expect(gotoPage).toHaveBeenCalledOnce()

  expect(takeOver).not.toHaveBeenCalled()
  // Checkout is already open when the answer comes. If the search was the slow part, the claim is
  // only sent now. Either way the grant must be reported exactly once, so that the order page can
  // take the coupon over.
  late.release()
  await vi.waitFor(() => expect(takeOver).toHaveBeenCalledOnce())
})

it('drops the coupon of an earlier selection, and opens checkout without a late one', async () => {
  const { reply, calls, warehouse, lineOf } = await openCart()
  const gotoPage = vi.spyOn(schemeHandler, 'gotoPage').mockReturnValue()
  const late = held()
  reply(BEST_COUPON, (call) => late.reply(call, async () => Response.json({ returnCode: 0, object: best })))
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  await warehouse().onClickSelect(lineOf(byPieces))
  const leaving = warehouse().onClickAccounts()
  await vi.advanceTimersByTimeAsync(5000)
  await leaving
  // `pause` below has to wait in real time.
  vi.useRealTimers()
  expect(gotoPage).toHaveBeenCalledOnce()

  reply(BEST_COUPON, { returnCode: 0, object: null })
  await warehouse().onClickSelect(lineOf(special))
  // This coupon belongs to totals that have since been replaced, so `loadCoupon` discards it, and
  // the claim that was waiting for the search finds nothing to claim.
  late.release()
  // The checks below expect that nothing happens, so there is no change to poll for.
  await pause(100)
  expect(warehouse().couponPrices.size).toBe(0)
  expect(calls(CLAIM)).toHaveLength(0)
})

it('shows and orders what the server priced, not what was ticked', async () => {
  const { reply, warehouse, lineOf } = await openCart()
  const gotoPage = vi.spyOn(schemeHandler, 'gotoPage').mockReturnValue()
  const cartProductObject = [{ singleCode: byPieces, qty: 2, salesPrice: 50 }]
  reply(PRICE, { returnCode: 0, object: { cartProductObject, totalPayableFee: 100, totalQty: 2 } })
  // Changed only on the page. Four lines are ticked and this one asks for 3, but the server prices
  // 2 pieces of one product, and both the count and the order must follow the server.
  lineOf(byPieces).qty = 3
  await warehouse().onClickWarehouseSelect()
  expect(warehouse().pieces).toBe(2)
  await warehouse().onClickAccounts()
  expect(gotoPage).toHaveBeenCalledWith(expect.stringContaining(`codes=${byPieces}&qty=2&`))
})

/**
 * Turns the numbers at every depth of a reply into texts. The parsed copy is written back into the
 * reply object itself.
 */
const asTexts = changed((_, reply) =>
  Object.assign(
    reply,
    JSON.parse(JSON.stringify(reply), (_, value) => (typeof value === 'number' ? String(value) : value)),
  ),
)

it('reads numbers that come as texts', async () => {
  const { reply, cart, warehouse } = await openCart()
  const read = async () => {
    await warehouse().onClickWarehouseSelect()
    await expect.poll(() => warehouse().couponPrices.size).toBeGreaterThan(0)
    const { cartMKTList, totals, couponPrices, discount } = warehouse()
    return { cartMKTList, totals, couponPrices, discount }
  }
  // Read with real numbers first, as the yardstick. `toEqual` tells "1" from 1, so a field that is
  // not converted makes the comparison fail.
  const usual = await read()
  for (const path of [CART, PRICE, BEST_COUPON] as const) reply(path, asTexts)
  await cart.show()
  expect(await read()).toEqual(usual)
})

it('sells a line without limits, and coupons without a threshold, for which null comes', async () => {
  const { reply, cart, warehouse, lineOf, toast } = await openCart([plain])
  const none = { addCount: null, minBuyCount: null, buyLimit: null, originPrice: null, props: null }
  reply(
    CART,
    changed(([group]) => Object.assign(group.cartMKTList[0].cartProductList[0], none)),
  )
  const useCoupons = [{ singleCode: plain, accrule: null }]
  reply(BEST_COUPON, { returnCode: 0, object: { useCoupons, discount: null, batchCode: 'B1', memberId: null } })
  await cart.show()
  await warehouse().onClickSelect(lineOf(plain))
  // From 1 the steps lead to 2, back to 1, and then to 0, which is refused. So null has to act as
  // a step of one and a minimum of one, and a missing limit must not block the first step.
  for (const step of ['add', 'down', 'down'] as const) await warehouse().updateCartProductNum(lineOf(plain), step)
  expect(toast.mock.calls).toEqual([['小于最小购买数量']])
  expect([lineOf(plain).qty, warehouse().discount]).toEqual([1, 0])
})

it('lets a quantity above the stock go down', async () => {
  const { shop, member, warehouse, lineOf } = await openCart()
  // Brings the quantity from 1 to 4. With the stock then at 1, the step down to 3 is still above
  // it and must pass.
  for (const _ of [1, 2, 3]) await warehouse().updateCartProductNum(lineOf(plain), 'add')
  goodsOf(shop, plain).stock = 1
  await warehouse().updateCartProductNum(lineOf(plain), 'down')
  // Checked in the shop's own cart, so the server must have accepted the step as well.
  expect(cartOf(shop, member).find(({ code }) => code === plain)!.qty).toBe(3)
})

it('drops a cart that arrives after the logout, and removes the badge', async () => {
  const { cart } = await openCart()
  await expect.poll(() => host.badges.size).toBe(1)
  // Not awaited, so the logout falls into the middle of this load. It is awaited at the end, so
  // that its late answer has had its chance to bring the lines back.
  const loading = cart.show()
  loginRequest.LogOut()
  await cart.show()
  await loading
  expect(cart.status.value).toBe('guest')
  expect(cart.warehouses.value).toEqual([])
  expect(host.badges.size).toBe(0)
})

/**
 * Holds just the limits that `quantityProblem` reads; each case adds its quantity.
 */
const line = { addCount: 2, stockCount: 10, buyLimit: 8, minBuyCount: 2 } as CartLine

// Landing exactly on a limit is allowed: 6 goes to 8 and 4 to 2. From 9 the step to 11 breaks both
// upper limits, and the stock is reported because it is checked first. Going down from 20 to 18
// passes, since only the minimum counts in that direction.
it.each([
  { direction: 'add', qty: 6, problem: undefined },
  { direction: 'add', qty: 8, problem: '超过最大购买数量' },
  { direction: 'add', qty: 9, problem: '库存不够' },
  { direction: 'down', qty: 4, problem: undefined },
  { direction: 'down', qty: 3, problem: '小于最小购买数量' },
  { direction: 'down', qty: 20, problem: undefined },
] as const)('checks a step of two, $direction from $qty: $problem', ({ direction, qty, problem }) => {
  expect(quantityProblem({ ...line, qty }, direction)).toBe(problem)
})

// The rules are pairs of threshold and discount. The first case lists the higher tier first to
// show that the texts are sorted, and a type other than the two known ones gives no texts even
// though it has a rule.
it.each([
  {
    activityType: 'PRODUCT',
    ruleList: [
      [299, 40],
      [99, 10],
    ],
    texts: ['满99减10', '满299减40'],
  },
  {
    activityType: 'DISCOUNT',
    ruleList: [
      [2, 0.85],
      [10, 0.7],
    ],
    texts: ['满2件8.5折', '满10件7折'],
  },
  { activityType: 'LABEL', ruleList: [[1, 1]], texts: [] },
])('writes the tiers of $activityType as $texts', ({ activityType, ruleList, texts }) => {
  const steps = ruleList.map(([accrule, discount]) => ({ accrule: accrule!, discount: discount! }))
  expect(tierTexts({ activityType, ruleList: steps })).toEqual(texts)
})
