/** A picture post as the server returns it for editing. Emoji in its texts are coded. */
export interface SavedArticle {
  title?: string | null
  /** Relative to the image root. */
  coverImage?: string[] | null
  /** The body: see `parseBody`. */
  contentJson?: string | null
}

export interface SavedReview extends SavedArticle {
  /** "I" pictures, "V" video; the first `coverImage` is a video's cover. */
  template?: string
  videoUrl?: string | null
  /** A video's text. */
  content?: string | null
}

export interface SentReview {
  template: 'I' | 'V'
  /** The main pictures, or a video's cover. */
  coverImage: string[]
  title?: string
  /** The body as JSON, or a video's text. */
  content: string
  videoUrl?: string
}

declare module '@/common/calls' {
  interface Calls {
    'GROWGRASS/recommend/content/v1/getAssessDetail': {
      fields: { assessId: string; memberId: string }
      reply: Reply<SavedReview | null>
    }
    /** `trialAutId` is the trial application; `assessId` the review that is being changed. */
    'GROWGRASS/recommend/content/v1/saveOrUpdateAssess': {
      fields: SentReview & { memberId: string; trialAutId: string; assessId?: string }
      reply: Reply
    }
    /** An object key, and the token for one upload under it. */
    'ORDERTK/trial/v1/getQiniuInfo': {
      fields: Record<string, never>
      reply: Reply<{ qiniuKey?: string; qiniuToken?: string } | null>
    }
  }
}
