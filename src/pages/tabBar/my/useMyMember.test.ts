/*
 * Checks useMyMember without a page, by calling load() against a simulated shop and reading the
 * refs it returns. The cases cover accepted success codes, a change of member while answers are
 * still under way, failures, and a session that the server ends. Values that load() does not wait
 * for, such as the invite code and the unread count, are polled; the rest can be read as soon as
 * load() resolves.
 */
import { expect, it, vi } from 'vitest'
import { loginRequest } from '@/common/member/loginRequest'
import { localStore, type GuideState } from '@/common/storage/localStore'
import { holdNext, logIn, noNetwork, openShop } from '@gateway/testing'
import { pause } from '@tests/pause'
import { useMyMember } from './useMyMember'

const COUNTS = 'ORDERTK/order/v1/countOrder'
const UNREAD = 'MEMBERTK/msg/v1/getUnRead'
/**
 * The five counts all differ, so a swapped pair would show in the result.
 */
const counted = (returnCode: number | string) => ({
  returnCode,
  object: { paymentNum: 100, sendNum: 0, signNum: 1, commentNum: 2, returnNum: 3 },
})

it.each([0, '0', 200, '200'])('accepts order counts with the success code %j', async (returnCode) => {
  const shop = openShop()
  shop.reply(COUNTS, counted(returnCode))
  const { member, orderCounts, load } = useMyMember()
  await load()
  expect(orderCounts.value).toEqual([100, 0, 1, 2, 3])
  expect(member.value?.nickName).toBe('小禾爱囤货')
})

it('shows nothing of the previous member, even when responses arrive late', async () => {
  const shop = openShop()
  const { member, inviteCode, orderCounts, unread, load } = useMyMember()
  await load()
  await expect.poll(() => [inviteCode.value, unread.value]).toEqual(['HL8K26', 8])
  expect(orderCounts.value).not.toEqual([])

  // Holds just the next call of each path. The load that starts now gets stuck, while the one
  // after the login is answered at once.
  const slow = [holdNext(shop, COUNTS), holdNext(shop, UNREAD)]
  const late = load()
  // Both requests must be under way before the logout, or they would not belong to the previous
  // member.
  await Promise.all(slow.map(({ arrived }) => arrived))
  loginRequest.LogOut()
  logIn(shop, '13800138001')
  // The new member's own counts fail on purpose. An empty list and a zero can then come from the
  // reset alone, and a late answer that slipped through would be visible.
  shop.reply(COUNTS, noNetwork)
  shop.reply(UNREAD, noNetwork)
  await load()
  for (const { release } of slow) release()
  await late
  await expect.poll(() => inviteCode.value).toBe('LD6T01')
  expect(member.value?.id).toBe('M-2')
  expect([orderCounts.value, unread.value]).toEqual([[], 0])
})

it('shows a failure until the next success, and keeps the old counts', async () => {
  const shop = openShop()
  const { orderCounts, problem, load } = useMyMember()
  await load()
  // Keeps the list of the first load, to compare it with what is left after the failure.
  const known = orderCounts.value
  shop.reply(COUNTS, { returnCode: -1, message: '系统繁忙' })
  await load()
  expect([problem.value, orderCounts.value]).toEqual(['系统繁忙', known])
  shop.reply(COUNTS)
  await load()
  expect(problem.value).toBe('')
})

it('shows the invite code of the member record that has just arrived', async () => {
  const shop = openShop()
  const object = localStore.getLumo_orvell_userInfo()
  // Without a guide tag of their own, a member sees the inviter's code.
  vi.spyOn(localStore, 'getLumo_DG_state').mockReturnValue({ tag: '' } as GuideState)
  // The delay lets the code of the stored record be worked out first. The new record then arrives
  // with another medrauId, and load() has to look the code up a second time.
  shop.reply('MEMBERTK/member/v1/findMemberDetailV3', async () => {
    await pause(100)
    return { returnCode: 0, object: { ...object, medrauId: 'NEW123' } }
  })
  const { inviteCode, load } = useMyMember()
  await load()
  await expect.poll(() => inviteCode.value).toBe('NEW123')
  vi.restoreAllMocks()
})

it('becomes a guest when the server ends the session, and keeps the sharer tag', async () => {
  const shop = openShop()
  const { member, orderCounts, problem, load } = useMyMember()
  await load()
  localStore.setShareTag('FRIEND01')
  // With the counts, the member record and the quiet login all refused, nothing is left that could
  // keep the session.
  for (const path of [COUNTS, 'MEMBERTK/member/v1/findMemberDetailV3', 'SNSTC/sns/sso/v1/quietLogin'] as const) {
    shop.reply(path, { returnCode: -12, message: '请登录' })
  }
  await load()
  expect(member.value).toBeUndefined()
  // The refused calls leave no message behind: a guest gets the login button, not an error.
  expect([orderCounts.value, problem.value]).toEqual([[], ''])
  expect(localStore.getShareTag()).toBe('FRIEND01')
})
