import { expect, it } from 'vitest'
import { changed, logIn, noNetwork, openShop } from '@gateway/testing'
import { useOldFriendTier } from './useOldFriendTier'

const DETAIL = 'MEMBERTK/member/v1/findMemberDetailV3'

it.each([
  { linked: undefined, first: 'S822000103316', banner: 'default' },
  { linked: '500', first: 'S241000129602', banner: '500' },
  { linked: 'constructor', first: 'S822000103316', banner: 'default' },
])('shows a guest the tier of the link $linked', async ({ linked, first, banner }) => {
  const shop = openShop({ guest: true })
  const { tier, lookUp } = useOldFriendTier(linked)
  await lookUp()
  expect(tier.value.offers[0]!.code).toBe(first)
  expect(tier.value.banner).toContain(`banner-${banner}.`)
  expect(shop.calls(DETAIL)).toEqual([])
})

it('prefers the member’s own tier, also as a number, and keeps it when a lookup fails', async () => {
  const shop = openShop()
  shop.reply(
    DETAIL,
    changed((member) => (member.buyLevel = 3000)),
  )
  const { level, isExcluded, lookUp } = useOldFriendTier('100')
  await lookUp()
  shop.reply(DETAIL, noNetwork)
  await lookUp()
  expect([level.value, isExcluded.value]).toEqual(['3000', false])
})

it('excludes a member without a tier until one with a tier logs in', async () => {
  const shop = openShop()
  const { isExcluded, lookUp } = useOldFriendTier()
  await lookUp()
  expect(isExcluded.value).toBe(true)
  logIn(shop, '13800138500')
  await lookUp()
  expect(isExcluded.value).toBe(false)
})
