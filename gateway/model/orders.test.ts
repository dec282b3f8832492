/*
 * Runs the life of an order against a freshly opened demo shop: payment, cancelling, expiry,
 * shipping and returns. Each test takes a suitable order from the demo data, moves the shop's
 * clock instead of waiting, and then reads the state again through `findOrders`.
 */
import { expect, it } from 'vitest'
import { type Shop } from '../kit'
import { openShop } from '../shop'
import { HOUR } from '../time'
import { cancelOrder, findOrders, ordersOf, payOrder, returnPieces } from './orders'
import { heldBy } from './wallet'

const member = { id: 'M-1' }

/**
 * The demo data must hold such an order: the `!` hides a missing one until a test reads its
 * fields.
 */
const demoOrder = (shop: Shop, state: string, lines = 1) =>
  ordersOf(shop, member).find((order) => order.state === state && order.lines.length >= lines)!

it('cancels, pays and expires orders together that were placed together', () => {
  const ways = [
    [({ shop }, number) => cancelOrder(shop, number), 'cancelled'],
    [({ shop }, number) => payOrder(shop, number), 'paid'],
    [({ moveTime }) => moveTime(24 * HOUR), 'cancelled'],
  ] satisfies [(opened: ReturnType<typeof openShop>, number: string) => unknown, string][]
  for (const [act, state] of ways) {
    // Each way changes the state of the orders, so each needs a new shop.
    const opened = openShop()
    const { orderNo } = ordersOf(opened.shop, member).find(({ rootOrderNo }) => rootOrderNo)!
    act(opened, orderNo)
    expect(findOrders(opened.shop, orderNo).map((order) => order.state)).toEqual([state, state])
  }
})

it('ships and completes a paid order as time passes', () => {
  const { shop, moveTime } = openShop()
  const { orderNo } = demoOrder(shop, 'paid')
  const stateAfter = (hours: number) => {
    moveTime(hours * HOUR)
    return findOrders(shop, orderNo)[0]!.state
  }
  // The elements are evaluated from left to right, so the first state is read before the clock
  // moves again.
  expect([stateAfter(73), stateAfter(15 * 24)]).toEqual(['shipped', 'finished'])
})

it('refunds each return to the accounts that paid for it, to the fen', () => {
  const { shop, moveTime } = openShop()
  const order = demoOrder(shop, 'paid', 3)
  const before = heldBy(shop, member, 'balance')

  for (const line of order.lines) returnPieces(shop, order, [{ line, qty: 1 }])
  // The loop returned one piece of each line; this returns the rest of the first line, so the next
  // attempt must throw.
  returnPieces(shop, order, [{ line: order.lines[0]!, qty: order.lines[0]!.qty - 1 }])
  expect(() => returnPieces(shop, order, [{ line: order.lines[0]!, qty: 1 }])).toThrow()
  moveTime(25 * HOUR)

  expect(findOrders(shop, order.orderNo)[0]!.state).toBe('refunded')
  const online = order.returns!.reduce((sum, { refund }) => sum + Number(refund!.payable) * 100, 0)
  // Float products such as 19.99 * 100 fall just short of a whole number, hence the rounding on
  // both sides.
  expect(Math.round(online)).toBe(Math.round(Number(order.amounts.payable) * 100))
  expect(heldBy(shop, member, 'balance').minus(before).toFixed(2)).toBe(order.amounts.balance)
})
