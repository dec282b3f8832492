import { computed, ref } from 'vue'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { likeInList } from '../post/like'
import { usePostList } from '../post/postList'
import { REVIEW_TAB } from '../post/posts'
import { useReviewList } from '../post/reviews'
import { toFeedPost } from './feedPosts'

/** A tab's name is its index; the server counts from 1. */
export const TABS = ['精选', '上新', '清单', '测评', '活动'].map((title, name) => ({ name, title }))

/** Milliseconds after a like in which no other is sent: a double tap would take it back. */
const LIKE_PAUSE = 1000

export function useFeed() {
  const tab = ref(0)
  const showsReviews = computed(() => tab.value + 1 === REVIEW_TAB)
  const reviews = useReviewList()
  const posts = usePostList(() => tab.value + 1, toFeedPost)
  const list = computed(() => (showsReviews.value ? reviews : posts))
  let isLiking = false

  function choose(chosen: number) {
    tab.value = chosen
    return list.value.loadFirst()
  }

  async function like(id: string) {
    if (!id || !requireLogin()) return
    if (isLiking) return void showPrompt.LUMOshowToast('请稍后...')
    isLiking = true
    await likeInList(list.value.rows, id)
    setTimeout(() => (isLiking = false), LIKE_PAUSE)
  }

  return { tab, showsReviews, posts, reviews, list, choose, like }
}
