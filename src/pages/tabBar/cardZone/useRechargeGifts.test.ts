/*
 * Checks on which days the gift block is shown, with the clock fixed at 10 May, 10:00.
 */
import { expect, it } from 'vitest'
import { openShop } from '@gateway/testing'
import { useRechargeGifts } from './useRechargeGifts'

const gift = { userInfo: { amount: 1000, giveInfo: { give_type: 'single', skuInfo: null } } }

// The claim period is three days. An end on 8 May lasts until 11 May, 10:00, and is still open; an
// end on 6 May ran out on 9 May, so only a member with a gift sees the block.
it.each([
  { when: 'not begun', start: '2026-05-11', end: '2026-05-20', shown: false },
  { when: 'running', start: '2026-05-01', end: '2026-05-20', shown: true },
  { when: 'over for two days', start: '2026-05-01', end: '2026-05-08', shown: true },
  { when: 'over for four days', start: '2026-05-01', end: '2026-05-06', shown: false },
  { when: 'over for four days, with a gift', start: '2026-05-01', end: '2026-05-06', more: gift, shown: true },
])('offers gifts while the activity is $when: $shown', async ({ start, end, more, shown }) => {
  const shop = openShop({ now: '2026-05-10 10:00:00' })
  const activity = { start_time: `${start} 10:00:00`, end_time: `${end} 10:00:00` }
  shop.reply('RODUvo/yx/api/Rechrage/queryRechageActivity', { returnCode: 0, object: { activity, ...more } })
  const { isShown, load } = useRechargeGifts()
  await load()
  expect(isShown.value).toBe(shown)
})
