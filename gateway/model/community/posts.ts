import type { BodyElement } from '../../../src/pages/packageGrowGrass/post/calls'
import { Refusal, slice, type Shop } from '../../kit'
import { demoPosts } from './demoPosts'
import { pastTrialReviews } from './demoTrials'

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

const posts = slice((shop) => new Map([...demoPosts(shop), ...pastTrialReviews(shop)].map((post) => [post.id, post])))
/** Member ids by post id. */
const fans = slice(() => new Map<string, Set<string>>())

export const findPost = (shop: Shop, id: string) => posts(shop).get(id)

/** Adds a post, or replaces the one with its id. */
export const savePost = (shop: Shop, post: Post) => void posts(shop).set(post.id, post)

/** Newest first. */
export const releasedPosts = (shop: Shop) =>
  [...posts(shop).values()]
    .filter(({ releasedAt }) => releasedAt <= shop.now())
    .sort((first, second) => second.releasedAt - first.releasedAt)

export function likesOf(shop: Shop, { id, likes }: Post, memberId = '') {
  const members = fans(shop).get(id)
  return { count: likes + (members?.size ?? 0), isLiked: members?.has(memberId) ?? false }
}

export function toggleLike(shop: Shop, id: string, memberId: string) {
  const post = findPost(shop, id)
  if (!post) throw new Refusal('内容不存在')
  const members = fans(shop).get(id) ?? new Set()
  if (!members.delete(memberId)) members.add(memberId)
  fans(shop).set(id, members)
  return post
}

const wordsOf = (post: Post) =>
  post.template === 'D' ? post.text : [post.title, post.text, post.html, post.body?.map(({ txt }) => txt)].join()

export const mentions = (post: Post, words: string) => wordsOf(post).toLowerCase().includes(words.toLowerCase())
