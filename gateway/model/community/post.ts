import type { BodyElement } from '../../../src/pages/packageGrowGrass/post/calls'

export interface Picture {
  /** Relative to the image root. */
  path: string
  /** In pixels; unknown for uploads. */
  width?: number
  height?: number
}

/** Texts are stored as they were sent, with coded emoji. */
interface PostBase {
  id: string
  nickName: string
  /** A full address, or a path relative to the image root or the origin; may be empty. */
  avatar: string
  /** Until then the post is found only by its id. */
  releasedAt: number
  /** Those of other people; the shop's members add theirs. */
  likes: number
}

export interface CuratedPost extends PostBase {
  template: 'D'
  text: string
  /** With a `video`, `picture` is its poster. */
  items: { id: string; code: string; picture: Picture; video?: string }[]
  isPick: boolean
  isCampaign: boolean
  link: string
}

/** A picture review ("I") has `title` and `body` or `html`, a video review ("V") `text` and `video`. */
export interface ReviewPost extends PostBase {
  template: 'I' | 'V'
  pictures: Picture[]
  codes: string[]
  trialItemCode?: string
  title?: string
  body?: BodyElement[]
  html?: string
  text?: string
  /** Relative to the video root. */
  video?: string
}

export type Post = CuratedPost | ReviewPost
