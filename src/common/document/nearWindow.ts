import type { Directive } from 'vue'
import { idle } from '@/host'
import { groupsAheadIn } from './groupsAhead'

const LAZY_PICTURE = 'img[loading="lazy"]'
/** Marks a group of cells with `content-visibility: auto`. */
const SKIPPED_GROUP = '[data-lay-out-ahead]'

/** In ms. */
const FRAME = 17

const waiting = new WeakMap<Element, () => unknown>()
/** For each page's scroller, by their distance in screens. */
const observers = new WeakMap<Element, Record<number, IntersectionObserver>>()

function start(element: Element) {
  const run = waiting.get(element)
  waiting.delete(element)
  return run?.()
}

function onSeen(seen: IntersectionObserverEntry[], observer: IntersectionObserver) {
  for (const { target } of seen.filter(({ isIntersecting }) => isIntersecting)) {
    observer.unobserve(target)
    start(target)
  }
}

/** Runs once, when the element comes within that many screens of its page's window. */
function whenNear(element: Element, screens: number, run: () => unknown) {
  const root = element.closest('.scroller')
  if (!root) return
  const ofPage = observers.get(root) ?? {}
  observers.set(root, ofPage)
  ofPage[screens] ??= new IntersectionObserver(onSeen, { root, rootMargin: `${100 * screens}% 0px` })
  waiting.set(element, run)
  ofPage[screens].observe(element)
}

/** `v-when-near="load"`: two screens ahead, so that what it adds is there before its pictures are due. */
export const vWhenNear: Directive<Element, (element: Element) => unknown> = {
  mounted: (element, { value }) => whenNear(element, 2, () => value(element)),
}

const withDescendants = (element: Element, selector: string) =>
  element.matches(selector) ? [element] : element.querySelectorAll(selector)

const duePictures: Element[] = []

/** One per frame, because each start takes a part of the frame. */
function loadNow(picture: Element) {
  if (duePictures.push(picture) === 1) requestAnimationFrame(loadNext)
}

function loadNext() {
  duePictures.shift()?.setAttribute('loading', 'eager')
  if (duePictures.length) requestAnimationFrame(loadNext)
}

function watchPictures(parent: Element) {
  for (const picture of withDescendants(parent, LAZY_PICTURE)) {
    const group = picture.closest(SKIPPED_GROUP)
    // Every observed element costs time in every frame, so these wait for their group.
    if (group && waiting.has(group)) continue
    whenNear(picture, 1, () => loadNow(picture))
  }
}

/**
 * Lays out what `content-visibility` skips, by measuring it. Otherwise its layout and its first paint fall into one
 * frame, which is too much for a slow phone.
 */
export const layOut = (group: Element) => void group.firstElementChild?.getBoundingClientRect()

/** A little before Chrome renders the group, which it does a screen and a half ahead. */
function watchGroup(group: Element) {
  const scroller = group.closest('.scroller')
  if (!(group instanceof HTMLElement) || !scroller) return
  const ahead = groupsAheadIn(scroller)
  ahead.add(group)
  whenNear(group, 1.85, () => {
    ahead.passed(group)
    layOut(group)
    watchPictures(group)
  })
}

function watchAdded(node: Node) {
  if (!(node instanceof Element)) return
  withDescendants(node, SKIPPED_GROUP).forEach(watchGroup)
  watchPictures(node)
}

/**
 * From now on every lazy picture loads a screen before it scrolls in. The browser's own head start ends at the edge of
 * the page's frame, so it would request a picture only once it is visible. Marked groups are laid out ahead too.
 */
export function prepareAhead(root: Element) {
  watchAdded(root)
  const changes = new MutationObserver((all) => all.forEach(({ addedNodes }) => addedNodes.forEach(watchAdded)))
  changes.observe(root, { childList: true, subtree: true })
}

/**
 * Starts all that waits below `root` to come near, from the top and one at a time, whenever the browser is idle.
 * For a page of limited length that is opened to be scrolled through: what is done early drops no frame later.
 */
export async function workAhead(root: Element, isWanted: () => boolean) {
  const walker = document.createTreeWalker(root, NodeFilter.SHOW_ELEMENT)
  let period: IdleDeadline | undefined
  while (isWanted() && walker.nextNode()) {
    const element = walker.currentNode as Element
    if (element.matches(LAZY_PICTURE)) loadNow(element)
    else if (waiting.has(element)) await start(element)
    else continue
    // Only a page at rest leaves more time than a frame's.
    if (!period || period.timeRemaining() < FRAME) period = await idle()
  }
}
