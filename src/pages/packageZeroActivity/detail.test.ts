/*
 * Tests the detail of an item and the joining against the demo shop. The first group checks that a
 * draw code in the link narrows the member's codes, the second that a join goes out only with all
 * messages accepted.
 */
import { expect, it, vi } from 'vitest'
import { shallowRef } from 'vue'
import { platform } from '@/platform'
import { openShop } from '@gateway/testing'
import { findDetail } from './detail'
import { POPUP } from './popups'
import { useParticipation } from './useParticipation'
import { useRafflePopup } from './useRafflePopup'

// Without a code, the single code of item 121 remains; an unknown code leaves none and therefore
// no win.
it.each([
  { drawCode: undefined, count: 1, hasWon: true },
  { drawCode: '10001282', count: 1, hasWon: true },
  { drawCode: '10000001', count: 0, hasWon: false },
])('narrows the codes to $drawCode', async ({ drawCode, count, hasWon }) => {
  openShop()
  const detail = await findDetail({ activityId: '10', activityCid: '121', drawCode })
  expect([detail.codes.length, detail.hasWon]).toEqual([count, hasWon])
})

it.each([
  { accepted: 3, joins: 1 },
  { accepted: 2, joins: 0 },
])('joins $joins times with the last chance when $accepted messages are accepted', async ({ accepted, joins }) => {
  const shop = openShop()
  // Builds template ids of 43 equal letters. With 2 accepted, "a" and "b" get an answer and the
  // third id has none.
  const answers = Object.fromEntries([...'abc'.slice(0, accepted)].map((letter) => [letter.repeat(43), 'accept']))
  vi.spyOn(platform.wechat, 'requestSubscription').mockResolvedValue(answers)
  const link = { activityId: '10', activityCid: '123' }
  const detail = shallowRef(await findDetail(link))
  const popup = useRafflePopup('10')
  const { join } = useParticipation(link, detail, popup)

  // Two calls at once and a third afterwards must still lead to one request at most.
  await Promise.all([join(), join()])
  await join()

  expect(shop.calls('RODUvo/yx/api/LotteryDraw/join')).toHaveLength(joins)
  // The detail on the page has to match a fresh reading from the server, whether or not the join
  // went out.
  expect(detail.value.codes).toEqual((await findDetail(link)).codes)
  expect(popup.state.type === POPUP.joined).toBe(joins === 1)
})
