/*
 * Drives the checkout pages the way a shopper does, through roles, labels and visible text,
 * against a simulated shop that records the calls it receives. A test opens a page, taps through
 * it and then polls the recorded calls or the host's page stack, because requests and navigation
 * may still be under way when a tap has resolved. A reply replaced with `shop.reply` holds from
 * then on, so it is set before the step that triggers the request; `shop.reply` with only a path
 * brings the usual answer back.
 */
import { expect, it } from 'vitest'
import { localStore } from '@/common/storage/localStore'
import { EventChannel, host } from '@/host'
import { systemStore } from '@/store/system'
import { changeAccount } from '@gateway/model/wallet/wallet'
import { changed, held, lostReply, noNetwork, openShop } from '@gateway/testing'
import { buttonWith, openClient, sees, showClient, shown, topRoute } from '@tests/client'

const CREATE = 'ORDERTK/order/v2/createOrder'
const switchOf = (name: RegExp) => shown.getByRole('switch', { name })
/**
 * Drops everything but digits and points from the text, so that "应付金额 ¥97.60" would give "97.60".
 * A second number within the same element would run into the first one.
 */
const payable = () =>
  shown
    .getByText(/应付金额/)
    .element()
    .textContent!.replace(/[^\d.]/g, '')

it('sends what the screen shows, whatever was chosen on the way', async () => {
  const shop = await openClient('/pages/order/createOrder?codes=S654000191586&qty=2')
  await switchOf(/禾岚余额/).click()
  await shown.getByPlaceholder('请输入6位余额支付密码').fill('123456')
  await switchOf(/栖町购物金/).click()

  // The address and the coupons change after the password was typed and the switches were set, so
  // a reset by either step would show in the field or in the sent amounts.
  await buttonWith(/林晓禾/).click()
  await buttonWith(/周予安/).click()
  await expect.element(buttonWith(/文三路90号/)).toBeVisible()

  await buttonWith(/选择优惠券/).click()
  await shown.getByText('不使用优惠券').click()
  await expect.element(buttonWith(/可使用优惠券:/)).toBeVisible()

  await expect.element(shown.getByPlaceholder('请输入6位余额支付密码')).toHaveValue('123456')
  // Read before the tap, since the checkout leaves the page stack after a successful order.
  const shownPayable = payable()
  await buttonWith('提交订单').click()

  await expect.poll(() => shop.calls(CREATE).length).toBe(1)
  const [sent] = shop.calls(CREATE)
  // Compared as numbers, so that 97.6 and 97.60 count as equal.
  expect(Number(sent!.paymentFee)).toBe(Number(shownPayable))
  // The tap on 购物金 switched it off, hence "0.00". The declined coupon has to be absent from the
  // fields; an empty value would fail the next check.
  expect(sent).toMatchObject({ couponsBalance: '0.00', memberDlvAddressId: '7002' })
  expect(sent).not.toHaveProperty('couponsOrderMemberNo')
  // The cashier replaces the checkout, so that the order cannot be submitted again.
  await expect.poll(() => host.pages.map(({ route }) => route)).not.toContain('pages/order/createOrder')
})

it('sends the contact number on the screen for an on-spot pick-up, saved or not', async () => {
  const shop = await openClient('/pages/order/createOrder?codes=S654000191586&qty=1')
  await buttonWith(/请选择提货方式/).click()
  await shown.getByRole('radio', { name: /现场自提/ }).click()
  await buttonWith('修改联系方式').click()
  const field = shown.getByPlaceholder('请输入手机号')

  // Seven digits bring up the message and send nothing: the check at the end looks at the first
  // creation call, which must already carry the corrected number.
  await field.fill('1390000')
  await buttonWith('提交订单').click()
  await sees('请输入正确的手机号')

  await field.fill('13900000000')
  await buttonWith('提交订单').click()
  await buttonWith('确认').click()
  await expect.poll(() => shop.calls(CREATE)[0]?.onSpotMobile).toBe('13900000000')
})

it('returns to home delivery at the address chosen before a reload, and takes its number for a pick-up', async () => {
  // The address ID in the query carries the earlier choice across the reload. Its contact number
  // must also serve the pick-up, although nobody typed one here.
  const shop = await openClient('/pages/order/appPayOrderPages?codes=S654000191586&qty=1&addressId=7002')
  await expect.element(buttonWith(/文三路90号/)).toBeVisible()
  await buttonWith(/请选择提货方式/).click()
  await shown.getByRole('radio', { name: /现场自提/ }).click()
  await buttonWith('提交订单').click()

  await expect.poll(() => shop.calls(CREATE).length).toBe(1)
  expect(shop.calls(CREATE)[0]).toMatchObject({ memberDlvAddressId: '7002', onSpotMobile: '13900139000' })
})

it('leads from an on-spot pick-up, which hides the stores, to their list', async () => {
  const shop = openShop()
  // The reply has to be changed before the page loads its confirmation, so the shop is opened
  // first and the client is shown separately.
  shop.reply(
    'ORDERTK/order/v2/confirmOrder',
    changed((object) => (object.fetchGood = 0)),
  )
  await showClient('/pages/order/appPayOrderPages?codes=S654000191586&qty=1')
  await buttonWith('提交订单').click()
  await sees('必须选择自提点')
  await buttonWith('去选择').click()
  await buttonWith('上海浦东店').click()
  await buttonWith('提交订单').click()

  await expect.poll(() => shop.calls(CREATE).length).toBe(1)
  expect(shop.calls(CREATE)[0]).toMatchObject({ selfTakeNo: 'ZT002', isUsePutOnSpot: 'Y' })
})

it('takes an address chosen after a reload for one order, and not for another one below it', async () => {
  await openClient('/pages/my/setPage')
  const channel = new EventChannel()
  // The address is handed over before a page exists that could listen, so the channel has to keep
  // it. Its ID is a number here, while orders send "7002" as text.
  channel.hand('acceptDataFromOpenedPage', { address: { recvAddressId: 7002 } })
  await host.push('/pages/order/createOrder?codes=S654000191586&qty=1', { channel })
  await expect.element(buttonWith(/文三路90号/)).toBeVisible()

  // This checkout gets the channel of the one below it. It must still start with its usual
  // address, because the first page has used up the one handed over.
  await host.push('/pages/order/createOrder?codes=S654000191586&qty=2', { channel: host.pages.at(-1)!.channel })
  await expect.element(buttonWith(/中山东路137号/)).toBeVisible()
})

it('freezes the choices until the reply, and leaves the page alone that the shopper went back to', async () => {
  const shop = await openClient('/pages/my/setPage')
  await host.push('/pages/order/appPayOrderPages?codes=S654000191586&qty=2')
  // Holds back the answer to the creation until `release()`, which leaves time to look at the
  // frozen page and to go back.
  const late = held()
  shop.reply(CREATE, late.reply)
  const balance = await switchOf(/禾岚余额/).findElement()
  await buttonWith('提交订单').click()
  await expect.poll(() => shop.calls(CREATE).length).toBe(1)
  expect(balance.closest('[inert]')).not.toBeNull()

  // Stored only after the order was sent. Its removal, which reads as an empty string, shows that
  // the late success was still processed, while the page stack below must stay untouched.
  localStore.setStorageSync('thirdPartyInfo', { S654000191586: {} })
  await buttonWith('返回').click()
  late.release()
  await expect.poll(() => localStore.getStorageSync('thirdPartyInfo')).toBe('')
  expect(host.pages.map(({ route }) => route)).toEqual(['pages/my/setPage'])
})

it('offers to open the mini program inside WeChat', async () => {
  const shop = await openClient('/pages/my/setPage')
  shop.reply(
    'ORDERTK/order/v2/confirmOrder',
    changed((object) => (object.confirmProductList[0].isSubscribeWxapp = 'Y')),
  )
  await host.push('/pages/order/createOrder?codes=S654000191586&qty=1')
  await expect.element(buttonWith('提交订单')).toBeVisible()
  // Changed only after the page has loaded, so the gate has to look at the environment at the tap
  // and not at the load.
  systemStore.updateWXH5Env(true)
  await buttonWith('提交订单').click()
  await buttonWith('立即前往').click()
  await buttonWith('知道了').click()
  await expect.element(buttonWith('立即前往')).not.toBeInTheDocument()
  expect(shop.calls(CREATE)).toEqual([])
})

it('shows a failed load and reloads', async () => {
  const shop = await openClient('/pages/my/setPage')
  shop.reply('ORDERTK/order/v2/confirmOrder', noNetwork)
  await host.push('/pages/order/createOrder?codes=S654000191586&qty=1')
  await sees('您的网络异常，请查看网络状况！')
  // Without an answer as second argument the usual reply is back, so the reload can succeed.
  shop.reply('ORDERTK/order/v2/confirmOrder')
  await buttonWith('重新加载').click()
  await expect.element(buttonWith('提交订单')).toBeVisible()
})

it('leads to the unpaid orders when no reply came, and can order again after that', async () => {
  const shop = await openClient('/pages/order/createOrder?codes=S654000191586&qty=1')
  shop.reply(CREATE, noNetwork)
  await buttonWith('提交订单').click()
  await expect.poll(topRoute).toBe('pages/order/showOrder')
  // The review prompt would cover the order; its check asks for tab 4.
  const listedTabs = () => shop.calls('ORDERTK/order/v1/findOrderListV2').map(({ orderStatus }) => orderStatus)
  await expect.element(buttonWith(/立即付款/).first()).toBeVisible()
  expect(listedTabs()).toEqual(['1'])

  // The attempt without a reply had locked the checkout against a second order. Coming back from
  // the list of unpaid orders must unlock the same page.
  shop.reply(CREATE)
  host.back()
  await buttonWith('提交订单').click()
  await expect.poll(topRoute).toBe('pages/order/payOrderPages')
})

it.each(['waits', 'goes back at once', 'gets no answer'])(
  'shows the higher balance to a shopper who claimed the gift and %s',
  async (way) => {
    const shop = openShop()
    // With points, the checkout would reload at every show anyway.
    changeAccount(shop.shop, { id: 'M-1' }, 'points', -500, '积分兑换')
    // The gift is granted here and only the answer gets lost, so the page still has to report
    // 领取成功.
    if (way === 'gets no answer') shop.reply('RODUvo/yx/api/BestowBalance/exchange', lostReply)
    await showClient('/pages/order/createOrder?codes=S654000191586&qty=2')
    await sees('¥120.00')

    await host.push('/pages/order/orderCourtesy')
    await buttonWith('立即领取').click()
    await sees('领取成功')
    // In the other two ways the test takes no step back itself and just waits for the checkout to
    // show up again.
    if (way === 'goes back at once') host.back()

    // The lookahead accepts any available amount except the former ¥120.00, so the test doesn't
    // depend on the size of the gift.
    await expect.element(shown.getByText(/可用 ¥(?!120\.00)/)).toBeVisible()
  },
)
