/*
 * Follows a pending share tag through a failed and then a successful look-up of the member's own
 * tag.
 */
import { expect, it } from 'vitest'
import { loadMember } from '@/common/member/loginRequest'
import { localStore } from '@/common/storage/localStore'
import { noNetwork, openShop } from '@gateway/testing'
import { updateTag } from './updateTag'

const OWN_TAG = 'DGApi/External/tagSystemStorager'

it('credits nobody before the own tag is known, and never the member', async () => {
  const shop = openShop()
  const credited = () => shop.calls('MEMBERTK/member/v1/updateLoginGuide').map(({ guideNo }) => guideNo)
  const open = (tag: string) => {
    localStore.setShareTag(tag)
    return updateTag.updateLoginGuide()
  }
  shop.reply(OWN_TAG, noNetwork)
  await loadMember()
  // The failed look-up ends the attempt before any binding call and keeps the tag for a retry.
  await open('HL8K26')
  expect([credited(), localStore.getShareTag()]).toEqual([[], 'HL8K26'])

  shop.reply(OWN_TAG)
  // With the look-up answered, 'HL8K26' proves to be the member's own tag, so it is cleared
  // without a binding call.
  await updateTag.updateLoginGuide()
  expect([credited(), localStore.getShareTag()]).toEqual([[], ''])
  await open('FRIEND01')
  expect(credited()).toEqual(['FRIEND01'])
})
