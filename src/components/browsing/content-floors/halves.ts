/*
 * Turns group items into one half and wraps finished halves for the component that draws them; a
 * null list gives a half with empty goods, which callers test for.
 */
import type { GroupItem } from './cmsFloor'
import type { Half } from './half.vue'
import { drawnBy, withPictures } from './prepareFloors'
import TwoHalves from './twoHalves.vue'

export const groupHalf = (groups: GroupItem[] | null, link: string): Half => ({
  title: '超值拼团',
  badge: '全场底价',
  look: 'red',
  link,
  goods: withPictures(groups).map(({ img_url }) => ({ picture: img_url })),
})

export const twoHalves = (kind: string, halves: Half[]) => drawnBy(TwoHalves, { kind, halves })
