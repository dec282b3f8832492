/*
 * Runs the order life cycle on the demo member's past orders, with a clock that the tests move.
 * State changes that come with time are applied when orders are read, so a test moves the clock,
 * reads the orders, and only then looks at states or accounts. Each test opens a shop of its own.
 */
import { expect, it } from 'vitest'
import { request } from '@/common/server/request'
import type { Shop } from '../../kit'
import { logIn, openShop, type OpenShop } from '../../testing'
import { HOUR } from '../../time'
import { heldBy } from '../wallet/wallet'
import type { OrderState } from './order'
import { cancelOrder, findOrders, ordersOf, payOrder, returnPieces } from './orders'

const RETURNS = 'ORDERTK/orderReturn/v1/findReturnListForPrepare'
const member = { id: 'M-1' }

/**
 * `ordersOf` lists the newest first, so this takes the latest order in that state with enough
 * lines.
 */
const demoOrder = (shop: Shop, state: string, lines = 1) =>
  ordersOf(shop, member).find((order) => order.state === state && order.lines.length >= lines)!

// Demo orders can be paid for 23 hours after they were placed, so moving on by 24 hours passes the
// deadline.
it.each<[string, (opened: OpenShop, orderNo: string) => unknown, OrderState]>([
  ['cancels', ({ shop }, orderNo) => cancelOrder(shop, orderNo), 'cancelled'],
  ['pays', ({ shop }, orderNo) => payOrder(shop, orderNo), 'paid'],
  ['expires', ({ moveTime }) => moveTime(24 * HOUR), 'cancelled'],
])('%s orders together that were placed together', (_, act, state) => {
  const opened = openShop()
  const { orderNo } = ordersOf(opened.shop, member).find(({ rootOrderNo }) => rootOrderNo)!

  act(opened, orderNo)

  expect(findOrders(opened.shop, orderNo).map((order) => order.state)).toEqual([state, state])
})

it('ships and completes a paid order as time passes', () => {
  const { shop, moveTime } = openShop()
  const { orderNo } = demoOrder(shop, 'paid')
  const stateAfter = (hours: number) => {
    moveTime(hours * HOUR)
    return findOrders(shop, orderNo)[0]!.state
  }
  // The moves add up to 73 + 360 = 433 hours. Shipping is due 72 hours after payment and
  // completion 360 hours after that, at 432.
  expect([stateAfter(73), stateAfter(15 * 24)]).toEqual(['shipped', 'finished'])
})

it('refunds each return to the accounts that paid for it, to the fen', () => {
  const { shop, moveTime } = openShop()
  const order = demoOrder(shop, 'paid', 3)
  const before = heldBy(shop, member, 'balance')

  for (const line of order.lines) returnPieces(shop, order, [{ line, qty: 1 }])
  // Returns what is left of the first line, which empties the order and moves it to refunding. The
  // next attempt therefore fails on the state, which is checked before the quantity.
  returnPieces(shop, order, [{ line: order.lines[0]!, qty: order.lines[0]!.qty - 1 }])
  expect(() => returnPieces(shop, order, [{ line: order.lines[0]!, qty: 1 }])).toThrow('该订单当前状态不能申请售后')
  moveTime(25 * HOUR)

  // This read also carries out the due refunds, so it has to come before the balance is compared.
  expect(findOrders(shop, order.orderNo)[0]!.state).toBe('refunded')
  const online = order.returns!.reduce((sum, { refund }) => sum + Number(refund!.payable) * 100, 0)
  expect(Math.round(online)).toBe(Math.round(Number(order.amounts.payable) * 100))
  expect(heldBy(shop, member, 'balance').minus(before).toFixed(2)).toBe(order.amounts.balance)
})

it('lists the points that a refund gave back', async () => {
  const opened = openShop()
  const order = demoOrder(opened.shop, 'paid', 3)
  // Changes the stored line in place; a copy would not count as the same line in `returnableOf`.
  const line = Object.assign(order.lines[0]!, { points: 300 })
  returnPieces(opened.shop, order, [{ line, qty: 2 }])
  opened.moveTime(25 * HOUR)
  logIn(opened)

  const fields = { pageNo: 1, pageSize: 1, memberId: member.id }
  const { object } = await request.LumoRequest(RETURNS, fields, { login: true })

  expect(object!.result).toMatchObject([{ returnProcPoint: 200 }])
  expect(heldBy(opened.shop, member, 'points').toNumber()).toBe(700)
})
