/*
 * Checks the cart by acting on useCart and its warehouses against a simulated shop whose state the
 * tests can change. openCart gives each test a known cart with one piece per code. Expected
 * amounts come from the shop model's priceSelection and not from fixed numbers. Most cases concern
 * the time between a tap and its price: what stays chosen, and which totals remain, when the
 * answer is late, refused or lost. The tables at the end check the plain functions nextQuantity
 * and stepTexts without a shop.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { schemeHandler } from '@/common/links/schemeHandler'
import { loginRequest } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { addToCart, cartOf, removeLines } from '@gateway/model/cart'
import { goodsOf } from '@gateway/model/goods'
import { findMember } from '@gateway/model/members'
import { priceSelection } from '@gateway/model/pricing'
import { noNetwork, openShop } from '@gateway/testing'
import type { CartLine } from './cartRecords'
import { stepTexts } from './cartMakeUp'
import { nextQuantity } from './cartWarehouse'
import { useCart } from './useCart'

const PRICE = 'ORDERTK/cart/v1/mktActivityInfoV2'
const CLAIM = 'MARKNEW/mark/coupons/receive'

/** Of one warehouse: reduced by the amount, by the pieces, by a special price, and not at all. */
const byAmount = 'S240000202120'
const byPieces = 'S170000055558'
const special = 'S277000200321'
const plain = 'S380000202440'
/**
 * Where the goods were added from. It travels with the cart line and is expected again when the
 * order is handed over.
 */
const origin = { thirdPartyObjectId: '1001', thirdPartyFlow: '首页', paths: 'pages/tabBar/homePages' }

// Removes the spies of the previous test, so that counts and last calls start afresh.
beforeEach(() => void vi.restoreAllMocks())

async function openCart(codes = [byAmount, byPieces, special, plain]) {
  const { shop, ...rest } = openShop()
  const member = findMember(shop, '13800138000')!
  // Empties what the member's cart already holds, which would otherwise change the totals and the
  // size of the selection.
  removeLines(shop, member, () => true)
  addToCart(
    shop,
    member,
    codes.map((code) => ({ code, qty: 1 })),
    origin,
  )
  const cart = useCart()
  await cart.show()
  // Looked up at each use, because a reload of the cart replaces the warehouse objects.
  const warehouse = () => cart.warehouses.value[0]!
  // Goes through the promotion groups of the warehouse, as the lines are not kept in one flat
  // list.
  const lineOf = (code: string) =>
    warehouse()
      .cartMKTList.flatMap(({ cartProductList }) => cartProductList)
      .find(({ singleCode }) => singleCode === code)!
  const toast = vi.spyOn(showPrompt, 'LUMOshowToast')
  return { ...rest, shop, member, cart, warehouse, lineOf, toast }
}

it('always shows the amounts of what is chosen', async () => {
  const { shop, warehouse, lineOf } = await openCart()
  // Selects the whole warehouse, or clears it when everything was already chosen.
  const all = () => warehouse().onClickWarehouseSelect()
  const tap = (code: string) => warehouse().onClickSelect(lineOf(code))
  const more = (code: string) => warehouse().updateCartProductNum(lineOf(code), 'add')
  // The steps share one cart and build on each other. After the second step byPieces stays at two
  // pieces, and the third raises a line that is not chosen, which must not change the totals.
  const steps: [tap: () => unknown, chosen: string[]][] = [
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
  for (const [run, chosen] of steps) {
    await run()
    // Prices the expected selection with the quantities as they are after this step.
    const { amount, promoDiscount } = priceSelection(
      shop,
      chosen.map((code) => ({ code, qty: lineOf(code).qty })),
    )
    // Both sides are sorted, since the set keeps the order of the taps.
    expect([...warehouse().selected].sort()).toEqual([...chosen].sort())
    expect(warehouse().isWhole).toBe(chosen.length === 4)
    // With nothing chosen there may be no totals, which counts as zero here.
    expect(warehouse().totals?.totalSalesPriceTotal ?? 0).toBe(amount.toNumber())
    expect(warehouse().totals?.totalPayableFee ?? 0).toBe(amount.minus(promoDiscount).toNumber())
  }
})

it('takes back what was tapped when the shop names no price for it, and nothing else', async () => {
  const { shop, reply, warehouse, lineOf, toast } = await openCart()
  await warehouse().onClickSelect(lineOf(special))
  const before = warehouse().totals

  // Selecting the whole warehouse now includes a line that is sold out, so the shop refuses the
  // price.
  goodsOf(shop, plain).stock = 0
  await warehouse().onClickWarehouseSelect()
  expect(toast).toHaveBeenLastCalledWith(expect.stringContaining('库存不足'))
  // The refused tap added three lines, and all three are taken back; the line chosen earlier
  // stays.
  expect([...warehouse().selected]).toEqual([special])

  reply(PRICE, noNetwork)
  await warehouse().onClickSelect(lineOf(byAmount))
  expect([...warehouse().selected]).toEqual([special])
  // toBe compares identity: after the failure the very same totals object is in place, not a
  // recalculated copy.
  expect(warehouse().totals).toBe(before)
})

it('prices quick taps in their turn, and takes back only the refused one', async () => {
  const { shop, warehouse, lineOf } = await openCart()
  goodsOf(shop, special).stock = 0
  // The three taps start without waiting for each other, so their prices are still open when the
  // next one comes.
  const taps = [byPieces, special, plain].map((code) => warehouse().onClickSelect(lineOf(code)))
  // The selection follows the finger at once; the prices come later.
  expect(warehouse().selected.size).toBe(3)
  await Promise.all(taps)
  expect([...warehouse().selected]).toEqual([byPieces, plain])
  // One piece each of byPieces and plain remains, so the totals no longer include the refused
  // line.
  expect(warehouse().totals!.totalQty).toBe(2)
})

it('ends with what the last tap wanted', async () => {
  const { reply, warehouse, lineOf } = await openCart()
  let asked = 0
  // The counter is 0 at the first request, which fails, and above 0 at later ones, which get the
  // usual answer.
  reply(PRICE, (_, usual) => (asked++ ? usual() : noNetwork()))
  const tap = () => warehouse().onClickSelect(lineOf(byPieces))
  // On, off and on again: the last tap wants the line chosen, although the price for the first one
  // failed.
  await Promise.all([tap(), tap(), tap()])
  expect([...warehouse().selected]).toEqual([byPieces])
  expect(warehouse().totals!.totalQty).toBe(1)
})

it('hands the chosen lines over to the order, each with its quantity and where it came from', async () => {
  const { warehouse, lineOf } = await openCart()
  const gotoPage = vi.spyOn(schemeHandler, 'gotoPage').mockReturnValue()
  // Raised before it is chosen, so the order must take the quantity from the line and not from the
  // moment of the tap.
  await warehouse().updateCartProductNum(lineOf(byPieces), 'add')
  await warehouse().onClickSelect(lineOf(byPieces))
  await warehouse().onClickSelect(lineOf(special))
  await warehouse().onClickAccounts()

  const query = new URLSearchParams(gotoPage.mock.lastCall![0].split('?')[1])
  const quantities = query.get('qty')!.split(',')
  const bought = query.get('codes')!.split(',')
  // Codes and quantities are two parallel lists. Pairing them by position makes the check
  // independent of the order of the codes.
  expect(Object.fromEntries(bought.map((code, index) => [code, quantities[index]]))).toEqual({
    [byPieces]: '2',
    [special]: '1',
  })
  // The handed-over entry carries the cart's paths under the name cpages.
  const { paths: cpages, ...page } = origin
  const entry = { ...page, cpages }
  expect(localStore.getStorageSync('thirdPartyInfo')).toEqual({ [byPieces]: entry, [special]: entry })
})

it('prices the selection again before it is bought when its last price is unknown', async () => {
  const { reply, warehouse, lineOf } = await openCart()
  const gotoPage = vi.spyOn(schemeHandler, 'gotoPage').mockReturnValue()
  await warehouse().onClickSelect(lineOf(byPieces))
  reply(PRICE, noNetwork)
  await warehouse().updateCartProductNum(lineOf(byPieces), 'add')
  // The old totals were for one piece and no longer apply, so they are dropped and not left on
  // screen.
  expect(warehouse().totals).toBeNull()
  // Buying asks for the price once more. As that fails too, no order page opens.
  await warehouse().onClickAccounts()
  expect(gotoPage).not.toHaveBeenCalled()

  reply(PRICE)
  await warehouse().onClickAccounts()
  // The quantity of two was kept although its price failed, and it now goes into the order.
  expect(gotoPage).toHaveBeenCalledWith(expect.stringContaining(`codes=${byPieces}&qty=2`))
})

/**
 * The coupon is worth 200 for one line; the rows below add whose it is.
 */
const best = { useCoupons: [{ singleCode: byPieces, accrule: 200 }], discount: 200, batchCode: '30010007' }

// A null memberId marks a coupon that nobody holds yet, so it has to be claimed once before the
// order. One that the member holds needs no claim.
it.each([
  { of: 'a coupon that the member holds', memberId: 'M-1', claims: 0 },
  { of: 'a coupon that is free to take', memberId: null, claims: 1 },
  { of: 'a coupon that is refused', memberId: null, claims: 1, refused: true },
])('buys with $of', async ({ memberId, claims, refused }) => {
  const { reply, calls, warehouse, lineOf } = await openCart()
  const gotoPage = vi.spyOn(schemeHandler, 'gotoPage').mockReturnValue()
  reply('MARKNEW/mark/coupons/findMaxSingleCode', { returnCode: 0, object: { ...best, memberId } })
  if (refused) reply(CLAIM, { returnCode: -2, message: '领取已结束' })
  await warehouse().onClickSelect(lineOf(byPieces))
  expect(warehouse().discount).toBe('200.00')
  // More off than it costs.
  expect(warehouse().couponPrices.get(byPieces)).toBe('0.00')
  await warehouse().onClickAccounts()
  expect(calls(CLAIM)).toHaveLength(claims)
  // The order page opens once in each case, also when the claim was refused.
  expect(gotoPage).toHaveBeenCalledOnce()
})

// Covers both ways of saying that no coupon applies: no object at all, and an object with a zero
// discount and no list.
it.each([null, { discount: 0, useCoupons: null }])('forgets the coupon that no longer counts: %j', async (none) => {
  const { reply, warehouse, lineOf } = await openCart()
  reply('MARKNEW/mark/coupons/findMaxSingleCode', { returnCode: 0, object: { ...best, memberId: 'M-1' } })
  await warehouse().onClickSelect(lineOf(byPieces))
  // The next change of the selection asks for the best coupon again and now gets none.
  reply('MARKNEW/mark/coupons/findMaxSingleCode', { returnCode: 0, object: none })
  await warehouse().onClickSelect(lineOf(special))
  expect(warehouse().couponPrices.size).toBe(0)
  expect(warehouse().discount).toBe('0.00')
})

it('lets a quantity fall towards what is in stock', async () => {
  const { shop, member, warehouse, lineOf } = await openCart()
  // Three additions take the line from 1 to 4 pieces.
  for (const _ of [1, 2, 3]) await warehouse().updateCartProductNum(lineOf(plain), 'add')
  goodsOf(shop, plain).stock = 1
  await warehouse().updateCartProductNum(lineOf(plain), 'down')
  // 3 is still more than the 1 in stock. The step down is allowed all the same, or the member
  // could not get closer to what is available.
  expect(cartOf(shop, member).find(({ code }) => code === plain)!.qty).toBe(3)
})

it('drops a cart that arrives after the logout, and its number', async () => {
  const { cart } = await openCart()
  // Not awaited, so the answer is still under way at the logout.
  const loading = cart.show()
  loginRequest.LogOut()
  // Showing the tab as a guest makes the earlier request stale, and its answer is dropped when it
  // comes.
  await cart.show()
  await loading
  expect(cart.status.value).toBe('guest')
  expect(cart.warehouses.value).toEqual([])
  expect(host.badges.size).toBe(0)
})

/**
 * Steps of 2, at most 8 per order, at least 2, with 10 in stock. The rows override the quantity.
 */
const line = { qty: 4, addCount: 2, stockCount: 10, buyLimit: 8, minBuyCount: 2 } as CartLine

// From 8 a step leads to 10, which is in stock but above the limit of 8. From 9 it leads to 11,
// which breaks both rules, and the stock is named first. Downwards the minimum alone counts: 3
// would fall to 1 and is refused, while 20 may go to 18 although that is above stock and limit.
it.each([
  { way: 'add', next: 6 },
  { way: 'add', qty: 8, next: '超过最大购买数量' },
  { way: 'add', qty: 9, next: '库存不够' },
  { way: 'down', next: 2 },
  { way: 'down', qty: 3, next: '小于最小购买数量' },
  { way: 'down', qty: 20, next: 18 },
] as const)('steps $way from $qty: $next', ({ way, next, ...more }) => {
  expect(nextQuantity({ ...line, ...more }, way)).toBe(next)
})

// The amounts come as text and with the highest step first, and are written in rising order. A
// factor of 0.85 reads as 8.5折. A LABEL activity has no steps to write, even with a rule in its
// list.
it.each([
  {
    activityType: 'PRODUCT',
    ruleList: [
      ['299', 40],
      ['99', 10],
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
])('writes the steps of $activityType as $texts', ({ activityType, ruleList, texts }) => {
  const steps = ruleList.map(([accrule, discount]) => ({ accrule: accrule!, discount: discount! }))
  expect(stepTexts({ activityType, ruleList: steps })).toEqual(texts)
})
