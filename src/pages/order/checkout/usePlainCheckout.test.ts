/*
 * Runs the plain checkout against a simulated shop and checks both the page's state and the
 * requests it sends. A typical test opens a shop, changes its confirmation reply if needed, shows
 * the page, adjusts the choices and submits. Replies have to be changed before the page is shown,
 * since the record is built from them. The table of sums skips the page and calls plainAmounts
 * directly, and the last test covers the follow offer alone.
 */
import { expect, it, vi } from 'vitest'
import { firstChoices, type OrderChoices } from '@/common/order/choices'
import { showPrompt } from '@/common/prompts/showPrompt'
import { host } from '@/host'
import { allGoods } from '@gateway/model/goods/goods'
import { changed, openShop, type OpenShop } from '@gateway/testing'
import { readTimeText } from '@gateway/time'
import { spyOnPage } from '@tests/spyOnPage'
import type { OrderConfirm } from '../calls'
import type { CheckoutRecord } from './confirmation'
import { plainAmounts } from './plainAmounts'
import { useFollowOffer } from './useFollowOffer'
import { usePlainCheckout } from './usePlainCheckout'

const CREATE = 'ORDERTK/order/v2/createOrder'

const { toast, gotoPage } = spyOnPage()

const confirmWith = (shop: OpenShop, change: (order: OrderConfirm) => unknown) =>
  shop.reply('ORDERTK/order/v2/confirmOrder', changed(change))

/**
 * Computes the sums for a default order of 100 without tax, coupons or balance, on which each case
 * overrides only what it is about. The cast hides missing fields, so a field that plainAmounts
 * starts to read needs a default here.
 */
const amountsOf = (record: Partial<CheckoutRecord>, choices: Partial<OrderChoices> = {}) => {
  const whole = {
    goodsTotal: 100,
    promotion: 0,
    tax: 0,
    fuliFreeMoney: 0,
    cashBackUserRatio: 50,
    cashBackBalanceTotal: 0,
    takesCashBack: true,
    takesBalance: true,
    balance: 0,
    legacyCoupons: [],
    goodsCoupons: [],
    memberCoupons: [],
    addresses: [],
    ...record,
  } as unknown as CheckoutRecord
  // The balance is switched on over the first choices, and a case's own choices come last so that
  // they can switch it off again.
  return plainAmounts(whole, { ...firstChoices(whole), usesBalance: true, ...choices })
}

const coupon = (money: number) => [{ couponNo: 'C', couponDefName: '禾岚券', money }]

it.each<[string, Partial<CheckoutRecord>, cashBack: string, balance: string, payable: string]>([
  ['a coupon above the price', { goodsTotal: 30, legacyCoupons: coupon(50) }, '0.00', '0.00', '0.00'],
  [
    'a floor under the coupon',
    { goodsTotal: 30, legacyCoupons: coupon(50), fuliFreeMoney: 10 },
    '0.00',
    '0.00',
    '10.00',
  ],
  ['a floor above the price', { goodsTotal: 60, fuliFreeMoney: 80, balance: 200 }, '0.00', '0.00', '60.00'],
  ['tax that the balance pays', { tax: 9.1, balance: 200 }, '0.00', '109.10', '0.00'],
  ['福豆 in whole fen', { goodsTotal: 383.47, cashBackBalanceTotal: 500 }, '191.73', '0.00', '191.74'],
])('computes %s', (_, record, cashBack, balance, payable) => {
  expect(amountsOf(record)).toMatchObject({
    cashBackMoneyTotal: cashBack,
    balanceMoneyTotal: balance,
    totalPrice: payable,
  })
})

it('matches the server for random products and choices', async () => {
  const warehouses = [...new Set(allGoods(openShop().shop).map(({ warehouse }) => warehouse.name))]
  for (const name of warehouses) {
    for (const choices of [{}, { usesCashBack: false, usesBalance: true }, { usesBalance: true, memberCoupon: '' }]) {
      // A fresh shop for each combination keeps the count of create calls at one and the stock
      // untouched by earlier orders.
      const shop = openShop()
      // Stock above 5 covers the quantities 2 and 1 ordered below. Each warehouse needs two such
      // products, or the test throws on a missing code.
      const [first, second] = allGoods(shop.shop).filter(
        ({ warehouse, stock, state, minimum }) =>
          warehouse.name === name && stock > 5 && state === 'selling' && minimum === 1,
      )
      const page = usePlainCheckout({ codes: `${first!.code},${second!.code}`, qty: '2,1' })
      await page.order.show()
      Object.assign(page.order.choices, { ...choices, payPassword: '123456' })
      await page.submit()
      expect(toast.mock.calls.flat(), name).not.toContain('订单金额有变动，请返回后重新下单')
      expect(shop.calls(CREATE), name).toHaveLength(1)
    }
  }
  // Each of the three sets of choices has to lead to one page change per warehouse.
  expect(gotoPage).toHaveBeenCalledTimes(3 * warehouses.length)
})

it('offers on-spot pick-up for a single item and sends the address with it', async () => {
  const shop = openShop()
  const { submit, order, spot } = usePlainCheckout({ codes: 'S654000191586', qty: '1' })
  // Changes the first address's mobile, which the order must then carry as onSpotMobile.
  confirmWith(shop, ({ memberAddrList }) => (memberAddrList![0]!.recvMobile = '13900139000'))
  await order.show()
  expect(spot.consignee.value).toEqual({ name: '林晓禾', idNo: '330203********0029' })
  await submit()
  expect(shop.calls(CREATE)).toMatchObject([
    { isUsePutOnSpot: 'Y', onSpotMobile: '13900139000', memberDlvAddressId: order.choices.address!.recvAddressId },
  ])

  // With two pieces of the same product pick-up is no longer allowed, and the delivery is home.
  const two = usePlainCheckout({ codes: 'S654000191586', qty: '2' })
  await two.order.show()
  expect([two.order.record.value!.allowsSpot, two.order.delivery.value]).toEqual([false, 'home'])
})

it("offers pick-up and points whatever the warehouses' own rules say", async () => {
  const rules = { isAllowPutOnSpot: 'N', isIntegral: 'N' }
  // Both flags are set to N, yet the record must still allow pick-up and points.
  confirmWith(openShop(), ({ confirmProductList }) => Object.assign(confirmProductList[0]!.warhouse!, rules))
  const { order } = usePlainCheckout({ codes: 'S654000191586', qty: '1' })
  await order.show()
  expect(order.record.value).toMatchObject({ allowsSpot: true, takesPoints: true })
})

// A different name leaves `missing` blank, while an empty ID number is reported as 'number'.
// Neither may open the form or a prompt.
it.each([
  ['an address in another name', { recvLinkman: '林晓' }, ''],
  ['an address without an ID number', { idCard: '' }, 'number'],
])('opens nothing over the page for %s', async (_, fields, missing) => {
  const confirm = vi.spyOn(showPrompt, 'confirm')
  confirmWith(openShop(), (confirmed) => (confirmed.isCardno = 'Y'))
  const { order } = usePlainCheckout({ codes: 'S654000191586', qty: '1' })
  await order.show()
  Object.assign(order.choices, { address: { ...order.choices.address, ...fields } })
  await order.identity.checkConsignee()
  expect(order.identity.missing.value).toBe(missing)
  expect(order.identity.isFormOpen.value).toBe(false)
  expect(confirm).not.toHaveBeenCalled()
})

it('leads from an address without an ID number to the address book, because photos are found by the number', async () => {
  // The stubbed push resolves without leaving the page, so only its arguments are checked.
  const push = vi.spyOn(host, 'push').mockResolvedValue(undefined as never)
  confirmWith(openShop(), (confirmed) => (confirmed.isCardno = 'Y'))
  const { order } = usePlainCheckout({ codes: 'S654000191586', qty: '1' })
  await order.show()
  order.choices.address = { ...order.choices.address!, idCard: '' }
  order.identity.proveMissing()
  expect(push).toHaveBeenCalledWith(expect.stringContaining('/pages/address/addressList'), expect.anything())
})

it('counts sums that the confirmation leaves out as 0, and asks for no gift without coupons', async () => {
  const shop = openShop()
  // The two gaps are checked in different places: the missing promoFeeTotal in the page's amounts,
  // the null couponList through the cashBackFeeGive of the order sent.
  confirmWith(shop, (confirmed) => Object.assign(confirmed, { promoFeeTotal: undefined, couponList: null }))
  const { order, submit } = usePlainCheckout({ codes: 'S654000191586', qty: '2' })
  await order.show()
  await submit()
  expect(order.amounts.value?.promoFeeTotal).toBe('0')
  expect(shop.calls(CREATE)).toMatchObject([{ cashBackFeeGive: '0' }])
})

// The quiet time excludes its own ends: 10:00:00 lies inside and sends nothing, while 10:05:00 is
// already outside and sends one check.
it.each([
  ['10:00:00', 0],
  ['10:05:00', 1],
])('at %s sends %i follow checks', async (time, count) => {
  // Only Date is faked, so real timers keep running while the offer is awaited.
  vi.useFakeTimers({ toFake: ['Date'], now: readTimeText(`2026-05-01 ${time}`) })
  const shop = openShop()
  await useFollowOffer().offerToFollow()
  expect(shop.calls('LOGINCOM/wx/userIsSubscribe')).toHaveLength(count)
})
