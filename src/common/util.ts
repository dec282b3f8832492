import * as skuPrimes from '@/common/goods/skuPrimes'
import { reloadPage } from '@/common/links/reloadPage'
import { isRequestSubscribeMessage, requestSubscribeMessage } from '@/common/member/subscriptionCheck'
import { localStore } from '@/common/storage/localStore'
import { updateWhetherOnceDaily, whetherOnceDaily } from '@/common/storage/onceADay'
import * as clock from '@/common/values/clock'
import { parseQueryString } from '@/common/values/formatString'
import { getHexOpacity } from '@/common/values/hexOpacity'
import { pennyToYuan } from '@/common/values/prices'
import { httpChangeHttps } from '@/common/values/secureAddress'
import { host } from '@/host'
import { platform } from '@/platform'
import type { AmountInput } from './order/amounts'

/** Brands that are hidden, joined by commas. @public A wrapped app may set them. */
export const pluginStore = { pluginData: { filterBrand: '' } }

/** The address with which the top page was opened, query included. */
const getCurrentPagePath = () => host.pages.at(-1)?.address ?? ''

/** Resets the page's `noClick` latch after a second. Actions that create or pay use `oneAttempt` instead. */
function noMultipleClicks<Given>(page: { noClick: boolean }, handler: (given?: Given) => unknown, given?: Given) {
  if (!page.noClick) return
  page.noClick = false
  setTimeout(() => (page.noClick = true), 1000)
  if (given === undefined || given === null) handler()
  else handler(given)
}

/** At most one run per wait; the last call of a wait runs at its end. */
function throttle<Given extends unknown[]>(run: (...given: Given) => unknown, wait = 300) {
  let last = -Infinity
  let pending: ReturnType<typeof setTimeout> | undefined
  return (...given: Given) => {
    const now = performance.now()
    const remaining = wait - (now - last)
    clearTimeout(pending)
    if (remaining <= 0) {
      last = now
      run(...given)
    } else {
      pending = setTimeout(() => {
        last = now
        run(...given)
      }, remaining)
    }
  }
}

/** Runs when the calls have paused, with the last call's arguments as a list. */
function debounce<Given extends unknown[]>(run: (given: Given) => unknown, wait?: number) {
  let pending: ReturnType<typeof setTimeout> | undefined
  return (...given: Given) => {
    clearTimeout(pending)
    pending = setTimeout(() => run(given), wait || 200)
  }
}

/** Groups of three digits before the point. */
const formateThousendsMatter = (amount: number | null | undefined) => {
  const [whole, ...decimals] = String(amount ?? 0).split('.')
  return [whole!.replace(/\B(?=(\d{3})+$)/g, ','), ...decimals].join('.')
}

/** @deprecated Use `writeQuery` from `@/host`. */
function urlAppendQueryParams(address: string, parameters: Record<string, string | number | boolean>) {
  const query = Object.entries(parameters).map((pair) => pair.map(encodeURIComponent).join('='))
  return query.length ? address + (address.includes('?') ? '&' : '?') + query.join('&') : address
}

/** "颜色:红色;尺码:XL;" reads "红色 XL". */
const attrIncise = (attributes: string | null | undefined) =>
  (attributes ?? '')
    .split(';')
    .filter((part) => part.includes(':'))
    .map((part) => part.split(':')[1])
    .join(' ')

const filterBrands = (brand: string) =>
  !pluginStore.pluginData.filterBrand.toLowerCase().split(',').filter(Boolean).includes(brand.toLowerCase())

type Weights = ReadonlyMap<string, number>
const amounts = () => import('./order/amounts')
const shares = () => import('./order/allocate')

export const util = {
  /** @deprecated Use `readQuery` from `@/host`. */
  parseQueryString,
  getCurrentPagePath,
  reloadPage,
  /** The member's own guide tag. */
  get_Tag: localStore.getLumo_my_tag,
  getStatusBarHeight: () => platform.device.info().statusBarHeight,
  /** @deprecated Always empty. Use `lumo-navigation`. */
  getMP_navigationBar: () => '',
  /** @deprecated Changes its argument. Use `[...list].reverse()`. */
  arrayReverse: <Item>(list: Item[]) => list.reverse(),

  noMultipleClicks,
  /** @deprecated Outlives its page. Use `usePageTimer` from `@/host`. */
  throttle,
  /** @deprecated Outlives its page and passes the arguments as one list. Use `usePageTimer` from `@/host`. */
  debounce,
  /** @deprecated Rejects with the key. Use `passedToday` and `wasEverMarked`. */
  whetherOnceDaily,
  /** @deprecated Use `markToday`. */
  updateWhetherOnceDaily,

  calculateProgress: clock.calculateProgress,
  isToday: clock.isToday,
  getTodayEnd: clock.getTodayEnd,
  getTodayExpire: clock.getTodayExpire,
  microdateformatMaxHoure: clock.microdateformatMaxHoure,
  dateformat: clock.dateformat,
  pennyToYuan,
  formateThousendsMatter,
  getHexOpacity,
  httpChangeHttps,
  urlAppendQueryParams,
  attrIncise,

  requestSubscribeMessage,
  /** Rejects with a record if the member doesn't accept all of them. */
  isRequestSubscribeMessage,

  /** @deprecated Always true: every category is shown, so leave the test out. */
  filterProducts: (_category?: unknown) => true,
  filterBrands,
  /** @deprecated Always false. Ask `platform` for the feature that you need. */
  isWeiXinBrowser: () => false,
  /** @deprecated Always 0. Ask `platform` for the feature that you need. */
  minimumVersion: (_version?: string) => 0,
  /** @deprecated Always 0. Ask `platform` for the feature that you need. */
  compareVersion: (_version?: string, _other?: string) => 0,
  canUsePoints: () => Date.now() < clock.readTime('2223-09-01'),

  ...skuPrimes,

  /** Async, so that decimal.js stays out of the first bundle. Order pages import these directly. */
  calculateTotleMoney: async (order: AmountInput) => (await amounts()).calculateTotleMoney(order),
  decimalSF: async (weights: Weights, amount: number) => (await shares()).allocateProportionally(weights, amount),
  newSF: async (weights: Weights, amount: number) => (await shares()).newSF(weights, amount),
  /** @deprecated Not exact to the fen. Use `allocateProportionally`. */
  sf: async (weights: Weights, amount: number) => (await shares()).sf(weights, amount),
}
