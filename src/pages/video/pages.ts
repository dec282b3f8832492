/*
 * Describes the two pages; only `showImage` sets `titleBar`.
 */
import type { PageRow } from '@/host'

export default {
  videoDisplay: { title: '视频播放', background: '#000' },
  showImage: { title: '禾岚实体卡充值使用说明', name: '购物卡操作说明书', titleBar: true },
} satisfies Record<string, PageRow>
