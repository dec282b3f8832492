/** One block of a post's body. The editors write one member; readers take both, in their order. */
export interface BodyElement {
  txt?: string
  /** A full address. */
  img?: string
}

/** A picture or video of a curated post, tied to one product. */
export interface CoverItemRecord {
  id?: string | number
  showType?: string
  /** The full address of the video, or of the picture. */
  videoUrl?: string
  /** A video's poster. */
  imgUrl?: string
  /** Despite their names, the pixel size of a picture. */
  videoImgweight?: number | string
  videoImgHeight?: number | string
  /** The pixel size of a video's poster. */
  imgweight?: number | string
  imgHeight?: number | string
  singleCode?: string
}

export interface LikeRecord {
  /** "L" liked, "U" not liked. */
  likeStatus?: string | null
  agreeNum?: number | null
}

/** Emoji in its texts are coded: see `uncodeUtf16`. */
export interface ContentPost extends LikeRecord {
  id?: string | number
  /** "D" curated post, "I" picture review, "V" video review. */
  template?: string
  title?: string
  /** Plain text, except in a picture review: JSON if written in the app, otherwise HTML. */
  content?: string
  contentJSONObject?: BodyElement[] | null
  /** "mobile" if written in the app. */
  evaluationSource?: string
  /** Relative to the image root. */
  coverImage?: string[] | null
  /** The first element is the pixel size of the first `coverImage`. */
  imgSizeJSONObject?: { imgweight?: number | string; imgHeight?: number | string }[] | null
  /** Relative to the video root. */
  videoUrl?: string
  coverSingleCode?: string[] | null
  coverImageObject?: CoverItemRecord[] | null
  /** The cover item that the request's `itemId` names. */
  checkMktTopic?: CoverItemRecord | null
  /** "Y" for an editors' pick. */
  isChose?: string
  hrefUrl?: string
  headPortrait?: string
  nickName?: string
  releaseTimeStr?: string
}

export interface PostQuery {
  /** 1 picks, 2 new, 3 lists, 4 reviews, 5 campaigns. */
  tabType: number
  currentPage: number
  pageSize?: number
  searchKey?: string
  contentId?: string
  itemId?: string
  trialItemCode?: string
}

declare module '@/common/calls' {
  interface Calls {
    /** `likeStatus` is that of `memberId`. */
    'GROWGRASS/recommend/content/v1/findListByParamsWap': {
      fields: PostQuery & { memberId?: string }
      reply: Reply & { cbls: ContentPost[] | null; totalsNum?: number }
    }
    /** Toggles the like. Post pages send it without the session. */
    'GROWGRASS/recommend/content/v1/agree': {
      fields: { contentId: string; memberId: string }
      reply: Reply & LikeRecord
    }
  }
}
