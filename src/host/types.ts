import type { Component, ShallowReactive, VNode } from 'vue'
import type { EventChannel } from './events'

/** One row of the page table: what is known of a page before its screen is loaded. */
export interface PageRow {
  /** Window title; pages without a title bar of their own show it in the host's. */
  title?: string
  /** What the event log calls the page, and a title bar that is given no title; the window title if left out. */
  name?: string
  /** Its short name in the event log, if not the last part of its route. */
  fileName?: string
  /** The host draws the title bar. */
  titleBar?: boolean
  /** The page's background, a CSS colour. */
  background?: string
  pullDownRefresh?: boolean
  /** Route of the row whose screen is shown, for variants and twins. */
  screen?: string
  /** Props passed to the screen. */
  props?: Record<string, unknown>
  /** A preview from data that the previous page had, rendered at once while the screen mounts. */
  opening?: (query: Query) => VNode | undefined
}

/**
 * A folder's `demo.ts`: for each built page the query that opens it on the stand-in shop, or several queries by the
 * name of the state that they show. `{origin}` stands for the client's own origin.
 */
export type Demos = Record<string, string | Record<string, string>>

export type LoadScreen = () => Promise<{ default: Component }>

export interface PageTable {
  rows: Record<string, PageRow>
  screens: Record<string, LoadScreen>
}

export interface TabItem {
  /** Route without the leading "/". */
  pagePath: string
  text: string
  icon: string
  selectedIcon: string
}

export type Query = Record<string, string>

/** What trackers read from a page: its identity and its last click location. */
interface PageContext {
  pageDataClickLocation: string
  pageDataUUID: string
  pageDataType: string
  pageDataValue: string
}

/** What a page offers to services, such as loading its data again. */
export interface ExposedPage {
  refreshData?: () => unknown
  [name: string]: unknown
}

export interface ShareCard {
  title: string
  summary?: string
  path?: string
  query?: string
  imageUrl?: string
}

export interface PageHooks {
  load: (query: Query) => unknown
  show: () => unknown
  ready: () => unknown
  hide: () => unknown
  unload: () => unknown
  pullDownRefresh: () => unknown
  reachBottom: () => unknown
  pageScroll: (scroll: { scrollTop: number }) => unknown
  /** True keeps the page open. */
  backPress: () => boolean | void
  /** Undefined: the page may not be shared at the moment. */
  shareAppMessage: () => ShareCard | Promise<ShareCard> | undefined
  shareTimeline: () => ShareCard | Promise<ShareCard>
}

interface PageState {
  readonly id: number
  /** Without the leading "/". */
  readonly route: string
  /** As it was opened, with its query as received, until `host.setAddress` changes it. */
  address: string
  query: Query
  /** Once the page is shown, `host.setTitle` changes it: that updates the window's title too. */
  title: string
  readonly row: PageRow
  readonly isTab: boolean
  readonly context: PageContext
  exposed: ExposedPage
  readonly channel: EventChannel
  /** The page's scroll container, set once the page has mounted. */
  scroller: HTMLElement | null
  loaded: boolean
  shown: boolean
}

export type Page = ShallowReactive<PageState>
