/*
 * Tests the state of the rows in a pack's list after claims that are granted, refused, partly
 * granted or left without an answer. It uses the real `usePack` and `usePackList` together, with
 * only the shop's replies simulated.
 */
import { expect, it } from 'vitest'
import { changed, lostReply, openShop } from '@gateway/testing'
import { usePack } from './usePack'
import { usePackList } from './usePackList'

const TAKE = 'RODUvo/yx/api/page/takeCoupon2'

/**
 * The list is created before the pack loads, so its watcher sees the load as it does on a page.
 */
async function openPack(pageId: string, shop = openShop()) {
  const pack = usePack({ pageId })
  const list = usePackList(pack)
  await pack.loading.load()
  return { shop, pack, list, states: () => list.rows.value.map(({ state }) => state) }
}

it('keeps a claimed coupon claimed when the rest of the pack is refused', async () => {
  const { list, states } = await openPack('3004')
  await list.claim(list.rows.value[0])
  // Without a row this claims what is still open, so the first coupon isn't asked about again.
  await list.claim()
  expect(states()).toEqual(['claimed', 'refused', 'refused'])
})

it('does not look claimed after a refusal', async () => {
  const { pack, list } = await openPack('3004')
  await list.claim(list.rows.value[1])
  expect(list.rows.value[1]!.problem).toBe('仅限新用户领取')
  expect(pack.isClaimed.value).toBe(false)
})

// Place -1 is no index of the array, so `rows.value[-1]` is undefined and `claim` takes the whole
// list.
it.each([
  { claimed: 'one coupon', place: 0 },
  { claimed: 'the whole list', place: -1 },
])('marks what was granted when the answer to the claim of $claimed got lost', async ({ place }) => {
  const { shop, pack, list, states } = await openPack('3004')
  shop.reply(TAKE, lostReply)
  await list.claim(list.rows.value[place])
  // Only the first coupon was granted in both cases; the others stay open for another try.
  expect(states()).toEqual(['claimed', 'open', 'open'])
  expect(pack.isClaimed.value).toBe(true)
})

it('lists the legacy coupons of a pack without others', async () => {
  const shop = openShop()
  shop.reply(
    'RODUvo/yx/api/page/getActivityData',
    changed(({ data }) => (data.coupon_new_infos = null)),
  )
  expect((await openPack('22976', shop)).states()).toEqual(['open'])
})

it('sends one claim for two taps', async () => {
  const { shop, list } = await openPack('23015')
  await Promise.all([list.claim(list.rows.value[0]), list.claim(list.rows.value[0])])
  expect(shop.calls(TAKE)).toHaveLength(1)
})
