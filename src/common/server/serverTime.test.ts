/*
 * Checks that a reply without a time keeps the offset measured before it.
 */
import { expect, it, vi } from 'vitest'
import { serverNow } from '@/common/storage/localStore'
import { openShop } from '@gateway/testing'
import { HOUR } from '@gateway/time'
import { request } from './request'
import { findServerTime } from './serverTime'

const TIME = 'SNSTC/sns/timestamp'

it('keeps the known time if a reply brings none', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  // The offset is stored in whole seconds, so the clock starts on one.
  const time = Math.round(Date.now() / 1000) * 1000
  vi.setSystemTime(time)
  const shop = openShop()
  shop.reply(TIME, { returnCode: 0, data: time + HOUR })
  await request.readServerTime()
  // `Number(null)` gives second 0, for which `readServerTime` writes nothing.
  shop.reply(TIME, { returnCode: 0, data: null })
  await request.readServerTime()
  expect(serverNow()).toBe(time + HOUR)
  expect(await findServerTime()).toBe(time + HOUR)
})
