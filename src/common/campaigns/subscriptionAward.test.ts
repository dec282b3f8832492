/*
 * Feeds `check` one activity reply per row, then looks at whether the award is offered and how
 * many entry calls went out.
 */
import { expect, it } from 'vitest'
import { openShop } from '@gateway/testing'
import { useSubscriptionAward } from './subscriptionAward'

// Status 2 withholds the award also when sent as text. A falsy `activityInfo`, here 0, makes
// `check` enter the member, and nothing is offered in that run.
it.each([
  { isShow: 'Y', activityInfo: { status: 1 }, offered: true, entries: 0 },
  { isShow: 'Y', activityInfo: { status: '2' }, offered: false, entries: 0 },
  { isShow: 'N', activityInfo: { status: 1 }, offered: false, entries: 0 },
  { isShow: 'Y', activityInfo: 0, offered: false, entries: 1 },
])('shown $isShow with $activityInfo: offered $offered', async ({ offered, entries, ...data }) => {
  const shop = openShop()
  shop.reply('RODUvo/yx/index.php/api/SubscribeActivity/index', {
    returnCode: 0,
    object: { data: { isOpen: 'Y', ...data } },
  })
  const { isOffered, check } = useSubscriptionAward()

  await check()

  expect(isOffered.value).toBe(offered)
  expect(shop.calls('RODUvo/yx/index.php/api/SubscribeActivity/insert')).toHaveLength(entries)
})
