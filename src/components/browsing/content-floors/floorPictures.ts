import { get_flash_gear } from '@/common/campaigns/homeFlash'
import { listOf } from '@/common/values/listOf'
import { pictureAt, sizedPicture } from '@/common/values/pictureSize'
import { changeUrl } from '@/common/values/secureAddress'
import type { CmsFloor } from './cmsFloor'

/** In rpx: the sizes in which floors request their pictures. */
export const GOODS_WIDTH = 152
export const LINK_WIDTH = 160

/** About as many floors as one screen holds. */
const FLOORS_ON_SCREEN = 5

const sized = (addresses: string[], count: number, width: number) =>
  addresses
    .filter(Boolean)
    .slice(0, count)
    .map((address) => sizedPicture(changeUrl(address), width))

const picturesOf = (items: { img_url: string }[] | null) => listOf(items).map((item) => item?.img_url)

function visiblePictures(floor: CmsFloor) {
  switch (floor?.template_id) {
    case 'bg_carousel':
      return sized(picturesOf(floor.data), 1, 0)
    case 'new_hot_class':
      return sized(picturesOf(floor.data), 8, LINK_WIDTH)
    case 'flash': {
      const sessions = listOf(floor.data?.flashList)
      const current = get_flash_gear(sessions, Date.now())
      const items = listOf(current && sessions[current.gear_index]!.itemList)
      const pictures = items.map(({ productImg }) => pictureAt(productImg))
      return sized(pictures, 5, GOODS_WIDTH)
    }
    case 'group_and_kanjia': {
      const bargains = listOf(floor.data?.kanjiaList).map(({ image }) => image)
      return [picturesOf(floor.data?.groupList), bargains].flatMap((half) => sized(half, 2, GOODS_WIDTH))
    }
    default:
      return []
  }
}

/** The addresses of the pictures that the home tab's usual floors show before anybody scrolls. */
export const firstScreenPictures = (floors: CmsFloor[]) => floors.slice(0, FLOORS_ON_SCREEN).flatMap(visiblePictures)
