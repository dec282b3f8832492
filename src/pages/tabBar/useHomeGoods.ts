/*
 * Searches the goods for the selected tab and publishes them through refs. On the first tab a
 * logged-in member also triggers `loadHot` and `loadChosen`, which leave their results in the
 * shared `hot` and `chosen` for `show` to mix in. Each `load` takes its own check from `ask` and
 * consults it before publishing, so an overtaken answer changes nothing.
 */
import { ref, shallowRef } from 'vue'
import { newestOnly } from '@/common/base/newestOnly'
import type { ShownItem } from '@/common/goods/goods'
import { searchGoods } from '@/common/goods/searchGoods'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure, request } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { goodsTabList, mixGoods, type ChosenItem } from './homeGoods'

/** How long the found goods wait for those that join them, so that the list does not change under the eyes. */
const PATIENCE = 800

/** The goods below the tabs; those of the content page `choice` join the first tab's. */
export function useHomeGoods(choice: () => Promise<string | undefined>) {
  const tab = ref(0)
  const goods = shallowRef<ShownItem[]>([])
  const status = ref<'loading' | 'ready' | 'failed'>('loading')
  const ask = newestOnly()
  let hot: { of?: string; goods: ShownItem[] } = { goods: [] }
  let chosen: ChosenItem[] = []

  async function loadHot() {
    const of = localStore.getMemberID()
    // `hot.of` is set only once goods were found, so an empty or failed attempt is repeated at the
    // next load.
    if (hot.of === of) return
    // Cleared before the requests, or a failure would leave the former member's goods in the mix.
    hot = { goods: [] }
    const { LogonWithoutPassword } = await import('@/common/member/LogonWithoutPassword')
    const codes = await LogonWithoutPassword.get_hotGoods()
    if (!codes?.length) return
    const found = await searchGoods({ pageSize: 48, currentPage: 1, isHaveGoods: true, singleCodes: codes.join() })
    if (found.goods.length) hot = { of, goods: found.goods }
  }

  async function loadChosen() {
    const id = await choice()
    if (!id) return
    const { data } = await request.LumoRequest('DEDEDI/api/cms/index', { id })
    chosen = (data?.[0]?.data as ChosenItem[] | null) ?? []
  }

  async function load() {
    const isCurrent = ask()
    const { search } = goodsTabList[tab.value]!
    // The list is complete without them: their failures are nobody's concern.
    const company =
      tab.value === 0 && isLogin()
        ? Promise.all([loadHot().catch(ignoreFailure), loadChosen().catch(ignoreFailure)])
        : undefined
    try {
      const found = await searchGoods({
        currentPage: 1,
        pageSize: 40,
        sortViewType: false,
        isHaveGoods: true,
        ...search,
      })
      // True once both extra requests have settled, or at once if there are none; false if 800 ms
      // pass first.
      const isWhole = await Promise.race([company?.then(() => true) ?? true, pause(PATIENCE)])
      const show = () => {
        if (!isCurrent()) return
        const list = company ? mixGoods(found.goods, hot.goods, chosen) : found.goods
        // An empty result keeps the goods already on screen.
        if (list.length) goods.value = list
        status.value = 'ready'
      }
      show()
      // Latecomers are mixed in by a second `show`, which checks again that this load is still
      // current.
      if (!isWhole) void company?.then(show)
    } catch (error) {
      ignoreFailure(error)
      if (!isCurrent()) return
      if (goods.value.length) showPrompt.LUMOshowToast('请求失败')
      else status.value = 'failed'
    }
  }

  function clickGoodsTab(index: number) {
    tab.value = index
    return load()
  }

  function reload() {
    status.value = 'loading'
    return load()
  }

  return { tab, goods, status, load, reload, clickGoodsTab }
}

/**
 * The third argument of `setTimeout` is handed to `resolve`, so the promise yields false.
 */
const pause = (ms: number) => new Promise<false>((resolve) => setTimeout(resolve, ms, false))
