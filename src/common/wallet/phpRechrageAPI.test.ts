/*
 * Runs the balance query against a simulated shop and checks what it leaves in local storage and
 * the system store, both for a repeated query and for a reply that comes after logout.
 */
import { expect, it } from 'vitest'
import { forgetSession } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { systemStore } from '@/store/system'
import { holdNext, openShop } from '@gateway/testing'
import { phpRechrageAPI } from './phpRechrageAPI'

const PATH = 'RODUvo/yx/api/Rechrage/queryBalance'

it('stops querying once a card has been topped up', async () => {
  const shop = openShop()
  systemStore.updateBalanceRechargeCount(0)
  shop.reply(PATH, { code: 0, object: { balanceCount: 0 } })
  await phpRechrageAPI.queryBalance(1, '13800138000')
  expect(systemStore.state.balanceRechargeCount).toBe(0)

  shop.reply(PATH, { code: 0, object: { balanceCount: 2 } })
  await phpRechrageAPI.queryBalance(1, '13800138000')
  const { object } = await phpRechrageAPI.queryBalance(1, '13800138000')
  expect(object!.balanceCount).toBe(2)
  expect(systemStore.state.balanceRechargeCount).toBe(1)
  // Two calls for three queries: the 0 was not stored, so the second query asked again; its 2 was
  // stored and answered the third.
  expect(shop.calls(PATH)).toHaveLength(2)
})

it('keeps nothing of a member who has logged out meanwhile', async () => {
  const shop = openShop()
  shop.reply(PATH, { code: 0, object: { balanceCount: 2 } })
  const late = holdNext(shop, PATH)
  const query = phpRechrageAPI.queryBalance(1, '13800138000')
  await late.arrived
  // The query noted its session before asking, so the late reply is refused ahead of the lines
  // that store it and raise the count.
  forgetSession()
  late.release()
  await expect(query).rejects.toThrow()
  expect(systemStore.state.balanceRechargeCount).toBe(0)
  expect(localStore.getStorageSync('PHP_QueryBalance')).toBe('')
})
