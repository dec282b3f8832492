import { computed, ref, shallowRef, watch } from 'vue'
import { get_flash_gear } from '@/common/campaigns/homeFlash'
import { describeFailure, type Failure, type LoadStatus } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure, request, toastFailure } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { serverNow } from '@/common/storage/localStore'
import { readTime } from '@/common/values/clock'
import { newestOnly } from '@/common/waiting/newestOnly'
import { SIDE_CALL_WAIT, waitAtMost } from '@/common/waiting/waitAtMost'
import type { FloorData, FloorKind } from '@/components/browsing/content-floors/cmsFloor'
import { findContent } from '@/components/browsing/content-floors/findContent'
import { prepareHomeFloors } from '@/components/browsing/content-floors/homeFloors'
import type { PreparedFloor } from '@/components/browsing/content-floors/prepareFloors'
import { exposePage, onLoad, onShow, usePageTimer, type Query } from '@/host'
import { settings } from '@settings'
import type { TitleMenuEntry } from '../calls'
import { isMenuFresh, storedMenu, storeMenu } from './storedMenu'

/** After this many ms the retry button appears; a later response is still shown. */
const RETRY_OFFER_DELAY = 8000
const NO_CONTENT: Failure = { status: 'failed', problem: '获取数据失败' }

/** Title menu and floors of the home tab. */
export function useHome() {
  const menu = shallowRef<TitleMenuEntry[]>([])
  const floors = shallowRef<PreparedFloor[]>([])
  const status = ref<LoadStatus>('loading')
  const problem = ref('')
  const slide = ref(0)
  let loadedAt = 0
  const startRequest = newestOnly()
  const firstFloors = new Promise((resolve) => watch(floors, resolve, { once: true }))
  const { after } = usePageTimer()

  const fetchFloors = async (id: string) => (await findContent(id)).floors

  async function fetchMenu() {
    const { navs } = await request.LumoRequest('DEDEDI/api/cms/getNewTitles', {})
    if (!navs?.length) return []
    storeMenu(navs, serverNow())
    return navs
  }

  /**
   * The first menu entry rarely changes, so its floors are requested in parallel with the menu. They wait only briefly for
   * it: it may name another page.
   */
  async function fetchBoth(known: TitleMenuEntry[]) {
    const knownId = known[0]?.h5_url || settings.homeContent
    const early = knownId ? fetchFloors(knownId) : undefined
    early?.catch(ignoreFailure)
    const fetching = fetchMenu()
    try {
      if (early && !(await waitAtMost(SIDE_CALL_WAIT, fetching))) {
        fetching.then((entries) => replaceMenu(entries, knownId)).catch(ignoreFailure)
        menu.value = known
        return early
      }
      menu.value = await fetching
    } catch (error) {
      if (!early) throw error
      // If the floors fail too, the failure box says so and no toast is needed.
      await early
      toastFailure(error)
      menu.value = known
    }
    // A first visit has no menu if this one was refused, but the floors may have come.
    const id = menu.value[0]?.h5_url || knownId
    if (!id) return []
    return early && id === knownId ? early : fetchFloors(id)
  }

  /** For a menu that comes when other floors are on screen, or on their way. */
  function replaceMenu(entries: TitleMenuEntry[], shownId: string) {
    const id = entries[0]?.h5_url
    if (!id) return
    menu.value = entries
    if (id !== shownId) return show(fetchFloors(id))
  }

  async function show(fetching: Promise<Awaited<ReturnType<typeof fetchFloors>>>) {
    const isCurrent = startRequest()
    try {
      const prepared = await prepareHomeFloors(await fetching)
      if (!isCurrent()) return
      if (prepared.length) {
        floors.value = prepared
        loadedAt = serverNow()
        status.value = 'ready'
      } else fail(NO_CONTENT)
    } catch (error) {
      if (isCurrent()) fail(describeFailure(error, '页面加载失败，请点击重新加载！'))
    }
  }

  /** A failed reload keeps the floors on screen. */
  function fail(failure: Failure) {
    if (floors.value.length) return void showPrompt.LUMOshowToast(failure.problem)
    problem.value = failure.problem
    status.value = failure.status
  }

  const getIconMenu = () => show(fetchBoth(storedMenu()))

  function load({ iconMenu, ccode }: Query = {}) {
    const known = storedMenu()
    const id = ccode || known[0]?.h5_url
    if (iconMenu || !id || !isMenuFresh(serverNow())) return getIconMenu()
    menu.value = known
    return show(fetchFloors(id))
  }

  async function reloadLoad() {
    if (status.value !== 'ready') status.value = 'loading'
    offerRetryIfSlow()
    await getIconMenu()
  }

  function offerRetryIfSlow() {
    after(RETRY_OFFER_DELAY, () => status.value === 'loading' && fail(NO_CONTENT))
  }

  const dataOf = <Kind extends FloorKind>(kind: Kind) =>
    floors.value.find(({ source }) => source.template_id === kind)?.source.data as FloorData[Kind] | undefined

  /** The header takes the colour of the current slide. */
  const headerColor = computed(() => {
    const color = dataOf('bg_carousel')?.[slide.value]?.bg_color
    return color?.length === 7 ? color : 'var(--brand)'
  })

  /** Id of the content page whose goods are mixed into the first goods tab. */
  const choicePage = async () => {
    await firstFloors
    return dataOf('new_goodstab')?.[0]?.special_id
  }

  /** Whether the last flash session has ended since the floors were loaded, as after a night in the background. */
  function isFlashOver() {
    const last = get_flash_gear(dataOf('flash')?.flashList ?? [], serverNow())
    const end = last ? readTime(last.finishDate) : 0
    return loadedAt < end && end <= serverNow()
  }

  onLoad(load)
  onShow(() => {
    if (status.value === 'guest' && isLogin()) return reloadLoad()
    offerRetryIfSlow()
    if (isFlashOver()) return getIconMenu()
  })
  exposePage({ refreshData: getIconMenu, reloadLoad })

  return {
    menu,
    floors,
    status,
    problem,
    headerColor,
    choicePage,
    onSwiperChange: (index: number) => void (slide.value = index),
    reloadLoad,
  }
}
