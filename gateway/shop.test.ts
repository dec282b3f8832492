/*
 * Tests the shop through the client's own request functions: which requester a path must come
 * through, and what happens when the same call arrives twice. `openShop` redirects
 * `globalThis.fetch` to a new shop and logs in the demo member before each test, so calls are
 * signed and read as in the running client. The assertions look into the shop's model as well as
 * at the replies, since a correct reply alone does not show how often something happened.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { jsonRequest, request } from '@/common/server/request'
import { exchangePoints } from '@/common/wallet/pointsExchange'
import { DEMO_MOBILE } from './model/member/members'
import { cartOf } from './model/order/cart'
import { ordersOf } from './model/order/orders'
import { changeAccount, heldBy } from './model/wallet/wallet'
import { openShop, type OpenShop } from './testing'

/**
 * Must be the member that `openShop` logs in; otherwise the counts below would come from another
 * account.
 */
const member = { id: 'M-1' }
const GOODS = 'S654000191586'
let shop: OpenShop

// Only `Date` is faked. `setTimeout` stays real, so code that waits still finishes.
beforeEach(() => {
  // The clock stands still, so equal calls have equal signatures.
  vi.useFakeTimers({ toFake: ['Date'] })
  shop = openShop()
})
afterEach(() => {
  vi.useRealTimers()
  // Gives `console.error` back after the tests that silence it.
  vi.restoreAllMocks()
})

describe('a call through the wrong requester', () => {
  const BALANCE = 'RODUvo/yx/api/Rechrage/queryBalance'
  const POSTERS = 'DEDEDI/api/sharePoster/getMyPosterList'
  const TIME = 'SNSTC/sns/timestamp'
  const card = { mobile: DEMO_MOBILE, types: 1 }

  it.each<[string, () => Promise<unknown>]>([
    // @ts-expect-error takes LumoRequest_add_php
    ['the usual signature for a PHP service', () => request.LumoRequest(BALANCE, card)],
    // @ts-expect-error takes LumoRequest_add_php
    ['the key of another PHP service', () => request.LumoRequest_activity_php(BALANCE, card)],
    // @ts-expect-error takes LumoRequest_LUMOGAPI_php_two
    ['the right key in capitals', () => request.LumoRequest_LUMOGAPI_php(POSTERS, { mobile: DEMO_MOBILE })],
    // @ts-expect-error takes LumoRequest
    ['a PHP key for a usual service', () => request.LumoRequest_add_php(TIME, {})],
    // @ts-expect-error takes LumoRequest
    ['JSON for a form', () => jsonRequest(TIME, {})],
    // @ts-expect-error takes LumoRequest
    ['no signature', () => request.notAddSignatureRequest(TIME, {})],
    // @ts-expect-error takes a POST
    ['a GET for a signed call', () => request.LumoRequest(TIME, {}, { method: 'GET' })],
    // @ts-expect-error takes a GET
    ['a POST for a GET', () => request.LumoRequest('RODUvo/yx/index.php/api/system/appStart', {})],
  ])('is refused by the compiler and by the shop: %s', async (_, send) => {
    const logged = vi.spyOn(console, 'error').mockImplementation(() => {})
    // The `catch` turns the rejection into a value to compare. A call that got through would yield
    // its reply instead and fail the match.
    expect(await send().catch((error: unknown) => error)).toMatchObject({ message: '签名错误' })
    // The shop logs this only when it recognised at least one possible sender, so the call was
    // refused for its requester and not for being unreadable.
    expect(logged).toHaveBeenCalledWith(expect.stringContaining('but came through'))
  })
})

describe('the same request twice', () => {
  const points = () => heldBy(shop.shop, member, 'points').toNumber()

  it('makes one order and gets the same reply', async () => {
    const before = ordersOf(shop.shop, member).length
    const goods = { singleCodes: GOODS, qtys: 1, memberId: member.id }
    // Confirming comes first because it supplies the address and fees that `createOrder` sends
    // back.
    const { object } = await request.LumoRequest('ORDERTK/order/v2/confirmOrder', goods, { login: true })
    const fields = {
      ...goods,
      memberDlvAddressId: object!.memberAddrList![0]!.recvAddressId,
      logisticsFee: String(object!.logisticsFee),
      paymentFee: String(object!.feeTotal),
      couponFee: 0,
      cashBackFeeUser: '0',
      cashBackFeeGive: 0,
      fdswitch: false,
    }
    const create = () => request.LumoRequest('ORDERTK/order/v2/createOrder', fields, { login: true })

    // The second call starts after the first has been answered, so it must get the remembered
    // reply.
    expect(await create()).toEqual(await create())
    expect(ordersOf(shop.shop, member)).toHaveLength(before + 1)
  })

  it('moves points once, and again a second later', async () => {
    const before = points()
    // Both are sent together here, so the second may arrive while the first is still running.
    await Promise.all([exchangePoints(10), exchangePoints(10)])
    expect(points()).toBe(before - 10)

    // The later time makes the same ten points a new request, so the total taken rises to 20.
    vi.advanceTimersByTime(1000)
    await exchangePoints(10)
    expect(points()).toBe(before - 20)
  })

  it('runs again after a refusal', async () => {
    // With 100 points this asks for 101 and is refused. One point is then added, and the same
    // request, at the same frozen time, must run afresh: 100 + 1 - 101 leaves 0.
    const tooMany = points() + 1
    await expect(exchangePoints(tooMany)).rejects.toThrow()
    changeAccount(shop.shop, member, 'points', 1, '签到')
    await exchangePoints(tooMany)
    expect(points()).toBe(0)
  })

  it('adds to the cart twice', async () => {
    const inCart = () => cartOf(shop.shop, member).find(({ code }) => code === GOODS)?.qty ?? 0
    const before = inCart()
    const fields = { singleCode: GOODS, figureUpFlag: true, qty: 1 }
    const add = () => request.LumoRequest('ORDERTK/cart/v1/saveOrUpdateCart', fields, { login: true })
    await add()
    await add()
    // Two equal additions are both meant, so this path must not be treated like an order.
    expect(inCart()).toBe(before + 2)
  })
})
