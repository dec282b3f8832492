/*
 * Drives the flash item pages against a simulated shop and checks when a member can buy, which
 * variant is bought and that a cancelled purchase opens nothing. Replies that shape the first load
 * are set before the page is shown, since the page asks for them at once. Held replies keep a
 * purchase check pending, so that a test can act in between and release the answer afterwards.
 */
import { expect, it, vi } from 'vitest'
import { host } from '@/host'
import { findFlashSku } from '@gateway/model/sales/flash'
import { changed, held, holdNext, openShop } from '@gateway/testing'
import {
  buttonWith,
  inSeconds,
  openClient,
  showClient,
  shown,
  tapQuickly,
  tapTwice,
  topPage,
  topRoute,
} from '@tests/client'
import { pause } from '@tests/pause'

const PAGES = '/pages/packageMS/pages/'
const DETAIL = 'MS/flash/sku/getDetail'
const VERIFY = 'ORDERTK/order/flash/verifyConfirm'

// The session began 600 s ago. A delay of 9 minutes put this member's start one minute in the
// past, so buying is open; with 11 minutes it is still one minute ahead, so only the reminder is
// offered.
it.each([
  [9, /立即抢购/],
  [11, /提醒我/],
])('ten minutes after the start, a member with a delay of %i minutes gets %s', async (delayMinute, name) => {
  const shop = openShop()
  shop.reply('MS/flash/blacklist/get', { returnCode: 0, object: { delayMinute } })
  shop.reply(
    DETAIL,
    changed((detail) => (detail.flashList.startTime = inSeconds(-600))),
  )
  await showClient(`${PAGES}msDetailPage?c=38-0-0-0`)
  await expect.element(shown.getByRole('timer')).toBeVisible()
  await expect.element(buttonWith(name)).toBeVisible()
})

it("keeps a member who is not in the item's chat group from the order page", async () => {
  const shop = openShop()
  shop.reply(
    DETAIL,
    changed(({ flashItem }) => Object.assign(flashItem, { isAddSocietyGroup: 'Y', qywxGroupId: 'other' })),
  )
  await showClient(`${PAGES}msDetailPage?c=38-0-0-0`)
  await buttonWith(/已选/).click()
  await shown
    .getByRole('dialog')
    .getByRole('button', { name: /立即抢购/ })
    .click()

  await expect.poll(() => document.body.textContent).toContain('您还没有加入企微社群')
  expect(topRoute()).toContain('msDetailPage')
})

it.each(['ORDERTK/order/flash/verifyConfirm', 'ESHK/api/services/check/hasQyGuide'] as const)(
  'opens no order page for a shopper who closed the options during %s',
  async (check) => {
    const shop = openShop()
    // Switches on the guide gate, which runs after verifyConfirm. Without it the hasQyGuide case
    // would have no request to hold.
    shop.reply(
      DETAIL,
      changed(({ flashItem }) => (flashItem.isFollowQYWX = 'Y')),
    )
    await showClient(`${PAGES}msDetailPage?c=38-0-0-0`)
    await buttonWith(/已选/).click()
    const buy = shown.getByRole('dialog').getByRole('button', { name: /立即抢购/ })
    // Must be in place before the tap, or the check could be answered before the sheet is closed.
    const answer = holdNext(shop, check)
    await buy.click()
    await answer.arrived
    host.pressBack()
    await expect.element(buy).not.toBeInTheDocument()
    answer.release()
    // Nothing signals that a page did not open, so the released answer gets 300 ms to take effect
    // before the route is checked.
    await pause(300)
    expect(topRoute()).toContain('msDetailPage')
  },
)

// In both cases buying opens about 4 s after the setup: the first session starts in 4 s without a
// delay, the second started 56 s ago and is put back by 60 s.
it.each([
  [4, 0],
  [-56, 1],
])(
  'sells an item without a reload once the member may buy: start in %i s, delay of %i min',
  async (start, delayMinute) => {
    const shop = openShop()
    shop.reply('MS/flash/blacklist/get', { returnCode: 0, object: { delayMinute } })
    shop.reply(
      DETAIL,
      changed((detail) => (detail.flashList.startTime = inSeconds(start))),
    )
    await showClient(`${PAGES}msDetailPage?c=38-0-0-0`)
    await expect.element(buttonWith('提醒我')).toBeVisible()
    await expect.element(buttonWith(/立即抢购/)).toBeVisible()
    // A single detail call shows that the clock changed the button, not a second load.
    expect(shop.calls(DETAIL)).toHaveLength(1)
  },
)

it('replaces a sold-out option in chips, price and order alike, and opens one order page', async () => {
  const shop = openShop()
  const [first, second] = findFlashSku(shop.shop, '38-0-0-0').item.skus
  // With the first option sold out, loading falls back to the next one in stock. Its price of
  // 12.34 tells the two apart in the sheet.
  first.quota = 0
  second!.price = '12.34'
  await showClient(`${PAGES}msDetailPage?c=${first.id}`)
  await buttonWith(/已选/).click()
  const sheet = shown.getByRole('dialog')
  await expect.element(sheet).toHaveTextContent('12.34')
  const chosen = sheet.getByRole('button', { pressed: true }).elements()
  expect(chosen.map((chip) => chip.textContent!.trim())).toEqual(Object.values(second!.goods.options))

  await tapTwice(sheet.getByRole('button', { name: /立即抢购/ }))
  await vi.waitFor(() => expect(topPage().query).toEqual({ ids: second!.id, nums: '1' }))
  // The list must match in length too, so a second check caused by the double tap would fail here.
  expect(shop.calls(VERIFY)).toMatchObject([{ skuId: second!.id }])

  // The guard against double taps must end with the trip: after coming back, buying again has to
  // send a second check.
  host.back()
  await expect.element(sheet).not.toBeInTheDocument()
  await buttonWith(/立即抢购/).click()
  await sheet.getByRole('button', { name: /立即抢购/ }).click()
  await expect.poll(() => shop.calls(VERIFY).length).toBe(2)
})

it('freezes the options while the purchase check is under way', async () => {
  const shop = await openClient(`${PAGES}msDetailPage?c=38-0-0-0`)
  const late = held()
  shop.reply(VERIFY, late.reply)
  await buttonWith(/已选/).click()
  const sheet = shown.getByRole('dialog')
  const chosen = () => sheet.getByRole('button', { pressed: true }).elements()
  const buy = sheet.getByRole('button', { name: /立即抢购/ })
  await expect.element(buy).toBeVisible()
  const before = chosen()

  // The second tap hits a chosen chip while the check is still unanswered, and must leave the
  // choice as it was.
  await tapQuickly(buy, sheet.getByRole('button', { pressed: true }).first())
  await expect.poll(() => shop.calls(VERIFY)).toHaveLength(1)
  expect(chosen()).toEqual(before)
  late.release()
})

it('opens no order page when the item was left during the purchase check', async () => {
  const shop = await openClient(`${PAGES}ativityPoductDetails`)
  const late = held()
  shop.reply(VERIFY, late.reply)
  await buttonWith('立即抢购').click()
  // Leaves the item page while its check is pending, so the late answer belongs to a page that is
  // gone.
  await host.redirect(`${PAGES}msIndexPage?c=4201`)
  late.release()
  await buttonWith('抢购中').first().click()
  // Opening an item from the list gives a late order page time to appear; the exact page stack
  // would reveal it.
  await expect
    .poll(() => host.pages.map(({ route }) => route.split('/').at(-1)))
    .toEqual(['msIndexPage', 'msDetailPage'])
})
