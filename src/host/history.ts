/**
 * Keeps the browser's history in step with the page stack, so that the address shows the page and the
 * browser's back button goes back one page. The stack leads; the history follows when it can, because
 * `history.go` answers later.
 */
interface Driver {
  /** Addresses of the stacked pages, bottom first. */
  addresses: () => string[]
  /** The browser went back by this many pages. */
  onBack: (pages: number) => void
  /** The browser shows an address that no page of the stack stands for; `sync` follows once it is open. */
  onAddress: (address: string, alone: boolean) => void
}

export function followHistory({ addresses, onBack, onAddress }: Driver) {
  const placeNow = () => (window.history.state as { place?: number } | null)?.place
  let place = placeNow() ?? 0
  /** Place of the lowest page: a reloaded page has the entries of the earlier visit below it. */
  let lowest = place
  let going = false

  // As received: its values are decoded when the page opens.
  const shown = () => window.location.hash.slice(1)

  function write(address: string, at: number, add: boolean) {
    const state = { place: at }
    if (add) window.history.pushState(state, '', '#' + address)
    else window.history.replaceState(state, '', '#' + address)
    place = at
  }

  function sync() {
    if (going) return
    const wanted = addresses()
    if (!wanted.length) return
    const top = lowest + wanted.length - 1
    if (place > top) {
      going = true
      window.history.go(top - place)
      return
    }
    while (place < top) write(wanted[place + 1 - lowest]!, place + 1, true)
    // Not without need: it takes the browser a while.
    if (shown() !== wanted.at(-1) || placeNow() !== top) write(wanted.at(-1)!, top, false)
  }

  function onPopState() {
    const next = placeNow()
    if (going) {
      going = false
      place = next ?? place
      sync()
      return
    }
    if (next === undefined) {
      // Typed into the address bar, or a plain link: a new entry above the current one.
      place += 1
      onAddress(shown(), false)
    } else if (next < lowest) {
      place = lowest = next
      onAddress(shown(), true)
    } else if (next < place) {
      const pages = place - next
      place = next
      onBack(pages)
      sync()
    } else {
      place = next
      onAddress(shown(), false)
    }
  }

  window.addEventListener('popstate', onPopState)
  return { sync, stop: () => window.removeEventListener('popstate', onPopState) }
}
