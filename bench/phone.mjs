/*
 * Opens a shop in a fresh browser context that imitates a phone and hands the caller a few tools
 * for driving and measuring it. The stored values, the probe and the throttling are all in place
 * before the navigation, so they apply from the first request. What the callback resolves to is
 * the result of the visit, and the context is closed even if the callback throws.
 */
import { join } from 'node:path'
import { probe } from './probe.mjs'

const DEVICE = {
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  isMobile: true,
  hasTouch: true,
  locale: 'zh-CN',
  timezoneId: 'Asia/Shanghai',
  userAgent: 'Mozilla/5.0 (Linux; Android 14; Phone) AppleWebKit/537.36 Chrome/130.0.0.0 Mobile Safari/537.36',
}

/** Opens an address of a shop on a phone with an empty cache, runs `use` and closes the phone again. */
export async function onPhone({ browser, cpu = 1, rtt, mbps, shots }, shop, address, use) {
  const localStorage = Object.entries(shop.storage).map(([name, value]) => ({ name, value }))
  const storageState = { cookies: [], origins: [{ origin: shop.origin, localStorage }] }
  const context = await browser.newContext({ ...DEVICE, storageState })
  try {
    await context.addInitScript(probe, shop.selectors)
    const page = await context.newPage()
    page.on('pageerror', (error) => console.error(`${shop.name}: ${error.message}`))
    const devtools = await context.newCDPSession(page)
    await devtools.send('Performance.enable', { timeDomain: 'threadTicks' })
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: cpu })
    if (rtt || mbps) await slowNetwork(devtools, rtt, mbps)
    // `commit` returns as soon as the document starts to arrive, so `use` can watch the page while
    // it is still loading.
    await page.goto(shop.origin + address, { waitUntil: 'commit' })
    return await use({
      page,
      devtools,
      /** Calls a function of `window.bench`. */
      ask: (name, ...values) => page.evaluate(([name, values]) => window.bench[name](...values), [name, values]),
      // The finger starts at the middle of the 390 px wide screen. It moves against the scroll
      // direction, so a positive `by` goes down the page.
      scroll: (by, speed) => devtools.send('Input.synthesizeScrollGesture', { x: 195, y: 500, yDistance: -by, speed }),
      shoot: (name) => shots && page.screenshot({ path: join(shots, `${shop.name}-${name}.png`) }),
      async metrics() {
        const { metrics } = await devtools.send('Performance.getMetrics')
        return Object.fromEntries(metrics.map(({ name, value }) => [name, value]))
      },
    })
  } finally {
    await context.close()
  }
}

async function slowNetwork(devtools, latency, mbps) {
  // Converts megabits to bytes: 8 Mbit/s become 1,000,000 bytes per second. A missing or zero
  // `mbps` ends up as -1, which leaves the throughput unlimited and slows only the latency.
  const bytesPerSecond = mbps * 125_000 || -1
  await devtools.send('Network.enable')
  await devtools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency,
    downloadThroughput: bytesPerSecond,
    uploadThroughput: bytesPerSecond,
  })
}
