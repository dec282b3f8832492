import { readonly, ref, watch } from 'vue'
import { painted } from './painted'

/** A slow picture or response holds the rest of the client back for this many ms at most. */
const TIME_LIMIT = 2500

const SKELETON = '[aria-busy="true"], [aria-label="加载中"]'

const isShown = ref(true)

/** False while the page that opened first is loading what it shows without scrolling. */
export const isFirstScreenShown = readonly(isShown)

/** Work that the first screen does not need waits for this, so that it takes no network or processor time from it. */
export const firstScreenShown = () =>
  new Promise<unknown>((resolve) => {
    if (isShown.value) resolve(true)
    else watch(isShown, resolve, { once: true })
  })

/** The page has no skeleton and no pending picture. Lazy pictures don't count: they may be far below the screen. */
function isComplete(root: Element) {
  if (!root.querySelector('.scroller > *') || root.querySelector(SKELETON)) return false
  return [...root.querySelectorAll('img')].every((picture) => picture.complete || picture.loading === 'lazy')
}

/** Watches the document instead of asking the pages, so that it works for whichever page opens first. */
export function watchFirstScreen(root: Element) {
  isShown.value = false
  const listening = new AbortController()
  const changes = new MutationObserver(check)
  const timer = setTimeout(finish, TIME_LIMIT)

  function finish() {
    listening.abort()
    changes.disconnect()
    clearTimeout(timer)
    isShown.value = true
  }

  async function check() {
    if (!isComplete(root)) return
    await painted()
    if (!listening.signal.aborted && isComplete(root)) finish()
  }

  const options = { capture: true, passive: true, signal: listening.signal }
  changes.observe(root, { childList: true, subtree: true })
  for (const type of ['load', 'error']) root.addEventListener(type, check, options)
  // A shopper who has started to use the page must not wait for anything.
  for (const type of ['pointerdown', 'keydown', 'scroll']) root.addEventListener(type, finish, options)
}
