import type { PageRow } from '@/host'

export default {
  videoDisplay: { title: '视频播放' },
  showImage: { title: '禾岚栖町' },
} satisfies Record<string, PageRow>
