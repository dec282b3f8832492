import { listOf } from '@/common/values/listOf'
import { textOf, type Sent } from '@/common/values/sentValues'

export interface Review {
  id: string
  nickName?: string | number | null
  headImage?: string | null
  /** 0: anonymous. */
  isOpen?: number
  createdAt: string
  content?: string | null
  /** Hearts, up to 5. */
  rate: number | string
  imageUrlList?: string[] | null
  /** 1: featured on the product page. */
  isTop?: number
  /** Options of the variant that was bought. */
  singleProps?: string | null
  /** The shop's replies. */
  replyList?: { content: string }[] | null
}

/** A flag that is missing means neither yes nor no. */
const flagOf = (sent: Sent) => (sent === null || sent === undefined ? undefined : Number(sent))

/** The reviews of a reply, with their flags as numbers and their words as texts. */
export const readReviews = <Of extends Review>(sent: Of[] | null | undefined): Of[] =>
  listOf(sent).map((review) => ({
    ...review,
    content: textOf(review.content),
    isOpen: flagOf(review.isOpen),
    isTop: flagOf(review.isTop),
  }))
