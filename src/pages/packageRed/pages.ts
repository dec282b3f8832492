/*
 * Gives both pages one title built from `redPacketPersona`, but a separate report name and file
 * name each.
 */
import type { PageRow } from '@/host'
import { settings } from '@settings'

export default {
  'pages/rule': {
    title: `${settings.redPacketPersona}发红包`,
    name: `${settings.redPacketPersona}发红包规则页`,
    fileName: 'packageRedRule',
  },
  'pages/index': {
    title: `${settings.redPacketPersona}发红包`,
    name: `${settings.redPacketPersona}发红包主页`,
    fileName: 'packageRedIndex',
  },
} satisfies Record<string, PageRow>
