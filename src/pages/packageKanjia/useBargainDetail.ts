/*
 * Backs the page of one bargain product. Loading the detail comes first, and its load hook then
 * fetches the product description on its own. The loaded detail names a step, which `takeStep`
 * looks up in a table; the steps that send something go through `act`, which is given a guarded
 * reload of the detail. The variable `id` ties these together: the loader reads it at each
 * attempt, and a repeated start replaces it.
 */
import { computed, ref, watch } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { useLoading } from '@/common/page/loading'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure, request } from '@/common/server/request'
import { useShare } from '@/common/share/useShare'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { sleep } from '@/common/waiting/sleep'
import { host, writeQuery, type Query } from '@/host'
import { findDetail, startBargain, type BargainDetail, type Step } from './bargainDetail'
import { buyBargain, cutPrice, LIST_ROUTE, listAddress, myBargainsAddress } from './bargains'
import { useGuestGate } from './guests'
import { useRetries } from './loadFailures'
import { useBargainAction } from './useBargainAction'

/** The time to read the toast with the amount, before the page shows the new price. */
const PAUSE_AFTER_CUT = 1000

/** A bargain product and, if there is one, a bargain on it: the member's own or a friend's. */
export function useBargainDetail(query: Query) {
  const product = { alias: query.alias ?? '', product_code: query.product_code ?? '' }
  const tag = query.tag || undefined
  const description = ref('')
  const isRuleOpen = ref(false)
  const { isOnTop } = usePagePresence()
  const { isGuest, admit } = useGuestGate()
  const withRetries = useRetries()
  // Stays a variable because the loader below reads it when it runs, not when it is created. After
  // a later start puts a new id here, the next load shows that bargain.
  let { id } = query
  let hasStarted = false

  const detail = useLoading(() => withRetries(() => findDetail({ ...product, id, tag })), { onLoaded: loadDescription })
  // A visitor whom `admit` turns away loads nothing, so the detail request is made only past that
  // gate.
  const { act, busyButton } = useBargainAction(() => admit() && detail.load())

  watch(detail.status, (status) => {
    if (status !== 'failed' || !isOnTop()) return
    showPrompt.LUMOshowToast('请求失败')
    // A friend who came by a whole link would lose it: the failure box offers to load again.
    const isLink = host.pages.length === 1 && product.alias && product.product_code && id !== ''
    if (!isLink) schemeHandler.navigateBack()
  })

  async function loadDescription() {
    // Runs after each load of the detail, but a text that has arrived is kept. A failed or empty
    // reply leaves '', so the next load asks again.
    if (description.value) return
    const reply = await request
      .LumoRequest('RODUvo/yx/api/kanjia/detail3', product, { login: true })
      .catch(ignoreFailure)
    // Checks for emptiness once more after the wait: of two overlapping requests, the first one
    // with a text wins.
    description.value ||= reply?.data?.product_html ?? ''
  }

  const share = useShare(() => {
    const { bargain, picture } = detail.data.value ?? {}
    return {
      title: '急死了，快帮我点一下，我要抢这个↓↓↓',
      summary: bargain?.shareText ?? '',
      menuSummary: bargain?.shareText,
      query: writeQuery({ ...product, id: bargain?.id }),
      imageUrl: picture,
    }
  })

  // The pause is part of the returned promise, so the sending counts as finished only after the
  // toast could be read. If `cutPrice` rejects, there is neither toast nor pause.
  async function cut(bargainId: string) {
    showPrompt.LUMOshowToast(`帮砍${await cutPrice({ ...product, id: bargainId })}元`)
    await sleep(PAUSE_AFTER_CUT)
  }

  /** The first start opens my bargains; a later one shows its bargain here. */
  async function start() {
    const started = await startBargain({ ...product, tag })
    // Yields undefined instead of an address, so the member stays here. The flag is set only after
    // a successful start: a failed first attempt still leaves the next one to count as the first.
    if (hasStarted) return void (id = started)
    hasStarted = true
    return myBargainsAddress({ ...product, id: started, tag })
  }

  function sayStartFailed(error: unknown) {
    ignoreFailure(error)
    showPrompt.LUMOshowToast('发起砍价失败')
  }

  const steps: Partial<Record<Step, (bargainId: string) => unknown>> = {
    cut: (bargainId) => act({ send: () => cut(bargainId) }),
    share: () => share(),
    start: () => act({ send: start, onFailure: sayStartFailed }),
    buy: (bargainId) => act({ send: () => buyBargain(bargainId) }),
    order: () => schemeHandler.gotoPage('/pages/order/showOrder?type=2&isLogin=1&jump=redirectTo'),
    exchange: () => (isRuleOpen.value = true),
  }
  // A step without an entry in the table does nothing. Without a bargain the id is '', which
  // `start`, for one, ignores.
  const takeStep = ({ step, bargain }: BargainDetail) => steps[step]?.(bargain?.id ?? '')

  function openList() {
    // Going back avoids a second copy of the list when it lies directly beneath this page.
    // Otherwise, also when this is the only page, the list takes this page's place.
    if (host.pages.at(-2)?.route === LIST_ROUTE) schemeHandler.navigateBack()
    else void host.redirect(listAddress(product.alias))
  }

  // Compared with undefined rather than tested for truth, so that a falsy button value such as ''
  // still counts as busy.
  const isBusy = computed(() => busyButton.value !== undefined)
  return { detail, description, isGuest, isRuleOpen, isBusy, takeStep, openList }
}
