import { ref, type Ref } from 'vue'
import { onPageScroll, usePage } from '@/host'

/**
 * Which section of a long page is at its top, and the way to another one. A section gives the room that bars above
 * it take as its `scroll-margin-top`.
 */
export function useSectionSpy(sections: Ref<HTMLElement[]>, current = ref(0)) {
  const page = usePage()
  /** Where a jump ended: a section that cannot reach the top stays the current one until the next scroll. */
  let jumpedTo = NaN

  onPageScroll(({ scrollTop }) => {
    if (scrollTop === jumpedTo) return
    jumpedTo = NaN
    const [first] = sections.value
    if (!first) return
    const line = page.scroller!.getBoundingClientRect().top + parseFloat(getComputedStyle(first).scrollMarginTop) + 1
    const place = sections.value.findLastIndex((section) => section.getBoundingClientRect().top <= line)
    current.value = Math.max(0, place)
  })

  function jumpTo(place: number) {
    current.value = place
    sections.value[place]?.scrollIntoView({ block: 'start' })
    jumpedTo = page.scroller?.scrollTop ?? NaN
  }

  return { current, jumpTo }
}
