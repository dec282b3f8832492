/*
 * Checks what the functions of `verify` resolve to or reject with when the test shop accepts,
 * refuses or can't be reached. The recurring concern is that a failed check must not pass for an
 * answer about the member.
 */
import { expect, it } from 'vitest'
import { localStore } from '@/common/storage/localStore'
import { noNetwork, openShop } from '@gateway/testing'
import { followsOfficialAccount, verify } from './verify'

it('gives a guest an anonymous profile, and keeps the first profile of a member', async () => {
  openShop({ guest: true })
  expect(await verify.getUserProfile()).toMatchObject({ nickName: '匿名', memberId: '游客' })

  openShop()
  const first = await verify.getUserProfile()
  expect(first).toMatchObject({ nickName: '小禾爱囤货', memberId: 'M-1' })
  // The stored record now has another nickname, yet the profile must stay as first returned.
  localStore.setLumo_orvell_userInfo({ id: 'M-1', nickName: '新名字' })
  expect(await verify.getUserProfile()).toEqual(first)
})

it('checks following by the plain mobile number, with a refresh on request', async () => {
  const shop = openShop()
  await verify.userIsSubscribe()
  await verify.userIsSubscribe(true)
  const calls = shop.calls('LOGINCOM/wx/userIsSubscribe')
  expect(calls.map(({ mobile, isRefresh }) => [mobile, isRefresh])).toEqual([
    ['13800138000', undefined],
    ['13800138000', 'Y'],
  ])
})

it('rejects with the refusal for a member who does not follow', async () => {
  const shop = openShop()
  // Code and message must both survive in the rejection, because the follow gate in
  // `useMembership` reads the message to recognise a non-follower.
  shop.reply('LOGINCOM/wx/userIsSubscribe', { returnCode: -88, message: '未关注公众号' })
  await expect(verify.userIsSubscribe()).rejects.toMatchObject({ returnCode: -88, message: '未关注公众号' })
})

it('distinguishes a non-follower from a member whose number cannot be decrypted', async () => {
  const shop = openShop()
  shop.reply('LOGINCOM/wx/userIsSubscribe', { returnCode: -88, message: '未关注公众号' })
  shop.reply('MEMBERTK/member/v1/findMemberMobile', noNetwork)
  await expect(followsOfficialAccount()).rejects.toThrow('查询状态失败,请稍后再试！')
  // The number is looked up first. When that fails, the follow request isn't sent, so the refusal
  // prepared above can't be mistaken for the result.
  expect(shop.calls('LOGINCOM/wx/userIsSubscribe')).toEqual([])

  shop.reply('MEMBERTK/member/v1/findMemberMobile')
  expect(await followsOfficialAccount()).toBe(false)
})

it('does not read an unrelated refusal as not following', async () => {
  openShop().reply('LOGINCOM/wx/userIsSubscribe', { returnCode: -1, message: '系统繁忙' })
  await expect(followsOfficialAccount()).rejects.toThrow('系统繁忙')
})

// Both rows carry rank 3, but it counts only with `errcode` 0; with 61010 the result is -1, even
// though `returnCode` is 0 in both.
it.each([
  { data: { errcode: 0, risk_rank: 3 }, rank: 3 },
  { data: { errcode: 61010, risk_rank: 3 }, rank: -1 },
])('reads the risk in $data', async ({ data, rank }) => {
  const shop = openShop()
  shop.reply('DEDEDI/Wxapp/getUserRiskRank', { returnCode: 0, data })
  expect(await verify.getUserRiskRank()).toBe(rank)
})
