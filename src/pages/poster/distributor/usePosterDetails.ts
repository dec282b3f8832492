/*
 * Loads a linked poster for viewing, and lets `isSharing` become true only while the poster holds
 * 1 to 14 products.
 */
import { ref } from 'vue'
import { useLoading } from '@/common/page/loading'
import { showPrompt } from '@/common/prompts/showPrompt'
import { findLinkedPoster, NO_GOODS } from './posterRecord'

/** As many as the long poster has room for. */
const MAX_SHARED_GOODS = 14

export function usePosterDetails(id: string | undefined) {
  const poster = useLoading(() => findLinkedPoster(id), {
    keepsContent: true,
    onLoaded: ({ poster_list }) => poster_list.length || showPrompt.LUMOshowToast(NO_GOODS),
  })
  const isSharing = ref(false)

  function share() {
    // `count` is undefined until the poster has loaded, so a tap before then gets the same toast
    // as an empty poster.
    const count = poster.data.value?.poster_list.length
    if (!count) showPrompt.LUMOshowToast(NO_GOODS)
    else if (count > MAX_SHARED_GOODS) showPrompt.LUMOshowToast(`最多只能分享${MAX_SHARED_GOODS}个商品`)
    else isSharing.value = true
  }

  return { poster, isSharing, share }
}
