/*
 * Chooses the table of prepare functions for the home tab and passes the floors to prepareFloors,
 * which applies it in page order. A page made up of the usual kinds needs only the table defined
 * here; a floor of another kind makes it wait for the larger table first. A prepare function
 * returns a component with props, 'slot' for a floor that the page renders, or undefined to leave
 * the floor out.
 */
import { get_flash_gear } from '@/common/campaigns/homeFlash'
import { serverNow } from '@/common/storage/localStore'
import { changeUrl } from '@/common/values/secureAddress'
import type { CmsFloor } from './cmsFloor'
import type { Half } from './half.vue'
import { groupHalf, twoHalves } from './halves'
import { linkGrid } from './linkGrid'
import NewFlash from './newFlash.vue'
import PictureCarousel from './pictureCarousel.vue'
import { drawnBy, prepareFloors, nonEmpty, withPictures, type Prepare } from './prepareFloors'

/** The floors that the home tab usually has. Only these are in the first bundle. */
const firstFloors: Prepare = {
  bg_carousel({ data }) {
    const slides = nonEmpty(withPictures(data).slice(0, 8))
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
        text: sale_price ? `低至¥${sale_price}` : '',
      })),
    }
    // One half with goods is enough for a floor; if both are empty, nonEmpty gives undefined and
    // the floor is left out.
    const halves = nonEmpty([groupHalf(groupList, group_app_url), bargains].filter(({ goods }) => goods.length))
    return halves && twoHalves('group_and_kanjia', halves)
  },

  new_hot_class: linkGrid('new_hot_class', true),
  welfare: () => 'slot',
  new_goodstab: () => 'slot',
}

/** Prepares the home tab's floors. The code of rarer kinds is loaded before any floor shows, so that nothing jumps. */
export async function prepareHomeFloors(floors: CmsFloor[]) {
  // An unknown kind or a null entry fails this test too, so it also triggers the import.
  if (floors.every((floor) => floor?.template_id in firstFloors)) return prepareFloors(floors, firstFloors)
  const { moreHomeFloors } = await import('./moreHomeFloors')
  // The later spread wins: kinds in both tables, such as new_hot_class, use the function from
  // firstFloors.
  return prepareFloors(floors, { ...moreHomeFloors, ...firstFloors })
}
