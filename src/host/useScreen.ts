import {
  nextTick,
  onErrorCaptured,
  onScopeDispose,
  ref,
  shallowRef,
  type Component,
  type ComponentPublicInstance,
} from 'vue'
import { painted } from './painted'
import { isServerReachable, reloadOnce } from './reload'
import { hostOptions, isTop, screenOf } from './stack'
import type { Page } from './types'

// Vue names the source of an error in words during development and by a number in a build.
const WHILE_DRAWING = /^(setup function|render function)$|#runtime-[01]$/
const WHILE_UPDATING = /^component update$|#runtime-15$/
const WHILE_FETCHING = /^async component loader$|#runtime-13$/

/** Whether this place is all that the page has below its title bar. */
function isWholePage(place: Node | null, scroller: Element | null): boolean {
  const box = place?.parentElement
  if (!box || box === scroller) return box === scroller
  return [...box.children].every((one) => one === place || one.matches('header')) && isWholePage(box, scroller)
}

/** Fetches a page's screen and notices when it fails: its code is `missing`, or it is `broken` and threw. */
export function useScreen(page: Page, hasOpening: boolean) {
  const screen = shallowRef<Component>()
  const failure = ref<'missing' | 'broken'>()
  /** Changes when the screen has to be remounted. */
  const version = ref(0)

  const canReload = async () => (await isServerReachable()) && isTop(page)

  async function onMissingCode() {
    failure.value = 'missing'
    if (await canReload()) reloadOnce()
  }

  async function load() {
    try {
      const [found] = await Promise.all([screenOf(page), hasOpening && painted()])
      screen.value = found
    } catch (error) {
      hostOptions().onError(error)
      await onMissingCode()
    }
  }

  async function retry() {
    if (failure.value === 'broken') failure.value = undefined
    else if (await canReload()) location.reload()
  }

  /** Whether the screen's own template threw: in the screen, or in what it puts into the slots of other components. */
  function isScreen(failed: ComponentPublicInstance | null): boolean {
    if (!failed || failed.$.type === screen.value) return !!failed
    return Object.keys(failed.$slots).length > 0 && isScreen(failed.$parent)
  }

  /** Vue leaves out a component that threw while it was drawn. The page goes on, unless little else is left of it. */
  async function onMissingPart(failed: ComponentPublicInstance | null) {
    if (!isScreen(failed)) {
      await nextTick()
      if (!failed || !isWholePage(failed.$el, page.scroller)) return
    }
    failure.value = 'broken'
  }

  // Errors propagate to the app's handler, which reports them.
  onErrorCaptured((_error, instance, source) => {
    if (WHILE_DRAWING.test(source)) void onMissingPart(instance)
    else if (WHILE_UPDATING.test(source)) failure.value = 'broken'
    // Tabs fetch only extras later, such as pop-ups, and work without them.
    else if (WHILE_FETCHING.test(source) && !page.isTab) void onMissingCode()
  })

  if (import.meta.hot) {
    // A hot update replaces single components, which would then wait in vain for `onLoad` and `onShow`.
    const rebuild = ({ updates }: { updates: { path: string }[] }) => {
      if (updates.every(({ path }) => /\.css|type=style/.test(path))) return
      version.value++
      if (failure.value === 'broken') failure.value = undefined
    }
    import.meta.hot.on('vite:afterUpdate', rebuild)
    onScopeDispose(() => import.meta.hot?.off('vite:afterUpdate', rebuild))
  }

  void load()
  return { screen, failure, version, retry }
}
