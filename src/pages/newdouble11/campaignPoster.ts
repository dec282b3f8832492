/*
 * Gathers a campaign's banner, background colour, QR code and chosen list of pictures, and passes
 * them to `longPainting`.
 */
import { longPainting } from '@/common/share/posters/long'
import { share_url } from '@/common/share/share_url'
import { proportionOf } from '@/components/share/canvasdrawer/drawPainting'
import { writeQuery } from '@/host'
import { firstEntry, type Campaign } from './entries'
import type { PosterList } from './posterList'

/** The long poster. It measures its pictures itself, because the page loads only those that were scrolled to. */
export async function campaignPoster({ id, styles, blocks }: Campaign, list: PosterList) {
  const banner = firstEntry(blocks, 'header')?.image ?? ''
  // Both pictures are measured at once. A `list3` poster has no list picture to measure, so
  // undefined is passed for it.
  const [bannerProportion, listProportion] = await Promise.all([
    proportionOf(banner),
    proportionOf(list.share_type === 'list3' ? undefined : list.poster_list[0]?.image_url),
  ])
  // A list proportion of 0.5 gives heights of 185 and 85; fractions are cut off.
  const posterDetail = {
    ...list,
    id,
    tmpl_content: { special_bg_color: /#[\da-f]{3,6}\b/i.exec(styles.box)?.[0], special_banner_img: banner },
    banner_img_height_bk_list1: Math.trunc(370 * listProportion),
    banner_img_height_bk_list2: Math.trunc(170 * listProportion),
  }
  const qrCode = share_url.get_QRCode_imageurl(writeQuery({ pageId: id }))
  return longPainting(posterDetail, { bannerHeight: 760 * bannerProportion, qrCode })
}
