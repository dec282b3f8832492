import { changeUrl } from '@/common/base/formatString'
import { listOf } from '@/common/base/listOf'
import { get_flash_gear } from '@/common/campaigns/homeFlash'
import { localStore, serverNow } from '@/common/storage/localStore'
import type { CmsFloor, FlashItem, GroupItem } from './cmsFloor'
import type { Half } from './half.vue'
import { linkGrid } from './linkGrid'
import NewFlash from './newFlash.vue'
import PictureCarousel from './pictureCarousel.vue'
import { drawnBy, prepareFloors, some, withPictures, type Prepare } from './prepareFloors'
import TwoHalves from './twoHalves.vue'

const groupHalf = (groups: GroupItem[] | null, link: string): Half => ({
  title: '超值拼团',
  badge: '全场底价',
  look: 'red',
  link,
  goods: withPictures(groups).map(({ img_url }) => ({ picture: img_url })),
})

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

/** The floors with which the home tab usually begins: its first load carries no others. */
const firstFloors: Prepare = {
  bg_carousel({ data }) {
    const slides = some(withPictures(data).slice(0, 8))
    return slides && drawnBy(PictureCarousel, { slides, interval: 6000, isBanner: true })
  },

  flash({ app_url = '', data: { flashList } }) {
    const sessions = flashList ?? []
    return get_flash_gear(sessions, serverNow()) && drawnBy(NewFlash, { sessions, link: app_url })
  },

  group_and_kanjia({ data: { groupList, kanjiaList, group_app_url, kanjia_app_url } }) {
    const bargains: Half = {
      title: '砍价享好礼',
      badge: '专享福利',
      look: 'brand',
      link: kanjia_app_url,
      goods: (kanjiaList ?? []).map(({ image, sale_price }) => ({
        picture: changeUrl(image),
        text: `低至¥${sale_price}`,
      })),
    }
    const halves = some([groupHalf(groupList, group_app_url), bargains].filter(({ goods }) => goods.length))
    return halves && twoHalves('group_and_kanjia', halves)
  },

  flash_and_group({ data }) {
    const items = listOf(data.flashList.flashList?.[0]?.itemList)
    const halves = [flashHalf(items, data.flash_app_url), groupHalf(data.groupList, data.group_app_url)]
    if (halves.some(({ goods }) => !goods.length)) return
    return twoHalves('flash_and_group', Number(data.group_sort) > Number(data.flash_sort) ? halves.reverse() : halves)
  },

  new_hot_class: linkGrid('new_hot_class', true),
  welfare: () => 'by page',
  new_goodstab: () => 'by page',
}

/** Prepares the home tab's floors; what draws the rarer ones is fetched before any is shown, so that nothing jumps. */
export async function prepareHomeFloors(floors: CmsFloor[]) {
  if (floors.every((floor) => floor?.template_id in firstFloors)) return prepareFloors(floors, firstFloors)
  const { moreHomeFloors } = await import('./moreHomeFloors')
  return prepareFloors(floors, { ...moreHomeFloors, ...firstFloors })
}
