/** Runs inside the measured page, before its own scripts, and offers its observations as `window.bench`. */
export function probe(selectors) {
  const all = (selector) => [...document.querySelectorAll(selector)]
  // `complete` is also true for a picture that failed to load; only its natural width tells the
  // two apart.
  const isLoaded = (picture) => picture.complete && picture.naturalWidth > 0
  const shopPictures = () => all('img[src*="/pic/"]')
  const nameOf = (card) => card.querySelector(selectors.cardName).textContent.trim()

  function middleOf(element) {
    const { left, top, width, height } = element.getBoundingClientRect()
    // An element that is not displayed measures as zeros, which would put its middle at the
    // screen's corner. `hasSize` lets callers reject it.
    return { x: left + width / 2, y: top + height / 2, hasSize: width > 0 && height > 0 }
  }

  function isOnScreen(element) {
    const { x, y, hasSize } = middleOf(element)
    // Only the middle counts: an element that is cut off at an edge passes as long as its middle
    // is inside.
    return hasSize && x >= 0 && y >= 0 && x < innerWidth && y < innerHeight
  }

  /** On the screen, with nothing over its middle. */
  function isSeen(element) {
    if (!isOnScreen(element)) return false
    const { x, y } = middleOf(element)
    const hit = document.elementFromPoint(x, y)
    // The hit may be a child, such as the picture in a card, or an ancestor, as when the element
    // itself takes no pointer events. Anything else lies over it.
    return !!hit && (element.contains(hit) || hit.contains(element))
  }

  /** Measuring a card would force the browser to lay it out, also where `content-visibility` skips it. */
  const isRendered = (element) => element.checkVisibility({ contentVisibilityAuto: true })
  // The order matters: `isSeen` measures the card, so skipped cards have to be sorted out before
  // it.
  const seenCards = () => all(selectors.card).filter((card) => isRendered(card) && isSeen(card))
  const screenPictures = () => shopPictures().filter((picture) => isRendered(picture) && isOnScreen(picture))

  const conditions = {
    // `every` holds for an empty list, so the goods must be seen first. Otherwise a page that has
    // not drawn anything yet would pass.
    home: () => all(selectors.floorGoods).some(isSeen) && screenPictures().every(isLoaded),
    campaign: () => screenPictures().length > 3 && screenPictures().every(isLoaded),
    cards() {
      const cards = seenCards()
      return cards.length > 0 && cards.every((card) => isLoaded(card.querySelector(selectors.cardPicture)))
    },
    // Without a name any title matches, since every text includes the empty string. The price
    // needs a digit from 1 to 9, so a placeholder such as 0.00 does not count as shown.
    goodsPage: (name = '') =>
      all(selectors.name).some((title) => title.textContent.includes(name) && isSeen(title)) &&
      all(selectors.price).some((price) => /[1-9]/.test(price.textContent) && isSeen(price)) &&
      all(selectors.picture).some((picture) => picture.src.includes('/pic/') && isLoaded(picture) && isSeen(picture)),
    // One hit test. Searching all cards would slow the bare page down, and `checkVisibility` is a frame late for a page
    // that has just been uncovered.
    place({ name, x, y }) {
      const card = document.elementFromPoint(x, y)?.closest(selectors.card)
      // The card may have shifted by less than 24 px: one tapped at y = 400 is back in place
      // between 376 and 424.
      return !!card && nameOf(card) === name && Math.abs(middleOf(card).y - y) < 24
    },
  }

  const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve))

  /** Resolves one frame after the condition holds, when it has been drawn. */
  async function until(condition, argument, limit = 20_000) {
    const end = performance.now() + limit
    // The probe runs before the document has a body, so that is checked first. The condition is
    // tried before the time limit, so it still succeeds if it holds on a late frame.
    while (!document.body || !conditions[condition](argument)) {
      if (performance.now() > end) throw new Error(`"${condition}" was not reached`)
      await nextFrame()
    }
    await nextFrame()
    // `sinceStart` counts from the start of the page's navigation. `time` is wall-clock time,
    // which callers can subtract a `Date.now()` from, even one taken outside the page.
    return { sinceStart: performance.now(), time: Date.now() }
  }

  /** A card to tap, clear of the bars at the screen's edges. */
  function pickCard(turn) {
    const cards = seenCards().map((card) => ({ name: nameOf(card), ...middleOf(card) }))
    const free = cards.filter(({ y }) => y > 160 && y < innerHeight - 100)
    // Wraps around: with 4 free cards, turn 5 picks index 1. With no free card the result is
    // undefined.
    return free[turn % free.length]
  }

  let droppedFrames = 0
  let frameRequest = 0

  function startCountingFrames(last) {
    frameRequest = requestAnimationFrame((now) => {
      // The first call has no earlier frame and only sets the starting time. After that a gap of
      // 50 ms is 3 frames at 60 Hz, of which 2 were dropped, while a gap of 17 ms counts as none.
      if (last) droppedFrames += Math.max(0, Math.round(((now - last) * 60) / 1000) - 1)
      startCountingFrames(now)
    })
  }

  function stopCountingFrames() {
    // Each frame stores the id of the next request, so cancelling the latest one ends the chain.
    cancelAnimationFrame(frameRequest)
    return droppedFrames
  }

  const longTasks = []
  new PerformanceObserver((list) => longTasks.push(...list.getEntries())).observe({ type: 'longtask' })

  function loadFigures(until) {
    // `until` is a time here, in ms since the navigation, and not the function above. Resources
    // that finished later are left out; the document itself is counted regardless.
    const resources = performance.getEntriesByType('resource').filter(({ responseEnd }) => responseEnd <= until)
    const files = [...performance.getEntriesByType('navigation'), ...resources]
    const code = files.filter(({ name, entryType }) => entryType === 'navigation' || /\.(js|css)$/.test(name))
    const sum = (list, field) => list.reduce((total, entry) => total + entry[field], 0)
    return {
      paint: performance.getEntriesByName('first-contentful-paint')[0]?.startTime,
      requests: files.length,
      kB: sum(files, 'transferSize') / 1000,
      codeKB: sum(code, 'encodedBodySize') / 1000,
      longTasks: sum(longTasks, 'duration'),
    }
  }

  function content() {
    // `src` reads as an absolute address. Without the origin it starts with a slash, and can be
    // appended to another origin.
    const addressOf = ({ src }) => src.slice(location.origin.length)
    // Pictures inside cards are left out, as they are returned with their cards below.
    const floorPictures = screenPictures().filter((picture) => !picture.closest(selectors.card))
    return {
      pictures: floorPictures.map((picture) => {
        const { x, y, width, height } = picture.getBoundingClientRect()
        return { picture: addressOf(picture), x, y, width, height }
      }),
      listTop: all(selectors.card)[0]?.getBoundingClientRect().top,
      cards: all(selectors.card).map((card) => ({
        name: nameOf(card),
        price: card.querySelector('.lumo-price').textContent,
        picture: addressOf(card.querySelector(selectors.cardPicture)),
      })),
    }
  }

  window.bench = { until, pickCard, startCountingFrames, stopCountingFrames, loadFigures, content }
}
