/*
 * Extends the shared page floors with the rarer kinds of the home tab, in a table that is imported
 * on demand. Each function reshapes the sent data into props and returns undefined when there is
 * too little to show; data that makes it throw is caught in prepareFloors, which drops only that
 * floor.
 */
import { listOf } from '@/common/values/listOf'
import { pictureAt } from '@/common/values/pictureSize'
import { changeUrl } from '@/common/values/secureAddress'
import type { FlashItem } from './cmsFloor'
import type { Half } from './half.vue'
import { groupHalf, twoHalves } from './halves'
import OverturnCommodity from './overturnCommodity.vue'
import { pageFloors } from './pageFloors'
import { drawnBy, withPictures, type Prepare } from './prepareFloors'
import Samples from './samples.vue'
import SamplesTwo from './samplesTwo.vue'

/** The page path of an entry may lack its first "/". */
const asPath = (path: string) => (path.startsWith('/') ? path : `/${path}`)

const flashHalf = (items: FlashItem[], link: string): Half => ({
  title: '每日特价',
  badge: '精选好物',
  look: 'red',
  link,
  goods: items.map(({ productImg, price }) => ({
    picture: pictureAt(productImg),
    text: price ? `¥${price}` : '',
  })),
})

export const moreHomeFloors: Prepare = {
  ...pageFloors(true),

  flash_and_group({ data }) {
    const items = listOf(data.flashList.flashList?.[0]?.itemList)
    const halves = [flashHalf(items, data.flash_app_url), groupHalf(data.groupList, data.group_app_url)]
    // Both halves need goods here, unlike in group_and_kanjia: one empty list hides the whole
    // floor.
    if (halves.some(({ goods }) => !goods.length)) return
    // Only a larger group_sort puts the groups first, such as 2 against 1. Equal values keep the
    // flash sale first, and so does a value that isn't numeric, since NaN compares false.
    return twoHalves('flash_and_group', Number(data.group_sort) > Number(data.flash_sort) ? halves.reverse() : halves)
  },

  flip_single_group_product_one({ data }) {
    const goods = withPictures(data)
    if (goods.length < 8) return
    // Only full groups of four are built: 13 goods give floor(13 / 4) = 3 groups, and the last
    // item is not shown.
    const groups = Array.from({ length: Math.floor(goods.length / 4) }, (_, group) =>
      goods.slice(4 * group, 4 * group + 4),
    )
    return drawnBy(OverturnCommodity, { groups })
  },

  hotcommodity({ data }) {
    const entries = data.map((entry) => ({
      ...entry,
      jumpUrl: asPath(entry.jumpUrl),
      // Editors leave a few characters in a field that they mean to be empty.
      imgUrl: (entry.imgUrl ?? '').length > 6 ? changeUrl(entry.imgUrl) : '',
      products: withPictures(entry.products),
    }))
    // Entries after the second are ignored; a single entry has its own component.
    const [first, second] = entries
    if (!first) return
    return second ? drawnBy(SamplesTwo, { entries: [first, second] }) : drawnBy(Samples, { entry: first })
  },
}
