/*
 * Drives the flash sale pages through their visible tabs and buttons against a simulated shop,
 * then checks texts, the page on top or the recorded calls. A reply set with `shop.reply` has to
 * be in place before the request that should get it, so cases that change the first load call
 * `openShop` and `showClient` separately, and the others use `openClient`. `held()` keeps an
 * answer back until `release()`, which fixes the order in which answers and taps meet.
 */
import { expect, it, vi } from 'vitest'
import { host, shareCardOf } from '@/host'
import { changed, held, lostReply, openShop } from '@gateway/testing'
import { readTimeText } from '@gateway/time'
import { buttonWith, inSeconds, openClient, sees, showClient, shown, tapTwice, topPage } from '@tests/client'
import { pause } from '@tests/pause'

const PAGES = '/pages/packageMS/pages/'
const TOPIC = 'MS/flash/topic/get'

// Only `Date` is faked, so the page's own timers keep running.
it("never shows a late list under another session's tab, and sets and cancels a reminder", async () => {
  // Far from the start of a session, at which the page would reload.
  vi.useFakeTimers({ toFake: ['Date'], now: readTimeText('2026-05-01 10:30:00'), shouldAdvanceTime: true })
  const shop = await openClient(`${PAGES}msIndexPage?c=4201`)
  await expect.element(buttonWith('抢购中').first()).toBeVisible()
  // The answer for the tab at index 0 is kept back until the tab at index 2 has its own list.
  const late = held()
  shop.reply('MS/flash/list/get', late.reply)
  await shown.getByRole('tab').nth(0).click()
  await expect.poll(() => shop.calls('MS/flash/list/get').length).toBe(2)
  // The third request must be answered while the second still waits, or the reminder button below
  // would not appear.
  shop.reply('MS/flash/list/get')
  await shown.getByRole('tab').nth(2).click()
  await expect.element(buttonWith('提醒我').first()).toBeVisible()
  late.release()

  await tapTwice(buttonWith('提醒我').first())
  await expect.element(buttonWith('取消提醒')).toBeVisible()
  // Both taps together may send a single request, so `more` has to be empty.
  const [added, ...more] = shop.calls('MS/flash/remind/add')
  // Index 2 is the list request of the tab tapped last. An item of the late list would carry
  // another session's id in front of `-0`.
  expect([added!.flashItemId, more]).toEqual([`${shop.calls('MS/flash/list/get')[2]!.id}-0`, []])

  // The guard against double taps drops a tap that follows too closely.
  await pause(1000)
  await buttonWith('取消提醒').click()
  await sees('秒杀提醒已取消，可能会抢不到哦~')
})

it('sets and cancels a reminder once when the answers get lost', async () => {
  const shop = await openClient(`${PAGES}msIndexPage?c=4201&selectI=3`)
  // The server carries out the request, but its answer goes missing. Both texts below must still
  // report success.
  for (const call of ['add', 'cancel'] as const) shop.reply(`MS/flash/remind/${call}`, lostReply)
  await buttonWith('提醒我').first().click()
  await sees('订阅成功，将在开抢前5分钟收到提醒~')
  await pause(1000)
  await buttonWith('取消提醒').click()
  await sees('秒杀提醒已取消，可能会抢不到哦~')
})

it('reminds of a second item while the answer about the first is under way', async () => {
  const shop = await openClient(`${PAGES}msActivityPage?c=8781`)
  await shown.getByRole('tab', { name: '下期预告' }).click()
  const late = held()
  // Covers both requests, so neither is answered before `release()`.
  shop.reply('MS/flash/remind/add', late.reply)
  await buttonWith('订阅提醒').nth(0).click()
  // One tap guard serves all items, so a quick tap on the second could be dropped.
  await pause(1000)
  await buttonWith('订阅提醒').nth(1).click()
  late.release()

  // Each answer has to change its own item in the list as it is by then. Writing back a list
  // copied before the wait would undo the other reminder.
  await expect.poll(() => buttonWith('取消提醒').elements().length).toBe(2)
})

it('opens an item whose id the server sends as a number', async () => {
  const shop = openShop()
  shop.reply(
    'MS/flash/list/get',
    changed((list) => (list.itemList[0].defaultSkuId = 38)),
  )
  await showClient(`${PAGES}msIndexPage?c=4201`)
  await shown.getByRole('listitem').first().getByRole('button').first().click()

  // A query holds text, so the number 38 arrives as '38'.
  await expect.poll(() => topPage().query.c).toBe('38')
})

it.each([
  ['msIndexPage', '抢购中'],
  ['msActivityPage', '马上抢'],
])('%s reloads once when a session starts', async (page, buy) => {
  const shop = openShop()
  // Set by the first reply and kept for the second. A start computed anew at each load would move
  // 3 seconds ahead every time, and the session would never run.
  let startTime: string
  shop.reply(
    TOPIC,
    changed(
      (topic) =>
        (topic.flashList = [{ id: '8781-1', startTime: (startTime ??= inSeconds(3)), endTime: inSeconds(999) }]),
    ),
  )
  await showClient(`${PAGES}${page}?c=8781`)
  await expect.element(buttonWith(buy).first()).toBeVisible()
  // The first load and the one at the start; a third would mean that the page keeps reloading.
  expect(shop.calls(TOPIC)).toHaveLength(2)
})

it.each(['before', 'during'])('marks a session as ended, and keeps the one tapped %s the reload', async (moment) => {
  const shop = openShop()
  // The first session runs for 4 more seconds, the second keeps running, and the third is still to
  // come. Both loads get these same times.
  const hours = [
    [inSeconds(-99), inSeconds(4)],
    [inSeconds(-99), inSeconds(5000)],
    [inSeconds(3000), inSeconds(7000)],
  ]
  const reply = changed(
    (topic) => (topic.flashList = hours.map(([startTime, endTime], id) => ({ id: `4201-${id}`, startTime, endTime }))),
  )
  shop.reply(TOPIC, reply)
  await showClient(`${PAGES}msIndexPage?c=4201`)
  const tabs = shown.getByRole('tab')
  await expect.element(tabs.first()).toHaveTextContent('抢购中')
  const late = held()
  // Keeps the reload waiting but still answers with the changed sessions, which leaves time for
  // the tap 'during' it.
  shop.reply(TOPIC, (call, usual) => late.reply(call, () => reply(call, usual)))
  if (moment === 'before') await tabs.last().click()
  await expect.poll(() => shop.calls(TOPIC).length).toBe(2)
  if (moment === 'during') await tabs.last().click()
  late.release()

  await expect.element(tabs.first()).toHaveTextContent('已结束')
  await expect.element(tabs.last()).toHaveAttribute('aria-selected', 'true')
})

it.each(['正在抢购', '上期回顾'])('reloads a custom topic once when its session ends under the tab %s', async (tab) => {
  const shop = openShop()
  // Stays empty until the first reply sets it, so the reload gets the same end, by then in the
  // past.
  let endTime = ''
  shop.reply(
    TOPIC,
    changed((topic) => (topic.flashList[1].endTime = endTime ||= inSeconds(4))),
  )
  await showClient(`${PAGES}msActivityPage?c=8781`)
  await shown.getByRole('tab', { name: tab }).click()
  await vi.waitUntil(() => inSeconds(0) >= endTime)
  // The tab of the past session has no countdown for the current one, so here it is the tap that
  // has to notice the end and reload.
  if (tab === '上期回顾') await shown.getByRole('tab', { name: '正在抢购' }).click()

  await expect.element(buttonWith('订阅提醒').first()).toBeVisible()
  expect(shop.calls(TOPIC)).toHaveLength(2)
})

// The second card only has to contain the phrase in its title and have a summary that isn't empty.
it.each([
  ['msIndexPage?c=4201', { title: '禾岚栖町限时秒杀', summary: '库存有限，先到先得' }],
  ['msDetailPage?c=38-0-0-0', { title: expect.stringContaining('即抢即赚'), summary: expect.stringMatching(/./) }],
])("describes %s in the system's share card", async (address, card) => {
  await openClient(PAGES + address)
  await expect.poll(() => shareCardOf(host.pages.at(-1), 'friends')).toMatchObject(card)
})

it('boosts a red packet once after 15 seconds of browsing', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'], shouldAdvanceTime: true })
  const shop = await openClient(`${PAGES}msIndexPage?c=4201&prizeCashId=P1`)
  await expect.element(shown.getByLabelText('浏览得红包')).toBeInTheDocument()
  // Long enough for two rounds of 15 seconds, so a boost that repeats would show as a second call.
  vi.advanceTimersByTime(40_000)
  await sees('恭喜您获得0.36元红包')
  expect(shop.calls('RODUvo/yx/api/PrizeCash/boostCash')).toMatchObject([{ prizeCashId: 'P1', boostType: '3' }])
})
