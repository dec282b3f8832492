import type { PageRow } from '@/host'

export default {
  cmsIndex: {},
  cmsIndexDetail: {},
  'detail/detail': {},
} satisfies Record<string, PageRow>
