import type { PageRow } from '@/host'

export default {
  goodsDetailsPages: {},
  goodSkip: {
    title: '美白出游不负春光',
    screen: 'pages/goodsDetails/goodsDetailsPages',
    props: { isOlder: true },
  },
  goodsImage: { title: '公司资质', titleBar: true },
  multipleSubjects: { title: '多主题' },
} satisfies Record<string, PageRow>
