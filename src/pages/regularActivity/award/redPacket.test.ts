/*
 * Checks which type and origin `join` sends for different members and queries.
 */
import { expect, it } from 'vitest'
import type { Query } from '@/host'
import { openShop } from '@gateway/testing'
import { join } from './redPacket'

// A guide outweighs the subscription. `vip` is sent as `member` without its `cirId`, and
// `customPushMsg` is sent only together with one.
it.each([
  { isSubscribed: true, hasGuide: true, query: { source: 'vip', cirId: '7' }, sent: ['type1', 'member'] },
  { isSubscribed: true, hasGuide: false, query: { source: 'customPushMsg' }, sent: ['type2'] },
  {
    isSubscribed: false,
    hasGuide: false,
    query: { source: 'customPushMsg', cirId: '7' },
    sent: ['type3', 'customPushMsg', '7'],
  },
])('enters a member as $sent', async ({ query, sent, ...member }) => {
  const shop = openShop()

  await join(member, query as Query)

  const { type, source, cirId } = shop.calls('RODUvo/yx/index.php/api/SubscribeActivity/join')[0]!
  // Drops the fields that were not sent, so the second case compares `type2` alone.
  expect([type, source, cirId].filter(Boolean)).toEqual(sent)
})
