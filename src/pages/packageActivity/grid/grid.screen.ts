/*
 * Drives the prize grid's pages in a test client against a test shop, from a friend's help through
 * the list of wins to the hand-over in the store. A test opens an address, taps what the member
 * would tap, and then checks both the page stack and the calls that reached the shop. Taps come in
 * pairs where a repeated request would do harm.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { host, writeQuery } from '@/host'
import { newMember } from '@gateway/model/member/members'
import { holdNext } from '@gateway/testing'
import { settings } from '@settings'
import { openClient, sees, showClient, shown, tapTwice, topPage, topRoute } from '@tests/client'
import { pause } from '@tests/pause'

const PAGES = '/pages/packageActivity/pages'

// The settings object outlives a test, so a code left here would offer the staff's step in the
// next one.
afterEach(() => void (settings.staffCodes.grid = ''))

it("turns a friend's link into one help, and goes on to the member's own grid", async () => {
  const { encryptedMobile: mobileNumber, openId } = newMember('13800138001')
  const shop = await openClient(`${PAGES}/luckyGrid?${writeQuery({ pageId: '3000', mobileNumber, openId })}`)
  await tapTwice(shown.getByRole('button', { name: '帮好友助力' }))

  await sees('请在微信小程序上面打开')
  expect(shop.calls('RODUvo/yx/api/Luckdraw/share')).toMatchObject([{ mobileNumber, openId }])
  // The friend's link opened `luckyGrid` first. Its absence from the bottom of the stack shows
  // that the help page replaced it, and the one on top is the helper's own.
  expect(host.pages.map(({ route }) => route.split('/').at(-1))).toEqual(['luckyShare', 'luckyGrid'])
})

it('says nothing about a help whose page was left before the reply', async () => {
  const { encryptedMobile: mobileNumber, openId } = newMember('13800138001')
  const shop = await openClient(`${PAGES}/luckyShare?${writeQuery({ pageId: '3000', mobileNumber, openId })}`)
  const showToast = vi.spyOn(showPrompt, 'LUMOshowToast')
  const reply = holdNext(shop, 'RODUvo/yx/api/Luckdraw/share')
  await shown.getByRole('button', { name: '帮好友助力' }).click()
  await reply.arrived

  host.pressBack()
  await expect.poll(topRoute).toBe('pages/tabBar/homePages')
  reply.release()
  // An absent toast can't be polled for, so a late one gets time to appear.
  await pause(200)
  expect(showToast).not.toHaveBeenCalled()
})

it('claims a product once for two taps, and opens the same order again', async () => {
  const shop = await openClient(`${PAGES}/luckyList?pageId=3000`)
  const claim = shown.getByRole('button', { name: '立即领取' })
  await tapTwice(claim)
  await expect.poll(topRoute).toBe('pages/order/detailOrder')
  const { orderNo } = topPage().query
  expect(shop.calls('RODUvo/yx/api/Luckdraw/productExchange')).toHaveLength(1)

  // Not the phone's back, which the order page's pop-up may take.
  await host.back()
  // The second claim must lead to the order number of the first.
  await claim.click()
  await expect.poll(() => topPage().query.orderNo).toBe(orderNo)
})

it("offers no staff's step without a staff code", async () => {
  await openClient(`${PAGES}/luckyList?pageId=3344`)
  await expect.element(shown.getByRole('button', { name: '立即领取' })).toBeVisible()
  await expect.element(shown.getByText('工作人员核验')).not.toBeInTheDocument()
})

it('hands a prize over in the store only for the staff code', async () => {
  settings.staffCodes.grid = '246810'
  const shop = await openClient(`${PAGES}/luckyList?pageId=3344`)
  for (const code of ['123456', '246810']) {
    // In the second round this shows that the wrong code sent nothing.
    expect(shop.calls('RODUvo/yx/api/Luckdraw/exchange')).toEqual([])
    await shown.getByRole('button', { name: '工作人员核验' }).click()
    await shown.getByPlaceholder('请输入密码').fill(code)
    await tapTwice(shown.getByRole('button', { name: '确定' }))
    await expect.element(shown.getByRole('dialog')).not.toBeInTheDocument()
  }
  await sees('已领取')
  expect(shop.calls('RODUvo/yx/api/Luckdraw/exchange')).toMatchObject([{ id: '705' }])

  // Where the client has no staff code, the prize isn't offered again either.
  settings.staffCodes.grid = ''
  // `wasHandedOver` looks at the prize and the page alone, so the note stays although
  // `canHandOver` is now false.
  await showClient(`${PAGES}/luckyList?pageId=3344`)
  await sees('已领取')
})
