/*
 * Checks that the heart ends up filled after a success and after the refusal for an already
 * collected product, but stays empty after another refusal.
 */
import { expect, it } from 'vitest'
import { openShop } from '@gateway/testing'
import { useHeart } from './useHeart'

it.each([
  { returnCode: 0, isCollected: true },
  { returnCode: -101202, isCollected: true },
  { returnCode: -2, isCollected: false },
])('after the code $returnCode the product is collected: $isCollected', async ({ returnCode, isCollected }) => {
  openShop().reply('MEMBERTK/collect/v1/add', { returnCode })
  const heart = useHeart(() => ({ singleCode: 'S1', groupCode: 'T1' }))

  await heart.toggle()

  expect(heart.isCollected.value).toBe(isCollected)
})
