import { computed, onMounted, onScopeDispose, ref, type Ref } from 'vue'
import { onPageScroll, onShow, usePage } from '@/host'
import { clearShift, obstaclesIn, shifted, SIDE_GAP, type Area } from './clearPlace'

/** The page is at rest this many milliseconds after its last scroll or change. */
const REST = 150
/** Up to this scroll position the page counts as being at its top. */
const NEAR_TOP = 80
/** How far a box may move from its own place, as a share of the page's height. */
const REACH = 0.4

/** Where the boxes stand now, so that the boxes of one page stack. */
const places = new Map<HTMLElement, Area>()

/** Its place without shift and tucking: offsets ignore transforms. */
function homeOf(box: HTMLElement, frame: Element): Area {
  const origin = frame.getBoundingClientRect()
  const [top, left] = [origin.top + box.offsetTop, origin.left + box.offsetLeft]
  return { top, left, bottom: top + box.offsetHeight, right: left + box.offsetWidth }
}

function findPlace(box: HTMLElement, scroller: HTMLElement, direction: 1 | -1) {
  const home = homeOf(box, scroller.parentElement!)
  const reach = direction * REACH * scroller.clientHeight
  // One box height more at both ends: tap areas reach in from there.
  const [up, down] = [Math.min(reach, 0) - box.offsetHeight, Math.max(reach, 0) + box.offsetHeight]
  const lane = { ...home, top: home.top + up, bottom: home.bottom + down, left: home.left - SIDE_GAP }
  const content = obstaclesIn(scroller, lane)
  const essentials = content.filter(({ isEssential }) => isEssential)
  const others = [...places].filter(([other]) => other !== box && scroller.contains(other)).map(([, area]) => area)
  const avoiding = (obstacles: Area[]) => clearShift(home, reach, [...others, ...obstacles])

  const clear = avoiding(content) ?? avoiding(essentials)
  const shift = clear ?? avoiding([]) ?? 0
  places.set(box, shifted(home, shift))
  return { shift, isClear: clear !== undefined }
}

/** Calls `onChange` when the content changes its size or gets new elements. Returns the function that stops it. */
function observeContent(scroller: HTMLElement, onChange: () => void) {
  const sizes = new ResizeObserver(onChange)
  for (const element of [scroller, ...scroller.children]) sizes.observe(element)
  // New text alone doesn't count: countdowns write some every second.
  const addsElement = ({ addedNodes }: MutationRecord) => [...addedNodes].some((node) => node instanceof Element)
  const elements = new MutationObserver((changes) => changes.some(addsElement) && onChange())
  elements.observe(scroller, { childList: true, subtree: true })
  return () => [sizes, elements].forEach((observer) => observer.disconnect())
}

/** Decides where a floating box stands and whether it is tucked in. `direction` is the way it gives way: 1 is down. */
export function useFloating(box: Readonly<Ref<HTMLElement | null>>, direction: 1 | -1, stays: boolean) {
  const page = usePage()
  const place = ref({ shift: 0, isClear: true })
  const isScrolling = ref(false)
  const isReadingOn = ref(false)
  const isPulledOut = ref(false)
  let lastTop = page.scroller?.scrollTop ?? 0
  let timer: ReturnType<typeof setTimeout> | undefined
  let frame = 0
  let stopObserving: (() => void) | undefined

  function settle() {
    isScrolling.value = false
    if (!box.value || !page.scroller || !page.shown || isReadingOn.value || isPulledOut.value) return
    place.value = findPlace(box.value, page.scroller, direction)
  }

  function cancelSettling() {
    clearTimeout(timer)
    cancelAnimationFrame(frame)
  }

  function settleAtRest() {
    cancelSettling()
    // On a busy phone the timer can run out in mid-scroll. The next frame's scroll event then still comes first.
    timer = setTimeout(() => (frame = requestAnimationFrame(settle)), REST)
  }

  onPageScroll(({ scrollTop }) => {
    isReadingOn.value = !stays && scrollTop >= NEAR_TOP && scrollTop >= lastTop
    isScrolling.value = true
    isPulledOut.value = false
    lastTop = scrollTop
    settleAtRest()
  })
  onShow(settleAtRest)
  onMounted(() => {
    settle()
    if (page.scroller) stopObserving = observeContent(page.scroller, settleAtRest)
  })
  onScopeDispose(() => {
    cancelSettling()
    stopObserving?.()
    if (box.value) places.delete(box.value)
  })

  return {
    shift: computed(() => place.value.shift),
    isTucked: computed(() => !isPulledOut.value && (isScrolling.value || isReadingOn.value || !place.value.isClear)),
    pullOut: () => void (isPulledOut.value = true),
  }
}
