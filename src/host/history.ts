import { nextTick } from 'vue'

/** What the history has to mirror. */
export interface Trail {
  /** One address for each press of back that stays in the client, and the current one last. */
  addresses: string[]
  /** False if the entries that a reload left below the lowest page should be kept. */
  startsAtHome: boolean
}

interface Driver {
  home: string
  trail: () => Trail
  /** Offers a press of back to the top page. Returns whether the page used it, for example to close a pop-up. */
  interceptBack: () => boolean
  closePages: (count: number) => void
  /** The browser shows an address that matches no page of the stack; `sync` follows once it is open. */
  onAddress: (address: string, alone: boolean) => void
}

/** Milliseconds after which a `history.go` counts as dropped, as when the shopper pressed back at the same moment. */
const GO_TIMEOUT = 2000
/** Chrome keeps this many entries for a tab. Each further one evicts the oldest made without a tap, else the oldest. */
const MAX_ENTRIES = 50

const placeNow = () => (window.history.state as { place?: number } | null)?.place
/** As received: its values are decoded when the page opens. */
const shown = () => window.location.hash.slice(1)
const isFull = () => window.history.length >= MAX_ENTRIES

/** Our entries below the current one that the browser still has, oldest first. Unknown without the Navigation API. */
function entriesBelow() {
  const current = window.navigation?.currentEntry
  return current && navigation.entries().filter((entry) => entry.sameDocument && entry.index < current.index)
}

/**
 * Keeps the browser's history in step with the page stack, so that the address shows the page and the
 * browser's back button goes back one page. The stack leads; the history follows when it can, because
 * `history.go` is asynchronous.
 *
 * Entries are numbered by `place`. Place 0 is always the home page, also below a page that was opened by link.
 */
export function followHistory({ home, trail, interceptBack, closePages, onAddress }: Driver) {
  let place = placeNow() ?? 0
  /** The `place` of the trail's first address. */
  let lowest = Math.max(1, place)
  /** True between a press of back and the render that follows it. */
  let isSettling = false
  /** From this place on, entries hold the steps of a removed frame. */
  let staleFrom = Infinity
  let going: ReturnType<typeof setTimeout> | undefined
  let leaving: ReturnType<typeof setTimeout> | undefined

  function replace(address: string) {
    // Only when needed, because the call is slow.
    if (shown() !== address || placeNow() !== place) window.history.replaceState({ place }, '', '#' + address)
  }

  function push(address: string) {
    window.history.pushState({ place: ++place }, '', '#' + address)
  }

  function expectMove() {
    going = setTimeout(() => (going = undefined), GO_TIMEOUT)
  }

  function endMove() {
    clearTimeout(going)
    going = undefined
    place = placeNow() ?? place
    sync()
  }

  function go(steps: number) {
    expectMove()
    window.history.go(steps)
  }

  /**
   * Links followed in a frame add entries that can't be counted, and moving among those fires no `popstate`.
   * Starting from a fresh entry always fires one; if the move fell short, the next `sync` goes on from there.
   */
  function goBackTo(target: number) {
    const below = entriesBelow()
    // The target was evicted, or the fresh entry could evict it: counting steps would then lead out of the shop.
    if (below && (below.length < place - target || isFull())) return goBackAmong(below, target)
    push(shown())
    go(target - place)
  }

  /** If the target was evicted, the oldest entry that is left takes its place. */
  function goBackAmong(below: NavigationHistoryEntry[], target: number) {
    const entry = below.at(target - place) ?? below[0]
    if (entry) {
      expectMove()
      navigation.traverseTo(entry.key).committed?.catch(() => {
        // Evictions are reported late. Any other refusal counts as a dropped move.
        if (entry.index < 0) endMove()
      })
    } else {
      place = target
      replace(shown())
      sync()
    }
  }

  /** `canGoForward`: the browser has just gone back by one entry. */
  function sync(canGoForward = false) {
    const { addresses, startsAtHome } = trail()
    if (going || isSettling || !addresses.length) return
    lowest = startsAtHome ? 0 : Math.max(1, lowest)
    const top = lowest + addresses.length - 1
    const highestKept = Math.min(top, staleFrom - 1)
    if (place > highestKept) return goBackTo(highestKept)
    staleFrom = Infinity
    // Chrome's back button skips all our entries if one is pushed without a tap since the last back.
    if (place < top && canGoForward) return go(1)
    // Entries that a reload left below the lowest page keep their addresses.
    if (place >= lowest || !place) replace(addresses[place - lowest] ?? home)
    while (place < top) push(addresses[place + 1 - lowest] ?? home)
  }

  /**
   * Call it when the top page gets a frame, and the returned function when the frame is removed. Links followed in
   * the frame leave entries on which back would do nothing; they are dropped by writing the page's entry anew.
   */
  function trackFrame() {
    const framePlace = Math.max(1, lowest + trail().addresses.length - 1)
    const { length } = window.history
    return () => {
      // A full history doesn't grow, so its length can't rule links out.
      const mayHaveLinks = window.history.length !== length || isFull()
      if (!mayHaveLinks || place < framePlace) return
      staleFrom = Math.min(staleFrom, framePlace)
      sync()
    }
  }

  /**
   * Goes to the page that lay below the only open one before a reload. Returns whether there is any, and false also
   * while the history has yet to drop a page above, because the two moves would collide. A further call before the page
   * is open does nothing.
   */
  function backBelowReload() {
    if (lowest < 2 || place > lowest || going || entriesBelow()?.length === 0) return false
    if (leaving) return true
    if (isFull()) window.history.back()
    else {
      // Safari miscounts after a move that started among links followed in a frame.
      window.history.pushState({ place }, '', '#' + shown())
      window.history.go(-2)
    }
    // The move may be dropped, or end on a link that was followed in a frame before the reload.
    leaving = setTimeout(() => {
      leaving = undefined
      if (lowest > 1 && place === lowest) closePages(Infinity)
    }, GO_TIMEOUT)
    return true
  }

  async function onBack(from: number) {
    isSettling = true
    const isDecided = leaving !== undefined
    clearTimeout(leaving)
    leaving = undefined
    if (isDecided || !interceptBack()) {
      if (place >= lowest) closePages(from - place)
      else {
        lowest = place
        onAddress(shown(), true)
      }
    }
    // A pop-up is closed only after the next render.
    await nextTick()
    isSettling = false
    sync(from - place === 1)
  }

  function onPopState() {
    if (going) return endMove()
    const from = place
    // An entry without a place was typed into the address bar or opened by a plain link.
    place = placeNow() ?? from + 1
    if (place < from) void onBack(from)
    else if (place > from) onAddress(shown(), false)
  }

  function stop() {
    clearTimeout(going)
    clearTimeout(leaving)
    window.removeEventListener('popstate', onPopState)
  }

  window.addEventListener('popstate', onPopState)
  return { sync, trackFrame, backBelowReload, stop }
}
