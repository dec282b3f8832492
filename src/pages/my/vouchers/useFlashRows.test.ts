/*
 * Checks that a first session answering late neither moves the rows already shown nor loses its
 * claim to the fifth place, which session 5 takes only once session 0 turns out to have no row.
 */
import { expect, it } from 'vitest'
import { findFlashTopic } from '@/common/campaigns/flashSale'
import { held, openShop } from '@gateway/testing'
import { useFlashRows } from './useFlashRows'

it.each([
  { outcome: 'a row', refusal: undefined, last: 0 },
  { outcome: 'a refusal', refusal: { returnCode: -2, message: '服务繁忙' }, last: 5 },
])('fills the last place when the first session answers late with $outcome', async ({ refusal, last }) => {
  const shop = openShop()
  const { flashList } = await findFlashTopic('4201')
  const late = held()
  shop.reply('MS/flash/list/get', async (call, usual) => {
    if (call.fields.id !== String(flashList[0]!.id)) return usual()
    // Awaited for the refusal as well, so that both cases answer only after the release.
    const reply = await late.reply(call, usual)
    return refusal ?? reply
  })
  const { rows, load } = useFlashRows()
  const sessions = () => rows.map(({ address }) => Number(address.split('selectI=')[1]))

  const loading = load()
  await expect.poll(sessions).toEqual([1, 2, 3, 4])
  late.release()
  await loading
  expect(sessions()).toEqual([1, 2, 3, 4, last])
})
