import { host, idle } from '@/host'
import { scrollingStopped } from './scrollingStopped'

/** About ten screens: more than a fling crosses before it ends. */
const AHEAD = 16

/**
 * The groups of a long list that the browser skips because they are far from the screen. Laying one out and painting it
 * takes a slow phone longer than a frame. So while the list rests, the next ones are rendered before they are due.
 */
function groupsAhead(scroller: Element) {
  /** Those that have not been near the screen, from the top. */
  const unseen = new Set<HTMLElement>()
  const rendered = new Set<HTMLElement>()
  let isWaiting = false

  const nextGroup = () => [...unseen].slice(0, AHEAD).find((group) => !rendered.has(group))
  const isOnTop = () => host.pages.at(-1)?.scroller === scroller

  /** Leaves them to the browser again: the more is rendered, the longer it takes to go back to the page. */
  function releaseSeen() {
    for (const group of rendered) {
      if (unseen.has(group)) continue
      group.style.contentVisibility = ''
      rendered.delete(group)
    }
  }

  async function renderAtRest() {
    if (isWaiting || !nextGroup()) return
    isWaiting = true
    await scrollingStopped()
    releaseSeen()
    const scrolling = new AbortController()
    const onScroll = () => scrolling.abort()
    scroller.addEventListener('scroll', onScroll, { once: true, passive: true })
    for (let group = nextGroup(); group && !scrolling.signal.aborted && isOnTop(); group = nextGroup()) {
      group.style.contentVisibility = 'visible'
      rendered.add(group)
      await idle()
    }
    scroller.removeEventListener('scroll', onScroll)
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
