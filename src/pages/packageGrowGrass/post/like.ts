import { shallowReactive, shallowRef, watch, type Ref } from 'vue'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import type { LikeRecord } from './calls'
import { findPosts } from './posts'

export interface Like {
  isLiked: boolean
  count: number
}

/** Reactive by itself, so that a like redraws one button and not its list. */
export const likeOf = ({ likeStatus, agreeNum }: LikeRecord) =>
  shallowReactive<Like>({ isLiked: likeStatus === 'L', count: Math.max(0, Number(agreeNum) || 0) })

/** What the reply leaves out follows from the state before it. */
function applyReply(like: Like, { likeStatus, agreeNum }: LikeRecord) {
  if (likeStatus) like.isLiked = likeStatus === 'L'
  like.count = Math.max(0, Number(agreeNum ?? like.count + (like.isLiked ? 1 : -1)))
}

/** The last like that the server took, for the lists below a post's page. */
const latest = shallowRef<{ id: string; like: Like }>()

/** Shows a like that was given elsewhere. Likes toggle: with the old heart, the next tap would take it back. */
export function followLikes(findLike: (id: string) => Like | undefined) {
  watch(latest, (given) => given && Object.assign(findLike(given.id) ?? {}, given.like))
}

/** Resolves to the new state. If no answer comes, the post tells whether the server has toggled the like all the same. */
async function sendLike(contentId: string, wasLiked: boolean, login: boolean) {
  const fields = { contentId, memberId: localStore.getMemberID() }
  const sent = request.LumoRequest('GROWGRASS/recommend/content/v1/agree', fields, { login })
  let post: LikeRecord | undefined
  async function hasChanged() {
    post = (await findPosts({ tabType: 1, currentPage: 1, contentId })).posts[0]
    return !!post && (post.likeStatus === 'L') !== wasLiked
  }
  return (await ensureDone(sent, hasChanged)) ?? post!
}

/** `findLike` runs again when the reply is there: the post may have been loaded again meanwhile. */
async function toggleLike(contentId: string, findLike: () => Like | undefined, login: boolean) {
  if (!requireLogin() || !contentId) return
  try {
    const reply = await sendLike(contentId, !!findLike()?.isLiked, login)
    const like = findLike()
    if (like) {
      applyReply(like, reply)
      latest.value = { id: contentId, like: { ...like } }
    }
    showPrompt.LUMOshowToast(reply.likeStatus === 'L' ? '点赞成功' : '取消点赞成功')
  } catch (error) {
    toastFailure(error)
  }
}

/** Toggles the like of a listed post and toasts the result; a guest gets the login page. Never rejects. */
export const likeInList = (rows: Readonly<Ref<{ id: string; like: Like }[] | undefined>>, id: string) =>
  toggleLike(id, () => rows.value?.find((row) => row.id === id)?.like, true)

/** The same on a post's own page. */
export const likeOnPage = (id: string, like: Like) => toggleLike(id, () => like, false)
