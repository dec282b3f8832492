/*
 * Walks one member through a referral task in the test shop: joining, opening the task, a claim
 * that comes too early and the same claim once it is paid. Each call builds on the state the
 * previous ones left, so their order matters.
 */
import { expect, it } from 'vitest'
import { logIn, openShop } from '@gateway/testing'
import { DAY } from '@gateway/time'
import { memberAPI } from './memberAPI'

it('opens the membership, and its task pays each step once enough friends have ordered', async () => {
  const shop = openShop()
  expect((await memberAPI.vipQualification()).object.success).toBe(true)
  expect(await memberAPI.vipUpVip()).toMatchObject({ isInviteForderTask: 'N' })
  expect((await memberAPI.vipOpenTask()).object).toMatchObject({ isInviteForderTask: 'Y' })

  const { list } = (await memberAPI.vipTask()).object
  expect(list.map(({ isMeet }) => isMeet)).toEqual(['Y', 'N', 'N'])
  const second = list[1]!.confId
  // A claim made too early still resolves; only `processStatus` sets it apart from a paid one.
  expect(await memberAPI.vipTransfers(second)).toEqual({ processStatus: 'N', sendDesc: '还差2位好友完成首次购物' })

  shop.moveTime(2 * DAY)
  // The session expires within two days.
  logIn(shop)
  expect(await memberAPI.vipTransfers(second)).toMatchObject({ processStatus: 'Y' })
  expect((await memberAPI.vipTask()).object.list[1]).toMatchObject({ isMeet: 'Y', processStatus: 'Y' })
})
