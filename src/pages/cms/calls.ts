import type { ZoneSection } from './useSupermarket'

declare module '@/common/calls' {
  interface Calls {
    'MARKETINGTK/prt/life/zone/v1/getByConfigId': {
      fields: { configId: string }
      reply: Reply<{ activityName: string; detail: ZoneSection[] | null } | null>
    }
  }
}
