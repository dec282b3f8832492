/*
 * Builds the table of prepare functions for the kinds that several pages have in common; the flag
 * given to pageFloors is captured by the functions that size or decorate banners for the home tab.
 * Lists pass through withPictures or a similar filter, then nonEmpty turns an empty result into
 * undefined, which makes prepareFloors leave the floor out.
 */
import { prepareGoods, prepareItem, type GoodsSource } from '@/common/goods/goods'
import { listOf } from '@/common/values/listOf'
import { changeUrl } from '@/common/values/secureAddress'
import GoodsFloor from './goodsFloor.vue'
import { linkGrid } from './linkGrid'
import PictureCarousel from './pictureCarousel.vue'
import PictureZones from './pictureZones.vue'
import { drawnBy, nonEmpty, withPictures, type Prepare } from './prepareFloors'
import SpecialCamp from './specialCamp.vue'
import TwoImages from './twoImages.vue'

function goodsFloor(data: GoodsSource[], title = '', isGrid = false) {
  // Gaps are removed before prepareItem runs on the entries. With nothing left the result is
  // undefined, so a title never stands alone.
  const items = nonEmpty(listOf(data).filter(Boolean).map(prepareItem))
  return items && drawnBy(GoodsFloor, { items, title, isGrid })
}

/**
 * The floors that the home tab and the configured content pages share. On the home tab a banner is as high as its
 * editors say, and carries the festival's gift.
 */
export const pageFloors = (isOnHome = false): Prepare => ({
  // The picture and its links come from the floor itself, because data is null for this kind. A
  // height that is missing, zero or not numeric becomes undefined.
  new_more_image: ({ img_url, imageHeight, protocolList, title = '活动' }) =>
    img_url
      ? drawnBy(PictureZones, {
          picture: changeUrl(img_url),
          height: Number(imageHeight) || undefined,
          links: listOf(protocolList).map(({ app_url }) => app_url),
          label: title,
          kind: 'new_more_image',
          isOnHome,
        })
      : undefined,

  new_banner_1image({ data }) {
    const [banner] = withPictures(data)
    if (!banner) return
    // This title is a marker, not a caption: it is replaced by the default label, and on the home
    // tab it turns on the badge.
    const isFestival = banner.title === 'shuangshiyi'
    return drawnBy(PictureZones, {
      picture: banner.img_url,
      height: (isOnHome && Number(banner.imageHeight)) || undefined,
      links: [banner.app_url],
      label: (!isFestival && banner.title) || '活动',
      kind: 'new_banner_1image',
      hasBadge: isOnHome && isFestival,
    })
  },

  new_carousel({ data }) {
    const slides = nonEmpty(withPictures(data))
    return slides && drawnBy(PictureCarousel, { slides, isOnHome })
  },

  new_banner_2image({ data }) {
    const dataList = nonEmpty(withPictures(data))
    return dataList && drawnBy(TwoImages, { dataList })
  },

  new_hot_brand: linkGrid('new_hot_brand', false),
  new_hot_class: linkGrid('new_hot_class', true),

  // Only the first campaign is drawn. An empty list leaves it undefined, which the optional
  // chaining below turns into an early return.
  new_special_camp({ data: [campaign] }) {
    if (!campaign?.img_url && !campaign?.products?.length) return
    return drawnBy(SpecialCamp, {
      img_url: changeUrl(campaign.img_url),
      app_url: campaign.app_url,
      dataList: withPictures(campaign.products).map((goods) => ({
        ...goods,
        // A getter, so that it follows a start-up configuration that arrives later.
        get price() {
          // The getter stands after the spread, so it replaces the sent price. It reads the
          // captured goods, because reading its own price would call the getter again.
          return prepareGoods(goods).cardOriginPrice
        },
      })),
    })
  },

  new_like_group_product_one: ({ data }) => goodsFloor(data),
  new_hot_group_product: ({ title, data }) => goodsFloor(data, title),
  // This kind has its heading in title_string and is the only one of the three that is drawn as a
  // grid.
  new_like_group_product_two: ({ title_string, data }) => goodsFloor(data, title_string, true),
})
