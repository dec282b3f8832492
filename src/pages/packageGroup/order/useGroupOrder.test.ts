/*
 * Runs the logic of the order page against a modelled shop and compares what the page shows with
 * what the shop has booked. Tests act on the shop directly to change accounts, pay or cancel
 * orders and move time, then read the outcome through `newestOrder` or `findGroupOrder`. The usual
 * order is `openShop`, then `open`, which loads the confirmation and fills in the choices, then
 * `submit`.
 */
import { expect, it, vi } from 'vitest'
import type { OrderChoices } from '@/common/order/choices'
import { host, type Query } from '@/host'
import { DEMO_MOBILE, findMember } from '@gateway/model/member/members'
import { cancelOrder, groupOrders, ordersOf, payOrder } from '@gateway/model/order/orders'
import { findCampaign } from '@gateway/model/sales/groupCampaigns'
import { changeAccount, heldBy } from '@gateway/model/wallet/wallet'
import { noNetwork, openShop, type OpenShop } from '@gateway/testing'
import { MINUTE } from '@gateway/time'
import { seededRandom } from '@tests/seededRandom'
import { spyOnPage } from '@tests/spyOnPage'
import { findGroupOrder } from '../orders/groupOrders'
import { useGroupOrder } from './useGroupOrder'

const CREATE = 'ORDERTK/order/group/createOrder'
/** An item for groups of three. */
const TRIO = '5264-S654000191586'
const { toast, gotoPage } = spyOnPage()

const memberIn = ({ shop }: OpenShop) => findMember(shop, DEMO_MOBILE)!
const newestOrder = ({ shop }: OpenShop) => groupOrders(shop)[0]!

/**
 * `show` has to finish before the choices are set, since the default `point` comes from the loaded
 * record. Values in `choices` win over the defaults.
 */
async function open(query: Query, choices: Partial<OrderChoices> = {}) {
  const page = useGroupOrder(query)
  await page.order.show()
  Object.assign(page.order.choices, { payPassword: '123456', point: page.order.record.value?.points?.[0], ...choices })
  return page
}

async function statesOf(orderNo: string) {
  const { status, groupStatus } = await findGroupOrder(orderNo)
  return `${status} ${groupStatus}`
}

it('agrees with the server to the fen over random items, quantities and choices', async () => {
  // A fixed seed gives the same rounds in each run, so a failure can be repeated.
  const random = seededRandom(11)
  const shop = openShop()
  // Leaves out items with conditions, withdrawn ones and those not yet begun, because each round
  // below is expected to get its order through.
  const skus = ['1464', '5264', '8801']
    .flatMap((id) => findCampaign(shop.shop, id).items)
    .filter((item) => !item.requires && !item.isForNewCustomers && !item.isWithdrawn && item.beginsAt < shop.now())
    .flatMap((item) => item.skus)
    .filter(({ goods }) => goods.stock > 30 && goods.minimumBalance === '0')
  const used = new Set<string>()

  for (let round = 1; round <= 60; round++) {
    const { id, item } = skus[random(skus.length)]!
    for (const account of ['balance', 'gold', 'beans'] as const) {
      // The change is the target minus what is held: with 20.00 held and 3550 drawn it is 15.50,
      // which leaves 35.50 in the account.
      const change = heldBy(shop.shop, memberIn(shop), account)
        .neg()
        .plus(random(9000) / 100)
      changeAccount(shop.shop, memberIn(shop), account, change.toFixed(2), '活动赠送')
    }
    const switches = { usesBalance: !random(2), usesCashBack: !random(2), usesGold: !random(2) }
    // With its own tag an order is never taken for a resent one.
    const query = { ids: id, nums: String(1 + random(item.maxNum)), tag: `T${round}` }
    // About one round in three gives the coupon up with an empty `memberCoupon`. In the others
    // `false` is spread, which adds nothing, and the coupon stays as the page chose it.
    const { order, submit } = await open(query, { ...switches, ...(!random(3) && { memberCoupon: '' }) })
    await submit()
    // One more page change in each round shows that the order went through; if it didn't, the last
    // toast in the message tells why.
    expect(gotoPage, `${id}: ${toast.mock.lastCall}`).toHaveBeenCalledTimes(round)

    const { orderNo, state, amounts } = newestOrder(shop)
    const shown = order.amounts.value!
    expect([amounts.payable, amounts.postage, amounts.coupons].map(Number), id).toEqual(
      [shown.totalPrice, shown.logisticsTotal, shown.memberCouponsAndItemCouponsTotal].map(Number),
    )
    for (const [name, amount] of Object.entries(amounts)) if (Number(amount)) used.add(name)
    // Gives the coupon back. An order with nothing to pay cannot be cancelled.
    if (state === 'unpaid') cancelOrder(shop.shop, orderNo)
  }
  // Guards against rounds that agree only because some kind of amount was zero throughout.
  expect([...used]).toEqual(expect.arrayContaining(['coupons', 'beans', 'gold', 'balance', 'postage']))
})

it('orders once; the paid order opens a group that fills, and only then stands in the general list', async () => {
  const shop = openShop()
  const { submit } = await open({ ids: TRIO }, { usesBalance: false })
  // Two calls at once and a third after them must create one order. The query has no `groupId`, so
  // the request must carry none either.
  await Promise.all([submit(), submit()])
  await submit()
  expect(shop.calls(CREATE)).toEqual([expect.not.objectContaining({ groupId: expect.anything() })])
  expect(gotoPage.mock.lastCall![0]).toMatch(/payOrderPages\?orderNo=TG.*isGroup=1/)

  const { orderNo } = newestOrder(shop)
  const isListed = () => ordersOf(shop.shop, memberIn(shop)).some((order) => order.orderNo === orderNo)
  // An unpaid order doesn't move on, even after five minutes. Only the payment sets the group
  // going: one minute later it is AWAIT, after another one COMPLETE.
  shop.moveTime(5 * MINUTE)
  expect(await statesOf(orderNo)).toBe('NOTPAY WAIT')
  payOrder(shop.shop, orderNo)
  expect(await statesOf(orderNo)).toBe('PAID WAIT')
  shop.moveTime(MINUTE)
  expect([await statesOf(orderNo), isListed()]).toEqual(['PAID AWAIT', false])
  shop.moveTime(MINUTE)
  expect([await statesOf(orderNo), isListed()]).toEqual(['COMPLETE COMPLETE', true])
})

it('refunds a group that runs out of time', async () => {
  const shop = openShop()
  const balance = () => heldBy(shop.shop, memberIn(shop), 'balance').toNumber()
  const before = balance()
  // With the balance switched on nothing is left to pay here, so the order is PAID without a call
  // to `payOrder`.
  await (await open({ ids: '5264-S803000153430' }, { usesBalance: true })).submit()
  const { orderNo } = newestOrder(shop)
  expect([await statesOf(orderNo), balance() < before]).toEqual(['PAID WAIT', true])
  shop.moveTime(2 * MINUTE)
  expect(await statesOf(orderNo)).toBe('CANCEL FAUL')
  shop.moveTime(MINUTE)
  // The refund comes a minute after the group has failed, and restores the exact balance from
  // before the order.
  expect([newestOrder(shop).state, balance()]).toEqual(['refunded', before])
})

// The first case joins a group whose id is known. The second opens one whose id can't be known
// beforehand, hence the bare `G` at the end of `next`. In the third the lookup of the order fails,
// and the member's list takes the place of the group's page.
it.each([
  { ids: TRIO, groupId: 'G101', next: `groupDetailPage?groupItemSkuId=${TRIO}&groupId=G101` },
  { ids: '8801-S197000054205', next: 'privateGroupDetailPage?groupItemSkuId=8801-S197000054205&groupId=G' },
  { ids: TRIO, isLookupBroken: true, next: 'myGroupBuyPage' },
])('with nothing left to pay goes to $next', async ({ ids, groupId = '', isLookupBroken, next }) => {
  const shop = openShop()
  if (isLookupBroken) shop.reply('ORDERTK/order/group/findOrderDetail', noNetwork)
  await (await open({ ids, groupId }, { usesBalance: true })).submit()
  expect(toast).toHaveBeenCalledWith('支付成功!')
  expect(gotoPage.mock.lastCall![0]).toContain(`/pages/packageGroup/pages/${next}`)
})

it('shows my group orders instead of ordering again when the creation got no answer', async () => {
  const shop = openShop()
  // The first push resolves without opening a page, so the order page stays in place for a second
  // `submit`.
  const push = vi.spyOn(host, 'push').mockResolvedValueOnce(true)
  // A missing answer leaves open whether the order exists, so a second request could order twice.
  shop.reply(CREATE, noNetwork)
  const { submit } = await open({ ids: TRIO })
  await submit()
  await submit()
  expect([shop.calls(CREATE).length, push.mock.lastCall![0]]).toEqual([1, expect.stringContaining('myGroupBuyPage')])
})

it('delivers a group for new customers in the home province only', async () => {
  const shop = openShop()
  // Makes the member a new customer, as this item demands.
  memberIn(shop).orderCount = 0
  const { order, submit } = await open({ ids: '5264-S862000154642' })
  const home = order.choices.address!
  // Only the province differs, so the refusal must come from it, and before a creation request is
  // sent. With the home address back, the same page can still order.
  order.choices.address = { ...home, provinceName: '江苏省' }
  await submit()
  expect([toast.mock.lastCall, shop.calls(CREATE)]).toEqual([['提示：新人团仅限浙江地区参与'], []])
  order.choices.address = home
  await submit()
  expect(shop.calls(CREATE)).toHaveLength(1)
})
