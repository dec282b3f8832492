/*
 * Tests the top-ups from a physical card, an e-card and points without showing a page.
 * `physicalCard`, `eCard` and `points` each read their source, fill in the form and add `held`, so
 * that one shared suite can run on all three. That suite covers repeated taps, lost replies and
 * unreadable sources; the tests after it cover typed amounts, refusals and proposed points. The
 * source has to be read before `submit`, so replies meant to break the submit are mostly set after
 * opening or leave the read alone.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import type { Path } from '@/common/calls'
import { showPrompt } from '@/common/prompts/showPrompt'
import { changeAccount } from '@gateway/model/wallet/wallet'
import { lostReply, noNetwork, openShop } from '@gateway/testing'
import { pause } from '@tests/pause'
import { findBalance } from './balances'
import { useECardTopUp } from './useECardTopUp'
import { usePhysicalCard } from './usePhysicalCard'
import { usePointsTopUp } from './usePointsTopUp'
import { cleanAmount } from './useTopUp'

const FROM_CARD = 'RODUvo/yx/api/Rechrage/newRechageFromUpCardToMember'
const FROM_E_CARD = 'RODUvo/yx/api/Rechrage/byRechageFromElectronCardToMember'
const FROM_POINTS = 'RODUvo/yx/api/Rechrage/doPointRecharge'
const CARD_BALANCE = 'SNSTC/sns/balance/v1/findUpCardBalance'
const POINTS = 'SNSTC/sns/balance/v1/queryPointPay'

const watchToasts = () => vi.spyOn(showPrompt, 'LUMOshowToast').mockReturnValue('')
afterEach(() => void vi.restoreAllMocks())

/**
 * The form is filled first, because the lookup needs the card number and password.
 */
async function physicalCard(cardNumber = ' 1000002 ', onToppedUp = () => {}) {
  const card = usePhysicalCard(onToppedUp)
  Object.assign(card.form, { inCardNumber: '233600731', cardNumber, password: '888888', amount: '1.23' })
  await card.lookUp()
  return { ...card, held: () => card.balance.value }
}

/**
 * The balance is found by the member's mobile number, so it can load before the form is filled.
 */
async function eCard() {
  const card = useECardTopUp(() => {})
  await card.balance.load()
  Object.assign(card.form, { amount: '1.23', password: '123456' })
  return { ...card, held: () => card.balance.data.value }
}

/**
 * Without `typed`, the field keeps the number of points that the load proposed.
 */
async function points(typed?: string) {
  const exchange = usePointsTopUp(() => {})
  await exchange.points.load()
  if (typed !== undefined) exchange.type(typed)
  return { ...exchange, held: () => exchange.points.data.value?.score }
}

// Each source gives up 1.23 yuan: 200.50 becomes 199.27, 300.00 becomes 298.77, and 500 points
// less 123 leave 377.
describe.each([
  { source: 'a physical card', open: physicalCard, path: FROM_CARD, read: CARD_BALANCE, left: '199.27' },
  {
    source: 'an e-card',
    open: eCard,
    path: FROM_E_CARD,
    read: 'RODUvo/yx/api/Rechrage/findUpElectronCardBalance',
    left: '298.77',
  },
  { source: 'points', open: () => points('123'), path: FROM_POINTS, read: POINTS, left: 377 },
] as const)('a top-up from $source', ({ open, path, read, left }) => {
  it('moves the money once, despite a double tap and a tap after the success', async () => {
    const shop = openShop()
    const toast = watchToasts()
    const { submit } = await open()

    // The second tap meets a running submit, the third a finished one, so both ways of paying
    // twice are covered. The balance of 120.00 grows by 1.23 once.
    const taps = [submit(), submit()]
    await vi.waitFor(() => expect(toast).toHaveBeenCalledWith(expect.stringContaining('成功')))
    await pause(200)
    await Promise.all([...taps, submit()])

    expect(shop.calls(path)).toHaveLength(1)
    expect(await findBalance()).toBe('121.23')
  })

  it('shows what is left, and drops a tap that comes before it can be read, when the reply is lost', async () => {
    const shop = openShop()
    shop.reply(path, lostReply)
    const { submit, held, warning } = await open()
    // Faked only after `open`, and only `setTimeout`, so that the two-second wait after a lost
    // reply can be stepped through. At 1000 ms a tap must be dropped; at 2000 ms the first submit
    // ends.
    vi.useFakeTimers({ toFake: ['setTimeout'] })

    const tap = submit()
    await vi.waitFor(() => expect(held()).toBe(left))
    expect(warning.value).toContain('核对余额')
    await vi.advanceTimersByTimeAsync(1000)
    await submit()
    expect(shop.calls(path)).toHaveLength(1)

    await vi.advanceTimersByTimeAsync(1000)
    await tap
    expect(submit.isRunning).toBe(false)
  })

  it('is not sent again while the source cannot be read', async () => {
    const shop = openShop()
    const { submit } = await open()
    // Broken only after `open`, whose read must succeed to give a balance to submit against. The
    // second read is then the failing one after the lost top-up.
    for (const broken of [path, read] satisfies Path[]) shop.reply(broken, noNetwork)
    vi.useFakeTimers({ toFake: ['setTimeout'] })
    const tap = submit()
    await vi.waitFor(() => expect(shop.calls(read)).toHaveLength(2))
    await vi.advanceTimersByTimeAsync(2000)
    await tap
    // The wait is over by now, so what stops this tap is the unread source, not a running submit.
    await submit()
    expect(shop.calls(path)).toHaveLength(1)
  })
})

it('has the gift read again when the reply to a card top-up is lost', async () => {
  openShop().reply(FROM_CARD, lostReply)
  const onToppedUp = vi.fn()
  // Not awaited, because after a lost reply the submit stays busy for two seconds, and the
  // callback has to come sooner.
  void (await physicalCard('1000001', onToppedUp)).submit()
  await vi.waitFor(() => expect(onToppedUp).toHaveBeenCalledExactlyOnceWith(true))
})

// A comma before one or two final digits is a decimal point, while the one in `1,234.5` is
// dropped. Extra decimals are cut, not rounded: 0.019 gives 0.01. A final point stays, so that
// typing can go on.
it.each([
  { typed: '-1a2元', kept: '12' },
  { typed: '1.2.3', kept: '1.23' },
  { typed: '0.019', kept: '0.01' },
  { typed: '5.', kept: '5.' },
  { typed: '12,5', kept: '12.5' },
  { typed: '12,50 元', kept: '12.50' },
  { typed: '1,234.5', kept: '1234.5' },
  { typed: '12。5', kept: '12.5' },
  { typed: '１２．５', kept: '12.5' },
])('keeps $kept of the amount $typed', ({ typed, kept }) => expect(cleanAmount(typed)).toBe(kept))

// `change` is applied after the lookup, so a new card number makes the balance found before
// unusable. The amount 200.51 exceeds the card's 200.50 and is refused only after one call; the
// other rows stop before sending.
it.each([
  { card: '1000002', change: { cardNumber: '1000001' }, text: '请先查询卡余额', sent: 0 },
  { card: '1000003', change: {}, text: '实体卡余额不足', sent: 0 },
  { card: '1000002', change: { amount: '00' }, text: '充值金额无效', sent: 0 },
  { card: '1000002', change: { amount: '.' }, text: '充值金额无效', sent: 0 },
  { card: '1000002', change: { amount: '200.51' }, text: '充值金额超过卡内余额', sent: 1 },
])('answers "$text" for card $card with $change', async ({ card, change, text, sent }) => {
  const shop = openShop()
  const toast = watchToasts()
  const { form, submit } = await physicalCard(card)
  Object.assign(form, change)
  await submit()
  expect(toast).toHaveBeenLastCalledWith(text)
  expect(shop.calls(FROM_CARD)).toHaveLength(sent)
  // A refusal must leave what was typed in place.
  expect(form).toMatchObject(change)
})

// The proposal is in whole points and at most 50000: 1234.8 points give 1234, worth 12.34 yuan. At
// a rate of zero the reply's `payable_point`, 7, is proposed instead, and no points give an empty
// field.
it.each([
  { score: 80000, rate: '0.01', proposed: '50000', worth: '500.00' },
  { score: '1234.8', rate: '0.01', proposed: '1234', worth: '12.34' },
  { score: 0, rate: '0.01', proposed: '', worth: '0.00' },
  { score: 900, rate: '0.00', proposed: '7', worth: '0.00' },
  { score: 900, rate: 0, proposed: '7', worth: '0.00' },
])('proposes "$proposed" of $score points at $rate', async ({ score, rate, proposed, worth }) => {
  openShop().reply(POINTS, { returnCode: 0, object: { score, exchange_money: rate, payable_point: 7 } })
  const exchange = await points()
  expect([exchange.typed.value, exchange.worth.value]).toEqual([proposed, worth])
})

it.each([
  { typed: '50001', text: '单笔最多兑换50000积分' },
  { typed: '60501', text: '积分大于积分余额' },
  { typed: '12.5', text: '输入积分只能为整数' },
])('does not send $typed points', async ({ typed, text }) => {
  const shop = openShop()
  // Makes 60500 points in all. 50001 then breaks only the limit for one exchange, while 60501
  // breaks both rules and is answered with the balance.
  changeAccount(shop.shop, { id: 'M-1' }, 'points', 60000, '会员积分')
  const { submit } = await points(typed)
  const toast = watchToasts()
  await submit()
  expect(toast).toHaveBeenLastCalledWith(text)
  expect(shop.calls(FROM_POINTS)).toEqual([])
})

it('keeps a typed number of points when the page is shown again', async () => {
  openShop()
  const exchange = await points('20')
  // This second load must not put its own proposal over the typed 20.
  await exchange.points.load()
  expect(exchange.typed.value).toBe('20')
})

it('explains the refusal for a member without a bound card', async () => {
  openShop().reply(FROM_POINTS, { code: -500008, returnCode: -500008, message: 'no card' })
  const { submit, warning } = await points()
  await submit()
  expect(warning.value).toContain('请先绑定禾岚实体卡')
})
