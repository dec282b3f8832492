import { settings } from '@settings'
import { get_wednesday_share, getMSSharePainting } from './flashLists'
import { share_good_iamge_app } from './goods'
import { getMySharePainting, getZeroActivityPainting } from './invitation'
import type { Painting, PosterFacts } from './painting'
import {
  get11RedSharePainting,
  get520RedSharePainting,
  get618RedSharePainting,
  getActivityPainting,
  getRedPackgageSharePainting,
} from './redPackets'

/**
 * Poster templates by the `share_type` that a page passes to its share sheet. Add a row for a new type; each template
 * defines the shape of its `info`.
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
  红包活动: getActivityPainting,
  [`${settings.redPacketPersona}发红包`]: getRedPackgageSharePainting,
  '520膨胀红包': get520RedSharePainting,
  '618膨胀红包': get618RedSharePainting,
  '11膨胀红包': get11RedSharePainting,
}
