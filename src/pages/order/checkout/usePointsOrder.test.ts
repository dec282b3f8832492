/*
 * Runs the points checkout against a simulated shop, from the confirmation through the gates to
 * the created order and the page that opens next. The tests load a page with openOrder, submit it,
 * and then compare the calls the shop received, the toasts, the opened pages and what the member
 * still holds. Where a case needs an unusual answer, shop.reply replaces it before the page loads,
 * since loading already asks for the confirmation and the points.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ok } from '@gateway/kit'
import { allGoods } from '@gateway/model/goods/goods'
import { cancelOrder, ordersOf } from '@gateway/model/order/orders'
import { changeAccount, heldBy } from '@gateway/model/wallet/wallet'
import { changed, noNetwork, openShop } from '@gateway/testing'
import { spyOnPage } from '@tests/spyOnPage'
import { usePointsOrder } from './usePointsOrder'

const CONFIRM = 'ORDERTK/order/integral/confirm'
const CREATE = 'ORDERTK/order/integral/createOrder'
const POINTS = 'SNSTC/sns/balance/v1/queryPointPay'
/** 3.45 yuan and 400 points, with 10 yuan of postage. The member has 500 points. */
const TOOTHPASTE = 'S660000203080'
const MEMBER = { id: 'M-1' }

const { toast, gotoPage } = spyOnPage()
const dialog = vi.spyOn(showPrompt, 'confirm')

// Every question is declined, so a gate that asks something ends the submission.
beforeEach(() => {
  dialog.mockResolvedValue(false)
})

/**
 * Loading the order only starts the points lookup through a watcher, so the helper also waits
 * until the points leave 'loading'. Submitting earlier would be refused for unknown points.
 */
async function openOrder(ids = TOOTHPASTE, nums = '1') {
  const page = usePointsOrder({ ids, nums, listId: '1001' })
  await page.order.load()
  await vi.waitUntil(() => page.points.value !== 'loading', { interval: 1, timeout: 10_000 })
  return page
}

it('takes the points with one order for two taps, and returns them when it is cancelled', async () => {
  const shop = openShop()
  const { submit } = await openOrder()
  await Promise.all([submit(), submit()])

  // The one-element list also proves that the second tap created nothing. The payment is 3.45 for
  // the goods plus 10 postage, 13.45.
  expect(shop.calls(CREATE)).toMatchObject([{ paymentFee: '13.45', payableFee: '3.45', logisticsFee: '10' }])
  expect(gotoPage).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(/payOrderPages.*salesTotalFee=13.45.*isMS=1/))
  // 500 points minus the 400 of the offer leave 100; cancelling brings back all 500.
  expect(heldBy(shop.shop, MEMBER, 'points').toNumber()).toBe(100)
  cancelOrder(shop.shop, ordersOf(shop.shop, MEMBER)[0]!.orderNo)
  expect(heldBy(shop.shop, MEMBER, 'points').toNumber()).toBe(500)
})

it('opens the order list when the balance pays everything', async () => {
  const shop = openShop()
  const { order, submit } = await openOrder()
  await order.toggleBalance()
  order.choices.payPassword = '123456'
  await submit()

  expect(toast).toHaveBeenLastCalledWith('支付成功!')
  expect(gotoPage).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('showOrder?type=2'))
  // The balance pays the postage too: 120.00 minus 13.45 leaves 106.55.
  expect(heldBy(shop.shop, MEMBER, 'balance').toFixed(2)).toBe('106.55')
})

// Each row holds the reply, the value the page should show, and whether an order goes out. A score
// of 900 with a rate of 0.00 counts as 0, and 'failed' is no number, so both are refused like a
// real shortage.
it.each([
  ['one point too few', ok({ score: 399 }), 399, false],
  ['just enough, sent as text', ok({ score: '400' }), 400, true],
  ['an empty score', ok({ score: '' }), 0, false],
  ['points without a rate', ok({ score: 900, exchange_money: '0.00' }), 0, false],
  ['a failed lookup', noNetwork, 'failed', false],
])('checks the points: %s', async (_, reply, shown, isOrdered) => {
  const shop = openShop()
  shop.reply(POINTS, reply)
  const { points, submit } = await openOrder()
  await submit()

  expect(points.value).toBe(shown)
  expect(shop.calls(CREATE)).toHaveLength(isOrdered ? 1 : 0)
  expect(dialog.mock.calls).toMatchObject(isOrdered ? [] : [[{ message: '该商品需要400积分！' }]])
})

// The page's own gates pass in both rows. The first sends 3.44 where the offer costs 3.45. The
// second orders two pieces, which cost 800 points, while the replaced confirmation still says 400,
// so 500 points look sufficient until the server counts.
it.each([
  ['another sum', { price: 3.44 }, '1', '订单金额有变动，请返回后重新下单'],
  ['too few points', { price: 6.9 }, '2', '您的积分不足'],
])('is refused by the server for %s', async (_, item, nums, refusal) => {
  const shop = openShop()
  shop.reply(
    CONFIRM,
    changed((confirmed) => (confirmed.item = { integral: 400, ...item })),
  )
  await (await openOrder(TOOTHPASTE, nums)).submit()

  expect(toast).toHaveBeenLastCalledWith(refusal)
  expect(gotoPage).not.toHaveBeenCalled()
})

it('agrees with the server on every points offer', async () => {
  const offers = allGoods(openShop().shop).filter(({ pointsOffer, stock }) => pointsOffer && stock > 1)
  for (const [round, { code }] of offers.entries()) {
    const { shop } = openShop()
    changeAccount(shop, MEMBER, 'points', 200_000, 'test')
    // The change is added to the 120 yuan the member starts with: round 0 leaves nothing, round 3
    // leaves 3 times 7.13, which is 21.39. The offers thus meet empty, partial and larger
    // balances.
    changeAccount(shop, MEMBER, 'balance', (round * 713 - 12_000) / 100, 'test')
    // Quantities alternate between 1 and 2, which is why offers with a stock of 1 are left out
    // above.
    const { order, submit } = await openOrder(code, String(1 + (round % 2)))
    const point = { selfTakeNo: 'ZT001', selfTakeStoreName: '海曙店' }
    Object.assign(order.choices, { usesBalance: round % 3 > 0, payPassword: '123456', point })
    await submit()

    // Calls add up over the loop, so each round must open exactly one more page. The message names
    // the product and the last toast.
    expect(gotoPage, `${code}: ${toast.mock.lastCall}`).toHaveBeenCalledTimes(round + 1)
  }
})
