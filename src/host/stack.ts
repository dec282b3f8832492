import { computed, nextTick, shallowReactive, shallowRef, type Component } from 'vue'
import { readQuery, resolveAddress, routeOf } from './address'
import { EventChannel } from './events'
import { followHistory, type Trail } from './history'
import { painted } from './painted'
import type { Page, PageHooks, PageRow, PageTable, TabItem } from './types'

export interface HostOptions {
  /** The first page, and the table rows that the first load needs. */
  home: string
  table: PageTable
  /** The other pages, fetched when the first of them opens or the client is idle. */
  loadTable: () => Promise<PageTable>
  tabs: TabItem[]
  defaultTitle: string
  /** Draws the title bar of pages without one of their own. */
  titleBar: Component
  /** Shown in place of a screen that could not be fetched (`isMissing`) or rendered; emits `again`. */
  lostScreen: Component
  /** Takes out of a page's address what the page must not read. */
  cleanAddress?: (address: string) => string
  onUnknownPage: (address: string) => void
  onError: (error: unknown) => void
  /** False keeps the browser's address untouched. */
  history?: boolean
}

type HookName = keyof PageHooks
type HookLists = { [Name in HookName]?: Set<PageHooks[Name]> }

export interface OpenOptions {
  /** The channel through which the opened page replies to its opener. */
  channel?: EventChannel
}

/** The pages that are open, bottom first. */
const stack = shallowReactive<Page[]>([])
/** Tab pages are created once and wait here while another page is at the bottom. */
const tabPages = shallowReactive<Page[]>([])
/** Closed pages are unmounted only after the page below is painted, because unmounting is the slower step. */
const leaving = shallowReactive(new Set<Page>())
const badges = shallowReactive(new Map<number, string>())
const visible = shallowRef(true)

const hooks = new WeakMap<Page, HookLists>()
let options: HostOptions
let table: PageTable = { rows: {}, screens: {} }
let wholeTable: Promise<void> | undefined
let shownPage: Page | undefined
let lastId = 0
let history: ReturnType<typeof followHistory> | undefined
/** Addresses that wait for the table open in the order of their calls. */
let waiting: Promise<unknown> | undefined

const top = () => stack.at(-1)
export const drawnPages = computed(() => [...new Set([...tabPages, ...stack, ...leaving])])
export const isTop = (page: Page) => stack.at(-1) === page
export const hostOptions = () => options

/** Adds a hook and returns a function that removes it. */
export function addHook<Name extends HookName>(page: Page, name: Name, hook: PageHooks[Name]) {
  const lists = hooks.get(page) ?? {}
  hooks.set(page, lists)
  const list = (lists[name] ??= new Set() as never) as Set<PageHooks[Name]>
  // On the home page the browser reports a press of back only while there is an entry for it.
  const syncHistory = () => name === 'backPress' && nextTick(() => history?.sync())
  list.add(hook)
  void syncHistory()
  return () => {
    list.delete(hook)
    void syncHistory()
  }
}

export function hooksOf<Name extends HookName>(page: Page, name: Name): PageHooks[Name][] {
  return [...((hooks.get(page)?.[name] as Set<PageHooks[Name]> | undefined) ?? [])]
}

/** A failing hook is reported; the other hooks and the navigation go on. */
export async function runHooks(page: Page, name: Exclude<HookName, 'backPress'>, data?: unknown) {
  await Promise.all(
    hooksOf(page, name).map(async (hook) => {
      try {
        return await (hook as (data: unknown) => unknown)(data)
      } catch (error) {
        options.onError(error)
      }
    }),
  )
}

function ensureTable() {
  wholeTable ??= options.loadTable().then(
    (all) => {
      table = all
    },
    (error) => {
      wholeTable = undefined
      throw error
    },
  )
  return wholeTable
}

/** The row of a page that was opened while the table could not be fetched. */
const UNKNOWN_ROW: PageRow = {}

export function screenOf(page: Page): Promise<Component> {
  if (page.row === UNKNOWN_ROW) return Promise.reject(new Error('The page table could not be fetched'))
  const load = table.screens[page.row.screen ?? page.route]
  return load ? load().then((module) => module.default) : Promise.reject(new Error(`${page.route} has no screen`))
}

/** Fetches a page's code ahead, so that its first opening does not wait for it. */
async function prefetch(route: string) {
  await ensureTable()
  await table.screens[table.rows[route]?.screen ?? route]?.()
}

function createPage(address: string, row: PageRow, channel?: EventChannel): Page {
  const route = routeOf(address)
  return shallowReactive({
    id: ++lastId,
    route,
    address,
    query: readQuery(address),
    title: row.title ?? options.defaultTitle,
    row,
    isTab: isTab(route),
    context: { pageDataClickLocation: 'A', pageDataUUID: '', pageDataType: '', pageDataValue: '' },
    exposed: {},
    channel: channel ?? new EventChannel(),
    scroller: null,
    loaded: false,
    shown: false,
  })
}

const isTab = (route: string) => options.tabs.some((tab) => tab.pagePath === route)

/** The one place where pages are shown and hidden. */
export function settle() {
  const page = visible.value ? top() : undefined
  if (shownPage && shownPage !== page) {
    const hidden = shownPage
    shownPage = undefined
    hidden.shown = false
    void runHooks(hidden, 'hide')
  }
  if (page && page.loaded && !page.shown) {
    shownPage = page
    page.shown = true
    page.context.pageDataClickLocation = 'A'
    void runHooks(page, 'show')
  }
  if (page) document.title = page.title.trim() || options.defaultTitle
}

/** A screen that is remounted, after a failure or a hot update, goes through its life cycle from the start. */
export function resetLifeCycle(page: Page) {
  if (shownPage === page) shownPage = undefined
  page.loaded = false
  page.shown = false
}

/** Unloads pages that were removed from the stack, the top one first. */
function close(pages: Page[]) {
  for (const page of [...pages].reverse()) {
    if (page.isTab) continue
    if (shownPage === page) {
      shownPage = undefined
      page.shown = false
      void runHooks(page, 'hide')
    }
    void runHooks(page, 'unload')
    // A page that is still loading must not mount afterwards.
    if (!page.loaded) continue
    leaving.add(page)
    void painted().then(() => leaving.delete(page))
  }
}

function changed() {
  settle()
  history?.sync()
}

type Way = 'push' | 'redirect' | 'relaunch'

function open(way: Way, given: string, { channel }: OpenOptions = {}, fallbackRow?: PageRow) {
  const absolute = options.cleanAddress?.(given) ?? given
  const route = routeOf(absolute)
  const row = Object.hasOwn(table.rows, route) ? table.rows[route] : fallbackRow
  if (!row) return false
  // A second tap while the page is still opening.
  if (way === 'push' && top()?.address === absolute && !top()!.loaded) return true
  if (isTab(route)) {
    const known = tabPages.find((page) => page.route === route)
    const page = known ?? createPage(absolute, row, channel)
    if (known) {
      known.address = absolute
      known.query = readQuery(absolute)
    } else tabPages.push(page)
    close(stack.splice(0, stack.length, page).filter((old) => old !== page))
  } else {
    const page = createPage(absolute, row, channel)
    const from = way === 'push' ? stack.length : way === 'redirect' ? Math.max(0, stack.length - 1) : 0
    close(stack.splice(from, stack.length, page))
  }
  changed()
  return true
}

/** Resolves to whether the page exists. Opens at once when the table is there. */
function navigate(way: Way, address: string, settings?: OpenOptions): Promise<boolean> {
  const absolute = resolveAddress(address, top()?.route)
  const refuse = () => {
    options.onUnknownPage(absolute)
    if (stack.length) history?.sync()
    return false
  }
  if (!waiting && (table.rows[routeOf(absolute)] || wholeTableIsThere)) {
    return Promise.resolve(open(way, absolute, settings) || refuse())
  }
  const attempt = (waiting ?? Promise.resolve())
    .then(ensureTable)
    .then(
      () => {
        wholeTableIsThere = true
        return open(way, absolute, settings) || refuse()
      },
      (error) => {
        options.onError(error)
        return open(way, absolute, settings, UNKNOWN_ROW)
      },
    )
    .finally(() => {
      if (waiting === attempt) waiting = undefined
    })
  waiting = attempt
  return attempt
}
let wholeTableIsThere = false

/** Closes the top `pages` pages; the lowest one stays. Returns whether any closed. */
function back(pages = 1) {
  const closing = Math.min(pages, stack.length - 1)
  if (closing < 1) return false
  close(stack.splice(stack.length - closing))
  changed()
  return true
}

/** Offers a press of back to the top page, the pop-up opened last first. Returns whether it was used. */
function interceptBack() {
  const page = top()
  if (!page) return false
  for (const hook of hooksOf(page, 'backPress').reverse()) {
    try {
      if (hook()) return true
    } catch (error) {
      options.onError(error)
    }
  }
  return false
}

/** The phone's back: closes the top pop-up, else the page; the only page leads home. False means "leave the shop". */
function pressBack() {
  if (interceptBack() || back()) return true
  if (!stack.length || top()!.route === options.home) return false
  void navigate('relaunch', '/' + options.home)
  return true
}

function trail(): Trail {
  const addresses = stack.map((page) => page.address)
  const lowest = stack[0]
  if (!lowest?.isTab) return { addresses, startsAtHome: false }
  const needsEntryBelow = lowest.route !== options.home || (isTop(lowest) && hooksOf(lowest, 'backPress').length > 0)
  return { addresses: needsEntryBelow ? ['/' + options.home, ...addresses] : addresses, startsAtHome: true }
}

function setVisible(value: boolean) {
  visible.value = value
  settle()
}

/** Opens the first page: the one in the browser's address, else the home page. */
async function start(settings: HostOptions, first?: string) {
  options = settings
  table = settings.table
  wholeTable = undefined
  wholeTableIsThere = false
  const orHome = (address: string) => (routeOf(address) ? address : '/' + settings.home)
  const fromAddress = settings.history === false ? '' : window.location.hash.slice(1)
  if (settings.history !== false) {
    history = followHistory({
      home: '/' + settings.home,
      trail,
      interceptBack,
      closePages: (count) => (count < stack.length ? back(count) : navigate('relaunch', '/' + settings.home)),
      // A page that was reloaded replies to its opener, which opens anew below it, through its own channel.
      onAddress: (to, alone) =>
        void (alone ? navigate('relaunch', orHome(to), { channel: top()?.channel }) : navigate('push', orHome(to))),
    })
  }
  if (!(await navigate('relaunch', first ?? orHome(fromAddress))) && !stack.length)
    await navigate('relaunch', '/' + settings.home)
}

/** Closes everything; for tests that open the client several times. */
function stop() {
  history?.stop()
  history = undefined
  close(stack.splice(0))
  leaving.clear()
  tabPages.splice(0)
  badges.clear()
  // Tab pages are never closed: work that still runs for this one must not act as if it were on the screen.
  if (shownPage) shownPage.shown = false
  shownPage = undefined
  visible.value = true
}

export const host = {
  start,
  stop,
  push: (address: string, settings?: OpenOptions) => navigate('push', address, settings),
  redirect: (address: string, settings?: OpenOptions) => navigate('redirect', address, settings),
  relaunch: (address: string) => navigate('relaunch', address),
  switchTab: (address: string) => navigate('relaunch', address),
  back,
  /** Like `back`, but also from the only open page to the one that a reload left below it. */
  backThroughReload: () => back() || !!history?.backBelowReload(),
  pressBack,
  prefetch,
  setVisible,
  /** Call it when an iframe is added, and the returned function when the iframe is removed. */
  trackFrame: () => history?.trackFrame(),
  pages: stack as readonly Page[],
  /** Complete once any page but the home tab is open. */
  getTable: (): Readonly<PageTable> => table,
  events: new EventChannel(),
  badges: badges as ReadonlyMap<number, string>,
  setTabBadge: (index: number, text: string) => void badges.set(index, text),
  removeTabBadge: (index: number) => void badges.delete(index),
  setTitle(page: Page, title: string) {
    page.title = title
    settle()
  },
  /** Changes the address at which a reload opens the page again. */
  setAddress(page: Page, address: string) {
    page.address = address
    history?.sync()
  },
}
