import { localStore, serverNow } from '@/common/storage/localStore'
import { readTime } from '@/common/values/clock'
import { listOf } from '@/common/values/listOf'
import { parseJson } from '@/common/values/parseJson'
import { excessOverTenth, toFixed } from '@/common/values/prices'
import { changeUrl } from '@/common/values/secureAddress'
import bonded from '@/static/bonded.svg'
import { settings } from '@settings'
import type { GoodsListItem, GroupOffer } from './listRecords'
import { addCommodityLabel } from './goodsLabels'

/** A product from the search or from a content floor; floors use other names for some fields. */
export interface GoodsSource extends Partial<Omit<GoodsListItem, 'salesPrice' | 'originPrice' | 'salesCount'>> {
  salesPrice?: number | string | null
  /** Wins over `salesPrice` where it holds a value. */
  sale_price?: number | string | null
  originPrice?: number | string | null
  salesCount?: number | string | null
  groupPrice?: number | string | null
  /** Floors only: title, list price, full picture address and the link to open. */
  product_name?: string | null
  price?: number | string | null
  img_url?: string | null
  app_url?: string | null
  /** Activity pictures only: their link. With a `location` they are shown in grids too. */
  h5_url?: string | null
  location?: unknown
  delete?: unknown
}

interface GoodsLabel {
  text: string
  look: 'filled' | 'card' | 'partly' | 'plain'
}

/** Amounts printed over the bottom edge of a picture. */
interface PriceTag {
  look: 'template11' | 'template12' | 'template13' | ''
  /** The overlay is a picture for these amounts, not only the badge of a warehouse. */
  hasPicture: boolean
  word: string
  before: number | string
  /** With two decimals. */
  saving: string
}

/** A product prepared for a row or a card. */
export interface ShownGoods {
  kind: 'goods'
  code: string
  title: string
  picture: string
  /** A campaign frame drawn over the whole picture. */
  overlay: string
  tag?: PriceTag
  price: number | string
  /** The list price. The row and card variants are empty unless it is far enough above the price. */
  originPrice: number | string
  rowOriginPrice: number | string
  cardOriginPrice: number | string
  /** As on a card, but also where the start-up configuration allows no struck prices. */
  sectionOriginPrice: number | string
  groupPrice: number | string
  /** A row shows all, a card the first two. */
  labels: GoodsLabel[]
  salesCount: number
  /** Both are false while the stock is unknown. */
  isInStock: boolean
  isSoldOut: boolean
  isFromJd: boolean
  /** The picture carries a mask, badge, overlay or price tag. */
  isMarked: boolean
  points?: { price: number | string; value: number | string }
  /** Hidden by lists with `show_Select_brands`. */
  isSelectedInPromotion: boolean
  /** Its promotion allows no coupons or, without a promotion, the product itself doesn't. */
  refusesCoupons: boolean
  /** Only grids show it. */
  isDeleted: boolean
  /** The grid and the table leave out products without a category. */
  hasCategory: boolean
  link: string
}

/** A linked campaign picture between the products. */
export interface ActivityPicture {
  kind: 'picture'
  picture: string
  link: string
  isForGrid: boolean
}

/** Not drawn, but keeps its index in the list. */
interface Nothing {
  kind: 'nothing'
}

export type ShownItem = ShownGoods | ActivityPicture | Nothing

/** Tells the entries of a list apart. */
export function entryId(item: ShownItem) {
  if (item.kind === 'goods') return item.code
  return item.kind === 'picture' ? item.picture : undefined
}

/** The payload of list events: the product's link in lists of the type "home", else its index. */
export type Target<Type extends string> = Type extends 'home' ? string : number

/** The "partly" look begins with "部". */
const shortened: Record<string, string> = { 部份支持购物卡支付: '购物卡支付' }

const looks: Record<string, GoodsLabel['look']> = {
  大牌精选: 'filled',
  购物卡支付: 'card',
  支持购物卡: 'card',
  部份支持购物卡支付: 'partly',
}

const asLabel = (text: string): GoodsLabel => ({
  text: shortened[text] ?? text,
  look: looks[text] ?? 'plain',
})

const isGiven = (value: unknown) => value !== undefined && value !== null && value !== ''
const firstGiven = <Value>(...values: (Value | null | undefined)[]): Value | '' => values.find(isGiven) ?? ''

interface TagEntry {
  name?: string
  value?: string
}

/** The tag is decoration: an unreadable one is left out. */
function readTag(title: string | null | undefined) {
  const tag = title ? parseJson<{ data?: TagEntry[] }>(title) : undefined
  return tag === undefined ? undefined : listOf(tag.data)
}

const tagLooks = ['template11', 'template12', 'template13'] as const

function priceTag(source: GoodsSource, price: number | string): PriceTag | undefined {
  const template = source.tagTemplate ?? ''
  if (template && !template.includes('template1')) return
  const entries = readTag(source.tagTitle)
  if (!entries) return
  const before = source.originSalesPrice ?? 0
  return {
    look: tagLooks.find((look) => look === template) ?? '',
    hasPicture: !!source.tagImg,
    word: entries.find(({ name }) => name === '价格标识')?.value ?? '',
    before,
    saving: toFixed(Math.max(0, Number(before) - Number(price)) || 0, 2),
  }
}

/** The overlay of products from the bonded warehouses; empty for all others. */
export const warehouseOverlay = (wareName: string | null | undefined) =>
  /菜鸟|^保税12仓|^保税2仓/.test(wareName ?? '') ? bonded : ''

function overlayOf({ tagTemplate, tagImg, wareName }: GoodsSource, hasTag: boolean) {
  if (!hasTag && !['自定义模板', 'none', ''].includes(tagTemplate ?? 'missing')) return ''
  if (tagImg) return settings.imageRoot + tagImg
  return warehouseOverlay(wareName)
}

function pictureOf({ picMain, img_url, picUrl }: GoodsSource) {
  if (picMain) return settings.imageRoot + picMain
  return changeUrl(img_url) || (picUrl ? settings.imageRoot + picUrl : '')
}

/** The group price while its offer runs and differs from the price. */
export function groupPriceOf({ groupJson, groupPrice }: GoodsSource, price: number | string, now = serverNow()) {
  if (groupPrice || !groupJson) return groupPrice ?? ''
  try {
    const offer = JSON.parse(groupJson) as GroupOffer
    const [start, end] = [offer.startTime, offer.endTime].map(readTime)
    return start! < now && now < end! && Number(offer.groupPrice) !== Number(price) ? offer.groupPrice : ''
  } catch {
    return ''
  }
}

function refusesCoupons(source: GoodsSource, price: number | string) {
  // A flash price has no `activityType`; it shows only in the price that was cut.
  const isPromoted = source.activityType || Number(source.originSalesPrice) > Number(price)
  return String(isPromoted ? source.isActivityCanUseTicket : source.canUseConpon) === '0'
}

/** Computes once, when the reply arrives, everything that a row or a card shows. */
export function prepareGoods(source: GoodsSource): ShownGoods {
  const price = firstGiven(source.sale_price, source.salesPrice) || 0
  const originPrice = firstGiven(source.originPrice, source.price)
  // A row strikes the list price from a tenth above the price, a card only beyond that.
  const excess = originPrice ? excessOverTenth(price, originPrice) : -1
  const stock = isGiven(source.localStock) ? Number(source.localStock) : NaN
  const tag = priceTag(source, price)
  const salesCount = Number(source.salesCount ?? 0)
  const overlay = overlayOf(source, !!tag)
  const isFromJd = source.mergeWarehoseId === settings.jdMergeWarehouseId
  const isWithoutCoupons = refusesCoupons(source, price)
  const labels = addCommodityLabel({
    ...source,
    salesCount: isGiven(source.salesCount) ? salesCount : null,
    canUseConpon: isWithoutCoupons ? 0 : source.canUseConpon,
  })
  return {
    kind: 'goods',
    code: source.singleCode ?? '',
    title: firstGiven(source.materTitle, source.product_name),
    picture: pictureOf(source),
    overlay,
    tag,
    price,
    originPrice,
    // Getters, because the start-up configuration that allows struck prices may arrive after the list.
    get rowOriginPrice() {
      return excess >= 0 && localStore.getOriginPriceShow() ? originPrice : ''
    },
    get cardOriginPrice() {
      return localStore.getOriginPriceShow() ? this.sectionOriginPrice : ''
    },
    sectionOriginPrice: excess > 0 ? originPrice : '',
    groupPrice: groupPriceOf(source, price),
    // An editor's tag may repeat a computed label.
    labels: [...new Set(labels)].slice(0, Number(source.balanceRatio) === 100 ? 4 : 3).map(asLabel),
    salesCount,
    isInStock: stock > 0,
    isSoldOut: stock <= 0,
    isFromJd,
    isMarked: stock <= 0 || isFromJd || !!overlay || !!tag,
    points:
      source.isIntegralItem === 'Y'
        ? { price: source.integralItemPrice ?? 0, value: source.integralItemValue ?? 0 }
        : undefined,
    isSelectedInPromotion: !!source.activityType && source.isStrictSelection === 'Y',
    refusesCoupons: isWithoutCoupons,
    isDeleted: !!source.delete && source.delete !== '0',
    hasCategory: !!source.categoryPathText,
    link: source.app_url ?? '',
  }
}

/** An entry of a list or content floor: a product, an activity picture, or nothing. */
export function prepareItem(source: GoodsSource): ShownItem {
  if (source.categoryPathText || (source.singleCode && !source.location)) return prepareGoods(source)
  if (!source.img_url && !source.location) return { kind: 'nothing' }
  return {
    kind: 'picture',
    picture: changeUrl(source.img_url),
    link: source.h5_url ?? '',
    isForGrid: !!source.location,
  }
}

/** "356人下单" above 10 buyers, "1万+人下单" above 10000. At exactly 10000 most lists show nothing, some "1万+". */
export function buyersText(count: number, atTenThousand: 'nothing' | 'many' = 'nothing') {
  if (count <= 10 || (count === 10000 && atTenThousand === 'nothing')) return ''
  return count < 10000 ? `${count}人下单` : '1万+人下单'
}
