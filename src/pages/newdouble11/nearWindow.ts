import type { Directive } from 'vue'

const waiting = new WeakMap<Element, () => unknown>()
const observers = new WeakMap<Element, IntersectionObserver>()

function onSeen(seen: IntersectionObserverEntry[], observer: IntersectionObserver) {
  for (const { target } of seen.filter(({ isIntersecting }) => isIntersecting)) {
    observer.unobserve(target)
    waiting.get(target)?.()
  }
}

/** Runs once, when the element comes within one and a half screens of its page's window. */
function whenNear(element: Element, run: () => unknown) {
  const root = element.closest('.scroller')!
  if (!observers.has(root)) observers.set(root, new IntersectionObserver(onSeen, { root, rootMargin: '150% 0px' }))
  waiting.set(element, run)
  observers.get(root)!.observe(element)
}

/** `v-when-near="load"` */
export const vWhenNear: Directive<Element, () => unknown> = {
  mounted: (element, { value }) => whenNear(element, value),
}

/** Inside a scrolling box, browsers load a lazy picture only once it is visible: a page of pictures would show holes. */
export const vLoadAhead: Directive<HTMLImageElement> = {
  mounted: (picture) => whenNear(picture, () => (picture.loading = 'eager')),
}
