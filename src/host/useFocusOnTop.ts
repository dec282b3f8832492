import { watch } from 'vue'
import { painted } from './painted'
import { isTop } from './stack'
import type { Page } from './types'

/** The page that comes to the top takes the focus, so that screen readers announce it and keys scroll it. */
export function useFocusOnTop(page: Page) {
  async function takeFocus() {
    // Focusing forces a layout, which should not delay the page.
    await painted()
    const frame = page.scroller?.parentElement
    const focused = document.activeElement
    // A field of the page, or a dialog above all pages, keeps the focus.
    const isFree = focused === document.body || focused?.closest('.frame.under')
    if (!frame || !isTop(page) || !isFree) return
    // An open pop-up makes the content behind it inert.
    const target = page.scroller!.inert
      ? frame.querySelector<HTMLElement>(':scope > :not([inert]) [role=dialog]')
      : page.scroller
    target?.focus({ preventScroll: true })
  }

  watch(
    () => isTop(page),
    (isOnTop) => isOnTop && takeFocus(),
    { immediate: true },
  )
}
