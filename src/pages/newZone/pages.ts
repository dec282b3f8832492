import type { PageRow } from '@/host'

export default {
  newZonePage: { title: '新人专区' },
  newZoneLUMOGPage: { title: '禾岚购新人专区' },
  testnewZonePege: { title: '新人专区' },
} satisfies Record<string, PageRow>
