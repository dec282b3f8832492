/*
 * Checks the red-packet boost through its composables: joining, signing in, helping a friend and
 * withdrawing. Each case sets the replies of a simulated shop, runs an operation and then looks at
 * the prompt shown and the requests recorded. `serve` supplies the campaign with its periods and
 * the member's packet, and must run before a campaign is loaded. Calls made in pairs stand for a
 * double tap, which may reach the server only once.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { schemeHandler } from '@/common/links/schemeHandler'
import { host } from '@/host'
import { DAY, timeText } from '@gateway/time'
import { noNetwork, openShop, type OpenShop } from '@gateway/testing'
import type { CampaignSettings, PacketRecord } from './calls'
import { copies } from './copies'
import { priceBucketOrder } from './priceBucketOrder'
import { useBoostCampaign } from './useBoostCampaign'
import { useBoostHelp } from './useBoostHelp'
import { useBoostWithdrawal } from './useBoostWithdrawal'

const INDEX = 'RODUvo/yx/api/RedPacketDilated/index'
const JOIN = 'RODUvo/yx/api/RedPacketDilated/join'
const GROW = 'RODUvo/yx/api/RedPacketDilated/dilated'
const WITHDRAW = 'RODUvo/yx/index.php/api/RedPacketDilated/withdraw'

const gotoPage = vi.spyOn(schemeHandler, 'gotoPage')
/**
 * Fractions work too: `inDays(0.5)` is twelve hours ahead and `inDays(-1)` is this time yesterday.
 */
const inDays = (days: number) => timeText(Date.now() + days * DAY)
const data = (data: unknown) => ({ returnCode: 0, object: { data } })
/**
 * Amounts are fen, so the 100 in `cash_amount` is exactly one yuan, the least that can be
 * withdrawn as cash.
 */
const packet = { id: 77, state: '1', initCash: '520', initFudou: '30', cash_amount: '100' }
const profile = { nickName: '小禾', avatarUrl: '/fox.webp', memberId: 'M-1' }

let shop: OpenShop

/**
 * By default the campaign is running and withdrawals are open, with the campaign ending two days
 * before withdrawals do. `times` overrides single limits, and leaving out `userInfo` stands for a
 * member who has not joined.
 */
function serve(userInfo?: PacketRecord, times?: Partial<CampaignSettings>) {
  const running = {
    startTime: inDays(-2),
    endTime: inDays(1),
    withdrawStartTime: inDays(-2),
    withdrawEndTime: inDays(3),
  }
  shop.reply(INDEX, data({ userInfo, activityInfo: { ...running, ...times } }))
}

beforeEach(() => {
  // The reset drops calls recorded by earlier cases, and the empty return value keeps the buttons
  // from really navigating.
  gotoPage.mockReset().mockReturnValue()
  shop = openShop()
  shop.reply('RODUvo/yx/api/RedPacketDilated/dilatedList', data({ list: null, totalCount: '0' }))
  shop.reply(WITHDRAW, data({ transferedTime: inDays(0) }))
})

it('puts products of every price band first', () => {
  const ordered = priceBucketOrder([50, NaN, 60, 150, 1500, 2000, 3000, 120], (price) => price)
  // 120 moves up beside 150, ahead of 1500. The prices left over, among them the unreadable one,
  // follow in the order they came: NaN, 60, 3000.
  expect(ordered).toEqual([50, 150, 120, 1500, 2000, NaN, 60, 3000])
})

// The third and fourth rows differ only in the packet's state: the campaign ended yesterday while
// withdrawals go on, so a growing packet gets a different text from a withdrawn one.
it.each([
  { state: '1', times: {}, text: undefined },
  { state: '1', times: { startTime: inDays(0.5) }, text: '活动还未开始哦' },
  { state: '1', times: { endTime: inDays(-1) }, text: '您发起的红包活' },
  { state: '3', times: { endTime: inDays(-1) }, text: '活动已经结束了' },
  { state: '1', times: { startTime: '', withdrawEndTime: inDays(-1) }, text: '活动已经结束了' },
])('greets a packet in state $state with $text', async ({ state, times, text }) => {
  serve({ ...packet, state }, times)
  const { campaign, prompt } = useBoostCampaign(copies.may)
  await campaign.load()
  // Only the first seven characters are compared, so the rest of the wording may change freely. A
  // running campaign shows no prompt, hence undefined.
  expect(prompt.value?.text?.slice(0, 7)).toBe(text)
})

it.each([
  { copy: copies.may, isFollow: undefined },
  { copy: copies.june, isFollow: '2' },
])('joins $copy.type once, whether or not the member follows the account', async ({ copy, isFollow }) => {
  serve()
  shop.reply(JOIN, data(null))
  shop.reply('LOGINCOM/wx/userIsSubscribe', { returnCode: -2, message: '用户未关注' })
  const { join } = useBoostCampaign(copy)
  await Promise.all([join(profile), join(profile)])
  // The May copy has `reportsFollowing` off and sends no `isFollow`; the June copy sends "2" for a
  // member who does not follow.
  expect(shop.calls(JOIN).map((sent) => [sent.type, sent.isSubscribed, sent.isFollow])).toEqual([
    [copy.type, '2', isFollow],
  ])
})

async function openCampaign(...served: Parameters<typeof serve>) {
  serve(...served)
  const own = useBoostCampaign(copies.may)
  await own.campaign.load()
  return own
}

it.each([
  { what: 'the reload fails', failing: INDEX },
  { what: 'the join gets no answer', failing: JOIN },
] as const)('does not offer to join again when $what', async ({ failing }) => {
  const { join, canJoin } = await openCampaign()
  expect(canJoin.value).toBe(true)
  // From here on the server knows the packet, as it would after a join that went through although
  // its answer was lost.
  serve(packet)
  shop.reply(JOIN, data(null))
  // Replaces one of the two replies just set, so exactly one step fails in each row.
  shop.reply(failing, noNetwork)
  await join(profile)
  expect(canJoin.value).toBe(false)
})

// 105 fen become 1.05 yuan and 7 become 0.07. The other rows send nothing: one member has signed
// in already, the other's packet is withdrawn.
it.each([
  { change: {}, sent: [{ type: 'signin', cid: '77' }], text: '现金 +1.05元\n福豆 +0.07' },
  { change: { isSignin: true }, sent: [], text: undefined },
  { change: { state: '3' }, sent: [], text: undefined },
])('signs in once a day, and only while the packet grows: $change', async ({ change, sent, text }) => {
  shop.reply(GROW, data({ cashAmount: '105', fudouAmount: 7 }))
  const { signIn, prompt } = await openCampaign({ ...packet, ...change })
  await Promise.all([signIn(), signIn()])
  expect(shop.calls(GROW)).toMatchObject(sent)
  expect(prompt.value?.text).toBe(text)
})

// 36 fen become 0.36 yuan; a reply without an amount means the limit was reached; a refusal that
// mentions the end leads to the home page.
it.each([
  { reply: data({ cashAmount: '36' }), text: '现金 +0.36元', next: 'redPacketDilated11Index?jump=reLaunch' },
  { reply: data({}), text: '已达到限额', next: 'redPacketDilated11Index' },
  { reply: { returnCode: -1, message: '好友已结束了，活动已经结束' }, text: '活动已经结束了哦', next: 'homePages' },
])('answers a help with $text', async ({ reply, text, next }) => {
  shop.reply(GROW, reply)
  const { help, prompt } = useBoostHelp(copies.november, '77')
  await Promise.all([help(), help()])
  expect(shop.calls(GROW)).toHaveLength(1)
  expect(prompt.value?.text).toContain(text)
  // The spy outlives a row, so its earlier calls are cleared before the button is pressed.
  const switchTab = vi.spyOn(host, 'switchTab').mockClear().mockResolvedValue(true)
  prompt.value!.buttons[0]!.act!()
  // Joining both call lists demands exactly one navigation with a single argument, whichever of
  // the two functions made it.
  expect([...gotoPage.mock.calls, ...switchTab.mock.calls]).toEqual([[expect.stringContaining(next)]])
})

async function openWithdrawal(...served: Parameters<typeof serve>) {
  serve(...served)
  const withdrawal = useBoostWithdrawal(copies.may)
  await withdrawal.campaign.load()
  return withdrawal
}

// The campaign is still running here, which is what brings up the question. The cases below that
// end it yesterday withdraw without being asked.
it("asks before the first withdrawal only, and withdraws each kind of the member's own packet once", async () => {
  const { withdraw, prompt } = await openWithdrawal(packet)
  await withdraw('cash')
  expect(shop.calls(WITHDRAW)).toEqual([])
  const confirm = prompt.value!.buttons[0]!.act!
  await Promise.all([confirm(), confirm()])
  // The confirmation already withdrew the cash, so of these three calls only the first for 福豆
  // reaches the server.
  for (const kind of ['cash', 'fudou', 'fudou'] as const) await withdraw(kind)
  expect(shop.calls(WITHDRAW)).toMatchObject([
    { type: 'cash', cid: '77' },
    { type: 'fudou', cid: '77' },
  ])
})

it('withdraws cash from one yuan on, and 福豆 at any amount', async () => {
  // 99 fen is one short of the threshold, so cash is refused without a request while 福豆 still goes
  // out.
  const { withdraw, prompt } = await openWithdrawal({ ...packet, cash_amount: '99' }, { endTime: inDays(-1) })
  await withdraw('cash')
  expect(prompt.value?.text).toBe('现金红包申请提现起提门槛为1元!')
  await withdraw('fudou')
  expect(shop.calls(WITHDRAW)).toMatchObject([{ type: 'fudou' }])
})

it.each([
  { what: 'before its period', times: { withdrawStartTime: inDays(1) }, text: '提现还未开始哦' },
  { what: 'after its period', times: { withdrawEndTime: inDays(-0.5) }, text: '活动已经结束了' },
  { what: 'for a member who does not follow the account', isStranger: true, text: '请先关注' },
])('sends no withdrawal $what', async ({ times, isStranger, text }) => {
  if (isStranger) shop.reply('LOGINCOM/wx/userIsSubscribe', { returnCode: -2, message: '用户未关注' })
  // `times` is spread last so that a row can override the defaults; the row without `times` adds
  // nothing.
  const { withdraw, prompt } = await openWithdrawal(packet, { endTime: inDays(-1), ...times })
  await withdraw('fudou')
  expect(prompt.value?.text).toContain(text)
  expect(shop.calls(WITHDRAW)).toEqual([])
})

it('shows why a withdrawal was refused, and lets the member try again', async () => {
  const { withdraw, prompt } = await openWithdrawal(packet, { endTime: inDays(-1) })
  shop.reply(WITHDRAW, { returnCode: -1, message: '微信未实名' })
  await withdraw('cash')
  expect(prompt.value?.text).toBe('微信未实名')
  await withdraw('cash')
  // A refusal must not mark the kind as withdrawn, so the second attempt is sent as well.
  expect(shop.calls(WITHDRAW)).toHaveLength(2)
})

// An unchanged packet means the withdrawal failed, so a retry is sent and two requests are
// counted. State 3 proves it went through, and the second attempt sends nothing.
it.each([
  { state: '1', text: '您的网络异常', sent: 2 },
  { state: '3', text: '提现申请已提交', sent: 1 },
])('reads from the packet whether a withdrawal without an answer was made: $text', async ({ state, text, sent }) => {
  const { withdraw, prompt } = await openWithdrawal(packet, { endTime: inDays(-1) })
  shop.reply(WITHDRAW, noNetwork)
  // Served after the campaign was opened, so only a read that follows the lost answer sees this
  // state.
  serve({ ...packet, state }, { endTime: inDays(-1) })
  await withdraw('cash')
  expect(prompt.value?.text).toContain(text)
  await withdraw('cash')
  expect(shop.calls(WITHDRAW)).toHaveLength(sent)
})
