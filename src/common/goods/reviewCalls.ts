export interface Review {
  id: string
  nickName?: string | null
  headImage?: string | null
  /** 0: the member wants to stay unnamed. */
  isOpen: number
  createdAt: string
  content?: string | null
  /** Hearts, up to 5. */
  rate: number | string
  imageUrlList?: string[] | null
  /** 1: shown on the goods' page. */
  isTop?: number
  /** Options of the goods that was bought. */
  singleProps?: string | null
  /** Of the shop. */
  replyList?: { content: string }[] | null
}

declare module '@/common/calls' {
  interface Calls {
    'ORDERTK/comments/v1/findByProductCode': {
      fields: {
        productCode: string
        /** From 1. */
        pageNo: number
        pageSize: number
        hasImage?: boolean
        /** 1 best, 2 good, 3 bad. */
        level?: number
      }
      reply: Reply<{
        result: Review[] | null
        totalCount: number
        /** Some are chosen for the goods' page. */
        commentisTop?: boolean
        best: number
        good: number
        bad: number
        hasImageCount: number
        bestPercent?: number | string
      } | null>
    }
  }
}
