import type { PageRow } from '@/host'

export default {
  cmsIndex: { screen: 'pages/share/homeForward', props: { takesScenes: true } },
  cmsIndexDetail: { screen: 'pages/share/homeForward' },
  'detail/detail': {
    screen: 'pages/share/linkForward',
    props: { to: '/pages/goodsDetails/goodsDetailsPages', rename: { codes: 'code' } },
  },
} satisfies Record<string, PageRow>
