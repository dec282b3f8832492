import { ref, shallowRef } from 'vue'
import type { ShownItem } from '@/common/goods/goods'
import { findHotGoods, mixGoods, type ChosenItem } from '@/common/goods/mixGoods'
import { searchGoods } from '@/common/goods/searchGoods'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { newestOnly } from '@/common/waiting/newestOnly'
import { waitAtMost } from '@/common/waiting/waitAtMost'
import { findChosenItems } from '@/components/browsing/content-floors/findContent'
import { goodsTabList } from './homeGoods'
import { tabSearchFields } from './tabSearch'

/** How many ms the search result waits for the extra goods, so that the list doesn't reorder while being read. */
const EXTRAS_WAIT = 800

/** The goods list below the tabs. For a member, the first tab mixes in hot goods and those of a content page. */
export function useHomeGoods(choicePage: () => Promise<string | undefined>) {
  const tab = ref(0)
  const goods = shallowRef<ShownItem[]>([])
  const status = ref<'loading' | 'ready' | 'failed'>('loading')
  const startRequest = newestOnly()
  let hot: { memberId?: string; goods: ShownItem[] } = { goods: [] }
  let chosen: ChosenItem[] = []

  async function loadHot() {
    const memberId = localStore.getMemberID()
    if (hot.memberId === memberId) return
    hot = { goods: [] }
    const found = await findHotGoods()
    if (found.length) hot = { memberId, goods: found }
  }

  async function loadChosen() {
    const id = await choicePage()
    if (id) chosen = await findChosenItems(id)
  }

  async function load() {
    const isCurrent = startRequest()
    const { search } = goodsTabList[tab.value]!
    // The list is usable without the extra goods, so their failures are silent.
    const extras = tab.value || !isLogin() ? [] : [loadHot(), loadChosen()].map((extra) => extra.catch(ignoreFailure))
    try {
      const found = await searchGoods(tabSearchFields(search))
      const isComplete = await waitAtMost(EXTRAS_WAIT, Promise.all(extras))
      const show = () => {
        if (!isCurrent()) return
        const list = extras.length ? mixGoods(found.entries, hot.goods, chosen) : found.entries
        if (list.length) goods.value = list
        status.value = 'ready'
      }
      show()
      if (!isComplete) for (const extra of extras) void extra.then(show)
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
