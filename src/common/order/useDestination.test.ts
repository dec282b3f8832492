/*
 * Checks what a tap on the pick-up points does when there are none to offer. A list that came with
 * the record opens its page even when empty; a missing one is requested first, and an empty answer
 * ends in a toast.
 */
import { expect, it, vi } from 'vitest'
import { ref } from 'vue'
import { host } from '@/host'
import { openShop } from '@gateway/testing'
import { spyOnPage } from '@tests/spyOnPage'
import { firstChoices } from './choices'
import { blankRecord } from './record'
import { useDestination } from './useDestination'

const { toast } = spyOnPage()

it.each([
  ['opens an empty list that came with the order', [], ['/pages/address/ztAddressList'], []],
  ['says that a list could not be fetched', undefined, [], ['自提点获取失败']],
])('%s', async (_, points, opened, said) => {
  // Needed by the second case only: `findPoints` returns a confirmed list without a request.
  openShop().reply('ORDERTK/order/v1/getSelfTakeInfo', { returnCode: 0, object: '[]' })
  const push = vi.spyOn(host, 'push').mockResolvedValue(true)
  const record = ref({ ...blankRecord, codes: 'S1', delivery: 'point' as const, points })
  await useDestination(record, firstChoices(blankRecord)).openPoints()
  expect(push.mock.calls.map(([address]) => address)).toEqual(opened)
  expect(toast.mock.calls.flat()).toEqual(said)
})
