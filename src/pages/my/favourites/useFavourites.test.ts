import { expect, it } from 'vitest'
import { collect, favouritesOf, uncollect } from '@gateway/model/goods/favourites'
import { allGoods } from '@gateway/model/goods/goods'
import { DEMO_MOBILE, findMember } from '@gateway/model/member/members'
import { openShop } from '@gateway/testing'
import { useFavourites } from './useFavourites'

function openFavourites() {
  const { shop } = openShop()
  const { list, goods } = useFavourites()
  return { shop, member: findMember(shop, DEMO_MOBILE)!, list, codes: () => goods.value.map(({ code }) => code) }
}

it('keeps the order of the favourites, and drops a removed one on return', async () => {
  const { shop, member, list, codes } = openFavourites()
  await list.loadFirst()
  await list.loadNext()
  expect(codes()).toEqual(favouritesOf(shop, member))

  uncollect(shop, member, codes()[2]!)
  await list.reloadAsLong()
  expect(codes()).toEqual(favouritesOf(shop, member))
})

it('ends after 48 favourites, and goes on past a page of unknown products', async () => {
  const { shop, member, list, codes } = openFavourites()
  for (const { code } of allGoods(shop).slice(0, 44)) collect(shop, member, code)
  for (let gone = 0; gone < 16; gone++) collect(shop, member, `GONE${gone}`)

  await list.loadFirst()
  for (let reach = 0; reach < 4; reach++) await list.loadNext()

  expect(codes()).toEqual(favouritesOf(shop, member).slice(16, 48))
  expect(list.tail.value).toBe('end')
})
