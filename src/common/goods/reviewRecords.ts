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
