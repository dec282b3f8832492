import type { Demos } from '@/host'

export default {
  'component/payTransferView': '',
} satisfies Demos
