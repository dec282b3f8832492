/*
 * Runs the order logic without a screen against the simulated shop, and compares what the client
 * computes with what the shop's model holds. `open` confirms an order and fills in the choices,
 * `submit` places it, and `newestOrder` reads it back. A case has to call `openShop` before
 * `open`, since the confirmation is a request.
 */
import { expect, it } from 'vitest'
import { findMemberCoupons } from '@/common/coupons/goodsCoupons'
import type { OrderChoices } from '@/common/order/choices'
import { DEMO_MOBILE, findMember } from '@gateway/model/member/members'
import { cancelOrder, ordersOf } from '@gateway/model/order/orders'
import { findFlashSku, flashSessions } from '@gateway/model/sales/flash'
import { flashStock } from '@gateway/model/sales/flashSales'
import { openShop, type OpenShop } from '@gateway/testing'
import { DAY } from '@gateway/time'
import { seededRandom } from '@tests/seededRandom'
import { spyOnPage } from '@tests/spyOnPage'
import { verifyConfirm } from './purchase'
import { useFlashOrder } from './useFlashOrder'

const CREATE = 'ORDERTK/order/flash/createOrder'
const { toast, gotoPage } = spyOnPage()

const newestOrder = ({ shop }: OpenShop) => ordersOf(shop, findMember(shop, DEMO_MOBILE)!)[0]!

async function open(ids: string, choices: Partial<OrderChoices> = {}, tag = '') {
  const page = useFlashOrder({ ids, nums: '1', tag })
  await page.order.show()
  // The password and the first pick-up point offered are filled in so that `submit` isn't stopped
  // for want of them; `choices` comes last and wins.
  Object.assign(page.order.choices, { payPassword: '123456', point: page.order.record.value?.points?.[0], ...choices })
  return page
}

it('agrees with the server to the fen over random items and choices', async () => {
  // A fixed seed gives the same rounds on each run, so a failure can be repeated.
  const random = seededRandom(7)
  const shop = openShop({ now: '2026-05-01 10:30:00' })
  // Keeps what this member can order: in a session that hasn't ended, in stock, not reserved for
  // new customers and without a minimum balance.
  const skus = ['4201', '6457', '8781', '8044']
    .flatMap((code) => flashSessions(shop.shop, code).find(({ endsAt }) => endsAt > shop.now())!.items)
    .flatMap((item) => (item.isForNewCustomers ? [] : item.skus))
    .filter((sku) => flashStock(shop.shop, sku) > 0 && sku.goods.minimumBalance === '0')
  let withCoupon = 0

  // An item whose order was paid in full leaves `skus`, as a second piece could be refused. For
  // '8781-1-0-0' that drops each id starting with '8781-1-0-'.
  for (let round = 1; round <= 40; round++) {
    const { id } = skus[random(skus.length)]!
    // `random(2)` gives 0 or 1, so each switch is on in about half of the rounds. In about a third
    // the coupon is deselected.
    const switches = { usesBalance: !random(2), usesCashBack: !random(2), usesGold: !random(2) }
    // With its own tag an order is never taken for a resent one.
    const { order, submit } = await open(id, { ...switches, ...(!random(3) && { memberCoupon: '' }) }, `T${round}`)
    await submit()
    // Each round must lead to one more page. The last toast is part of the message because it
    // tells why an order was refused.
    expect(gotoPage, `${id}: ${toast.mock.lastCall}`).toHaveBeenCalledTimes(round)
    const { orderNo, state, amounts } = newestOrder(shop)
    expect(Number(amounts.payable), id).toBe(Number(order.amounts.value!.totalPrice))
    if (Number(amounts.coupons)) withCoupon++
    // Gives coupon and balance back. An order that they paid in full cannot be cancelled.
    if (state === 'unpaid') cancelOrder(shop.shop, orderNo)
    else skus.splice(0, Infinity, ...skus.filter((sku) => !sku.id.startsWith(id.replace(/\d+$/, ''))))
  }
  // Without a single coupon the rounds would agree but leave the discounts untested.
  expect(withCoupon).toBeGreaterThan(0)
})

it('estimates on the item page only the coupons that the order offers', async () => {
  openShop()
  const { order } = await open('8781-1-0-0')
  const { codes, goodsTotal, memberCoupons } = order.record.value!
  const held = await findMemberCoupons(codes, 'FLASH')
  const estimated = held.filter(({ accrule }) => accrule <= goodsTotal).map(({ discount }) => discount)
  // Two empty lists would also be equal and prove nothing.
  expect(estimated).not.toEqual([])
  expect(estimated.toSorted()).toEqual(memberCoupons.map(({ discount }) => discount).toSorted())
})

it('orders once, refuses a second piece of the item, and sells it again after a cancellation', async () => {
  const shop = openShop()
  const stock = () => flashStock(shop.shop, findFlashSku(shop.shop, '38-0-0-0').sku)
  const before = stock()
  const { submit } = await open('38-0-0-0')
  // Two calls at once and one after them: the first order must block both kinds of repeat.
  await Promise.all([submit(), submit()])
  await submit()
  expect(shop.calls(CREATE)).toHaveLength(1)
  expect(gotoPage.mock.lastCall![0]).toMatch(/payOrderPages.*isMS=1/)
  expect(stock()).toBe(before - 1)

  // Another variant of the same item, so the limit counts by item and not by variant.
  expect(await verifyConfirm('38-0-0-1')).toBe(false)
  expect(toast).toHaveBeenLastCalledWith('该商品每个账号限购1件')

  cancelOrder(shop.shop, newestOrder(shop).orderNo)
  // The cancellation has to give back the piece in stock as well as the member's right to buy.
  expect([stock(), await verifyConfirm('38-0-0-0')]).toEqual([before, true])
})

// Tries the first second of a day and the last ones, each again 9 days on, so the sessions have to
// move along with the clock.
it.each(['2026-05-01 00:00:00', '2026-05-01 23:59:58'])('at %s has an ended, a running and a coming session', (now) => {
  const { shop } = openShop({ now })
  for (const days of [0, 9]) {
    shop.moveTime(days * DAY)
    const [ended, running, coming] = flashSessions(shop)
    expect([ended!.endsAt, running!.endsAt, coming!.startsAt].map((time) => time > shop.now())).toEqual([
      false,
      true,
      true,
    ])
  }
})
