/*
 * Drives the page host through its own calls in a browser and checks which pages are on the stack,
 * which life cycle steps ran and what is drawn. Small screens write their steps to one shared log,
 * which a test can empty just before the action it judges. Each test starts with a newly mounted
 * host that has the home tab open, and tears it down at the end. The browser's history is off, so
 * going back is tested through host calls alone.
 */
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { page as browser, userEvent } from 'vitest/browser'
import { createApp, defineComponent, h, ref, type App } from 'vue'
import { pause } from '@tests/pause'
import {
  closeOnBack,
  host,
  HostView,
  onHide,
  onLoad,
  onReachBottom,
  onShow,
  onUnload,
  usePage,
  usePageTimer,
  type Query,
} from '.'

const seen: string[] = []
const onError = vi.fn()
const onUnknownPage = vi.fn()

const List = defineComponent(() => {
  const page = usePage()
  const name = `list ${page.query.kind ?? ''}`
  onLoad((query: Query) => void seen.push(`load ${query.kind}`))
  onShow(() => void seen.push(`show ${page.query.kind}`))
  onHide(() => void seen.push(`hide ${page.query.kind}`))
  onUnload(() => void seen.push(`unload ${page.query.kind}`))
  onReachBottom(() => void seen.push('bottom'))
  return () => h('div', { style: 'height: 5000px' }, name)
})

const Broken = defineComponent(() => {
  onShow(() => {
    throw new Error('no goods')
  })
  return () => 'still here'
})

/**
 * A plain variable, so changing it redraws nothing: a label notices only when it renders again. It
 * also keeps its value from one test to the next.
 */
let isGoodsMissing = true
const Label = defineComponent(() => () => {
  if (isGoodsMissing) throw new Error('no label')
  return 'label'
})
const Crashing = defineComponent(() => {
  onShow(() => void seen.push('show crashing'))
  return () => h('p', h(Label))
})
const Holder = defineComponent(
  (_, { slots }) =>
    () =>
      h('div', slots.default?.()),
)
/**
 * All three draw "goods" beside something that throws. In `block` and `row` the failure is inside
 * the Label component; in `slot` it is in an expression of the page's own slot function, which
 * runs while Holder renders.
 */
const parts = {
  block: () => h('p', [h('b', 'goods'), h(Label)]),
  slot: () =>
    h('p', [h('b', 'goods'), h(Holder, () => (isGoodsMissing ? h('i', String(undefined!['name'])) : 'label'))]),
  row: () => h('p', [h('b', 'goods'), h(Holder, () => h(Label))]),
}
const Parts = defineComponent(() => parts[usePage().query.part as keyof typeof parts])
const LostScreen = defineComponent(
  (_, { emit }) =>
    () =>
      h('button', { onClick: () => emit('again') }, 'again'),
)

/**
 * Open from the start, so `closeOnBack` adds its back hook during setup.
 */
const PopUp = defineComponent(() => {
  const isOpen = ref(true)
  closeOnBack(isOpen)
  return () => (isOpen.value ? 'open' : 'closed')
})

const Clock = defineComponent(() => {
  const timer = usePageTimer()
  onLoad(() => {
    timer.every(20, () => void seen.push('tick'))
    timer.after(60, () => void seen.push('late jump'))
  })
  return () => 'clock'
})

const Form = defineComponent(
  () => () =>
    h('div', { style: 'height: 2000px; padding-top: 600px' }, [
      h('input'),
      h('footer', { style: 'position: fixed; inset: auto 0 0; height: 100px' }),
    ]),
)

const screens = {
  home: List,
  'shop/list': List,
  broken: Broken,
  crashing: Crashing,
  parts: Parts,
  popUp: PopUp,
  clock: Clock,
  form: Form,
}
const tab = (pagePath: string) => ({ pagePath, text: pagePath, icon: '', selectedIcon: '' })
let app: App

beforeEach(async () => {
  seen.length = 0
  document.body.innerHTML = '<div id="app" style="position: relative; height: 800px"></div>'
  const table = {
    rows: Object.fromEntries(Object.keys(screens).map((route) => [route, {}])),
    screens: Object.fromEntries(
      Object.entries(screens).map(([route, screen]) => [route, async () => ({ default: screen })]),
    ),
  }
  // The host is one object for all tests, and starting puts the home page on the stack without
  // showing it. It is shown only once it has loaded, hence the wait after mounting.
  const nothing = defineComponent(() => () => null)
  await host.start({
    home: 'home',
    table,
    loadTable: async () => table,
    tabs: [tab('home')],
    defaultTitle: 'shop',
    titleBar: nothing,
    lostScreen: LostScreen,
    onUnknownPage,
    onError,
    history: false,
  })
  app = createApp(HostView)
  app.config.errorHandler = onError
  app.mount('#app')
  await vi.waitFor(() => expect(host.pages[0]!.shown).toBe(true))
})

// Without the stop, the next test would find the old stack and reuse the old home tab instead of
// creating one.
afterEach(() => {
  app.unmount()
  host.stop()
})

/**
 * For addresses that exist only: after a refused push the old top page is still shown, so the wait
 * would pass at once and return that page.
 */
const open = async (address: string) => {
  await host.push(address)
  await vi.waitFor(() => expect(host.pages.at(-1)!.shown).toBe(true))
  return host.pages.at(-1)!
}

it('stacks a page over itself, each with its own query and scroll position', async () => {
  const first = await open('/shop/list?kind=a')
  first.scroller!.scrollTop = 700
  // Relative addresses resolve against the route of the top page, here `shop/list`. The query is
  // decoded once: `100%25` becomes `100%`.
  await open('./list?kind=100%25')
  await open('../shop/list?kind=%E7%BE%8E')
  expect(host.pages.map((page) => page.query.kind)).toEqual([undefined, 'a', '100%', '美'])

  seen.length = 0
  host.back(2)
  // The steps are logged before `back` returns. Only the top page was shown, so the middle one is
  // unloaded without a second hide, and the page below shows last.
  expect(seen).toEqual(['hide 美', 'unload 美', 'unload 100%', 'show a'])
  expect(first.scroller!.scrollTop).toBe(700)
})

it('reports when the end of a page comes near, and each time it is reached', async () => {
  const { scroller } = await open('/shop/list?kind=a')
  seen.length = 0
  // 5000 lies past the end of the 5000px content, so the browser stops at the furthest offset. The
  // pause lets each position be reported before the next one replaces it.
  for (const top of [3900, 5000, 4000, 5000]) {
    scroller!.scrollTop = top
    await pause(50)
  }
  expect(seen).toEqual(['bottom', 'bottom', 'bottom'])
})

it('opens a page once when its link is tapped twice', async () => {
  // The second push finds the same address on top and not yet loaded, so it opens nothing. Once
  // that page is shown, the same address stacks another: 2 pages, then 3.
  await Promise.all([host.push('/shop/list?kind=a'), host.push('/shop/list?kind=a')])
  expect(host.pages).toHaveLength(2)
  await vi.waitFor(() => expect(host.pages.at(-1)!.shown).toBe(true))
  await open('/shop/list?kind=a')
  expect(host.pages).toHaveLength(3)
})

it('finishes the navigation when a hook of the page fails', async () => {
  const page = await open('/broken')
  expect(page.scroller!.textContent).toBe('still here')
  expect(onError).toHaveBeenCalledWith(new Error('no goods'))
})

it('replaces a screen that throws while rendering, and remounts it on request', async () => {
  const page = await open('/crashing')
  await vi.waitFor(() => expect(page.scroller!.textContent).toBe('again'))

  // Must come before the tap, because the remounted screen renders the label again.
  isGoodsMissing = false
  seen.length = 0
  page.scroller!.querySelector('button')!.click()
  await vi.waitFor(() => expect(page.scroller!.textContent).toBe('label'))
  expect(seen).toEqual(['show crashing'])
})

it.each([
  { part: 'block', drawn: 'goods' },
  { part: 'row', drawn: 'goods' },
  { part: 'slot', drawn: 'again' },
])('leaves out a $part that throws while rendering, unless the page itself wrote it', async ({ part, drawn }) => {
  // The test before this one leaves the flag false.
  isGoodsMissing = true
  const page = await open(`/parts?part=${part}`)
  await vi.waitFor(() => expect(page.scroller!.textContent).toBe(drawn))
  expect(onError).toHaveBeenCalled()
})

it('gives the focus to the page that comes to the top', async () => {
  const page = await open('/shop/list')
  await vi.waitFor(() => expect(document.activeElement).toBe(page.scroller))
  host.back()
  await vi.waitFor(() => expect(document.activeElement).toBe(host.pages[0]!.scroller))
})

it('keeps the field that is typed in above the bottom bar when the keyboard makes the page shorter', async () => {
  // Ties the page's height to the window; with the fixed 800px from the setup, a smaller viewport
  // would not shorten it.
  document.getElementById('app')!.style.cssText = 'position: fixed; inset: 0'
  const { scroller } = await open('/form')
  const field = scroller!.querySelector('input')!
  field.focus()
  await browser.viewport(390, 500)
  onTestFinished(() => browser.viewport(390, 844))
  await userEvent.keyboard('1')
  // The window is 500px high and the bottom bar takes 100, so the field has to end at 400 or
  // higher.
  await vi.waitFor(() => expect(field.getBoundingClientRect().bottom).toBeLessThanOrEqual(400))
})

it('closes the pop-up before the page', async () => {
  const page = await open('/popUp')
  host.pressBack()
  await vi.waitFor(() => expect(page.scroller!.textContent).toBe('closed'))
  // The first press set `isOpen` to false, which removed the hook at once, so this press finds
  // none and closes the page.
  host.pressBack()
  expect(host.pages).toHaveLength(1)
})

it('creates a tab once and shows it again at every return', async () => {
  const home = host.pages[0]!
  await open('/shop/list?kind=a')
  await host.switchTab('/home')
  expect(host.pages).toEqual([home])
  expect(seen.filter((step) => step.startsWith('load'))).toEqual(['load undefined', 'load a'])
  expect(seen.at(-1)).toBe('show undefined')
})

it('keeps the open page when an address leads nowhere', async () => {
  await host.push('/shop/nothing')
  expect(onUnknownPage).toHaveBeenCalledWith('/shop/nothing')
  expect(host.pages).toHaveLength(1)
})

it('stops the timers of a page that is covered, and resumes them when it shows again', async () => {
  await open('/clock')
  await vi.waitFor(() => expect(seen).toContain('tick'))
  await open('/shop/list')
  // Emptied only after the cover is shown, since the clock may tick until then. The 100 ms that
  // follow would hold about five ticks of 20 ms.
  seen.length = 0
  await pause(100)
  expect(seen).toEqual([])

  host.back()
  await vi.waitFor(() => expect(seen.filter((step) => step === 'tick').length).toBeGreaterThan(1))
  expect(seen).not.toContain('late jump')
})
