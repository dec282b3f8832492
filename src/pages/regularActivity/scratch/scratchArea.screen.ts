/*
 * Drives the scratch card page in a real browser client against a simulated shop. Most cases open
 * the card through `openCard`, tap the draw button, scratch with synthetic pointer events and read
 * the dialog. Where a result matters beyond the screen, they also count calls or look into the
 * shop's own state. The cases run from a normal draw through lost replies and a friend's help to
 * the hint before the first draw.
 */
import { expect, it, vi } from 'vitest'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { platform } from '@/platform'
import { chancesOf, scratch as scratchAtShop } from '@gateway/model/campaigns/scratchCard'
import { DEMO_MOBILE, findMember } from '@gateway/model/member/members'
import { couponsOf } from '@gateway/model/wallet/coupons'
import { heldBy } from '@gateway/model/wallet/wallet'
import { after, held, logIn, lostReply, noNetwork, openShop, type OpenShop } from '@gateway/testing'
import { button, closeClient, sees, showClient, shown, tapTwice, topPage, topRoute } from '@tests/client'
import { pause } from '@tests/pause'

const PAGE = '/pages/regularActivity/scratchArea'
const CHANCES = 'RODUvo/yx/api/Luckdraw3/hasLuck'
const DRAW = 'RODUvo/yx/api/Luckdraw3/draw'
const HELP = 'RODUvo/yx/api/Luckdraw3/addLuckNum'
const BATCH = 'MARKNEW/mark/coupons/findBatchCode'
const ALIAS = 'luckdraw33444'

const dialog = () => shown.getByRole('dialog')
const expectDialog = (text: string | RegExp) => expect.element(dialog()).toHaveTextContent(text)
const expectChances = (count: number) => expect.element(shown.getByText(`剩余${count}次`)).toBeVisible()
const demoMember = ({ shop }: OpenShop) => findMember(shop, DEMO_MOBILE)!
/**
 * With undefined data the reply still counts as a success, which the page reads as no prize.
 */
const drawing = (data: unknown, message = '') => ({ returnCode: 0, message, object: { data } })

/**
 * The order matters: the hint is marked as read first, so draws start at once, and `prepare` can
 * still undo that. Replies are set up before the page opens, because it asks for the chances on
 * opening.
 */
async function openCard(prepare: (shop: OpenShop) => unknown = () => {}, query = '') {
  const shop = openShop()
  localStore.set_firstScratch('1')
  prepare(shop)
  await showClient(PAGE + query)
  return shop
}

/** One stroke across the cover at each height, given as a fraction. Each clears a third of it. */
async function scratch(...heights: number[]) {
  // Waits for the cover, which can only be scratched once it is there.
  await expect.element(button('刮奖区域')).toBeVisible()
  const canvas = button('刮奖区域').element().querySelector('canvas')!
  const { left, right, top, height } = canvas.getBoundingClientRect()
  // Only a real pointer can be captured.
  canvas.setPointerCapture = () => {}
  for (const fraction of heights) {
    // Object.entries keeps the written order, so each stroke presses at the left edge, moves to
    // the right edge and lifts there.
    for (const [type, clientX] of Object.entries({ pointerdown: left, pointermove: right, pointerup: right })) {
      canvas.dispatchEvent(new PointerEvent(type, { clientX, clientY: top + height * fraction }))
    }
  }
}

it('draws once for two taps, and reveals the coupon when half of the cover is gone', async () => {
  const shop = await openCard((shop) => shop.reply(DRAW, after(50)))
  await expectChances(2)
  await tapTwice(button('立即刮奖'))
  // The brush is 76 of 228 units high. A stroke at 0.17 is centred near 39 and clears about 1 to
  // 77, a third of the cover, which is too little to reveal the prize.
  await scratch(0.17)
  // Sharing is held back while a prize waits under the cover, so a toast appears and no dialog
  // opens.
  await button('分享活动').click()
  await sees('请先在刮奖区域完成刮奖操作')
  expect(dialog().query()).toBeNull()

  // This stroke clears 76 to 152 and joins the first, which makes about two thirds.
  await scratch(0.5)
  await expectDialog(/恭喜您获得11元优惠券.*刮刮乐专享券.*\d{4}\.\d\d\.\d\d - /)
  expect(shop.calls(DRAW)).toHaveLength(1)
  // The coupon is also in the member's wallet at the shop, not just on the screen.
  expect(couponsOf(shop.shop, demoMember(shop))[0]!.batch.name).toBe('刮刮乐专享券')

  await button('去使用').click()
  await expect.poll(() => topPage().query).toMatchObject({ searchVua: '88', batchCode: '30210001' })
  host.back()
  // The count has gone from 2 to 1 now that the page is shown again.
  await expectChances(1)
})

// Kinds and amounts come as numbers or as strings, and both must work. Zero days gives the plain
// 福豆 text, with the button right behind the title, while 7 days adds the validity. A known kind
// wins even with an empty name, an unknown kind falls back to its name, and no data means no
// prize.
it.each([
  { data: { product_type: 2, product_name: '红包', red_fee: 1.5 }, text: '恭喜您获得1.5元红包' },
  { data: { product_type: '3', product_name: '余额', red_fee: '8.88' }, text: '恭喜您获得8.88元余额' },
  { data: { product_type: '4', product_name: '福豆', red_fee: '5', expiration_day: '0' }, text: /5元福豆去使用/ },
  { data: { product_type: '4', product_name: '福豆', red_fee: '5', expiration_day: 7 }, text: '领取后的7天内有效' },
  { data: { product_type: '5', product_name: '谢谢参与' }, text: '没有中奖' },
  { data: { product_type: '7', product_name: '神秘礼盒' }, text: '恭喜您获得神秘礼盒' },
  { data: { product_type: '3', product_name: '', red_fee: '2' }, text: '恭喜您获得2元余额' },
  { data: undefined, text: '没有中奖' },
])('announces $data as $text', async ({ data, text }) => {
  await openCard((shop) => shop.reply(DRAW, drawing(data, '操作成功')))
  await button('立即刮奖').click()
  // A result without a name has nothing to write under the cover, so its dialog is expected
  // without scratching. The strokes at 0.2 and 0.6 don't overlap and clear 152 of 228 units, two
  // thirds.
  if (data?.product_name) await scratch(0.2, 0.6)
  await expectDialog(text)
  await button('再刮一次').click()
  await expectChances(1)
})

it('shows only what the prize says of a coupon while its batch is unknown', async () => {
  // The reply is never released, so the batch stays unknown for the whole case.
  await openCard((shop) => shop.reply(BATCH, held().reply))
  await button('立即刮奖').click()
  await scratch(0.2, 0.6)
  // The texts ¥11 and 11元优惠券 run together here. The button follows directly, so no name or dates
  // of the coupon stand between them.
  await expectDialog(/¥1111元优惠券去使用/)
  await button('去使用').click()
  // Without a known batch there are no goods to lead to, so the button opens the member's coupons.
  await expect.poll(topRoute).toBe('pages/newDiscountCoupon/newMyCoupon')
})

it('stays latched and keeps the prize when the page is shown again during a slow draw', async () => {
  const late = held()
  const shop = await openCard((shop) => shop.reply(DRAW, late.reply))
  await button('立即刮奖').click()
  // Leaves the page only after the draw has been sent; otherwise the case would not cover a draw
  // under way.
  await expect.poll(() => shop.calls(DRAW)).toHaveLength(1)
  await button('活动规则').click()
  await sees('活动形式：')
  host.back()
  await expect.element(button('抽取中')).toBeVisible()
  late.release()
  await scratch(0.2, 0.6)
  await expectDialog('恭喜您获得11元优惠券')
  // Still one call: coming back to the page did not start a second draw.
  expect(shop.calls(DRAW)).toHaveLength(1)
})

it('points to the records, where the prize is, when the reply of a draw is lost', async () => {
  const shop = await openCard((shop) => {
    // An earlier draw at the shop shifts which prize the tapped draw gets. It runs before the page
    // opens, so the page counts it.
    scratchAtShop(shop.shop, demoMember(shop), ALIAS)
    shop.reply(DRAW, lostReply)
  })
  await button('立即刮奖').click()
  await expectDialog('没有收到刮奖结果')
  // The shop has paid out the 福豆 although the page never got the reply, so telling the member that
  // nothing was won would be wrong.
  expect(heldBy(shop.shop, demoMember(shop), 'beans').toFixed(2)).toBe('31.50')
  await button('查看中奖记录').click()
  // Row 0 is the heading, so the newest record is row 1.
  await expect.element(shown.getByRole('row').nth(1)).toHaveTextContent('5.00福豆已发放')
  // Two earlier draws without a prize are not listed.
  expect(shown.getByRole('row').elements()).toHaveLength(1 + 5)
})

it('gives one more draw when a friend follows the help link as a guest, logs in and helps', async () => {
  // Replaces the clipboard, so that the copied link can be read from the call.
  const copy = vi.spyOn(platform.clipboard, 'write').mockResolvedValue()
  // Uses up both chances, so the tapped draw is refused and the dialog offers to invite a friend.
  const shop = await openCard((shop) => [1, 2].map(() => scratchAtShop(shop.shop, demoMember(shop), ALIAS)))
  await button('立即刮奖').click()
  await expectDialog('再得1次机会')
  await dialog().getByRole('button', { name: '邀请好友助力' }).click()
  await button('分享好友').click()
  await expect.poll(() => copy.mock.calls).toHaveLength(1)
  const link = copy.mock.calls[0]![0]

  closeClient()
  // Empty storage turns the same browser into the friend's, without a login or anything the sharer
  // stored.
  localStorage.clear()
  // Keeps only the path and query of the link, which is what the client opens.
  await showClient(link.slice(link.indexOf(PAGE)))
  await expect.poll(topRoute).toContain('login')
  logIn(shop, '13800138001')
  host.back()
  shop.reply(HELP, after(50))
  await tapTwice(button('立即助力'))
  await expectDialog('助力成功')
  expect(shop.calls(HELP)).toHaveLength(1)
  // The chance goes to the sharer. The friend's own two are untouched, as the count below shows.
  expect(chancesOf(shop.shop, demoMember(shop), ALIAS)).toBe(1)

  await button('我也要刮奖').click()
  await expectChances(2)
  await expect.element(shown.getByText('精选推荐')).toBeInTheDocument()
})

// The first two refuse the help itself, once with the code as a string and once as a number. The
// third refuses the follow check that runs before it.
it.each([
  { path: HELP, returnCode: '12', text: '已经帮这位好友助力过了' },
  { path: HELP, returnCode: -60003, text: '今天的助力次数用光啦' },
  { path: 'LOGINCOM/wx/userIsSubscribe', returnCode: -88, text: '关注禾岚栖町公众号后即可助力' },
] as const)('explains a help refused with $returnCode', async ({ path, returnCode, text }) => {
  // Both values must be in the link, or the page shows the ordinary card instead of the help
  // button.
  await openCard((shop) => shop.reply(path, { returnCode, message: '未关注' }), '?helpMid=other&helpOpenId=other')
  await button('立即助力').click()
  await expectDialog(text)
})

it('shows sharers their own card behind their help link', async () => {
  // The encrypted number comes from a shop opened just for this, before `openCard` opens its own.
  const { encryptedMobile } = demoMember(openShop())
  // Only the number matches the member, and the openId differs. One match is enough to recognise
  // the sharer.
  await openCard(undefined, `?helpMid=${encodeURIComponent(encryptedMobile)}&helpOpenId=other`)
  await expectChances(2)
})

it('leads home from an activity that has ended', async () => {
  // Another activity number in the link replaces the standing one.
  await openCard(undefined, '?luckdrawId=33443')
  await expectDialog('活动已结束')
  // Closing this box counts as the answer "home", because the page has nothing else to offer.
  await button('关闭').click()
  await expect.poll(topRoute).toBe('pages/tabBar/homePages')
})

// An empty answer must not pass for zero chances, which would tell the member that the draws are
// used up. Rows without a `text` expect the general network message.
it.each([
  { what: 'no answer', reply: noNetwork },
  { what: 'an empty answer', reply: { returnCode: 0, object: null } },
  { what: 'an unknown refusal', reply: { returnCode: -2, message: '服务繁忙' }, text: '服务繁忙' },
])('offers a retry instead of a count when the chances get $what', async ({ reply, text = '网络异常' }) => {
  const shop = await openCard((shop) => shop.reply(CHANCES, reply))
  await expect.element(shown.getByRole('alert')).toHaveTextContent(text)
  // Without a second argument the shop gives its own answer again, so the retry succeeds.
  shop.reply(CHANCES)
  await button('重新加载').click()
  await expectChances(2)
})

const readHint = () => button('我知道了').click()

// Reading the hint only hides it and the draw still follows. Leaving the page drops the draw but
// keeps the hint read. Going back from the hint drops the draw too and leaves it unread, so it
// will appear again.
it.each([
  { act: 'reads the hint', acts: [readHint], draws: 1, isRead: '1' },
  { act: 'reads it and leaves', acts: [readHint, () => host.push('/pages/regularActivity/scratchAreaRule')], draws: 0 },
  { act: 'goes back from it', acts: [() => host.pressBack()], draws: 0, isRead: '0' },
])('makes $draws draws after the first tap if the member $act', async ({ acts, draws, isRead = '1' }) => {
  // Undoes the "1" that `openCard` has just stored.
  const shop = await openCard(() => localStore.set_firstScratch('0'))
  await expectChances(2)
  // Only the timeouts are faked, and they still advance with real time, so the client's own
  // waiting goes on. This must come before the tap, because the hint's timer starts there.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
  await button('立即刮奖').click()
  await expect.element(button('我知道了')).toBeVisible()
  for (const act of acts) await act()
  // Not even a read hint draws early; the draw waits for the timer.
  expect(shop.calls(DRAW)).toHaveLength(0)
  // As long as the hint's full 5000 ms, so a pending draw is due by now.
  await vi.advanceTimersByTimeAsync(5000)
  vi.useRealTimers()
  // Gives the draw real time to reach the shop, and an unwanted one time to show up in the count.
  await pause(300)
  expect(shop.calls(DRAW)).toHaveLength(draws)
  expect(localStore.get_firstScratch()).toBe(isRead)
})
