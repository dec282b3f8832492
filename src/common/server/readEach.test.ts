/*
 * Checks that records which make the reader throw are left out and reported, while an empty title,
 * read as undefined, is just left out.
 */
import { expect, it } from 'vitest'
import { openShop, reportedEvents } from '@gateway/testing'
import { readEach } from './readEach'

it('leaves out the records that cannot be read, and reports them', async () => {
  const shop = openShop()
  const sent = [{ title: ' 面膜 ' }, { title: null }, null, { title: '' }, { title: '牙膏' }]
  expect(readEach(sent, ({ title }) => title!.trim() || undefined)).toEqual(['面膜', '牙膏'])
  await expect.poll(() => reportedEvents(shop)).toMatchObject([{ actionName: 'requestError', errType: 'errRecord' }])
})
