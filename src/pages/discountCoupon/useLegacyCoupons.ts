import { ref } from 'vue'
import { findHeldLegacyCoupons } from '@/common/coupons/heldCoupons'
import { usePagedList } from '@/common/page/pagedList'
import { showPrompt } from '@/common/prompts/showPrompt'
import { newestOnly } from '@/common/waiting/newestOnly'

/** The service's `status` for each tab. */
export const USABLE = 0
export const INVALID = 3
type Tab = typeof USABLE | typeof INVALID

/** Milliseconds after a response in which a tap on a tab loads nothing. */
const PAUSE = { afterSuccess: 1000, afterFailure: 2000 }

/** The member's 禾岚券: those that can be used, and those that no longer can. */
export function useLegacyCoupons() {
  const tab = ref<Tab>(USABLE)
  const lists = { [USABLE]: useTabList(USABLE, 50), [INVALID]: useTabList(INVALID, 20) }
  const startRequest = newestOnly()
  let isPaused = false

  function useTabList(status: Tab, pageSize: number) {
    return usePagedList({
      pageSize,
      async loadPage(pageIndex) {
        const isNewest = startRequest()
        let pause = PAUSE.afterFailure
        isPaused = true
        try {
          const page = await findHeldLegacyCoupons({ pageSize, pageIndex, status })
          pause = PAUSE.afterSuccess
          return page
        } finally {
          setTimeout(() => isNewest() && endPause(), pause)
        }
      },
      idOf: ({ couponNo }) => couponNo,
    })
  }

  function endPause() {
    isPaused = false
    // A tab that was first chosen during the pause still shows its skeleton.
    if (lists[tab.value].status.value === 'loading') void load()
  }

  async function selectTab(next: Tab) {
    tab.value = next
    if (isPaused) showPrompt.LUMOshowToast('操作过快，请稍后')
    else await lists[next].loadFirst()
  }

  async function load() {
    await lists[tab.value].loadOnce()
  }

  return { tab, lists, load, selectTab }
}
