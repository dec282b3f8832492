import type { CmsFloor } from './cmsFloor'

declare module '@/common/calls' {
  interface Calls {
    /** A content page; its return code is the text "0". */
    'DEDEDI/api/cms/index': {
      fields: { id: string }
      reply: Reply<null> & { page_title: string; data: CmsFloor[] | null }
    }
  }
}
