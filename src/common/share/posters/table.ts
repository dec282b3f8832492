import { get_wednesday_share, getMSSharePainting } from './flashLists'
import { share_good_iamge_app } from './goods'
import { getMySharePainting, getZeroActivityPainting } from './invitation'
import type { Painting, PosterFacts } from './painting'

/**
 * The poster of each kind of page, by the `share_type` that the page gives to its share sheet. A new kind is one row.
 * What `info` holds is between the page and its template.
 */
export const posters: Record<string, ((facts: PosterFacts<any>) => Painting) | undefined> = {
  商品详情: share_good_iamge_app,
  秒杀详情: share_good_iamge_app,
  团购商品详情: share_good_iamge_app,
  私域团购商品详情: share_good_iamge_app,
  秒杀列表: getMSSharePainting,
  活动秒杀列表: get_wednesday_share,
  我的邀请: getMySharePainting,
  '0元抽大牌': getZeroActivityPainting,
}
