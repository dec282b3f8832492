/**
 * Types the requests for hot words and for suggestions; both reply with names, or with null.
 */
export type Words = { name: string }[] | null

declare module '@/common/calls' {
  interface Calls {
    'GROWGRASS/recommend/content/v1/findHotSearch': { fields: { pageSize: number }; reply: Reply<Words> }
    'GROWGRASS/recommend/content/v1/findAssociateKey': {
      fields: { searchKey: string; pageSize: number }
      reply: Reply<Words>
    }
  }
}
