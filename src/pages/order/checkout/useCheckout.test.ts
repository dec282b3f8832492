/*
 * Exercises the checkout logic without rendering a page: `useCheckout` talks to a simulated shop,
 * while toasts, dialogs and navigation are spies. Most tests let `checkout` finish the first load,
 * change choices or replies, call `submit` as the tap and then count the calls to the creation
 * path. A replaced reply holds until it is replaced again, so its place before or after `checkout`
 * decides whether the first load sees it. Held replies and effect scopes create the overlaps: a
 * second tap, a closed page or a late answer.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { claimCoupons } from '@/common/coupons/claimCoupon'
import { reportLateClaim } from '@/common/coupons/lateClaim'
import { useLateSave } from '@/common/page/lateSave'
import { showPrompt } from '@/common/prompts/showPrompt'
import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { systemStore } from '@/store/system'
import { addressesOf, changeAddress } from '@gateway/model/delivery/addresses'
import { allGoods } from '@gateway/model/goods/goods'
import { changeAccount, walletOf } from '@gateway/model/wallet/wallet'
import { after, changed, held, lostReply, noNetwork, openShop, reportedEvents, type OpenShop } from '@gateway/testing'
import { settings } from '@settings'
import { pause } from '@tests/pause'
import { seededRandom } from '@tests/seededRandom'
import { spyOnPage } from '@tests/spyOnPage'
import type { ConfirmLine, OrderConfirm } from '../calls'
import { useCheckout } from './useCheckout'

const CONFIRM = 'ORDERTK/order/v2/confirmOrder'
const CREATE = 'ORDERTK/order/v2/createOrder'
const SPLIT = 'ORDERTK/order/v2/buildShare'
const IS_REAL = 'MEMBERTK/realName/v1/isReal'
const ADD_NAME = 'MEMBERTK/realName/v1/addRealName'
const ID_CARD = 'MEMBERTK/identity/v1/findApproveIdCard'
const STOCK = 'RODUvo/yx/api/QuenJd/stockQuery'

const { toast, gotoPage } = spyOnPage()
const confirm = vi.spyOn(showPrompt, 'confirm')
const push = vi.spyOn(host, 'push')

// The recharge count lives in a store outside the shop, so a top-up from one test would carry over
// into the next. Dialogs are declined unless a test says otherwise.
beforeEach(() => {
  systemStore.updateBalanceRechargeCount(0)
  confirm.mockResolvedValue(false)
  push.mockResolvedValue(true)
})

/**
 * Picks goods that raise no obstacle of their own: on sale, more than five in stock, and without a
 * minimum quantity or a minimum payment from the balance.
 */
const goodsFrom = ({ shop }: OpenShop, warehouse: string) =>
  allGoods(shop).filter(
    (goods) =>
      goods.warehouse.name.includes(warehouse) &&
      goods.state === 'selling' &&
      goods.stock > 5 &&
      goods.minimum === 1 &&
      goods.minimumBalance === '0',
  )

/** The usual confirmation with other values. */
const confirmWith = (shop: OpenShop, change: (order: OrderConfirm) => unknown) => shop.reply(CONFIRM, changed(change))

const onLine = (fields: Partial<ConfirmLine>) => (order: OrderConfirm) =>
  void Object.assign(order.confirmProductList[0]!, fields)

/**
 * Resolves when the first show is over. Tests that need to act during the first load call
 * `useCheckout` themselves.
 */
async function checkout(codes = 'S654000191586', qty = '1') {
  const page = useCheckout({ codes, qty })
  await page.order.show()
  return page
}

/** The server would refuse a second order with a spent coupon, and so hide a broken latch. */
async function withoutCoupons(codes?: string) {
  const page = await checkout(codes)
  // Emptied after the load, because an opening checkout chooses coupons of its own accord.
  const none = { legacyCoupon: '', goodsCoupon: '', memberCoupon: '', usesGold: false, usesCashBack: false }
  Object.assign(page.order.choices, none)
  return page
}

describe('what an order costs', () => {
  it('matches the server for random products and choices', async () => {
    // The fixed seed repeats the same 60 orders in each run, twelve for each of the five places,
    // so a failure can be reproduced.
    const random = seededRandom(11)
    const places = ['自营', '京东', '保税', '菜鸟', '直邮']
    for (let round = 0; round < 60; round++) {
      const shop = openShop()
      walletOf(shop.shop, { id: 'M-1' }).hasToppedUp = random(2) === 1
      changeAccount(shop.shop, { id: 'M-1' }, 'balance', random(50000) / 100, 'test')
      changeAccount(shop.shop, { id: 'M-1' }, 'gold', random(20000) / 100, 'test')
      const place = places[round % places.length]!
      // 保税 stands for two warehouses that send one order in two parcels.
      const all = goodsFrom(shop, place).filter(({ warehouse }) => place !== '保税' || warehouse.name.includes('杭州'))
      // Draws one to four times. The set drops products drawn twice, which would otherwise put the
      // same code into the order two times.
      const picked = new Set(Array.from({ length: 1 + random(4) }, () => all[random(all.length)]!))
      const codes = [...picked].map(({ code }) => code).join(',')
      // One to three pieces, but no more than the product's limit allows.
      const qty = [...picked].map(({ limit }) => 1 + random(Math.min(limit, 3))).join(',')

      const { order, submit } = await checkout(codes, qty)
      const { choices, record } = order
      // The password and a store are filled in whether or not they are needed, so that the gates
      // asking for them don't end a round early.
      Object.assign(choices, {
        payPassword: '123456',
        usesBalance: random(3) > 0,
        usesCashBack: random(3) > 0,
        usesGold: random(3) > 0,
        point: { selfTakeNo: 'ZT001', selfTakeStoreName: '海曙店' },
      })
      // One round in three switches to the last goods coupon on offer, or to none if there is no
      // such coupon. One in four goes without a member coupon.
      if (random(3) === 0) choices.goodsCoupon = record.value?.goodsCoupons.at(-1)?.couponsNo ?? ''
      if (random(4) === 0) choices.memberCoupon = ''
      await submit()

      // The amounts aren't compared here. Agreement shows in the server accepting the order, which
      // adds one navigation per round; the details name the products and the last toast of the
      // round that failed.
      const details = [place, codes, qty, toast.mock.calls.at(-1)]
      expect(gotoPage, JSON.stringify(details)).toHaveBeenCalledTimes(round + 1)
    }
  })

  // Tests both sides of the limit: a price exactly at `jdFreeShippingFrom` ships for nothing, and
  // 0.01 less costs 8.
  it.each([
    ['free from the amount that the cart names', 0, '0'],
    ['for 8 yuan a fen below it', 0.01, '8'],
  ])('ships from JD %s', async (_, missing, logisticsTotal) => {
    const shop = openShop()
    const [goods] = goodsFrom(shop, '京东')
    // Changed in the shop's own data before the checkout loads, so the confirmation already
    // carries this price. Coupons are left out to keep them from affecting the result.
    goods!.price = String(settings.jdFreeShippingFrom - missing)
    const { order } = await withoutCoupons(goods!.code)
    expect(order.amounts.value).toMatchObject({ salesPriceTotal: goods!.price, logisticsTotal })
  })
})

describe('placing an order', () => {
  it('hands it over to the cashier, in place of this page', async () => {
    const shop = openShop()
    // Only the entry of the ordered product may be sent, with an empty object ID filled in, but
    // the whole store is cleared after the order, including the entry of S999.
    localStore.setStorageSync('thirdPartyInfo', {
      S654000191586: { thirdPartyFlow: '购物车', cpages: 'a,b' },
      S999: { thirdPartyFlow: '秒杀' },
    })
    const { submit } = await checkout()
    await submit()

    const [sent] = shop.calls(CREATE)
    expect(JSON.parse(sent!.thirdPartyInfo!)).toEqual([
      { singleCode: 'S654000191586', thirdPartyFlow: '购物车', thirdPartyObjectId: '' },
    ])
    // The stored path comes first and the checkout appends to it, hence the comma after "a,b".
    expect(JSON.parse(sent!.paths!)[0].paths).toMatch(/^a,b,/)
    expect(localStore.getStorageSync('thirdPartyInfo')).toBe('')
    expect(gotoPage).toHaveBeenCalledExactlyOnceWith(
      expect.stringMatching(/^\/pages\/order\/payOrderPages\?orderNo=\d+&.*jump=redirectTo$/),
    )
  })

  // The second answer is the usual one with its code replaced by the text "200". It has to count
  // as a success too, or the lock would open and a later tap would order again.
  it.each([
    ['a slow reply', after(40)],
    [
      'another success code',
      async (_: unknown, usual: () => Promise<Response>) => ({ ...(await (await usual()).json()), returnCode: '200' }),
    ],
  ])('creates one order for three taps, with %s', async (_, answer) => {
    const shop = openShop()
    shop.reply(CREATE, answer)
    const { submit } = await withoutCoupons()
    // Three taps start before any of them has an answer, and a fourth follows after the success.
    // The lock has to hold in both situations.
    await Promise.all([submit(), submit(), submit()])
    await submit()

    expect(shop.calls(CREATE)).toHaveLength(1)
    expect(gotoPage).toHaveBeenCalledOnce()
  })

  // Both answers leave open whether the order exists. The second tap must therefore send nothing,
  // and the shopper is led to the list where the order would appear.
  it.each([
    ['no reply came', noNetwork],
    ['a gateway timed out', () => Response.json({ status: 504, error: 'Gateway Timeout' }, { status: 504 })],
  ])('shows the unpaid orders when %s, and places no second one', async (_, answer) => {
    const shop = openShop()
    const { submit } = await checkout()
    shop.reply(CREATE, answer)
    await submit()
    await submit()

    expect(shop.calls(CREATE)).toHaveLength(1)
    expect(push).toHaveBeenCalledExactlyOnceWith('/pages/order/showOrder?orderStatus=1&isLogin=1&afterOrder=1')
  })

  // The columns after the text say whether the balance pays for everything, what the successful
  // answer contains and where the shopper must end up. An amount in the answer wins over the
  // page's own: 10 leads to the cashier even though the page saw nothing to pay. With an empty or
  // absent amount the page's total decides.
  it.each([
    ['names no order', false, null, /showOrder\?orderStatus=1&.*redirectTo/],
    ['leaves nothing to pay', false, { orderNo: '7', paymentFee: 0 }, /showOrder\?type=2/],
    ['asks for money that the page did not', true, { orderNo: '7', paymentFee: 10 }, /orderNo=7&salesTotalFee=10&/],
    ['has an empty amount', false, { orderNo: '7', paymentFee: '' }, /payOrderPages\?orderNo=7&salesTotalFee=\d/],
    ['names no amount for a paid-up order', true, { orderNo: '7' }, /showOrder\?type=2/],
  ])('follows a success that %s', async (_, isPaidUp, object, next) => {
    const shop = openShop()
    confirmWith(shop, (confirmed) => Object.assign(confirmed, { fuliFree: 0, userTotalBalanceCash: 9999 }))
    shop.reply(CREATE, { returnCode: 0, object })
    const { submit, order } = await checkout()
    Object.assign(order.choices, { usesBalance: isPaidUp, payPassword: '123456' })
    // Checks the setup itself: the balance of 9999 must bring the total to "0" when it is used,
    // and only then, or the rows wouldn't test what they say.
    expect(order.amounts.value!.totalPrice === '0').toBe(isPaidUp)
    await submit()
    await submit()

    expect(shop.calls(CREATE)).toHaveLength(1)
    expect(gotoPage).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(next))
    // The toast about the payment belongs to the orders with nothing left to pay; the way to the
    // cashier or to the unpaid orders stays silent.
    expect(toast.mock.calls.flat()).toEqual(next.source.includes('type=2') ? ['支付成功!'] : [])
  })

  it('sends nothing when a choice changed while a gate waited', async () => {
    const shop = openShop()
    const { submit, order } = await checkout()
    Object.assign(order.choices, { usesBalance: true, payPassword: '123456' })
    // Not awaited, so the balance is toggled while the submission is still in its gates. The order
    // would then differ from what the shopper saw at the tap.
    const submitting = submit()
    await order.toggleBalance()
    await submitting
    expect(shop.calls(CREATE)).toEqual([])
    expect(toast).toHaveBeenLastCalledWith('订单信息已更新，请确认后重新提交')
  })

  it('keeps the balance off when a card top-up becomes known after the tap', async () => {
    const shop = openShop()
    const { submit, order } = await checkout()
    const { totalPrice } = order.amounts.value!
    const submitting = submit()
    // A top-up can switch the balance on without the shopper. During a submission this must not
    // move the total, so both the amounts on the page and the sent fee keep the value from before
    // the tap.
    systemStore.updateBalanceRechargeCount(1)
    expect(order.amounts.value!.totalPrice).toBe(totalPrice)
    await submitting
    expect(shop.calls(CREATE)).toMatchObject([{ paymentFee: totalPrice }])
  })

  it.each([
    ['a gate waits', SPLIT, 0],
    ['the order is being created', CREATE, 1],
  ] as const)('opens nothing when the page is closed while %s', async (_, path, orders) => {
    const shop = openShop()
    // The scope plays the part of the page, and stopping it has the effect of closing the page. It
    // is stopped inside the reply, when that request is already on its way: during the pre-check
    // no creation may follow, during the creation the order exists but nothing may open.
    const page = effectScope()
    const { submit } = await page.run(checkout)!
    shop.reply(path, (_, usual) => {
      page.stop()
      return usual()
    })
    await submit()
    expect(shop.calls(CREATE)).toHaveLength(orders)
    expect(gotoPage).not.toHaveBeenCalled()
  })

  it('passes at the second try after another page spent the coupons', async () => {
    const shop = openShop()
    // Both pages load before either of them orders, so they hold the same coupons. The first try
    // of `page` ends before the creation: of the two creation calls, one comes from `other` and
    // one from the second try, after the reload has replaced the coupons.
    const [page, other] = [await checkout(), await checkout('S654000191586', '2')]
    await other.submit()
    await page.submit()
    expect(toast).toHaveBeenLastCalledWith('优惠券已失效，请重新选择')
    await page.submit()
    expect(shop.calls(CREATE)).toHaveLength(2)
    expect(gotoPage).toHaveBeenCalledTimes(2)
  })

  it('can be tried again after a refusal, with everything as it was', async () => {
    const shop = openShop()
    const { submit, order } = await checkout()
    // Differs from the default, so the "0.00" sent at the second try shows that the reload after
    // the refusal kept the choice.
    order.choices.usesGold = false
    shop.reply(CREATE, { returnCode: -2, message: '库存不足' })
    await submit()
    expect(toast).toHaveBeenLastCalledWith('库存不足')
    // What the server refused may be out of date on the page.
    expect(shop.calls(CONFIRM)).toHaveLength(2)

    shop.reply(CREATE)
    await submit()
    expect(shop.calls(CREATE)[1]).toMatchObject({ couponsBalance: '0.00' })
    expect(gotoPage).toHaveBeenCalledOnce()
  })

  it.each([SPLIT, CREATE] as const)('is free after a refusal of %s once the order is there again', async (path) => {
    const shop = openShop()
    const { submit } = await checkout(goodsFrom(shop, '菜鸟')[0]!.code)
    // Held back separately to tell two waits apart. After a refusal the submission runs on until
    // the order has been loaded again, but it must end while the identity check is still waiting.
    const [order, check] = [held(), held()]
    shop.reply(path, { returnCode: -2, message: '库存不足' })
    shop.reply(CONFIRM, order.reply)
    shop.reply(IS_REAL, check.reply)
    const submitting = submit()
    await vi.waitFor(() => expect(toast).toHaveBeenLastCalledWith('库存不足'))
    // The message is out but the reload isn't finished, so a tap at this moment must still be
    // blocked.
    expect(submit.isRunning).toBe(true)
    order.release()
    await submitting
    check.release()
  })

  const store = { selfTakeNo: 'ZT001', selfTakeStoreName: '海曙店', selfTakeAddress: '药行街1号', selfTakeTel: '0574' }
  const { selfTakeNo, selfTakeStoreName } = store

  // With a `fetchGood` of 2 the confirmation names the store and all its details are expected in
  // the order. With 0 the shopper chooses, and the number and the name are enough.
  it.each([
    ['the only store', 2, store],
    ['the chosen store', 0, { selfTakeNo, selfTakeStoreName }],
  ])('sends a pick-up to %s, with the value of the 禾岚券', async (_, fetchGood, place) => {
    const shop = openShop()
    confirmWith(shop, (confirmed) => Object.assign(confirmed, { fetchGood, selfTake: store }))
    const { submit, order } = await checkout('S234000126156')
    order.choices.point = store
    await submit()

    const [sent] = shop.calls(CREATE)
    expect(sent).toMatchObject({ ...place, couponFee: '10' })
    // A pick-up has no delivery address, and the field has to be absent altogether.
    expect(sent).not.toHaveProperty('memberDlvAddressId')
  })

  // 1 is a wrong total, null and "待定" are no amounts, and the second parcel is null. None of this
  // may throw or stop the order. The log is polled, because the submission doesn't wait for it.
  it.each([1, null, '待定'])('logs a pre-check total of %s and still creates the order', async (paymentFee) => {
    const shop = openShop()
    shop.reply(SPLIT, { returnCode: 0, object: { W1: { paymentFee }, W2: null } })
    const { submit } = await checkout()
    await submit()
    expect(shop.calls(CREATE)).toHaveLength(1)
    await expect.poll(() => JSON.stringify(reportedEvents(shop))).toContain('new_totlePrice')
  })
})

describe('what stops an order', () => {
  type Page = Awaited<ReturnType<typeof checkout>>
  // Replaces the address by a changed copy, which leaves the object in the loaded record as it
  // was.
  const address = (fields: object) => (page: Page) =>
    void (page.order.choices.address = { ...page.order.choices.address!, ...fields })

  /** In gate order. Each case also has the faults of all later rows. */
  const rows: [text: string, change: (order: OrderConfirm) => unknown, choose: (page: Page) => unknown][] = [
    ['该商品限制下单使用余额支付金额最低￥10', onLine({ miniMumBalance: 10 }), () => {}],
    ['该地址无法派送', () => {}, address({ provinceName: '香港特别行政区' })],
    ['收货人至少需要两个字，去重新选择地址？', () => {}, address({ recvLinkman: '林' })],
    ['为了更好的购物体验\n请前往小程序端提交订单', onLine({ isSubscribeWxapp: 'Y' }), () => {}],
    ['下单前需要同意《用户购买须知》哦！', () => {}, ({ order }) => void (order.choices.agreesToNotice = false)],
    ['必须选择自提点', (order) => void (order.fetchGood = 0), () => {}],
    ['请输入正确的6位纯数字密码', () => {}, ({ order }) => void (order.choices.payPassword = '12345x')],
  ]

  // The expected text is that of the first fault, so the order of the rows is part of the test:
  // whoever moves a gate has to move its row.
  it.each(rows.map(([text], place) => [text, place] as const))('%s', async (text, place) => {
    const shop = openShop()
    // For 必须选择自提点, the last but one, these are its own fault and the bad password. Only the first
    // of the two may be reported.
    const faults = rows.slice(place)
    confirmWith(shop, (order) => faults.forEach(([, change]) => change(order)))
    const page = await checkout()
    // Without the balance in use the password wouldn't be asked for, and the last row would have
    // no fault.
    page.order.choices.usesBalance = true
    for (const [, , choose] of faults) choose(page)
    await page.submit()

    // Some gates answer with a toast and others with a question, so both are collected. Exactly
    // one text in total means that the submission ended at the first fault.
    const said = [...toast.mock.calls.flat(), ...confirm.mock.calls.map(([question]) => question.message)]
    expect(said).toEqual([text])
    expect(shop.calls('ORDERTK/order/v2/buildShare')).toEqual([])
  })

  it('asks to follow the official account, and lets followers pass', async () => {
    const shop = openShop()
    confirmWith(shop, onLine({ isFollow: 'Y' }))
    // This is the answer for somebody who doesn't follow the account. It is asked for again at the
    // next tap, so a new follower passes without reloading the page.
    shop.reply('LOGINCOM/wx/userIsSubscribe', { returnCode: -2, message: '未关注公众号' })
    const { submit, order } = await checkout()
    await submit()
    expect(order.membership.prompt.value).toBe('follow')

    shop.reply('LOGINCOM/wx/userIsSubscribe', { returnCode: 0 })
    await submit()
    expect(shop.calls(CREATE)).toHaveLength(1)
  })
})

describe('identity', () => {
  // Goods of this warehouse make the checkout verify the buyer's name and the consignee's ID card.
  const bonded = (shop: OpenShop) => goodsFrom(shop, '菜鸟')[0]!.code

  it("registers the consignee as the buyer's real name when the server has none", async () => {
    const shop = openShop()
    shop.reply(IS_REAL, { returnCode: -1, message: '未实名' })
    shop.reply(ADD_NAME, { returnCode: 0 })
    const { order } = await checkout(bonded(shop))
    // The registration is sent during the load, before any tap, with the name and ID number of the
    // chosen address.
    expect(shop.calls(ADD_NAME)).toMatchObject([{ name: '林晓禾', number: '330203199203080029', defaultStatus: '1' }])
    expect(order.identity.realName.value).toBe('fine')
  })

  it('registers the consignee after the missing ID number was entered', async () => {
    const shop = openShop()
    confirmWith(shop, (order) => order.memberAddrList!.forEach((one) => (one.idCard = '')))
    shop.reply(IS_REAL, { returnCode: -1, message: '未实名' })
    shop.reply(ADD_NAME, { returnCode: 0 })
    const { order } = await checkout(bonded(shop))
    // No address has an ID number here, so the load wouldn't choose one for these goods. The test
    // sets it by hand.
    order.choices.address = order.record.value!.addresses[0]!
    expect(order.identity.missing.value).toBe('buyer')

    await order.identity.completeAddress({ name: '林晓禾', idCard: '330203199203080029' })
    expect(shop.calls(ADD_NAME)).toHaveLength(1)
    expect(order.identity.missing.value).toBe('')
  })

  it('waits for a registration that is under way instead of sending a second one', async () => {
    const shop = openShop()
    const late = held()
    // Turns true only when the held registration is answered. Until then the server still says
    // that there is no name, which would tempt a second check into registering again.
    let isRegistered = false
    shop.reply(IS_REAL, () => ({ returnCode: isRegistered ? 0 : -1 }))
    shop.reply(ADD_NAME, async (call, usual) => {
      await late.reply(call, usual)
      isRegistered = true
      return { returnCode: 0 }
    })
    // `checkout` would wait for the end of the show, and that waits for the registration held back
    // here.
    const page = useCheckout({ codes: bonded(shop), qty: '1' })
    const showing = page.order.show()
    await vi.waitFor(() => expect(shop.calls(ADD_NAME)).toHaveLength(1))
    const submitting = page.submit()
    // Gives the submission time to reach the point where a second registration would go out.
    await pause(50)
    late.release()
    await Promise.all([showing, submitting])
    expect(shop.calls(ADD_NAME)).toHaveLength(1)
    expect(shop.calls(CREATE)).toHaveLength(1)
  })

  it.each([null, ''])('needs no photos of the ID card where the order says %j', async (isCardno) => {
    const shop = openShop()
    confirmWith(shop, (confirmed) => Object.assign(confirmed, { isCardno }))
    // No card is on file, which would stop an order that requires photos. Neither null nor an
    // empty text counts as such a requirement.
    shop.reply(ID_CARD, { returnCode: 0, object: null })
    await (await checkout()).submit()
    expect(shop.calls(CREATE)).toHaveLength(1)
  })

  it('leaves the checks open after a network failure and repeats them at the next tap', async () => {
    const shop = openShop()
    shop.reply(IS_REAL, noNetwork)
    shop.reply(ID_CARD, noNetwork)
    const { order, submit } = await checkout(bonded(shop))
    await submit()
    expect(shop.calls(ADD_NAME)).toEqual([])
    expect(shop.calls(CREATE)).toEqual([])
    // A failed call says nothing about the buyer. The state stays "unknown", so no name is
    // registered, no order goes out, and the next tap asks again.
    expect(order.identity.realName.value).toBe('unknown')

    shop.reply(IS_REAL)
    shop.reply(ID_CARD)
    await submit()
    expect(shop.calls(CREATE)).toHaveLength(1)
  })

  // The state tells only whether both photos are there, so a card in another name still counts as
  // "fine". The difference in names is raised by a dialog during the load instead.
  it.each([
    [
      'only one photo is on file',
      { name: '林晓禾', number: '330203199203080029', fontImgUrl: 'a', backImgUrl: '' },
      'missing',
    ],
    [
      'the card is in another name',
      { name: '林晓', number: '330203199203080029', fontImgUrl: 'a', backImgUrl: 'b' },
      'fine',
    ],
  ])('when %s', async (_, card, state) => {
    const shop = openShop()
    shop.reply(ID_CARD, { returnCode: 0, object: card })
    const { order, submit } = await checkout(bonded(shop))
    expect(order.identity.certificate.value).toBe(state)
    expect(confirm.mock.calls.map(([{ title }]) => title)).toEqual(state === 'fine' ? ['收件人姓名与身份证不匹配'] : [])
    // Only the row with the single photo taps, to show that the gate holds. In the other row the
    // dialog has already come up without a tap.
    if (state === 'missing') await submit()
    expect(shop.calls(CREATE)).toEqual([])
  })

  it('knows the consignee on an ID card that writes the name with other blanks and dots', async () => {
    const shop = openShop()
    confirmWith(shop, (order) => (order.memberAddrList![0]!.recvLinkman = '买买提·吐尔逊'))
    // The card has blanks around a bullet, the address a middle dot without blanks. The comparison
    // has to ignore both differences, or a matching consignee would be asked about.
    const card = { name: '买买提 • 吐尔逊', number: '330203199203080029', fontImgUrl: 'a', backImgUrl: 'b' }
    shop.reply(ID_CARD, { returnCode: 0, object: card })
    const { submit } = await checkout(bonded(shop))
    expect(confirm).not.toHaveBeenCalled()
    await submit()
    expect(shop.calls(CREATE)).toHaveLength(1)
  })

  it('places no order behind the mismatch dialog that the tap opened', async () => {
    const shop = openShop()
    confirmWith(shop, (confirmed) => (confirmed.isCardno = 'Y'))
    // The check fails during the load and stays open, so it is the tap that repeats it and finds
    // the other name.
    shop.reply(ID_CARD, noNetwork)
    const { submit } = await checkout()
    shop.reply(ID_CARD, { returnCode: 0, object: { name: '别人', number: '1', fontImgUrl: 'a', backImgUrl: 'b' } })
    // A promise that doesn't settle leaves the dialog open for good. The submission must end all
    // the same, without an order and without waiting for the shopper's answer.
    confirm.mockReturnValue(new Promise(() => {}))
    await submit()
    expect(confirm).toHaveBeenCalledOnce()
    expect(shop.calls(CREATE)).toEqual([])
  })

  it.each([CONFIRM, IS_REAL] as const)('registers no real name when the page is closed during %s', async (path) => {
    const shop = openShop()
    const page = effectScope()
    // Closes the page while the confirmation is being answered, so the check of the name isn't
    // even sent. In the other case the page closes during that check, whose -1 would otherwise
    // start a registration.
    confirmWith(shop, (confirmed) => {
      confirmed.isRealName = 'Y'
      if (path === CONFIRM) page.stop()
    })
    shop.reply(IS_REAL, () => {
      page.stop()
      return { returnCode: -1 }
    })
    await page.run(checkout)
    expect(shop.calls(IS_REAL)).toHaveLength(path === CONFIRM ? 0 : 1)
    expect(shop.calls(ADD_NAME)).toEqual([])
  })

  it('asks for an address where only one with an ID number would do', async () => {
    const shop = openShop()
    // Removes the first address. What is left has no usable ID number, so the checkout chooses
    // nothing rather than an address that can't serve.
    confirmWith(shop, (order) => order.memberAddrList!.splice(0, 1))
    const { order, submit } = await checkout(bonded(shop))
    expect(order.choices.address).toBeNull()
    await submit()
    expect(toast).toHaveBeenLastCalledWith('还未填写收货地址哦！')
  })

  it('asks for the ID number that the address lacks, and keeps it in the address book', async () => {
    const shop = openShop()
    // These goods don't need an ID number yet, so an address without one can be chosen. The
    // changed warehouse in the second load is what makes the number necessary.
    confirmWith(shop, (order) => order.memberAddrList!.forEach((one) => (one.idCard = '')))
    const { order } = await checkout()
    confirmWith(shop, onLine({ warhouse: { id: 'W', serviceType: '1' } }))
    order.choices.address!.idCard = ''
    await order.load()
    // The second `confirmWith` has replaced the first one, so the reloaded addresses carry their
    // numbers again. The number is therefore emptied once more.
    order.choices.address = { ...order.choices.address!, idCard: '' }
    await order.identity.checkConsignee()
    expect(order.identity.isFormOpen.value).toBe(true)

    await order.identity.completeAddress({ name: '林晓禾', idCard: '330203199203080029' })
    expect(order.identity.isFormOpen.value).toBe(false)
    // The full number is kept for sending and a masked one beside it: the first six and last four
    // of the 18 characters stay, with eight asterisks between them.
    expect(order.choices.address).toMatchObject({ idCard: '330203199203080029', idNo: '330203********0029' })
    expect(shop.calls('MEMBERTK/address/v1/update')).toMatchObject([{ isDefault: '1', recvLinkman: '林晓禾' }])
  })

  it('orders to a city without districts once its address has an ID number', async () => {
    const shop = openShop()
    const [stored] = addressesOf(shop.shop, 'M-1')
    // The area code belongs to a city without districts, so the county code stays empty.
    // Completing the address must accept that and leave it empty.
    changeAddress(shop.shop, 'M-1', stored!.recvAddressId, { ...stored!, areaCode: '441900', idCard: '' })
    const { order, submit } = await checkout(bonded(shop))
    order.choices.address = order.record.value!.addresses[0]!
    await order.identity.completeAddress({ name: '林晓禾', idCard: '330203199203080029' })
    await submit()
    expect(stored).toMatchObject({ cityName: '东莞市', countyCode: '' })
    expect(shop.calls(CREATE)).toMatchObject([{ memberDlvAddressId: stored!.recvAddressId }])
  })
})

describe('a change of address', () => {
  // `push` is a spy, so no address book opens; the channel passed to it is the only way back, and
  // the emitted event plays the book's answer. It takes the first push of the test, so nothing may
  // navigate before. An empty change sends the same address back.
  async function backFromBook(shop: OpenShop, warehouse: string, change: object) {
    const page = await checkout(goodsFrom(shop, warehouse)[0]!.code)
    page.order.openAddressBook()
    const address = { ...page.order.choices.address!, ...change }
    push.mock.calls[0]![1]!.channel!.emit('acceptDataFromOpenedPage', { address })
    return page
  }

  it('discards the ID result at once, and the next tap checks the new consignee', async () => {
    const shop = openShop()
    // Only the ID number differs. That is enough to make the earlier result void, since it was
    // found for another person's card.
    const { order, submit } = await backFromBook(shop, '菜鸟', { idCard: '110101199003070011' })
    expect(order.identity.certificate.value).toBe('unknown')
    await submit()
    expect(order.identity.missing.value).toBe('consignee')
    expect(shop.calls(CREATE)).toEqual([])
  })

  it('discards the stock result at once, and the next tap checks the new region', async () => {
    const shop = openShop()
    const { order, submit } = await backFromBook(shop, '京东', { address: '新街1号' })
    expect(order.regional.stock.value).toBe('unknown')
    // An empty list doesn't mention the product at all, which has to count as out of stock.
    shop.reply(STOCK, { returnCode: 0, stockStateList: [] })
    await submit()
    expect(order.regional.stock.value).toBe('missing')
    expect(shop.calls(CREATE)).toEqual([])
  })

  it('orders nothing until the address book has answered, and finds the address by value', async () => {
    const shop = openShop()
    const { order, submit } = await backFromBook(shop, '自营', {})
    // The book gives the ID as a number while the choice may hold text, so a strict comparison
    // would lose the address.
    const book = [{ ...order.choices.address, recvAddressId: Number(order.choices.address!.recvAddressId) }]
    const late = held()
    shop.reply('MEMBERTK/address/v1/findAddressList', () =>
      late.reply(null, async () => Response.json({ returnCode: 0, object: book })),
    )
    // With the confirmation failing, the address book is the only source left that can tell
    // whether the chosen address still exists.
    shop.reply(CONFIRM, noNetwork)
    const showing = order.show()
    await submit()
    expect(shop.calls(CREATE)).toEqual([])
    late.release()
    await showing
    expect(order.choices.address).not.toBeNull()
  })

  it('keeps an address that was chosen while the former one was being looked up', async () => {
    const shop = openShop()
    const { order } = await backFromBook(shop, '自营', {})
    const late = held()
    shop.reply('MEMBERTK/address/v1/findAddressList', late.reply)
    shop.reply(CONFIRM, noNetwork)
    const showing = order.show()
    // The lookup has to be under way before the shopper chooses another address. Its answer
    // concerns the former one and must not overwrite the new choice.
    await vi.waitFor(() => expect(shop.calls('MEMBERTK/address/v1/findAddressList')).toHaveLength(1))

    const other = order.record.value!.addresses[1]!
    order.choices.address = other
    late.release()
    await showing
    expect(order.choices.address).toEqual(other)
  })
})

it('shows an address as it was saved after the shopper had come back', async () => {
  const { shop } = openShop()
  const { order } = await checkout()
  // The scope of the form is closed before the save is reported, as when the shopper leaves the
  // form while it is still saving. The report has to reach the checkout even so.
  const form = effectScope()
  const reportLateSave = form.run(useLateSave)!
  form.stop()
  addressesOf(shop, 'M-1').forEach((address) => (address.address = '新街1号'))
  reportLateSave()
  await vi.waitFor(() => expect(order.choices.address!.address).toBe('新街1号'))
})

it('deducts a coupon whose number the server sends as a number', async () => {
  const shop = openShop()
  confirmWith(shop, (confirmed) => {
    // The coupon carries the number 12, while the event and the key in the map are the text "12".
    // All three have to meet for the 5 to be deducted.
    confirmed.couponsOrderMember = [{ couponsNo: 12 as never, name: '会员券', discount: 5 }]
    confirmed.confirmProductList[0]!.couponsmemberMap = { 12: '5' }
  })
  const { order } = await checkout()
  order.openCoupons()
  host.events.emit('couponsNo', { member_coupons: '12' })
  expect(order.amounts.value!.memberCouponsAndItemCouponsTotal).toBe('5')
})

describe('a coupon that is granted after the page has opened', () => {
  const grantLate = () => claimCoupons(['30010007']).then(reportLateClaim)

  it('is taken over, but not into an order that is being placed', async () => {
    const shop = openShop()
    const { order, submit } = await checkout('S170000055558', '2')
    // Grants the coupon while the pre-check is waiting. The pause leaves the checkout time to
    // react before the answer arrives, which it must put off until the order is through.
    shop.reply(SPLIT, (_, usual) =>
      grantLate()
        .then(() => pause(50))
        .then(usual),
    )
    // The refusal keeps the checkout open, so the later total can be seen: 97.60 was sent, and
    // with the new coupon it becomes 90.60.
    shop.reply(CREATE, { returnCode: -2, message: '库存不足' })
    await submit()
    expect(shop.calls(CREATE)).toMatchObject([{ paymentFee: '97.60' }])
    await vi.waitFor(() => expect(order.amounts.value!.totalPrice).toBe('90.60'))
  })

  it.each(['goodsCoupon', 'memberCoupon'] as const)('leaves the choice of no %s alone', async (kind) => {
    openShop()
    const { order } = await checkout('S170000055558', '2')
    order.choices[kind] = ''
    // A copy, because the choices are changed in place and would otherwise be compared with
    // themselves.
    const chosen = { ...order.choices }
    const offered = order.record.value!.goodsCoupons.length
    await grantLate()
    await vi.waitFor(() => expect(order.record.value!.goodsCoupons).toHaveLength(offered + 1))
    // The longer list shows that the new coupon has arrived. One more turn lets anything that
    // reacts to the new record run before the choices are compared.
    await pause(0)
    expect(order.choices).toEqual(chosen)
  })
})

describe('an incomplete record', () => {
  it('counts missing amounts as 0, names no supplier and shows the 禾岚券 that it deducts', async () => {
    const shop = openShop()
    confirmWith(shop, (confirmed) => {
      const couponList = [{ couponNo: 'C', couponDefName: '禾岚券', money: 30 }]
      // These fields are null and not absent. A default value in a destructuring wouldn't apply to
      // null, so each has to be caught explicitly.
      Object.assign(confirmed, { userTotalBalanceCash: null, cashBackBalanceTotal: null, jdSupperId: null, couponList })
      Object.assign(confirmed.confirmProductList[0]!, { supplierId: null, activityId: 'A1' })
    })
    const { order } = await checkout()
    expect(order.amounts.value).toMatchObject({ balanceMoneyTotal: '0', cashBackMoneyTotal: '0' })
    expect(order.record.value).toMatchObject({ regionalLines: [], takesLegacyCoupons: true })
  })

  it('fails to load when it cannot be priced', async () => {
    const shop = openShop()
    confirmWith(shop, onLine({ salesPriceTotal: '面议' }))
    // The bug is reported as an unhandled rejection.
    const report = vi.spyOn(Promise, 'reject').mockResolvedValue(undefined as never)
    const { order } = await checkout()
    // The spy replaces `Promise.reject` for all code, so it is removed as soon as the load is over
    // and before the checks.
    report.mockRestore()
    expect([order.status.value, order.record.value]).toEqual(['failed', undefined])
  })

  it('asks for the real name when the address has no ID number to register', async () => {
    const shop = openShop()
    shop.reply(IS_REAL, { returnCode: -1, message: '未实名' })
    // The buyer has no registered name, and the address offers no number to register one with. The
    // shopper has to be asked instead.
    confirmWith(shop, (confirmed) => {
      confirmed.isRealName = 'Y'
      Object.assign(confirmed.memberAddrList![0]!, { idCard: null })
    })
    expect((await checkout()).order.identity.missing.value).toBe('buyer')
  })

  it('leads to the address book from a store pick-up that needs a consignee', async () => {
    const shop = openShop()
    // A store pick-up normally gets by without an address, but here the order also demands an ID
    // card and there is no address to take a consignee from.
    confirmWith(shop, (confirmed) => Object.assign(confirmed, { fetchGood: 2, isCardno: 'Y', memberAddrList: null }))
    confirm.mockResolvedValue(true)
    await (await checkout()).submit()
    expect(push).toHaveBeenCalledWith('/pages/address/addressList?source=1', expect.anything())
  })
})

it.each([
  ['confirms the order once', {}, 1],
  ['repeats a confirmation that failed', { returnCode: -2, message: '请登录' }, 2],
])('%s when the page is shown again during the first load', async (_, refusal, sent) => {
  const shop = openShop()
  const late = held()
  shop.reply(CONFIRM, async (call, usual) => {
    // Only the first confirmation is held back, and refused in the second case. Any later one gets
    // the usual answer.
    if (shop.calls(CONFIRM).length > 1) return usual()
    const reply = await (await late.reply(call, usual)).json()
    return { ...reply, ...refusal }
  })
  const { order } = useCheckout({ codes: 'S654000191586', qty: '1' })
  // Both shows start before the first answer. After a success they share its single call; after a
  // refusal one more is sent, and the record is there in the end either way.
  const shows = [order.show(), order.show()]
  late.release()
  await Promise.all(shows)
  expect(shop.calls(CONFIRM)).toHaveLength(sent)
  expect(order.record.value).toBeDefined()
})

describe('reloading the record', () => {
  it('blocks the submission meanwhile and ignores an older response', async () => {
    const shop = openShop()
    const { order, submit } = await checkout()
    // The older load is answered last, after the newer one has brought a balance of 777. If
    // arrival decided instead of the order of sending, the outdated record would win.
    const late = held()
    shop.reply(CONFIRM, late.reply)
    const older = order.load()
    await vi.waitFor(() => expect(shop.calls(CONFIRM)).toHaveLength(2))
    await submit()
    expect(shop.calls(CREATE)).toEqual([])

    confirmWith(shop, (confirmed) => (confirmed.userTotalBalanceCash = 777))
    await order.load()
    late.release()
    await older
    expect(order.record.value!.balance).toBe(777)
  })

  it('does not offer the points exchange again after one that may have gone through', async () => {
    const shop = openShop()
    const POINTS = 'SNSTC/sns/balance/v1/queryPointPay'
    shop.reply(POINTS, { returnCode: 0, object: { score: 600, exchange_money: '0.01' } })
    // Without a reply nobody knows whether the points were exchanged, so offering them again might
    // spend them twice.
    shop.reply('RODUvo/yx/api/Rechrage/doPointRecharge', noNetwork)
    const { points } = await checkout()
    await vi.waitFor(() => expect(points.isOpen.value).toBe(true))
    // Still enough points to open the offer, as 600 did before. That it stays closed is therefore
    // due to the uncertain exchange and not to the score.
    shop.reply(POINTS, { returnCode: 0, object: { score: 601, exchange_money: '0.01' } })
    await points.exchange()
    await vi.waitFor(() => expect(points.points.value.score).toBe(601))
    expect(points.isOpen.value).toBe(false)
  })

  it('reports an exchange of points as done when only its answer was lost', async () => {
    const shop = openShop()
    // The exchange is carried out and only its answer is lost. The checkout has to find out from
    // the server, and the balance of 121 at the end includes the exchanged amount.
    shop.reply('RODUvo/yx/api/Rechrage/doPointRecharge', lostReply)
    const { order, points } = await checkout()
    await vi.waitFor(() => expect(points.points.value.score).toBe(500))
    points.typed.value = '100'
    await points.exchange()
    expect(toast).toHaveBeenLastCalledWith('兑换成功')
    expect(order.record.value!.balance).toBe(121)
  })

  it('finds the points after refreshing a mobile number that could not be decrypted', async () => {
    const shop = openShop()
    const DECRYPT = 'MEMBERTK/member/v1/findMemberMobile'
    // Without a stored number the checkout has to ask for it. The first answer is a refusal and
    // the second one the usual, so the points must be requested once, with the number from the
    // second.
    getGlobalAPP().globalData.decryptPhoneNumber = ''
    shop.reply(DECRYPT, (_, usual) => (shop.calls(DECRYPT).length > 1 ? usual() : { returnCode: -2 }))
    const { points } = await checkout()
    await vi.waitFor(() => expect(points.points.value.score).toBe(500))
    expect(shop.calls('SNSTC/sns/balance/v1/queryPointPay')).toMatchObject([{ mobileNumber: '13800138000' }])
  })

  it('keeps what was chosen, but no coupon, address or pick-up that is gone', async () => {
    const shop = openShop()
    const { order } = await checkout()
    const { choices } = order
    const other = order.record.value!.addresses[1]!
    const kept = { usesGold: false, usesBalance: true, payPassword: '123456' }
    Object.assign(choices, { ...kept, address: other, isOnSpot: true })
    // The new confirmation takes away the on-spot pick-up and the member coupon, and changes the
    // street of the chosen address. The first two must fall back, while the address stays chosen
    // with its new text.
    confirmWith(shop, (confirmed) => {
      confirmed.isAllowPutOnSpot = 'N'
      confirmed.couponsOrderMember = []
      confirmed.memberAddrList![1]!.address = '新街1号'
    })
    await order.load()
    expect(choices).toMatchObject({ ...kept, memberCoupon: '' })
    expect(order.delivery.value).toBe('home')
    expect(choices.address).toMatchObject({ recvAddressId: other.recvAddressId, address: '新街1号' })

    // The address is gone from the confirmation but still in the address book, so the choice
    // stays. Only when it has left the book as well, below, is it dropped.
    confirmWith(shop, (confirmed) => void confirmed.memberAddrList!.pop())
    await order.load()
    expect(choices.address).toMatchObject({ recvAddressId: other.recvAddressId })

    addressesOf(shop.shop, 'M-1').pop()
    await order.load()
    expect(choices.address).toBeNull()
  })

  it('fails without products, and offers no empty order', async () => {
    confirmWith(openShop(), (confirmed) => void (confirmed.confirmProductList = []))
    const { order } = await checkout()
    // An answer without products is treated like a failed load: no record, and a text that asks
    // for a reload.
    expect([order.record.value, order.problem.value]).toEqual([undefined, '访问异常,请重新加载'])
    expect(order.isRefused.value).toBe(false)
  })

  it('keeps the old record after a failure', async () => {
    const shop = openShop()
    const { order } = await checkout()
    // The shopper keeps seeing the former order with its choices. The status and the toast are
    // what tell of the failure.
    shop.reply(CONFIRM, noNetwork)
    await order.load()
    expect(order.status.value).toBe('failed')
    expect(order.record.value).toBeDefined()
    expect(toast).toHaveBeenLastCalledWith(order.problem.value)
  })
})

it('starts with the balance when a card was topped up, unless the shopper switched it off', async () => {
  const shop = openShop()
  walletOf(shop.shop, { id: 'M-1' }).hasToppedUp = true
  const { order } = await checkout()
  await vi.waitFor(() => expect(order.isBalanceUsed.value).toBe(true))
  // This choice is the shopper's own, so it outweighs the top-up, also after the reload that
  // follows.
  await order.toggleBalance()
  await order.load()
  expect(order.isBalanceUsed.value).toBe(false)
})

it('tells nobody that a card was never topped up before the server has said so', async () => {
  const shop = openShop()
  confirmWith(shop, onLine({ miniMumBalance: 10 }))
  const late = held()
  // The server's word on the top-up is held back, so at the toggle it isn't known yet. Switching
  // has to wait for it; asking at once would tell a shopper with a topped-up card that there was
  // no top-up.
  shop.reply('RODUvo/yx/api/Rechrage/queryBalance', late.reply)
  walletOf(shop.shop, { id: 'M-1' }).hasToppedUp = true
  const { order } = await checkout()
  const switching = order.toggleBalance()
  expect(confirm).not.toHaveBeenCalled()
  late.release()
  await switching
  expect(confirm).not.toHaveBeenCalled()
  expect(order.isBalanceUsed.value).toBe(true)
})

// The top-up alone would switch the balance on. A balance that is too small for this order stays
// off, and the limit lies between these two values.
it.each([
  { balance: 0.66, isUsed: false },
  { balance: 0.67, isUsed: true },
])('starts with a balance of $balance switched on: $isUsed', async ({ balance, isUsed }) => {
  const shop = openShop()
  confirmWith(shop, (confirmed) => (confirmed.userTotalBalanceCash = balance))
  const { order } = await checkout()
  systemStore.updateBalanceRechargeCount(1)
  expect(order.isBalanceUsed.value).toBe(isUsed)
})

it('sells goods of a regional supplier only where they are in stock', async () => {
  const shop = openShop()
  const [first, second] = goodsFrom(shop, '京东')
  const { order } = await checkout(`${first!.code},${second!.code}`, '1,1')
  expect(order.regional.stock.value).toBe('fine')

  confirmWith(shop, (confirmed) => confirmed.confirmProductList.forEach((line, place) => (line.erpCode = `${place}`)))
  // The answer names the products 0 and 1 as numbers, while the lines hold "0" and "1" as text, so
  // they have to be matched by value. The first gets the state 0, which counts as out of stock,
  // and the second the state 1.
  const answer = [0, 1].map((skuId) => ({ skuQuantity: { skuId }, areaStockState: skuId }))
  shop.reply(STOCK, { returnCode: 0, stockStateList: answer })
  await order.load()
  expect(['0', '1'].map(order.regional.isMissing)).toEqual([true, false])
})
