import type { Review } from '@/common/goods/reviewRecords'

/** A review as its author sees it. */
export interface OwnReview extends Review {
  orderItemId: string
  singleCode: string
  /** Below the image root. */
  singleImage: string
  productName: string
  salesPrice: number | string
  /** 1: everybody can read it. */
  isView: number
  /** The moderation results, once there are any. */
  textSuggestion?: 'pass' | 'block' | null
  imgSuggestion?: 'pass' | 'block' | null
}

/** A review of one order line, as it is sent. */
export interface SentReview {
  /** The order line's id. */
  itemId: string
  content: string
  rate: number
  isOpen: number
  /** Paths joined by ",". */
  imageUrls?: string
  /** The id of the review that is edited. */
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
