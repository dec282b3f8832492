/*
 * Turns the content blocks of the home tab into components with their props, one function for each
 * kind of block. The functions of `pageFloors` are spread in first, so a kind defined here
 * replaces the one of the same name there. Where a block has too little to show, its function
 * hands over no component. Pairs of promotions are first brought into the common shape of a
 * `Half`, so that one component can draw them all.
 */
import { changeUrl } from '@/common/formatString'
import { get_flash_gear } from '@/common/homeFlash'
import { localStore, serverNow } from '@/common/localStore'
import type { FlashItem, GroupItem } from './cmsFloor'
import type { Half } from './half.vue'
import NewFlash from './newFlash.vue'
import OverturnCommodity from './overturnCommodity.vue'
import { pageFloors, some, withPictures } from './pageFloors'
import PictureCarousel from './pictureCarousel.vue'
import { drawnBy, type Prepare } from './prepareFloors'
import Samples from './samples.vue'
import SamplesTwo from './samplesTwo.vue'
import TwoHalves from './twoHalves.vue'

const groupHalf = (groups: GroupItem[], link: string): Half => ({
  title: '超值拼团',
  badge: '全场底价',
  look: 'red',
  link,
  goods: withPictures(groups).map(({ img_url }) => ({ picture: img_url })),
})

/**
 * Unlike the group half, this one keeps every item and puts the picture host in front of its path.
 */
const flashHalf = (items: FlashItem[], link: string): Half => ({
  title: '每日特价',
  badge: '精选好物',
  look: 'red',
  link,
  goods: items.map(({ productImg, price }) => ({
    picture: localStore.getUrlImage() + productImg,
    text: `¥${price}`,
  })),
})

const twoHalves = (kind: string, halves: Half[]) => drawnBy(TwoHalves, { kind, halves })

/** The page path of a block may lack its first "/". */
const asPath = (path: string) => (path.startsWith('/') ? path : `/${path}`)

/** The floors of the home tab. */
export const homeFloors: Prepare = {
  ...pageFloors,

  bg_carousel({ data }) {
    // Pictures are filtered before the cut, so entries dropped by the filter don't use up one of
    // the eight places.
    const slides = some(withPictures(data).slice(0, 8))
    return slides && drawnBy(PictureCarousel, { slides, interval: 6000, isBanner: true })
  },

  flash({ app_url = '', data: { flashList } }) {
    return get_flash_gear(flashList, serverNow()) && drawnBy(NewFlash, { sessions: flashList, link: app_url })
  },

  group_and_kanjia({ data: { groupList, kanjiaList, group_app_url, kanjia_app_url } }) {
    const bargains: Half = {
      title: '砍价享好礼',
      badge: '专享福利',
      look: 'brand',
      link: kanjia_app_url,
      goods: kanjiaList.map(({ image, sale_price }) => ({ picture: changeUrl(image), text: `低至¥${sale_price}` })),
    }
    // A half without goods is dropped and the other may stand alone, unlike in `flash_and_group`,
    // which needs both.
    const halves = some([groupHalf(groupList, group_app_url), bargains].filter(({ goods }) => goods.length))
    return halves && twoHalves('group_and_kanjia', halves)
  },

  flash_and_group({ data }) {
    // Only the first session counts; without one the list is empty and the whole floor is left out
    // below.
    const items = data.flashList.flashList[0]?.itemList ?? []
    const halves = [flashHalf(items, data.flash_app_url), groupHalf(data.groupList, data.group_app_url)]
    if (halves.some(({ goods }) => !goods.length)) return
    // Compared as numbers, since as text "10" would come before "9". With equal values the flash
    // half stays first. `reverse` works in place, which is harmless on an array made just above.
    return twoHalves('flash_and_group', Number(data.group_sort) > Number(data.flash_sort) ? halves.reverse() : halves)
  },

  flip_single_group_product_one({ data }) {
    const goods = withPictures(data)
    // At least two full groups of four are needed. Goods beyond the last full group are left out:
    // 11 goods give two groups, and three are not shown.
    if (goods.length < 8) return
    const groups = Array.from({ length: Math.floor(goods.length / 4) }, (_, group) =>
      goods.slice(4 * group, 4 * group + 4),
    )
    return drawnBy(OverturnCommodity, { groups })
  },

  hotcommodity({ data }) {
    const blocks = data.map((block) => ({
      ...block,
      jumpUrl: asPath(block.jumpUrl),
      // Shorter ones are leftovers of an emptied field.
      imgUrl: (block.imgUrl ?? '').length > 6 ? changeUrl(block.imgUrl) : '',
      products: withPictures(block.products),
    }))
    // Blocks after the second are ignored, and a single one gets a component of its own.
    const [first, second] = blocks
    if (!first) return
    return second ? drawnBy(SamplesTwo, { blocks: [first, second] }) : drawnBy(Samples, { block: first })
  },

  welfare: () => 'by page',
  new_goodstab: () => 'by page',
}
