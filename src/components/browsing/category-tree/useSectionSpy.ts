import { onBeforeUnmount, ref, watch, type Ref } from 'vue'
import { onPageScroll, usePage } from '@/host'

/** In pixels. Scroll positions are rounded and section offsets are not, so a jump may end just short of its section. */
const TOLERANCE = 4

/**
 * Tracks which section is at the top of the page, and scrolls to another one. The sections are the children of
 * `container`; each states the height of the bars above it as its `scroll-margin-top`. The section of a jump stays
 * current until the shopper scrolls, and at least for `hold` milliseconds.
 */
export function useSectionSpy(container: Readonly<Ref<HTMLElement | null | undefined>>, hold = 0) {
  const page = usePage()
  const current = ref(0)
  // Read from the DOM: the array of a `ref` inside `v-for` does not keep the order of its list.
  const sections = () => [...(container.value?.children ?? [])]
  /** Where and when the last jump ended. */
  let jumpedTo = NaN
  let jumpedAt = 0
  const isWhereJumped = (scrollTop: number) => Math.abs(scrollTop - jumpedTo) <= TOLERANCE

  onPageScroll(({ scrollTop }) => {
    if (isWhereJumped(scrollTop) || Date.now() < jumpedAt + hold) return
    jumpedTo = NaN
    const all = sections()
    if (!all[0]) return
    const top = page.scroller!.getBoundingClientRect().top + parseFloat(getComputedStyle(all[0]).scrollMarginTop)
    const index = all.findLastIndex((section) => section.getBoundingClientRect().top <= top + TOLERANCE)
    current.value = Math.max(0, index)
  })

  function jumpTo(index: number) {
    current.value = index
    sections()[index]?.scrollIntoView({ block: 'start' })
    jumpedTo = page.scroller?.scrollTop ?? NaN
    jumpedAt = Date.now()
  }

  // Sections above it that fill late must not push it away.
  const resized = new ResizeObserver(() => {
    if (isWhereJumped(page.scroller?.scrollTop ?? NaN)) jumpTo(current.value)
  })
  watch(
    container,
    (element) => {
      resized.disconnect()
      if (element) resized.observe(element)
    },
    { flush: 'post', immediate: true },
  )
  onBeforeUnmount(() => resized.disconnect())

  return { current, jumpTo }
}
