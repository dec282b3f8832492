import type { SavedArticle } from '../editor/calls'

export interface MaterialRecord extends SavedArticle {
  sCode?: string | null
}

export interface SentMaterial {
  template: 'I'
  title: string
  /** The body as JSON. */
  content: string
  sCode: string
  coverImage?: string[]
}

declare module '@/common/calls' {
  interface Calls {
    'GROWGRASS/recommend/privatearea/v1/findSingle': {
      fields: { id: string; sCode?: string; memberId?: string }
      reply: Reply<MaterialRecord | null>
    }
    /** Adds a material, or replaces the one with this `id`; `assessId` is the goods code that it had before. */
    'GROWGRASS/recommend/privatearea/v1/modifySource': {
      fields: SentMaterial & { memberId: string; id?: string; assessId?: string }
      reply: Reply
    }
  }
}
