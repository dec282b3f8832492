/*
 * Holds curated posts and reviews in one map by id and answers the questions of listing, liking
 * and searching. Likes of the shop's members are kept apart from the posts, so replacing a post
 * under its id does not lose them. A post is stored at once but listed only when its release time
 * has come, without any further step.
 */
import { Refusal, slice, type Shop } from '../../kit'
import { demoPosts } from './demoPosts'
import { pastTrialReviews } from './demoTrials'
import type { Post } from './post'

/**
 * The reviews come second, so a review would win over a demo post with the same id.
 */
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

/**
 * Adds the members' likes to the post's own number: 31 and two members make 33.
 */
export function likesOf(shop: Shop, { id, likes }: Post, memberId = '') {
  const members = fans(shop).get(id)
  return { count: likes + (members?.size ?? 0), isLiked: members?.has(memberId) ?? false }
}

/**
 * `delete` returns false if the member was not in the set, and only then is the like added. The
 * set is stored afterwards because it may have just been created.
 */
export function toggleLike(shop: Shop, id: string, memberId: string) {
  const post = findPost(shop, id)
  if (!post) throw new Refusal('内容不存在')
  const members = fans(shop).get(id) ?? new Set()
  if (!members.delete(memberId)) members.add(memberId)
  fans(shop).set(id, members)
  return post
}

/**
 * Missing fields join as empty text, so both kinds of review can share this list.
 */
const wordsOf = (post: Post) =>
  post.template === 'D' ? post.text : [post.title, post.text, post.html, post.body?.map(({ txt }) => txt)].join()

export const mentions = (post: Post, words: string) => wordsOf(post).toLowerCase().includes(words.toLowerCase())
