/*
 * Runs the invitation pages in a browser against a simulated shop and checks both what the member
 * sees and what reached the shop. A test opens an address, may replace the reply to one path with
 * `shop.reply`, then taps and waits for texts. The recorded calls show that double taps and
 * repeated visits send a request once, while the shop's own wallet and coupons show whether an
 * award was really given. Replies that matter to the first load have to be set before
 * `showClient`.
 */
import { expect, it } from 'vitest'
import { host, readQuery } from '@/host'
import { members } from '@gateway/model/member/members'
import { couponsOf } from '@gateway/model/wallet/coupons'
import { heldBy } from '@gateway/model/wallet/wallet'
import { after, changed, logIn, lostReply, noNetwork, openShop, type OpenShop } from '@gateway/testing'
import { button, openClient, sees, showClient, shown, tapTwice, topPage } from '@tests/client'
import { pause } from '@tests/pause'

const LIST_PAGE = '/pages/couponDeliveryActivity/couponDeliveryActivityList?actCode=ACT01'
const page = (query: string) => `/pages/couponDeliveryActivity/invitation?actId=A1&actCode=ACT01&${query}`
/**
 * With `list=true` the member counts as the launcher, so the page sends a launch before it loads.
 */
const READY = page('itemId=I4&list=true')
/**
 * Names M-2 as the sharer, so any other member who opens it is a helper.
 */
const FRIENDS = page('itemId=I1&launchId=L1&m_id=M-2')
const LAUNCH = 'ACT/act/launch/attend'
const LOAD = 'ACT/act/index/getMemberItem'
const CLAIM = 'ACT/act/launch/receiveAward'
const HELP = 'ACT/act/help/attend'
const FOLLOWS = 'LOGINCOM/wx/userIsSubscribe'

const dialogButton = (name: string) => shown.getByRole('dialog').getByRole('button', { name })

/**
 * The request itself succeeds with the outer 0; the refusal sits in the inner code, which the page
 * has to read.
 */
const inner = (returnCode: string, message = '') => ({ returnCode: 0, object: { returnCode, message } })

const couponNames = ({ shop }: OpenShop) => couponsOf(shop, members(shop).get('M-1')!).map(({ batch }) => batch.name)

/**
 * Shows the same page instance again, so it loads anew but keeps its state, such as the launches
 * already sent and whether help was asked for.
 */
async function leaveAndReturn() {
  await host.push('/pages/packageRed/pages/rule')
  host.back()
}

it('launches once for a visit, and claims the award once when friends have helped', async () => {
  const shop = await openClient(LIST_PAGE)
  await tapTwice(shown.getByRole('button', { name: /全球好物通用券/ }))
  await sees(/距离结束还剩余\s*(24:00|23:59):/)
  await shown.getByRole('button', { name: /需3人助力可领取/ }).click()
  // This tap comes before the launch is ready, so `claim` answers with a toast and sends nothing.
  // That is why a single claim is counted at the end.
  await sees('您还未助力成功')

  shop.moveTime(90_000)
  shop.reply(LOAD, after(100))
  await leaveAndReturn()
  await tapTwice(button('去领取'))
  await sees('您已成功领取优惠券，赶紧去使用下单吧')
  // Two pages are the list and one invitation, so the double tap opened it once. The single launch
  // also covers the return to the page, which loads again but does not launch again.
  expect([host.pages.length, shop.calls(LAUNCH).length, shop.calls(CLAIM).length]).toEqual([2, 1, 1])
  expect(couponNames(shop)).toContain('全球好物通用券')
})

it('shows the claimed award after a claim that got no answer', async () => {
  const shop = await openClient(READY)
  // The award is booked but its answer is lost. `claim` then loads the launch, finds it claimed
  // and reports success instead of a failure.
  shop.reply(CLAIM, lostReply)
  await button('去领取').click()
  await sees('领取成功')
  await expect.element(button('去使用')).toBeVisible()
  expect(heldBy(shop.shop, { id: 'M-1' }, 'gold').toNumber()).toBe(40)
})

it('caps the avatars at nine helpers, but not the helpers that are needed', async () => {
  const shop = await openClient(page('itemId=I6&list=true'))
  await sees('还没有好友助力')
  shop.moveTime(9 * 15_000)
  await leaveAndReturn()
  await sees('半糖去冰')
  // The nine places that `slots` allows, plus one further child of the list.
  expect(shown.getByRole('list', { name: '助力好友' }).element().children).toHaveLength(10)
  // The launch needs more than nine helpers, so after nine it is still collecting and still
  // invites.
  await expect.element(button('立即邀请好友')).toBeVisible()
})

it('launches an expired award anew, and keeps the new launch after a reload', async () => {
  const shop = await openClient(page('itemId=I6&launchId=L4&m_id=M-1'))
  await tapTwice(button('重新发起'))
  await expect.element(button('立即邀请好友')).toBeVisible()
  expect(shop.calls(LAUNCH)).toHaveLength(1)
  // The old link names L4. The page that replaces it carries `list=true` and no launch id, so the
  // second load asks for the member's running launch.
  expect(shop.calls(LOAD).map(({ launchId }) => launchId)).toEqual(['L4', undefined])

  // Opens the address that is now on top. Had the old link stayed there, this would bring back the
  // expired launch.
  await showClient(topPage().address)
  await expect.element(button('立即邀请好友')).toBeVisible()
})

it('stops inviting when the countdown ends, even before the server says so', async () => {
  const shop = openShop()
  // In seconds, set to four seconds ahead by the first reply. `??=` gives later replies the same
  // end, so the reload cannot start the countdown afresh.
  let endTime: number
  shop.reply(
    LOAD,
    changed((launch) => (launch.endTime = endTime ??= Math.floor(Date.now() / 1000) + 4)),
  )
  await showClient(page('itemId=I1&list=true'))
  await expect.element(button('立即邀请好友')).toBeVisible()
  await sees('活动已过期，请重新发起活动')
  // The first load and the one that the end of the countdown triggers.
  await expect.poll(() => shop.calls(LOAD)).toHaveLength(2)
})

it('leads the helper of an expired launch to the activity list', async () => {
  // Logs in a member other than the sharer M-1, which makes the visitor a helper.
  const shop = await openClient(page('itemId=I6&launchId=L4&m_id=M-1'), { mobile: '13800138001' })
  // The request for help opens over the page even though the launch has expired, and has to be
  // closed first.
  await dialogButton('关闭').click()
  await button('重新发起').click()
  await sees('人助力即可领取')
  expect(readQuery(host.pages[0]!.address).actCode).toBe('ACT01')
  expect(shop.calls(LAUNCH)).toEqual([])
})

it('asks a guest to log in, takes one help, and does not ask again in that visit', async () => {
  const shop = await openClient(FRIENDS, { guest: true })
  await button('前往登录').click()
  await expect.poll(() => host.pages.length).toBe(2)
  // The login must be in place before the page is shown again, because that is when it works out
  // the role anew.
  logIn(shop)
  host.back()
  await tapTwice(dialogButton('立即助力'))
  await sees('满69元可用')
  await sees(/使用期限:\s\d{4}\.\d\d\.\d\d - /)
  await dialogButton('关闭').click()
  await leaveAndReturn()
  await sees('小禾爱囤货')
  // The page remembers that the help was answered and no longer offers it.
  await expect.element(button('立即助力')).not.toBeInTheDocument()
  expect(shop.calls(HELP)).toHaveLength(1)
  expect(couponNames(shop)).toContain('好友助力券')

  // The stand-in answers the same call within a second with its first reply.
  await pause(1000)
  // A new page instance has forgotten the earlier help, so it asks again and this time the refusal
  // comes from the shop.
  await showClient(FRIENDS)
  await dialogButton('立即助力').click()
  await sees('您已经给好友助力过了哦！')
})

// The two rows differ in the second request, which fetches the coupon's detail. With it the period
// of use is shown; without it the prompt falls back to the bare title, hence the anchored pattern.
it.each([
  { detail: undefined, text: /使用期限:\s\d{4}-\d\d-\d\d - / },
  { detail: noNetwork, text: /^助力成功$/ },
])('reports a help for a 禾岚 coupon as done, also without its detail: $text', async ({ detail, text }) => {
  const shop = await openClient(page('itemId=I3&launchId=L2&m_id=M-2'))
  if (detail) shop.reply('ACT/act/help/getHelpAwardDetail', detail)
  await dialogButton('立即助力').click()
  await sees(text)
})

// Both replies fail for the page, but after `lostReply` the reloaded launch lists one more help by
// this member, and after `noNetwork` it does not. That difference decides between success and the
// network message.
it.each([
  { reply: lostReply, text: '助力成功' },
  { reply: noNetwork, text: '您的网络异常，请查看网络状况！' },
])('tells from the launch whether a help without an answer counted: $text', async ({ reply, text }) => {
  const shop = await openClient(FRIENDS)
  await sees('林小满')
  shop.reply(HELP, reply)
  await dialogButton('立即助力').click()
  await sees(text)
})

// Without a launch, a sharer or `list=true` there is no role, so nothing is loaded and no login is
// needed.
it('leads a guest whose link names no launch to the activity without a login', async () => {
  await openClient('/pages/couponDeliveryActivity/invitation?actCode=ACT01', { guest: true })
  await button('我也要玩').click()
  await sees('人助力即可领取')
})

it("does not give a helper the launcher's award", async () => {
  const shop = await openClient(page('itemId=I4&launchId=L3&m_id=M-1'), { mobile: '13800138001' })
  await dialogButton('关闭').click()
  // `claim` checks the stage but not the role, so the request is sent and the refusal shown is the
  // shop's own.
  await button('去领取').click()
  await sees('只有发起人才能领取奖励哦')
  expect(heldBy(shop.shop, { id: 'M-2' }, 'gold').toNumber()).toBe(0)
})

// The first two codes have prompts of their own, -3 falls back to the server's message, and -6 is
// met by the load that follows a successful launch.
it.each([
  { path: LAUNCH, reply: inner('-21'), text: '该奖项库存不足' },
  { path: LAUNCH, reply: inner('-25'), text: '您的发起次数已达上限' },
  { path: LAUNCH, reply: inner('-3', '仅限新用户'), text: '仅限新用户' },
  { path: LOAD, reply: inner('-6'), text: '活动已经结束！' },
] as const)('explains the refusal "$text"', async ({ path, reply, text }) => {
  openShop().reply(path, reply)
  await showClient(READY)
  await expect.element(shown.getByRole('dialog')).toHaveTextContent(text)
})

// A definite answer that the member does not follow stops the choice; a check that fails for want
// of a network lets it go on to the invitation.
it.each([
  { check: { returnCode: -88, message: '' }, text: '您还没有关注栖町公众' },
  { check: noNetwork, text: '需3人助力可领取' },
])('stops only a member who is known not to follow the account: $text', async ({ check, text }) => {
  const shop = await openClient(LIST_PAGE)
  shop.reply(FOLLOWS, check)
  await shown.getByRole('button', { name: /全球好物通用券/ }).click()
  await sees(text)
})
