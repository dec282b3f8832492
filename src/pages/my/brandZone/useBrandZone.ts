/*
 * Loads the sample zone: a product search, and a row of tiles cut from the category tree. Both
 * calls run together, but the page holds back what follows the tiles for a limited time only.
 * `isWaiting` covers that short wait, while `keptTiles` reserves room for as long as the tiles are
 * loading.
 */
import { computed, ref } from 'vue'
import type { ShownGoods } from '@/common/goods/goods'
import type { ListedCategory } from '@/common/goods/listRecords'
import { searchGoods } from '@/common/goods/searchGoods'
import { useLoading } from '@/common/page/loading'
import { loadWithSideBlock } from '@/common/page/sideBlock'
import { request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { pictureAt } from '@/common/values/pictureSize'
import { SIDE_CALL_WAIT, waitAtMost } from '@/common/waiting/waitAtMost'
import travelPicture from '@/static/account/travel.webp'

const SAMPLES_CATEGORY = 'ff8080817be304f6017be30cdbb201c7'
const MOST_TILES = 12

/** The tiles of the sample zone, which is the fourth group of the first department. */
function tilesOf(tree: ListedCategory[] | null) {
  // A missing level in the tree gives an empty list. Nameless categories are removed before the
  // cut, so they take up none of the twelve places.
  const categories = listOf(tree?.[0]?.children?.[3]?.children).filter(({ name }) => name)
  // Labels depend on the position. The second tile keeps three characters of the name and the
  // others two, so "洗发水" becomes "洗发水中小样" in second place and "洗发中小样" in first. The twelfth has a
  // fixed label and picture but still searches by its category's name; with fewer than twelve
  // categories that fixed tile does not appear.
  return categories.slice(0, MOST_TILES).map(({ name, imageUrl }, index) => ({
    searchWord: name === '身体乳旅行装' ? '一次性旅行用品' : name,
    ...(index === MOST_TILES - 1
      ? { label: '一次性旅行品', picture: travelPicture }
      : { label: `${name.slice(0, index === 1 ? 3 : 2)}中小样`, picture: pictureAt(imageUrl) }),
  }))
}

export function useBrandZone() {
  async function findGoods(): Promise<ShownGoods[]> {
    const found = await searchGoods({
      currentPage: 1,
      pageSize: 50,
      sortViewType: false,
      isHaveGoods: true,
      sortType: 11,
      categoryIds: SAMPLES_CATEGORY,
    })
    // An empty result leaves the goods that are already shown. `goods` is declared below, which
    // works because this runs only once a load starts.
    return found.goods.length ? found.goods : (goods.data.value ?? [])
  }

  const goods = useLoading(findGoods, { keepsContent: true })
  const tiles = useLoading(
    async () => tilesOf((await request.LumoRequest('PRODUCTTK/category/v1/findAllShows', {})).object),
    { keepsContent: true },
  )

  /** What follows the tiles waits a moment for them. */
  const isWaiting = ref(true)
  /** Room for tiles that come later, or they would push away what the shopper is about to tap. */
  const keptTiles = computed(() => (tiles.status.value === 'loading' ? MOST_TILES : 0))

  async function load() {
    const loading = loadWithSideBlock(goods, tiles)
    // This wait ends when both calls are done or the time is up, whichever comes first. The second
    // await lets the caller's promise last until the slower call has finished.
    await waitAtMost(SIDE_CALL_WAIT, loading)
    isWaiting.value = false
    await loading
  }

  // `load` replaces the goods' own one, so reloading the goods refreshes the tiles as well.
  return { goods: { ...goods, load }, tiles: tiles.data, keptTiles, isWaiting }
}
