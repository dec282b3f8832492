/*
 * Runs the daily draw against a simulated shop and checks which state the dialog ends in for
 * prizes, refusals and members who don't follow. Replies are set per route, and the recorded calls
 * show whether a draw was really sent.
 */
import { expect, it } from 'vitest'
import { openShop } from '@gateway/testing'
import { useDailyDraw } from './useDailyDraw'

const DRAW = 'RODUvo/yx/api/Luckdraw3/draw'

/**
 * `hasLuck` has to come first, because a draw does nothing while the dialog is closed.
 */
async function openDialog(luckdrawId = '33444') {
  const dialog = useDailyDraw({ luckdrawId })
  await dialog.hasLuck()
  return dialog
}

it('draws once for two taps, and asks for a friend when the next draw is refused', async () => {
  const shop = openShop()
  const { draw, state, amount } = await openDialog()

  // Both taps start before either has finished, yet one request goes out. The prize of 11 yuan
  // gives state 66.
  await Promise.all([draw(), draw()])
  expect(shop.calls(DRAW)).toHaveLength(1)
  expect([state.value, amount.value]).toEqual([66, '11'])

  shop.reply(DRAW, { returnCode: '-50009' })
  await draw()
  expect(state.value).toBe(7)
})

// Three ways to win nothing: a known type without an amount, an amount with a type that has no
// state, and no data at all.
it.each([{ product_type: '1', red_fee: '' }, { product_type: '7', red_fee: '5' }, undefined])(
  'shows %o as no prize',
  async (data) => {
    openShop().reply(DRAW, { returnCode: 0, object: { data } })
    const { draw, state } = await openDialog()
    await draw()
    expect(state.value).toBe(65)
  },
)

// Here the lookup of chances is refused, and the dialog still opens, on state 16.
it('opens on the notice of an activity that has ended', async () => {
  openShop()
  const { isOpen, state } = await openDialog('33443')
  expect([isOpen.value, state.value]).toEqual([true, 16])
})

it('sends no draw for a member who does not follow the official account', async () => {
  const shop = openShop()
  shop.reply('LOGINCOM/wx/userIsSubscribe', { returnCode: -88, message: '未关注' })
  const { draw, state } = await openDialog()
  await draw()
  expect(state.value).toBe(2)
  expect(shop.calls(DRAW)).toHaveLength(0)
})
