export interface Review {
  id: string
  nickName?: string | number | null
  headImage?: string | null
  /** 0: anonymous. */
  isOpen: number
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
