import type { Directive } from 'vue'

const LAZY_PICTURE = 'img[loading="lazy"]'

const waiting = new WeakMap<Element, () => unknown>()
/** For each page's scroller, by their distance in screens. */
const observers = new WeakMap<Element, IntersectionObserver[]>()

function onSeen(seen: IntersectionObserverEntry[], observer: IntersectionObserver) {
  for (const { target } of seen.filter(({ isIntersecting }) => isIntersecting)) {
    observer.unobserve(target)
    waiting.get(target)?.()
  }
}

/** Runs once, when the element comes within that many screens of its page's window. */
function whenNear(element: Element, screens: number, run: () => unknown) {
  const root = element.closest('.scroller')
  if (!root) return
  const ofPage = observers.get(root) ?? []
  observers.set(root, ofPage)
  ofPage[screens] ??= new IntersectionObserver(onSeen, { root, rootMargin: `${100 * screens}% 0px` })
  waiting.set(element, run)
  ofPage[screens].observe(element)
}

/** `v-when-near="load"`: two screens ahead, so that what it adds is there before its pictures are due. */
export const vWhenNear: Directive<Element, () => unknown> = {
  mounted: (element, { value }) => whenNear(element, 2, value),
}

function loadAhead(node: Node) {
  if (!(node instanceof Element)) return
  const pictures = node.matches(LAZY_PICTURE) ? [node] : node.querySelectorAll(LAZY_PICTURE)
  for (const picture of pictures) whenNear(picture, 1, () => picture.setAttribute('loading', 'eager'))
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
