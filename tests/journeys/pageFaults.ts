import axe from 'axe-core'
import type { Page, Request } from 'playwright'

declare global {
  interface Window {
    axe: typeof axe
  }
}

/** How long a screen may stay empty or loading after the last request has ended. */
const PATIENCE = 15_000
/** The component samples request these on purpose. */
const MEANT_TO_BE_MISSING = /\/missing\.\w+$/

/** Runs in the page: what is wrong with the screen on top. */
function screenFault() {
  const frame = document.querySelector('section.frame:not(.under)')
  const content = frame?.querySelector<HTMLElement>('.scroller')
  if (!content) return 'no page'
  const isOnScreen = (element: Element) => {
    const { width, height, top } = element.getBoundingClientRect()
    return width > 0 && height > 0 && top < innerHeight && !element.closest('header.bar')
  }
  const find = (selector: string) => [...content.querySelectorAll<HTMLElement>(selector)].find(isOnScreen)

  const failure = find('[data-failed]')
  if (failure) return `failure box: ${failure.querySelector('p')?.innerText}`
  if (find('[aria-label=加载中], [aria-busy=true], .van-skeleton, .van-loading')) return 'still loading'
  if (find('[role=status]')?.innerText.includes('您还未登录')) return 'asks the member to log in'
  const oddText = /.{0,10}(undefined|NaN|\[object |\bnull\b|Invalid Date)/.exec(content.innerText)
  if (oddText) return `prints "${oddText[0]}"`
  const title = content.querySelector<HTMLElement>('header.bar')?.innerText ?? ''
  const hasText = content.innerText.trim() !== title.trim()
  return hasText || find('img, iframe, video, canvas, input') ? undefined : 'empty screen'
}

/** Runs in the page, once axe is there: what keeps people from reading or reaching something. */
async function accessFaults() {
  const { violations } = await window.axe.run(document, { resultTypes: ['violations'] })
  // Below the title of a bar that floats over a picture, axe sees the colour of the page. A large price has one colour,
  // its small sign and decimals too.
  const isMeant = (target: string) =>
    !!document.querySelector(target)?.matches('.bar.over h1, .lumo-price > :not(.yuan)')
  return violations.flatMap(({ id, help, nodes }) =>
    nodes
      .map(({ target }) => target.join(' '))
      .filter((target) => id !== 'color-contrast' || !isMeant(target))
      .map((target) => `${help}: ${target}`),
  )
}

/** Runs in the page: resolves after two frames, when new content has rendered and made its own requests. */
async function drawn() {
  await new Promise(requestAnimationFrame)
  await new Promise(requestAnimationFrame)
  await new Promise((resolve) => setTimeout(resolve))
}

/** Collects errors and failed requests as they happen. */
export function collectFaults(phone: Page) {
  const faults = new Set<string>()
  phone.on('pageerror', (error) => faults.add(`uncaught: ${error.message}`))
  phone.on('console', (message) => {
    // Failed requests are reported below, with their path.
    const isError = message.type() === 'error' && !message.text().startsWith('Failed to load resource')
    if (isError) faults.add(`console: ${message.text()}`)
  })
  phone.on('response', (response) => {
    const { pathname } = new URL(response.url())
    if (MEANT_TO_BE_MISSING.test(pathname)) return
    // The stand-in answers unknown web addresses with a page, also those of pictures.
    const isHtml = response.headers()['content-type']?.includes('html')
    if (response.status() >= 400) faults.add(`${response.status()}: ${pathname}`)
    else if (isHtml && response.request().resourceType() === 'image') faults.add(`not a picture: ${pathname}`)
  })
  phone.on('requestfailed', (request) => {
    if (request.failure()?.errorText !== 'net::ERR_ABORTED') faults.add(`no answer: ${request.url()}`)
  })
  return faults
}

function followTraffic(phone: Page) {
  const running = new Set<Request>()
  let wake = () => {}
  const traffic = {
    started: 0,
    lastEnded: Date.now(),
    /** Forgets the requests of the page before: some never report their end. */
    restart: () => running.clear(),
    async quiet() {
      while (running.size) await new Promise<void>((resolve) => (wake = resolve))
    },
  }
  function end(request: Request) {
    running.delete(request)
    traffic.lastEnded = Date.now()
    wake()
  }
  phone.on('request', (request) => {
    // A video keeps its request open.
    if (request.resourceType() === 'media') return
    running.add(request)
    traffic.started++
  })
  phone.on('requestfinished', end)
  phone.on('requestfailed', end)
  // The requests of a frame that is gone never report their end.
  phone.on('framedetached', (frame) => {
    for (const request of running) if (request.frame() === frame) end(request)
  })
  return traffic
}

/**
 * Prepares a phone for checking pages. The returned function loads the client on an address, waits until the page is idle
 * and returns everything that went wrong.
 */
export function pageCheck(phone: Page) {
  const faults = collectFaults(phone)
  const traffic = followTraffic(phone)

  async function untilIdle(patience: number) {
    for (;;) {
      await traffic.quiet()
      const before = traffic.started
      await phone.evaluate(drawn)
      const fault = await phone.evaluate(screenFault)
      if (traffic.started > before) continue
      if (!fault) return
      // An empty or loading screen may be waiting for a timer; a failure box is final.
      if (fault.startsWith('failure box') || Date.now() - traffic.lastEnded > patience) return void faults.add(fault)
    }
  }

  return async function check(url: string, patience = PATIENCE) {
    faults.clear()
    traffic.restart()
    await phone.goto(url, { waitUntil: 'domcontentloaded' })
    await untilIdle(patience)
    // Takes as long as the page itself, so it has a command of its own: npm run axe.
    if (process.env.AXE) {
      const phoneSize = phone.viewportSize()!
      // It compares colours only within the window.
      await phone.setViewportSize({ ...phoneSize, height: 6000 })
      await phone.evaluate(drawn)
      await traffic.quiet()
      await phone.evaluate(axe.source)
      for (const fault of await phone.evaluate(accessFaults)) faults.add(fault)
      await phone.setViewportSize(phoneSize)
    }
    const found = [...faults]
    // From here the next address loads the client anew, even if it differs in its hash only.
    await phone.goto('about:blank')
    return found
  }
}
