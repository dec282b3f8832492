import type { Review } from '@/common/goods/reviewRecords'

/** A review as its writer gets it back. */
export interface OwnReview extends Review {
  orderItemId: string
  singleCode: string
  /** Below the image root. */
  singleImage: string
  productName: string
  salesPrice: number | string
  /** 1: everybody can read it. */
  isView: number
  /** Of the shop's check, once there is one. */
  textSuggestion?: 'pass' | 'block' | null
  imgSuggestion?: 'pass' | 'block' | null
}

/** What is written about one order line. */
export interface SentReview {
  /** Of the order line. */
  itemId: string
  content: string
  rate: number
  isOpen: number
  /** Paths joined by ",". */
  imageUrls?: string
  /** Of the review that is changed. */
  commentId?: string
}

declare module '@/common/calls' {
  interface Calls {
    'ORDERTK/comments/v1/findDoneComments': {
      fields: { pageNo: number; pageSize: number; hasImage: boolean }
      reply: Reply<{ result: OwnReview[] | null; totalCount: number } | null>
    }
    'ORDERTK/comments/v1/batchAdd': {
      /** JSON of a list of `SentReview`. */
      fields: { commentsJson: string }
      reply: Reply
    }
  }
}
