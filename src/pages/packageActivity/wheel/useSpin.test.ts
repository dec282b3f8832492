/*
 * Plays whole spins of the wheel against a simulated shop and reads back the requests, the cell
 * under the pointer, the popup and the points. `openWheel` loads the tiers and joins `useWheel` to
 * `useSpin`; `spinToEnd` then drives the fake clock through one turn. Replies that `load` needs
 * must be set on the shop before `openWheel`, while those for the draw can follow it.
 */
import { expect, it, vi } from 'vitest'
import { ref } from 'vue'
import { lostReply, openShop } from '@gateway/testing'
import type { WheelPopup } from './popups'
import { SPIN_MS, useSpin } from './useSpin'
import { useWheel } from './useWheel'

const LUCK = 'LOTTERY/lottery/v1/luck'
const [FREE, GOLD] = ['2', '4']

async function openWheel(tierId: string, shop = openShop()) {
  vi.useFakeTimers({ shouldAdvanceTime: true })
  const wheel = useWheel()
  await wheel.source.load()
  // Set after the load, because `onLoaded` writes its own choice into `chosenId`.
  wheel.chosenId.value = tierId
  const popup = ref<WheelPopup>()
  const { angle, spin } = useSpin(wheel, popup)

  async function spinToEnd() {
    const before = angle.value
    const taps = Promise.all([spin(), spin()])
    // The turn's sleep starts only after the draw is answered, so the clock may not jump before
    // the angle moves. A spin that is turned down never moves it and ends the wait by no longer
    // running.
    await vi.waitUntil(() => angle.value !== before || !spin.isRunning)
    await vi.advanceTimersByTimeAsync(SPIN_MS)
    await taps
  }

  // The inverse of `turnTo`: cell 2 of 6 gives an angle of 2040, which leaves 240, and (360 - 240)
  // / 60 is 2 again. The last remainder turns 6 into cell 0.
  const underPointer = () => wheel.tier.value!.cells[Math.round((360 - (angle.value % 360)) / 60) % 6]
  return { shop, popup, spinToEnd, underPointer, score: () => wheel.source.data.value?.score }
}

it('pays once for two taps and stops at the prize, or at the cell without one', async () => {
  const { shop, popup, spinToEnd, underPointer, score } = await openWheel(GOLD)

  await spinToEnd()
  expect(shop.calls(LUCK)).toHaveLength(1)
  expect(underPointer()?.name).toBe('山茶花洗发水')
  expect(popup.value).toEqual({ kind: 'goods', prize: underPointer() })
  expect(score()).toBe(300)

  // An open popup makes `spin` return at once, so it is cleared first.
  popup.value = undefined
  await spinToEnd()
  expect(underPointer()).toBeUndefined()
  expect([popup.value, score()]).toEqual([undefined, 100])
})

it('reads the points again after a spin without an answer, and shows no miss', async () => {
  const { shop, spinToEnd, underPointer, score } = await openWheel(GOLD)
  shop.reply(LUCK, lostReply)

  await spinToEnd()

  expect(score()).toBe(300)
  // The wheel has not turned and still shows cell 0; a miss would have turned it to the empty
  // cell.
  expect(underPointer()).toBeDefined()
})

it.each([
  { tier: 'free', id: FREE, spins: 1 },
  { tier: 'paid', id: GOLD, spins: 0 },
])('sends $spins spins of the $tier tier when the points cannot be read', async ({ id, spins }) => {
  const shop = openShop()
  shop.reply('SNSTC/sns/sso/v1/cardInfo', { returnCode: -2, message: '未绑定积分卡' })
  const { spinToEnd } = await openWheel(id, shop)

  await spinToEnd()

  expect(shop.calls(LUCK)).toHaveLength(spins)
})
