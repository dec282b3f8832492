/*
 * Runs the red packet logic against a simulated shop and checks which popup or toast each tap ends
 * in. Counting the calls shows whether money was requested more than once. The default member's
 * withdrawal succeeds, while the member given by a mobile number starts with an open task and sees
 * the withdrawal fail.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { noNetwork, openShop } from '@gateway/testing'
import { useRedPacket } from './useRedPacket'

const EXCHANGE = 'RODUvo/yx/index.php/api/SubscribeActivity/exchange'

afterEach(() => vi.restoreAllMocks())

/**
 * Loads before tapping, since without a state `open` would only point to the mini program.
 */
async function tapPacket() {
  const page = useRedPacket()
  await page.packet.load()
  await page.open()
  return page
}

it('withdraws once for any number of taps', async () => {
  const shop = openShop()
  const { popup, open, withdraw } = await tapPacket()

  // Both calls start before an answer is there, so the second one has to be stopped by the attempt
  // still running.
  await Promise.all([withdraw(), withdraw()])
  expect(popup.value).toBe('withdrawn')
  // After the popup is closed, another tap meets the withdrawn state and makes no offer, so the
  // last `withdraw` sends nothing.
  popup.value = undefined
  await open()
  await withdraw()

  expect(shop.calls(EXCHANGE)).toHaveLength(1)
})

it('completes an open task first, and offers a failed withdrawal again', async () => {
  const shop = openShop({ mobile: '13800138001' })
  const { popup, open, withdraw } = await tapPacket()

  await withdraw()
  expect(popup.value).toBe('failed')
  await open()
  await withdraw()

  // One call for each try: unlike a withdrawn packet, a failed one is offered again.
  expect(shop.calls(EXCHANGE)).toHaveLength(2)
})

// Where a row leaves out `popup` or `toast`, the test expects that none was shown.
it.each([
  { name: 'no guide', reply: { code: 200, data: { HAS_QY_GUIDE: false, qy_guide_num: 0 } }, popup: 'guide' },
  { name: 'a network error', reply: noNetwork, toast: '您的网络异常，请查看网络状况！' },
  { name: 'a refusal', reply: { code: 500, message: '服务繁忙' }, toast: '服务繁忙' },
])('leaves the task open when the guide check gives $name', async ({ reply, popup, toast }) => {
  const shop = openShop({ mobile: '13800138001' })
  shop.reply('ESHK/api/services/check/hasQyGuide', reply)
  const showToast = vi.spyOn(showPrompt, 'LUMOshowToast').mockReturnValue('')

  expect((await tapPacket()).popup.value).toBe(popup)
  expect(showToast.mock.lastCall?.[0]).toBe(toast)
  expect(shop.calls('RODUvo/yx/index.php/api/SubscribeActivity/complete')).toEqual([])
})

it.each([
  { isHandled: true, reply: () => new Response('', { status: 504 }), shown: 'withdrawn' },
  { isHandled: true, reply: () => ({ returnCode: 0, object: null }), shown: 'withdrawn' },
  { mobile: '13800138001', isHandled: true, reply: noNetwork, shown: 'failed' },
  { isHandled: false, reply: noNetwork, shown: undefined },
])('reads the state after a withdrawal without an answer: $shown', async ({ mobile, isHandled, reply, shown }) => {
  const shop = openShop(mobile ? { mobile } : {})
  shop.reply(EXCHANGE, async (_, usual) => {
    // The shop carries the withdrawal out before its answer is replaced, so its state has changed
    // although the page was not told. Without this step the state stays as it was, and no popup is
    // expected.
    if (isHandled) await usual()
    return reply()
  })
  const { popup, withdraw } = await tapPacket()

  await withdraw()

  expect(popup.value).toBe(shown)
})
