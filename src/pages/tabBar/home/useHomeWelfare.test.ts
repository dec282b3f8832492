/*
 * Loads twice on one instance, first with the shop's default replies, then with an empty coupon
 * list.
 */
import { expect, it, vi } from 'vitest'
import { openShop } from '@gateway/testing'
import { useHomeWelfare } from './useHomeWelfare'

it('shows the floor only while there are coupons to claim', async () => {
  const shop = openShop()
  const onNothing = vi.fn<() => void>()
  const { batches, load } = useHomeWelfare(onNothing)
  await load()
  expect(batches.value?.length).toBeGreaterThan(0)
  expect(onNothing).not.toHaveBeenCalled()

  shop.reply('MARKNEW/mark/coupons/findBatchCode', { returnCode: 0, object: [] })
  await load()
  expect(batches.value).toBeUndefined()
  // Once in total, since the first load found coupons and didn't call it.
  expect(onNothing).toHaveBeenCalledOnce()
})
