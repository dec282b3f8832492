/*
 * Declares pages that only lead on: two share the homeForward screen, the third maps codes to code
 * for the product page.
 */
import { forwardRow } from '@/common/links/forwardRow'
import type { PageRow } from '@/host'

export default {
  cmsIndex: { name: '首页中转', screen: 'pages/share/homeForward', props: { takesScenes: true } },
  cmsIndexDetail: { name: '首页中转', screen: 'pages/share/homeForward' },
  'detail/detail': {
    name: '商品详情中转',
    ...forwardRow('/pages/goodsDetails/goodsDetailsPages', { codes: 'code' }),
  },
} satisfies Record<string, PageRow>
