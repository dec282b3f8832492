/*
 * Runs `toggleReminder` against the test shop with an answer that lacks the reminder's id, so the
 * result must come from the lookup through `findReminder`.
 */
import { expect, it } from 'vitest'
import { changed, openShop } from '@gateway/testing'
import { spyOnPage } from '@tests/spyOnPage'
import { findReminder, toggleReminder } from './flashSale'

const { toast } = spyOnPage()

it('reminds of an item without titles, also when the server sends no id of the reminder', async () => {
  const shop = openShop()
  // The empty title, like the null topic title, is left out of the call's fields.
  const item = { id: '8044-2-0', defaultSkuId: '8044-2-0-0', productTitle: '', price: 99, salePrice: 129 }
  const subject = { item, topicTitle: null, startTime: '2026-05-01 20:00:00' }
  shop.reply(
    'MS/flash/remind/add',
    changed((_, reply) => (reply.object = null)),
  )
  const remindId = await toggleReminder(subject, '')
  expect(remindId).toBeTruthy()
  expect(remindId).toBe(await findReminder(item.id))
  expect(toast.mock.calls).toEqual([['订阅成功，将在开抢前5分钟收到提醒~']])
})
