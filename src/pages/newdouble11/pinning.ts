import { computed, inject, onMounted, onScopeDispose, provide, ref, shallowReactive } from 'vue'
import type { InjectionKey, Ref } from 'vue'
import { onPageScroll, usePage } from '@/host'

/** In pixels: a jump may end just short of its target. */
const TOLERANCE = 2

const pinsKey: InjectionKey<Set<Ref<boolean>>> = Symbol('pins')

/** For the page: whether any of its blocks has its menu pinned below the title bar. */
export function useAnyPinned() {
  const pins = shallowReactive(new Set<Ref<boolean>>())
  provide(pinsKey, pins)
  return computed(() => [...pins].some((isPinned) => isPinned.value))
}

/** True while `block` passes under the bars, whose height it states as its `scroll-margin-top`. */
export function usePinned(block: Readonly<Ref<HTMLElement | null>>) {
  const page = usePage()
  const pins = inject(pinsKey)!
  const isPinned = ref(false)

  function measure() {
    if (!block.value || !page.scroller) return
    const bars = parseFloat(getComputedStyle(block.value).scrollMarginTop)
    const line = page.scroller.getBoundingClientRect().top + bars + TOLERANCE
    const { top, bottom } = block.value.getBoundingClientRect()
    isPinned.value = top <= line && line < bottom
  }

  pins.add(isPinned)
  onScopeDispose(() => pins.delete(isPinned))
  onMounted(() => requestAnimationFrame(measure))
  onPageScroll(measure)
  return isPinned
}
