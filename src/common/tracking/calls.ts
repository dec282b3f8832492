/**
 * Merges the tracking endpoints into the shared `Calls` interface, so that each path carries the
 * types of its fields and reply.
 */
declare module '@/common/calls' {
  interface Calls {
    'ES/userinfo/search': {
      fields: { searchStr: string; pageStart: number; pageSize: number }
      /** `object` is JSON text of `FoundEvents`. */
      reply: Reply<string | null>
    }

    'ESHK/api/services/airec/productExposure': { fields: { jsonStr: string }; reply: Reply }

    'MEMBERTK/member/v1/updateLoginGuide': {
      via: 'NewLumoRequest'
      fields: { guideNo: string; medrauId: string; CurPageName: string }
      reply: Reply
    }
  }
}
