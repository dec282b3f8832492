import { host, idle } from '@/host'
import { scrollingStopped } from './scrollingStopped'

/** About ten screens: more than a fling crosses before it ends. */
const AHEAD = 16

/**
 * The groups of a long list that the browser skips because they are far from the screen. Laying one out and painting it
 * takes a slow phone longer than a frame. So while the list rests, the next ones are rendered before they are due.
 */
function groupsAhead(scroller: Element) {
  /** Those that have not been near the screen, in the order in which they were added. */
  const unseen = new Set<HTMLElement>()
  const rendered = new Set<HTMLElement>()
  /** The last one that came near the screen. */
  let latest: HTMLElement | undefined
  let isWaiting = false

  const isOnTop = () => host.pages.at(-1)?.scroller === scroller
  /** A jump leaves unseen groups above the screen. */
  const isBelow = (group: HTMLElement) =>
    !latest || !!(latest.compareDocumentPosition(group) & Node.DOCUMENT_POSITION_FOLLOWING)
  const nextGroups = () => [...unseen].filter(isBelow).slice(0, AHEAD)
  const nextGroup = () => nextGroups().find((group) => !rendered.has(group))

  function forgetRemoved() {
    for (const group of unseen) if (!group.isConnected) unseen.delete(group)
    if (!latest?.isConnected) latest = undefined
  }

  /** Leaves the others to the browser again: the more is rendered, the longer it takes to go back to the page. */
  function releaseOthers() {
    const next = nextGroups()
    for (const group of rendered) {
      if (next.includes(group)) continue
      group.style.contentVisibility = ''
      rendered.delete(group)
    }
  }

  async function renderUntilScroll() {
    const scrolling = new AbortController()
    const onScroll = () => scrolling.abort()
    scroller.addEventListener('scroll', onScroll, { once: true, passive: true })
    for (let group = nextGroup(); group && !scrolling.signal.aborted && isOnTop(); group = nextGroup()) {
      group.style.contentVisibility = 'visible'
      rendered.add(group)
      await idle()
    }
    scroller.removeEventListener('scroll', onScroll)
  }

  async function renderAtRest() {
    if (isWaiting) return
    isWaiting = true
    do {
      await scrollingStopped()
      forgetRemoved()
      releaseOthers()
      await renderUntilScroll()
    } while (isOnTop() && nextGroup())
    isWaiting = false
  }

  return {
    add(group: HTMLElement) {
      unseen.add(group)
      void renderAtRest()
    },
    /** The group has come near the screen. */
    passed(group: HTMLElement) {
      unseen.delete(group)
      latest = group
      void renderAtRest()
    },
  }
}

const ofScrollers = new WeakMap<Element, ReturnType<typeof groupsAhead>>()

export function groupsAheadIn(scroller: Element) {
  const groups = ofScrollers.get(scroller) ?? groupsAhead(scroller)
  ofScrollers.set(scroller, groups)
  return groups
}
