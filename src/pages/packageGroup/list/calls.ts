/*
 * Types the request that fetches one campaign's configuration by its id.
 */
import type { GroupConfig } from '../calls'

declare module '@/common/calls' {
  interface Calls {
    'MARKETINGTK/group/findGroupConfig': { fields: { configId: string }; reply: Reply<GroupConfig | null> }
  }
}
