/*
 * Runs `useActivityOrder` against the simulated shop from the gateway, so amounts and refusals
 * come from the shop's own model instead of fixed replies. Each test opens a shop, may replace
 * single replies, loads an order through `openOrder`, and then checks the requests the shop
 * received, the amounts shown or the page opened.
 */
import { expect, it, vi } from 'vitest'
import { openActivityOrder } from '@gateway/model/campaigns/activityOrders'
import { allGoods } from '@gateway/model/goods/goods'
import { ordersOf, returnPieces } from '@gateway/model/order/orders'
import { changeAccount, heldBy } from '@gateway/model/wallet/wallet'
import { changed, noNetwork, openShop, type OpenShop } from '@gateway/testing'
import { HOUR } from '@gateway/time'
import { seededRandom } from '@tests/seededRandom'
import { spyOnPage } from '@tests/spyOnPage'
import type { ActivityOrderConfirm } from './calls'
import { useActivityOrder } from './useActivityOrder'

const CONFIRM = 'ORDERTK/activityOrder/v1/confirmOrder'
const CREATE = 'ORDERTK/activityOrder/v1/createOrder'
const STORES = 'ORDERTK/order/v1/getSelfTakeInfo'
const WAREHOUSE = 'PRODUCTTK/wareHouse/v1/single'
const MEMBER = { id: 'M-1' }
const [AT_A_PRICE, FREE_WITH_MINIMUM, PICK_UP] = ['AO1001', 'AO1002', 'AO1003']
const STORE = { selfTakeNo: 'ZT001', selfTakeStoreName: '海曙店' }

const { toast, gotoPage } = spyOnPage()

/**
 * Fills in the payment password after the load, so that `submit` isn't held up by the password
 * gate.
 */
async function openOrder(activityOrderId: string) {
  const page = useActivityOrder({ activityOrderId })
  await page.order.load()
  page.order.choices.payPassword = '123456'
  return page
}

const confirmWith = (shop: OpenShop, changes: Partial<ActivityOrderConfirm>) =>
  shop.reply(
    CONFIRM,
    changed((confirmed) => Object.assign(confirmed, changes)),
  )

it('agrees with the server to the fen on random orders', async () => {
  const random = seededRandom(19)
  for (let round = 0; round < 80; round++) {
    const { shop } = openShop()
    changeAccount(shop, MEMBER, 'balance', (random(30_000) - 12_000) / 100, 'test')
    changeAccount(shop, MEMBER, 'beans', (random(20_000) - 2650) / 100, 'test')
    const goods = allGoods(shop).filter(({ state, stock }) => state === 'selling' && stock > 0)
    const warehouses = [...new Set(goods.map(({ warehouse }) => warehouse))]
    const stocked = goods.filter(({ warehouse }) => warehouse === warehouses[round % warehouses.length])
    const { code } = stocked[random(stocked.length)]!
    const price = (random([1, 200, 70_000][random(3)]!) / 100).toFixed(2)
    const { id } = openActivityOrder(shop, MEMBER, { code, price, isBargain: random(4) === 0 })

    const { order, submit } = await openOrder(id)
    Object.assign(order.choices, { usesBalance: random(3) > 0, usesCashBack: random(3) > 0, point: STORE })
    await submit()

    // The spy counts on through the loop, so each round must add exactly one opened page; the last
    // toast in the message tells why a round was stopped.
    expect(gotoPage, `${code} at ${price}: ${toast.mock.lastCall}`).toHaveBeenCalledTimes(round + 1)
  }
})

it('charges the minimum for a free prize, once for any number of taps', async () => {
  const shop = openShop()
  const { submit } = await openOrder(FREE_WITH_MINIMUM)
  // Two taps at once and one after completion must together send a single creation.
  await Promise.all([submit(), submit()])
  await submit()

  expect(shop.calls(CREATE)).toMatchObject([{ paymentFee: '1.00', cashBackFeeUser: '0.00' }])
  expect(shop.calls(CREATE)[0]).not.toHaveProperty('payPassword')
  expect(gotoPage).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(/salesTotalFee=1.00.*promoType=01/))
  // The order has been used up by the creation, so opening it again ends in a problem message.
  expect((await openOrder(FREE_WITH_MINIMUM)).order.problem.value).toContain('已提交')
})

// The price is 0, so the drop to 110 is postage alone, and the return has to bring the balance to
// 120. The result of the second `ordersOf` is unused: it is called for its effect on the shop once
// the clock has moved 25 hours.
it('refunds the postage of a free prize', async () => {
  const { shop, moveTime } = openShop()
  await (await openOrder(openActivityOrder(shop, MEMBER, { code: 'S654000191586', price: '0' }).id)).submit()
  expect(heldBy(shop, MEMBER, 'balance').toNumber()).toBe(110)

  const placed = ordersOf(shop, MEMBER)[0]!
  returnPieces(shop, placed, [{ line: placed.lines[0]!, qty: 1 }])
  moveTime(25 * HOUR)
  ordersOf(shop, MEMBER)
  expect(heldBy(shop, MEMBER, 'balance').toNumber()).toBe(120)
})

// With goods for 20 yuan, "30%" allows 6.00 of cash back, while "30" falls back to 50 percent and
// allows 10.00. The fees 0.1 and 0.2 are a pair that plain floating-point addition doesn't sum to
// exactly 0.3.
it.each<[string, Partial<ActivityOrderConfirm>, object]>([
  ['both shipping fees as one', { logisticsFee: 0.1, abroadFee: 0.2 }, { logisticsTotal: '0.30' }],
  ['a ratio in percent', { cashBackUserRatio: '30%' }, { cashBackMoneyTotal: '6.00' }],
  ['half for a ratio without its sign', { cashBackUserRatio: '30' }, { cashBackMoneyTotal: '10.00' }],
])('counts %s', async (_, changes, amounts) => {
  confirmWith(openShop(), { salesTotalFee: 20, ...changes })
  expect((await openOrder(AT_A_PRICE)).order.amounts.value).toMatchObject(amounts)
})

// A first load has no earlier rules to fall back on, so the failed lookup fails the whole
// confirmation.
it("fails the load when the warehouse's rules are unknown", async () => {
  openShop().reply(WAREHOUSE, noNetwork)
  expect((await openOrder(AT_A_PRICE)).order.status.value).toBe('failed')
})

it("follows the warehouse's rules at a later show, and keeps the known ones after a failure", async () => {
  const shop = openShop()
  const { order } = await openOrder(FREE_WITH_MINIMUM)
  shop.reply(WAREHOUSE, noNetwork)
  await order.show()
  // One lookup belongs to the load and one to the show; the failed second leaves the minimum of
  // 1.00 standing.
  await vi.waitFor(() => expect(shop.calls(WAREHOUSE)).toHaveLength(2))
  expect(order.current()?.amounts.totalPrice).toBe('1.00')

  shop.reply(
    WAREHOUSE,
    changed((warehouse) => (warehouse.isFuliFree = 1)),
  )
  await order.show()
  await vi.waitFor(() => expect(order.current()?.amounts.totalPrice).toBe('0.00'))
  // Only the changed rule caused a new confirmation: one call is from the first load, the other
  // from the reload.
  expect(shop.calls(CONFIRM)).toHaveLength(2)
})

// No store is chosen here; a list of exactly one becomes the default choice, which lets the order
// through.
it('preselects the only store, and sends it together with the address', async () => {
  const shop = openShop()
  shop.reply(STORES, { returnCode: 0, object: JSON.stringify([STORE]) })
  await (await openOrder(PICK_UP)).submit()

  expect(shop.calls(CREATE)).toMatchObject([{ ...STORE, memberDlvAddressId: expect.any(String) }])
})

it('offers no store for an order of several products', async () => {
  const shop = openShop()
  confirmWith(shop, { singleCodes: 'S1,S2' })
  const { order } = await openOrder(PICK_UP)

  expect(await order.findPoints()).toBeUndefined()
  // The same text appears twice, once from the watcher when the record loads and once from
  // `findPoints`. The comma in the codes settles the matter before any store request.
  expect(toast.mock.calls.flat()).toEqual(['自提一次只能购买一个商品', '自提一次只能购买一个商品'])
  expect(shop.calls(STORES)).toEqual([])
})
