/*
 * Gives the forwarding pages of this folder their demo queries.
 */
import type { Demos } from '@/host'

export default {
  cmsIndex: '',
  cmsIndexDetail: '',
  'detail/detail': 'codes=S654000191586',
} satisfies Demos
