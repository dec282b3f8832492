import { hasInjectionContext, inject, onScopeDispose, getCurrentScope, type InjectionKey, type Ref, watch } from 'vue'
import type { Listener } from './events'
import { addHook, host, hooksOf } from './stack'
import type { ExposedPage, Page, PageHooks, ShareCard } from './types'

export const pageKey: InjectionKey<Page> = Symbol('page')

/** The page that contains the calling component; undefined in a composable that is tested without a screen. */
export const currentPage = () => (hasInjectionContext() ? inject(pageKey, undefined) : undefined)

const hook =
  <Name extends keyof PageHooks>(name: Name) =>
  (run: PageHooks[Name]) => {
    const page = currentPage()
    if (!page) return
    const remove = addHook(page, name, run)
    if (getCurrentScope()) onScopeDispose(remove)
  }

/** Once, before the page is rendered, with its decoded query. */
export const onLoad = hook('load')
/** Each time the page comes to the top, or the app back to the foreground. */
export const onShow = hook('show')
/** Once, after the page has mounted. */
export const onReady = hook('ready')
export const onHide = hook('hide')
export const onUnload = hook('unload')
/** The indicator stays until the returned promise settles. */
export const onPullDownRefresh = hook('pullDownRefresh')
export const onReachBottom = hook('reachBottom')
export const onPageScroll = hook('pageScroll')
/** The phone's back button: return true to stay, for example after closing a pop-up. */
export const onBackPress = hook('backPress')
export const onShareAppMessage = hook('shareAppMessage')
export const onShareTimeline = hook('shareTimeline')

/** Listens to an event of the whole app until the page closes. */
export function onAppEvent(name: string, listener: Listener) {
  host.events.on(name, listener)
  onUnload(() => host.events.off(name, listener))
}

export function usePage() {
  const page = currentPage()
  if (!page) throw new Error('usePage works only in a component on a page')
  return page
}

/** Lets services call this page, such as `refreshData` after a quiet login. */
export function exposePage(exposed: ExposedPage) {
  const page = currentPage()
  if (page) page.exposed = { ...page.exposed, ...exposed }
}

/** The phone's back closes an open pop-up before it leaves the page. */
export function closeOnBack(isOpen: Ref<boolean>, close = () => void (isOpen.value = false)) {
  const page = currentPage()
  if (!page) return
  // Added at each opening, so that the pop-up opened last closes first.
  let remove: (() => unknown) | undefined
  watch(
    isOpen,
    (open) => {
      remove?.()
      remove = open
        ? addHook(page, 'backPress', () => {
            close()
            return true
          })
        : undefined
    },
    { immediate: true, flush: 'sync' },
  )
  onScopeDispose(() => remove?.())
}

/** Whether a pop-up is open. Automatic prompts check this and wait. */
export const hasOpenPopup = (page = host.pages.at(-1)) => page !== undefined && hooksOf(page, 'backPress').length > 0

/** The page's share card, if it has one. */
export async function shareCardOf(page: Page | undefined, where: 'friends' | 'moments') {
  const offer = page && hooksOf(page, where === 'friends' ? 'shareAppMessage' : 'shareTimeline').at(-1)
  return offer ? ((await offer()) as ShareCard) : undefined
}
