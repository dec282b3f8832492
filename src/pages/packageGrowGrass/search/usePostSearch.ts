/*
 * Runs the post search and shapes its rows. `word` is what was searched, `boxText` what the box
 * shows and `typed` what the suggestions follow. Typing changes the last two, while `search`
 * brings word and box together, empties `typed` and loads anew.
 */
import { ref } from 'vue'
import { useLoading } from '@/common/page/loading'
import { uncodeUtf16 } from '@/common/values/formatString'
import { listOf } from '@/common/values/listOf'
import { useSuggestions } from '@/components/browsing/search-entry/useSuggestions'
import { onLoad } from '@/host'
import type { ContentPost } from '../post/calls'
import { coverItemsOf } from '../post/coverItems'
import { likeOf } from '../post/like'
import { communityPicture, findPosts, openCommunityPage } from '../post/posts'
import { openReview } from '../post/reviews'
import { suggestWords, usePostHistory } from './searchWords'

function toFoundPost(post: ContentPost) {
  // The first cover item stands for the post; without cover items it is undefined, and so is
  // `itemId`.
  const [item] = coverItemsOf(post)
  return {
    id: String(post.id ?? ''),
    itemId: item?.id,
    template: post.template,
    text: uncodeUtf16(post.template === 'I' ? post.title : post.content),
    isPick: post.isChose === 'Y',
    likes: likeOf(post).count,
    name: post.nickName ?? '',
    picture: post.template === 'D' ? item?.picture : communityPicture(listOf(post.coverImage)[0]),
    isVideo: post.template === 'V' || item?.kind === 'video',
  }
}

export type FoundPost = ReturnType<typeof toFoundPost>

export function openFoundPost({ template, id, itemId }: FoundPost) {
  // A 'D' post without an item opens nothing, since `findPost` on the details page refuses an
  // empty `itemId`.
  if (template === 'I' || template === 'V') openReview(template, id)
  else if (template === 'D' && itemId) openCommunityPage('growGrassDetails', { contentId: id, itemId })
}

/** The first page of posts for a word. Without `firstWord` nothing is searched until the shopper asks. */
export function usePostSearch(firstWord: string | undefined) {
  const word = ref(firstWord)
  const boxText = ref(firstWord ?? '')
  /** Typed since the last search; suggestions cover the results while there is any. */
  const typed = ref('')
  const suggestions = useSuggestions(typed, suggestWords(40))
  const history = usePostHistory()

  const results = useLoading(async () => {
    const query = { tabType: 2, currentPage: 1, searchKey: word.value || undefined }
    return (await findPosts(query, { anonymous: true })).posts.map(toFoundPost)
  })
  // An empty `firstWord` still loads at once, with no search key; undefined is what holds the
  // search back.
  if (firstWord !== undefined) onLoad(results.load)

  function type(text: string) {
    boxText.value = typed.value = text
  }

  function search(next: string) {
    if (next) history.record(next)
    // Set before `loadAnew`, because the loader reads `word` when it runs.
    word.value = boxText.value = next
    typed.value = ''
    return results.loadAnew()
  }

  return { word, boxText, typed, suggestions, results, type, search }
}
