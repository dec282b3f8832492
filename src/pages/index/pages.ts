import { forwardRow } from '@/common/links/forwardRow'
import type { PageRow } from '@/host'

export default {
  cmsIndex: { screen: 'pages/share/homeForward', props: { takesScenes: true } },
  cmsIndexDetail: { screen: 'pages/share/homeForward' },
  'detail/detail': forwardRow('/pages/goodsDetails/goodsDetailsPages', { codes: 'code' }),
} satisfies Record<string, PageRow>
