/*
 * Describes the poster pages by path, with their titles and the few settings in which they differ.
 */
import type { PageRow } from '@/host'

/**
 * `pages/edit_poster` shows the screen of `poster_move` with `hasFixedOrder` set, and
 * `posterTemplateDetails` in turn refers to `edit_poster`: renaming one of them means changing
 * these references.
 */
export default {
  'pages/posterIndex': { title: '海报列表', titleBar: true },
  'pages/posterDetail': { title: '海报详情', titleBar: true },
  'pages/posterResult': { title: '生成结果', titleBar: true },
  'pages/posterListPage': { title: '海报列表', name: '海报', titleBar: true },
  'pages/newConstructionPoster': { title: '新建海报', titleBar: true },
  'pages/edit_poster': {
    title: '编辑海报',
    titleBar: true,
    screen: 'pages/poster/pages/poster_move',
    props: { hasFixedOrder: true },
  },
  'pages/posterTemplateDetails': { title: '活动详情', name: '海报详情', fileName: 'edit_poster' },
  'pages/previewPoster': { title: '预览海报', titleBar: true },
  'pages/posterCollection': { title: '采集海报', titleBar: true },
  'pages/poster_move': { title: '编辑海报', titleBar: true },
  'component/payTransferView': { name: '支付中转', titleBar: true },
} satisfies Record<string, PageRow>
