// A scene is one visit. It resolves to figures, which are rows of the table.
import { setTimeout as sleep } from 'node:timers/promises'
import { onPhone } from './phone.mjs'
import { FEED_LENGTH } from './shops.mjs'

const SETTLE = 500
/** The client fetches the goods page ahead about a second after its first screen. */
const BEFORE_FIRST_TAP = 1500

async function openCard({ page, ask }, card) {
  const shown = ask('until', 'goodsPage', card.name)
  const start = Date.now()
  await page.touchscreen.tap(card.x, card.y)
  return (await shown).time - start
}

const goBack = ({ page }, card) =>
  page.evaluate(async (card) => {
    const start = Date.now()
    history.back()
    return (await window.bench.until('place', card, 5000)).time - start
  }, card)

async function openAndGoBack(phone, name) {
  await phone.ask('until', 'cards')
  await sleep(SETTLE)
  const card = await phone.ask('pickCard', 0)
  const open = await openCard(phone, card)
  await sleep(SETTLE)
  await phone.shoot(`${name}-opened`)
  return { open, back: await goBack(phone, card) }
}

async function scrollToCards({ ask, scroll }) {
  await ask('until', 'home')
  await sleep(BEFORE_FIRST_TAP)
  await scroll(600, 2000)
}

const home = (setup, shop) =>
  onPhone(setup, shop, '/', async ({ page, ask, metrics, shoot }) => {
    const { sinceStart } = await ask('until', 'home')
    const { TaskDuration, LayoutCount } = await metrics()
    const elements = await page.evaluate(() => document.querySelectorAll('*').length)
    await sleep(1000)
    const figures = await ask('loadFigures', sinceStart)
    await shoot('home')
    return { home: sinceStart, mainThread: TaskDuration * 1000, layouts: LayoutCount, elements, ...figures }
  })

const member = (setup, shop) =>
  onPhone(setup, { ...shop, storage: shop.memberStorage ?? {} }, '/', async ({ ask, shoot }) => {
    const { sinceStart } = await ask('until', 'home')
    await shoot('member')
    return { member: sinceStart }
  })

const link = (setup, shop) =>
  onPhone(setup, shop, shop.link, async ({ ask, shoot }) => {
    const { sinceStart } = await ask('until', 'goodsPage')
    await shoot('link')
    return { link: sinceStart }
  })

const tap = (setup, shop) =>
  onPhone(setup, shop, '/', async (phone) => {
    await scrollToCards(phone)
    return openAndGoBack(phone, 'home')
  })

async function scrollList({ ask, scroll, shoot }, name) {
  await ask('until', 'cards')
  await sleep(BEFORE_FIRST_TAP)
  const before = await ask('pickCard', 0)
  await ask('startCountingFrames')
  await scroll(9000, 3000)
  const dropped = await ask('stopCountingFrames')
  await shoot(name)
  const after = await ask('pickCard', 0)
  if (after.name === before.name && after.y === before.y) throw new Error('The list did not scroll')
  return dropped
}

const grid = (setup, shop) =>
  onPhone(setup, shop, shop.list(2), async (phone) => {
    const gridFrames = await scrollList(phone, 'grid')
    return { gridFrames, backToList: (await openAndGoBack(phone, 'grid')).back }
  })

const rows = (setup, shop) =>
  onPhone(setup, shop, shop.list(1), async (phone) => ({ rowFrames: await scrollList(phone, 'rows') }))

async function visitCampaign({ page, ask, scroll, shoot }, name) {
  const { sinceStart } = await ask('until', 'campaign')
  await shoot(name)
  await sleep(BEFORE_FIRST_TAP)
  await ask('startCountingFrames')
  await scroll(9000, 3000)
  const dropped = await ask('stopCountingFrames')
  await shoot(`${name}-scrolled`)
  if ((await page.evaluate(() => document.querySelector('main').scrollTop)) < 6000) {
    throw new Error('The campaign did not scroll')
  }
  return { [`${name}Shown`]: sinceStart, [`${name}Frames`]: dropped }
}

/** The bare page has none: campaigns are compared with the client's own home tab and grid. */
async function campaign(setup, shop) {
  const figures = {}
  for (const [name, address] of Object.entries(shop.campaigns ?? {})) {
    Object.assign(figures, await onPhone(setup, shop, address, (phone) => visitCampaign(phone, name)))
  }
  return figures
}

/** Runs in the page. Each jump to the end loads ten more posts. */
function hasLoadedPosts({ card, count }) {
  const isDone = document.querySelectorAll(card).length >= count
  const scroller = document.querySelector('.scroller')
  scroller.scrollTop = isDone ? 0 : scroller.scrollHeight
  return isDone
}

/** The bare page has no feed: the figure is compared with those of the goods lists. */
const posts = (setup, { feed, ...shop }) =>
  feed &&
  onPhone(setup, { ...shop, selectors: feed.selectors }, feed.address, async (phone) => {
    await phone.page.getByRole('tab', { name: feed.tab }).click()
    const wanted = { card: feed.selectors.card, count: FEED_LENGTH }
    await phone.page.waitForFunction(hasLoadedPosts, wanted, { polling: 100, timeout: 120_000 })
    return { postFrames: await scrollList(phone, 'posts') }
  })

async function readMemory({ devtools, metrics }) {
  // Vant's NoticeBar does not cancel its start delay of 2 s when it is unmounted, which holds a closed page that long.
  await sleep(3000)
  for (let pass = 0; pass < 2; pass++) await devtools.send('HeapProfiler.collectGarbage')
  return metrics()
}

/** The heap is first read after 20 pages: until then it grows by the engine's compiled code. */
const memory = ({ browser }, shop) =>
  onPhone({ browser }, shop, '/', async (phone) => {
    await scrollToCards(phone)
    await phone.ask('until', 'cards')
    const after = {}
    for (let count = 1; count <= 30; count++) {
      const card = await phone.ask('pickCard', count)
      await openCard(phone, card)
      // Long enough for the whole page to replace its opening.
      await sleep(count === 1 ? 1000 : 150)
      await goBack(phone, card)
      if ([1, 20, 30].includes(count)) after[count] = await readMemory(phone)
    }
    return {
      nodes1: after[1].Nodes,
      nodes30: after[30].Nodes,
      listeners1: after[1].JSEventListeners,
      listeners30: after[30].JSEventListeners,
      heap20: after[20].JSHeapUsedSize / 1e6,
      heap30: after[30].JSHeapUsedSize / 1e6,
    }
  })

export const scenes = { home, member, link, tap, grid, rows, posts, campaign, memory }

/** Their figures hardly vary. */
export const runsOnce = ['memory']
