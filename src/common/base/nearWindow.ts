import type { Directive } from 'vue'

const LAZY_PICTURE = 'img[loading="lazy"]'

const waiting = new WeakMap<Element, () => unknown>()
const observers = new WeakMap<Element, IntersectionObserver>()

function onSeen(seen: IntersectionObserverEntry[], observer: IntersectionObserver) {
  for (const { target } of seen.filter(({ isIntersecting }) => isIntersecting)) {
    observer.unobserve(target)
    waiting.get(target)?.()
  }
}

/** Runs once, when the element comes within one screen of its page's window. */
function whenNear(element: Element, run: () => unknown) {
  const root = element.closest('.scroller')
  if (!root) return
  if (!observers.has(root)) observers.set(root, new IntersectionObserver(onSeen, { root, rootMargin: '100% 0px' }))
  waiting.set(element, run)
  observers.get(root)!.observe(element)
}

/** `v-when-near="load"` */
export const vWhenNear: Directive<Element, () => unknown> = {
  mounted: (element, { value }) => whenNear(element, value),
}

function loadAhead(node: Node) {
  if (!(node instanceof Element)) return
  const pictures = node.matches(LAZY_PICTURE) ? [node] : node.querySelectorAll(LAZY_PICTURE)
  for (const picture of pictures) whenNear(picture, () => picture.setAttribute('loading', 'eager'))
}

/**
 * From now on every lazy picture loads a screen before it scrolls in. The browser's own head start ends at the edge of
 * the page's frame, so it would request a picture only once it is visible.
 */
export function loadPicturesAhead(root: Element) {
  loadAhead(root)
  const changes = new MutationObserver((all) => all.forEach(({ addedNodes }) => addedNodes.forEach(loadAhead)))
  changes.observe(root, { childList: true, subtree: true })
}
