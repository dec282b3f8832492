/*
 * Turns a curated post into slides and ties the slide in view to a product. The route query gives
 * the post, an item and perhaps an index; `toContent` settles the start slide from them once the
 * post is there, and `goodsAt` later matches a slide's code with the goods that `usePostPage`
 * looked up. `hasSwiped` starts false and is returned for the page to set.
 */
import { ref } from 'vue'
import { showPrompt } from '@/common/prompts/showPrompt'
import { uncodeUtf16 } from '@/common/values/formatString'
import { onShareAppMessage, usePage } from '@/host'
import type { ContentPost } from './calls'
import { coverItemsOf, toCoverItem } from './coverItems'
import { isGrassDebug } from './posts'
import { LOOKUP_FAILED } from './usePostGoods'
import { findPost, postShareCard, usePostPage } from './usePostPage'

export function useCuratedPost() {
  const { itemId = '', index = '' } = usePage().query
  const hasSwiped = ref(false)

  function toContent(post: ContentPost) {
    const items = coverItemsOf(post)
    if (!items.length) showPrompt.LUMOshowToast(LOOKUP_FAILED)
    // An empty index parses to NaN, and `items[NaN]` is undefined, so the start falls to the named
    // item, or to 0 when `findIndex` gives -1.
    const tapped = Number.parseInt(index)
    // A shared link names the item, but not its index.
    const named = items.findIndex(({ id }) => id === itemId)
    return {
      items,
      start: items[tapped] ? tapped : Math.max(0, named),
      selected: toCoverItem(post.checkMktTopic ?? {}),
      text: uncodeUtf16(post.content),
      link: post.hrefUrl,
      codes: items.map(({ code }) => code),
    }
  }

  const page = usePostPage({ type: '种草详情', find: (contentId) => findPost(contentId, itemId), toContent })

  /** The product on a slide. Until the first swipe, the first slide has the one that the server selected. */
  function goodsAt(slide: number) {
    // Needs a loaded post. The result is undefined while the goods are still being looked up or if
    // none has the code.
    const { items, start, selected } = page.post.data.value!
    const { code } = slide === start && !hasSwiped.value ? selected : items[slide]!
    return page.goods.list.value.find((goods) => goods.code === code)
  }

  onShareAppMessage(() => {
    const { text = '', selected } = page.post.data.value ?? {}
    const query = { contentId: page.contentId, itemId, menu_active: '0', isDebug: String(isGrassDebug()) }
    return postShareCard(text.length > 1 ? text : '', query, selected?.picture)
  })

  return { ...page, hasSwiped, goodsAt }
}
