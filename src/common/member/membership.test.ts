/*
 * Runs the gates of `useMembership` against a test shop whose replies are overridden case by case.
 * Each case checks the boolean from `passes` together with what the shopper sees: toasts and
 * dialogs are read from spies, the QR code from `prompt`. `shop.calls` shows which requests a
 * check made.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { showPrompt } from '@/common/prompts/showPrompt'
import { noNetwork, openShop } from '@gateway/testing'
import { useMembership } from './membership'

const FOLLOW = 'LOGINCOM/wx/userIsSubscribe'
const GUIDE = 'ESHK/api/services/check/hasQyGuide'
const ALL = { follow: true, guide: true, chatGroup: true }

beforeEach(() => {
  vi.spyOn(showPrompt, 'LUMOshowToast').mockReturnValue('')
  vi.spyOn(showPrompt, 'confirm').mockResolvedValue(true)
})
afterEach(() => vi.restoreAllMocks())

it('checks only what is required', async () => {
  const shop = openShop()
  const { passes } = useMembership()
  expect(await passes({})).toBe(true)
  // Without a requirement `passes` returns before the login check and sends nothing.
  expect([shop.calls(FOLLOW).length, shop.calls(GUIDE).length]).toEqual([0, 0])

  expect(await passes(ALL)).toBe(true)
  expect(shop.calls(FOLLOW)).toMatchObject([{ isRefresh: 'Y' }])
  // The guide and the chat group gates read the same reply, so requiring both costs one request.
  expect(shop.calls(GUIDE)).toHaveLength(1)
})

// The wording decides at the follow gate: 未关注 opens the QR code, while 系统繁忙 is rethrown and
// toasted as it is. The rows for the guide reply first have to get past the follow gate, which
// comes earlier.
it.each([
  { path: FOLLOW, reply: { returnCode: -88, message: '用户未关注公众号' }, prompt: 'follow' },
  { path: FOLLOW, reply: { returnCode: -2, message: '系统繁忙' }, toast: '系统繁忙' },
  { path: 'MEMBERTK/member/v1/findMemberMobile', reply: noNetwork, toast: '查询状态失败,请稍后再试！' },
  { path: GUIDE, reply: { code: 200, data: { HAS_QY_GUIDE: false, qy_guide_num: 0 } }, prompt: 'guide' },
  { path: GUIDE, reply: noNetwork, toast: '您的网络异常，请查看网络状况！' },
] as const)('stops at $path with prompt $prompt, toast $toast', async ({ path, reply, ...expected }) => {
  openShop().reply(path, reply)
  const { passes, prompt } = useMembership()

  expect(await passes(ALL)).toBe(false)
  // Without a toast this is undefined, and `toEqual` ignores undefined properties, so a row lists
  // only what it expects.
  const toast = vi.mocked(showPrompt.LUMOshowToast).mock.lastCall?.[0]
  expect({ prompt: prompt.value, toast }).toEqual(expected)
})

// The flag and the number are judged separately: false with 2 guides fails `guide` but passes
// `guideCount`. Requiring both needs both to hold.
it.each([
  { HAS_QY_GUIDE: false, qy_guide_num: 2, byFlag: false, byCount: true },
  { HAS_QY_GUIDE: true, qy_guide_num: 0, byFlag: true, byCount: false },
  { HAS_QY_GUIDE: true, qy_guide_num: '1', byFlag: true, byCount: true },
])('has a guide by the flag $HAS_QY_GUIDE or by the number $qy_guide_num', async ({ byFlag, byCount, ...data }) => {
  openShop().reply(GUIDE, { code: 200, data })
  const { passes } = useMembership()
  expect([await passes({ guide: true }), await passes({ guideCount: true })]).toEqual([byFlag, byCount])
  expect(await passes({ guide: true, guideCount: true })).toBe(byFlag && byCount)
})

// Ids are compared whole, so 'ab' does not stand for 'a'. Joining 'a' twice does not cover 'a,b'
// either, although the lengths match.
it.each([
  { joined: ['a'], chatGroupIds: '', isOpen: true },
  { joined: null, chatGroupIds: '', isOpen: false },
  { joined: ['ab'], chatGroupIds: 'a', isOpen: false },
  { joined: ['b', 'c', 'a'], chatGroupIds: 'a,b', isOpen: true },
  { joined: ['a', 'a'], chatGroupIds: 'a,b', isOpen: false },
])('chat groups $joined for $chatGroupIds: $isOpen', async ({ joined, chatGroupIds, isOpen }) => {
  const qw_chat_group = joined && joined.map((chat_id) => ({ chat_id }))
  openShop().reply(GUIDE, { code: 200, data: { qw_chat_group } })

  expect(await useMembership().passes({ chatGroup: true, chatGroupIds })).toBe(isOpen)
  expect(showPrompt.confirm).toHaveBeenCalledTimes(isOpen ? 0 : 1)
})

it('sends a guest to the login page', async () => {
  openShop({ guest: true })
  const gotoPage = vi.spyOn(schemeHandler, 'gotoPage').mockReturnValue(undefined)

  expect(await useMembership().passes({ guide: true })).toBe(false)
  expect(gotoPage).toHaveBeenCalledWith('/pages/login/verificationCodePages')
})

it('lets nobody through whose page was closed during the check', async () => {
  openShop()
  const page = effectScope()
  // `run` ties the membership to this scope. Stopping the scope while the check is pending marks
  // it closed, so even a member who meets everything gets false.
  const check = page.run(useMembership)!.passes(ALL)
  page.stop()
  expect(await check).toBe(false)
})
