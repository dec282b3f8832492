/*
 * Runs the page's pricing of a one-product order against the gateway's own model of the shop. The
 * first test passes a gateway confirmation through `singleRecord` into `useOrder`, turns the
 * amounts on the screen into submission fields and lets `draftOrder` judge them. The second skips
 * `useOrder` and prices a record directly, to look at the member coupon deduction alone.
 */
import { expect, it } from 'vitest'
import { allGoods } from '@gateway/model/goods/goods'
import { DEMO_MOBILE, findMember } from '@gateway/model/member/members'
import { singleConfirmation } from '@gateway/model/order/confirmations'
import { draftOrder, selectionAt } from '@gateway/model/order/ordering'
import { openShop } from '@gateway/testing'
import { amountsOf, firstChoices } from './choices'
import { balanceFields, cashBackFields, couponFields, deliveryFields } from './fields'
import { singleRecord } from './singleOrder'
import { useOrder } from './useOrder'

it.each(['9.90', '120.00'])('prices two items at %s like the server, for every warehouse', async (price) => {
  const { shop } = openShop()
  const member = findMember(shop, DEMO_MOBILE)!
  const plain = allGoods(shop).filter(({ minimumBalance }) => minimumBalance === '0')
  // Later goods replace earlier ones under the same map key, so each warehouse is tried once, with
  // its last product.
  for (const { code, warehouse } of new Map(plain.map((goods) => [goods.warehouse, goods])).values()) {
    const selection = selectionAt(shop, [{ code, qty: 2, price }])
    const line = { title: '', picture: '', options: '', price, qty: '2' }
    const order = useOrder({
      confirm: async () =>
        singleRecord(singleConfirmation(shop, member, selection), { line, goodsTotal: selection.amount.toNumber() }),
      amountsOf,
      defaults: ({ points }) => ({ usesBalance: true, payPassword: '123456', point: points?.[0] }),
    })
    await order.load()

    // `current` returns nothing until a record is there, so the load has to be awaited first.
    const shown = order.current()!
    const fields = {
      paymentFee: shown.amounts.totalPrice,
      couponsBalance: shown.amounts.maxCouponsBalanceUse,
      ...couponFields(shown),
      ...balanceFields(shown),
      ...deliveryFields(shown),
      ...cashBackFields(shown),
      fdswitch: 'true',
    }
    expect(() => draftOrder(shop, member, fields, selection), warehouse.name).not.toThrow()
  }
})

it.each([
  ['every offered coupon', undefined, '5'],
  ['a coupon that the service counts', { M1: {} }, '5'],
  ['no coupon that it leaves out', [], '0'],
] as const)('deducts %s', (_, couponsmemberMap, deducted) => {
  const { shop } = openShop()
  const { code } = allGoods(shop)[0]!
  const selection = selectionAt(shop, [{ code, qty: 1, price: '99' }])
  const reply = singleConfirmation(shop, findMember(shop, DEMO_MOBILE)!, selection)
  reply.couponsOrderMember = [{ couponsNo: 'M1', name: '会员券', discount: 5 }]
  const line = { title: '', picture: '', options: '', price: 99, qty: 1 }
  // Without a map, `singleRecord` builds `{ M1: {} }` from the offered coupons, so 5 is deducted.
  // An empty array is not nullish: it is kept, M1 is not found in it, and the deduction is 0.
  const record = singleRecord(reply, { line, goodsTotal: 99, couponsmemberMap })
  expect(amountsOf(record, firstChoices(record), 0).memberCouponsAndItemCouponsTotal).toBe(deducted)
})
