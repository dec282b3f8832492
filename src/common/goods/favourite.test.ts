/*
 * Runs useFavourite against a fake shop and watches both the heart and the requests sent. The
 * cases cover a save that outlives its variant, an add whose answer is lost, and a tap before the
 * product exists. Held replies and polling fix the order of events.
 */
import { expect, it } from 'vitest'
import { ref } from 'vue'
import { held, lostReply, openShop } from '@gateway/testing'
import { useFavourite } from './favourite'

const ADD = 'MEMBERTK/collect/v1/add'
const CHECK = 'MEMBERTK/collect/v1/isCollect'

it('leaves the heart of another variant alone when saving ends after the switch', async () => {
  const shop = openShop()
  const saving = held()
  shop.reply(ADD, saving.reply)
  shop.reply(CHECK, { returnCode: 0, object: false })
  const shown = ref({ singleCode: 'S654000191586', productCode: 'T1' })
  const { isCollected, toggle } = useFavourite(() => shown.value)

  // Both taps come before the reply is released, yet one add request is expected.
  const taps = [toggle(), toggle()]
  shown.value = { singleCode: 'S241000129602', productCode: 'T1' }
  // Waiting for the new variant's check makes sure that the switch was noticed before the save
  // ends.
  await expect.poll(() => shop.calls(CHECK).at(-1)).toMatchObject({ singleCode: 'S241000129602' })
  saving.release()
  await Promise.all(taps)

  expect(shop.calls(ADD)).toMatchObject([{ singleCode: 'S654000191586' }])
  expect(isCollected.value).toBe(false)
})

it('fills the heart when only the answer was lost', async () => {
  const shop = openShop()
  shop.reply(ADD, lostReply)
  const { isCollected, toggle } = useFavourite(() => ({ singleCode: 'S654000191586', productCode: 'T1' }))
  await toggle()
  expect(isCollected.value).toBe(true)
})

it('saves a tap that came before the product', async () => {
  const shop = openShop()
  const shown = ref<{ singleCode: string; productCode: string }>()
  const { isCollected, toggle } = useFavourite(() => shown.value)
  // Without a product this resolves without a request; the watcher repeats the tap later.
  await toggle()
  shown.value = { singleCode: 'S654000191586', productCode: 'T1' }
  await expect.poll(() => isCollected.value).toBe(true)
  expect(shop.calls(ADD)).toMatchObject([{ singleCode: 'S654000191586' }])
})
