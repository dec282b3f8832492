/*
 * Checks how `withExtras` treats slow side requests: both replies are held back past its wait, so
 * the list starts with the found goods alone and grows as each is released.
 */
import { expect, it } from 'vitest'
import { computed } from 'vue'
import { entryId } from '@/common/goods/goods'
import { findHotGoods } from '@/common/goods/mixGoods'
import { held, openShop } from '@gateway/testing'
import { withExtras } from './recommendations'

it('appends what comes late, and nothing twice', async () => {
  const shop = openShop()
  const found = (await findHotGoods()).slice(0, 2)
  const [lateHot, lateChoice] = [held(), held()]
  shop.reply('ESHK/api/services/user/hotGoods', lateHot.reply)
  shop.reply('DEDEDI/api/cms/index', lateChoice.reply)
  const goods = await withExtras(found)
  const shown = computed(() => goods.map(entryId))
  expect(shown.value).toEqual(found.map(entryId))

  for (const late of [lateChoice, lateHot]) {
    const before = shown.value
    late.release()
    await expect.poll(() => shown.value.length).toBeGreaterThan(before.length)
    // Earlier entries must keep their places, whichever reply comes first.
    expect(shown.value.slice(0, before.length)).toEqual(before)
  }
  expect(new Set(shown.value).size).toBe(shown.value.length)
})
