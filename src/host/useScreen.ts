import { onErrorCaptured, onScopeDispose, ref, shallowRef, type Component } from 'vue'
import { painted } from './painted'
import { isServerReachable, reloadOnce } from './reload'
import { hostOptions, isTop, screenOf } from './stack'
import type { Page } from './types'

// Vue names the source of an error in words during development and by a number in a build.
const WHILE_DRAWING = /^(setup function|render function|component update)$|#runtime-(0|1|15)$/
const WHILE_FETCHING = /^async component loader$|#runtime-13$/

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

  // Errors propagate to the app's handler, which reports them.
  onErrorCaptured((_error, _instance, source) => {
    if (WHILE_DRAWING.test(source)) failure.value = 'broken'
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
