/*
 * Checks the rules of the red packet campaign: opening a packet, withdrawing it and helping
 * somebody else's. Most tests set the service's replies, run the composables without a page and
 * then look at the prompt, the packet and the recorded calls. The cases centre on money, so they
 * cover double taps, lost replies and replies that arrive in the wrong order.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { schemeHandler } from '@/common/links/schemeHandler'
import { verify } from '@/common/member/verify'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { ok } from '@gateway/kit'
import { held, noNetwork, openShop, type OpenShop } from '@gateway/testing'
import { openToBrowse, packetOf } from './packet'
import { useCashHelp } from './useCashHelp'
import { useCashPacket } from './useCashPacket'

const MINE = 'RODUvo/yx/api/PrizeCash/getMyCash'
const OPEN = 'RODUvo/yx/api/PrizeCash/openCash'
const BOOST = 'RODUvo/yx/api/PrizeCash/boostCash'
const WITHDRAW = 'RODUvo/yx/api/PrizeCash/withdrawCash'

/**
 * A collecting packet in a running campaign; the tests override just the values they are about.
 */
const record = { prizeCashId: 9, cashBalanceYuan: '12.3', endTime: 0, status: 0, s: 1 }
const profile = { nickName: '小禾', avatarUrl: '/fox.webp', memberId: 'M-1' }
const getLocation = vi.spyOn(verify, 'getLocation')

let shop: OpenShop

// Each test gets a new service and a granted location, so replies and calls from one do not reach
// the next.
beforeEach(() => {
  getLocation.mockResolvedValue()
  shop = openShop({ now: '2026-05-01 10:00:00' })
  localStore.setOther({ WeChat_openId: 'wx-1' })
})

// A packet is full at 100 yuan: 100 − 12.3 leaves 87.70. A withdrawn one lacks nothing, whatever
// its balance says.
it.each([
  { status: 0, isOwn: true, missing: '87.70' },
  { status: 2, isOwn: false, missing: '0.00' },
])('a packet in state $status lacks $missing yuan', ({ status, isOwn, missing }) => {
  expect(packetOf({ ...record, status }, isOwn).missing).toBe(missing)
})

// A packet still collecting blocks a new one, a withdrawn one does not. Refusal -7 means the
// member has no packet, and then `s` decides: 1 allows opening, 0 says the campaign is over.
it.each([
  { reply: ok(record), title: undefined, canOpen: false },
  { reply: ok({ ...record, status: 2 }), title: undefined, canOpen: true },
  { reply: { returnCode: -7, object: { s: 1 } }, title: undefined, canOpen: true },
  { reply: { returnCode: -7, object: { s: 0 } }, title: '活动已结束', canOpen: false },
  { reply: { returnCode: -1, message: '活动还未开始' }, title: '活动未开始', canOpen: false },
])('offers a new packet only while the campaign runs: %#', async ({ reply, title, canOpen }) => {
  shop.reply(MINE, reply)
  const own = useCashPacket(vi.fn())
  await own.load()
  expect([own.prompt.value?.title, own.canOpen.value]).toEqual([title, canOpen])
})

it('opens one packet for two taps, and none without a location', async () => {
  shop.reply(OPEN, ok(record))
  const { open, packet } = useCashPacket(vi.fn())
  // Only the next location request fails; later ones succeed again.
  getLocation.mockRejectedValueOnce(new Error('denied'))
  await open(profile)
  expect(shop.calls(OPEN)).toEqual([])

  // Both taps start before either has finished, yet one request goes out. The numeric id 9 arrives
  // as text in the packet.
  await Promise.all([open(profile), open(profile)])
  expect(shop.calls(OPEN)).toHaveLength(1)
  expect(packet.value).toMatchObject({ id: '9', money: '12.3' })
})

// Neither reply tells whether a packet was opened, so the member's packet is read from the service
// instead.
it.each([
  { what: 'an answer', reply: noNetwork },
  { what: 'a packet', reply: { returnCode: 0, object: null } },
])('reads the packet after an opening without $what', async ({ reply }) => {
  shop.reply(OPEN, reply)
  shop.reply(MINE, ok(record))
  const { open, packet } = useCashPacket(vi.fn())
  await open(profile)
  expect(packet.value?.id).toBe('9')
})

// The first tap only shows where the packet stands. For a full one the payment waits for the
// button in the prompt.
it.each([
  { status: 0, title: '累计到100元就能提现拿到微信零钱' },
  { status: 1, title: '恭喜你，可提现' },
])('pays nothing at the first tap on a packet in state $status', async ({ status, title }) => {
  shop.reply(MINE, ok({ ...record, status }))
  const { withdraw, prompt } = useCashPacket(vi.fn())
  await withdraw()
  expect([prompt.value?.title, shop.calls(WITHDRAW)]).toEqual([title, []])
})

/**
 * Brings a full packet to the point where its payment is offered. `payOut` is the action of the
 * prompt's first button, so the button order matters here.
 */
async function offerFullPacket() {
  shop.reply(MINE, ok({ ...record, status: 1 }))
  const own = useCashPacket(vi.fn())
  await own.withdraw()
  return { ...own, payOut: own.prompt.value!.buttons[0]!.act! }
}

// A refusal is final. Without an answer the packet is read again: state 2 shows that the payment
// was made, state 1 that it was not.
it.each([
  { what: 'a refusal', reply: { returnCode: -1, message: '余额不足' }, status: 1, isPaid: false },
  { what: 'no answer, but is made', reply: noNetwork, status: 2, isPaid: true },
  { what: 'no answer and is not made', reply: noNetwork, status: 1, isPaid: false },
])('a payment that gets $what is reported as it is', async ({ reply, status, isPaid }) => {
  const { payOut, packet, prompt } = await offerFullPacket()
  shop.reply(WITHDRAW, reply)
  // Set after the offer, so that only a reading during or after the payment sees this state.
  shop.reply(MINE, ok({ ...record, status }))
  await payOut()
  expect(packet.value?.stage).toBe(isPaid ? 'withdrawn' : 'full')
  expect(prompt.value?.title === '你已提现').toBe(isPaid)
})

it('does not offer a paid packet again when an earlier load arrives late', async () => {
  const { payOut, packet, load } = await offerFullPacket()
  const late = held()
  // This reply still describes the packet as full, and is held back until the payment is through.
  shop.reply(MINE, (fields) => late.reply(fields, async () => Response.json(ok({ ...record, status: 1 }))))
  shop.reply(WITHDRAW, ok({ allCashWithdrawBalanceYuan: '100.00' }))
  // The load starts before the payment and ends after it. Its outdated state must not replace the
  // withdrawn one, or the payment would be offered again.
  const loading = load()
  await payOut()
  late.release()
  await loading
  expect(packet.value?.stage).toBe('withdrawn')
})

// The packet id goes along only while boosts can still add to it. A full packet sends the shopper
// to the same page without it.
it.each([
  { status: 0, query: 'c=4201&prizeCashId=9' },
  { status: 1, query: 'c=4201' },
])('browsing boosts only a collecting packet: state $status', ({ status, query }) => {
  // The mock keeps the navigation from really happening and records the address.
  const gotoPage = vi.spyOn(schemeHandler, 'gotoPage').mockReturnValue()
  openToBrowse('flash', '4201', packetOf({ ...record, status }, true))
  expect(gotoPage).toHaveBeenLastCalledWith(`/pages/packageMS/pages/msIndexPage?${query}`)
})

// Help is sent only if the follow check succeeds. With a refusal of -2 no boost goes out, and
// otherwise two taps count as one.
it.each([
  { follows: { returnCode: 0, object: {} }, helps: 1 },
  { follows: { returnCode: -2, message: '用户未关注' }, helps: 0 },
])('two taps send $helps helps, depending on the follow check', async ({ follows, helps }) => {
  shop.reply('LOGINCOM/wx/userIsSubscribe', follows)
  const { help } = useCashHelp('P1', useCashPacket(vi.fn()))
  await Promise.all([help(), help()])
  expect(shop.calls(BOOST)).toHaveLength(helps)
})

it('pays out a full packet once, also after the campaign', async () => {
  // The campaign is over, but a full packet remains payable, so loading prompts for the payment
  // rather than announcing the end.
  shop.reply(MINE, ok({ ...record, status: 1, s: 0 }))
  shop.reply(WITHDRAW, ok({ allCashWithdrawBalanceYuan: '100.00' }))
  const { load, prompt } = useCashPacket(vi.fn())
  await load()
  const payOut = prompt.value!.buttons[0]!.act!
  // Both taps use the same action at the same time, and the service must receive one withdrawal.
  await Promise.all([payOut(), payOut()])
  expect(shop.calls(WITHDRAW)).toMatchObject([{ prizeCashId: '9' }])
  expect(prompt.value).toMatchObject({ title: '你已提现', amount: '100.00' })
})

// The status picks the title, while `isOpen` picks the button: 1 leads to the member's own packet,
// 0 invites to open one. A refusal may carry `isOpen` too, and its message then becomes the title.
it.each([
  { reply: ok({ status: 0, isOpen: 1, boostBalanceYuan: '0.5' }), texts: ['助力成功', '查看我的红包进度'] },
  { reply: ok({ status: -1, isOpen: 0 }), texts: ['抱歉，来晚了', '我也要抢百元现金红包'] },
  { reply: ok({ status: 2, isOpen: 1 }), texts: ['好友已成功领取红包', '查看我的红包进度'] },
  {
    reply: { returnCode: -3, message: '不能给自己助力', object: { isOpen: 1 } },
    texts: ['不能给自己助力', '查看我的红包进度'],
  },
])('answers a help with $texts', async ({ reply, texts }) => {
  shop.reply(BOOST, reply)
  const own = useCashPacket(vi.fn())
  await useCashHelp('P1', own).help()
  expect([own.prompt.value?.title, own.prompt.value?.buttons[0]?.text]).toEqual(texts)
})

it('the stand-in adds less with each boost, and nothing to a full packet', async () => {
  const boost = async (prizeCashId: string, boostType: number) =>
    (await request.LumoRequest_activity_php(BOOST, { prizeCashId, boostMemberId: 'M-1', boostType })).object
  // The boosts run one after another because each amount depends on those before: P1 gets 0.36,
  // then 0.32. P2 lacks just 0.01, which fills it and changes its status to 1.
  expect([await boost('P1', 2), await boost('P1', 3), await boost('P2', 2)]).toEqual([
    { boostBalanceYuan: '0.36', status: 0 },
    { boostBalanceYuan: '0.32', status: 0 },
    { boostBalanceYuan: '0.01', status: 1 },
  ])
  // P2 is full after the boost above, so this call relies on that one having run first.
  await expect(boost('P2', 3)).rejects.toThrow('红包已满100元')
})
