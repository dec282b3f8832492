import type { PageRow } from '@/host'
import { settings } from '@settings'

export default {
  'pages/rule': { title: `${settings.redPacketPersona}发红包` },
  'pages/index': { title: `${settings.redPacketPersona}发红包` },
} satisfies Record<string, PageRow>
