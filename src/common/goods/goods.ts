import { changeUrl } from '@/common/base/formatString'
import { compareTwoNumbers, round2 } from '@/common/base/prices'
import { localStore } from '@/common/storage/localStore'
import { settings } from '@settings'
import type { GoodsListItem, GroupOffer } from './listRecords'
import { addCommodityLabel } from './goodsLabels'

/** A goods of the search or of a content floor, which has other names for some things. */
export interface GoodsSource extends Partial<Omit<GoodsListItem, 'salesPrice' | 'originPrice' | 'salesCount'>> {
  salesPrice?: number | string | null
  /** Wins over `salesPrice` where it holds a value. */
  sale_price?: number | string | null
  originPrice?: number | string | null
  salesCount?: number | string | null
  groupPrice?: number | string | null
  /** Of floors: the title, the list price, the whole address of the picture, the link to open. */
  product_name?: string | null
  price?: number | string | null
  img_url?: string | null
  app_url?: string | null
  /** Of activity pictures: the link, and that they may stand in a grid. */
  h5_url?: string | null
  location?: unknown
  delete?: unknown
}

export interface GoodsLabel {
  text: string
  look: 'filled' | 'card' | 'partly' | 'plain'
}

/** Amounts printed over the foot of a picture. */
export interface PriceTag {
  look: 'template11' | 'template12' | 'template13' | ''
  word: string
  before: number | string
  saving: number
}

/** A goods ready to be drawn, in a row or on a card. */
export interface ShownGoods {
  kind: 'goods'
  code: string
  title: string
  picture: string
  /** Lies over the whole picture. */
  overlay: string
  tag?: PriceTag
  price: number | string
  /** The list price; in a row and on a card only where it is far enough above the price, else empty. */
  originPrice: number | string
  rowOriginPrice: number | string
  cardOriginPrice: number | string
  groupPrice: number | string
  /** Those of a row; a card shows the first two. */
  labels: GoodsLabel[]
  salesCount: number
  /** Without a known stock a goods is neither in stock nor sold out. */
  isInStock: boolean
  isSoldOut: boolean
  isFromJd: boolean
  /** Something lies on the picture. */
  isMarked: boolean
  points?: { price: number | string; value: number | string }
  /** Left out where brand goods without a promotion are asked for. */
  isSelectedInPromotion: boolean
  /** Only grids show it. */
  isDeleted: boolean
  link: string
}

/** A picture between the goods that leads somewhere. */
export interface ActivityPicture {
  kind: 'picture'
  picture: string
  link: string
  isForGrid: boolean
}

/** Keeps its place in the list, so that positions hold, and takes no room. */
export interface Nothing {
  kind: 'nothing'
}

export type ShownItem = ShownGoods | ActivityPicture | Nothing

/** What events of goods lists name a goods by: its link in lists of the type "home", else its position. */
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

function readTag(title: string | null | undefined): TagEntry[] | undefined {
  if (!title) return
  try {
    const { data } = JSON.parse(title) as { data?: TagEntry[] }
    return Array.isArray(data) ? data : []
  } catch {
    // The tag is decoration: what cannot be read is a goods without one.
    return
  }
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
    word: entries.find(({ name }) => name === '价格标识')?.value ?? '',
    before,
    saving: Math.max(0, round2(Number(before) - Number(price))),
  }
}

/** Goods of these warehouses are marked where no picture of their own is given. */
const markedWarehouse = /菜鸟|^保税12仓|^保税2仓/

function overlayOf({ tagTemplate, tagImg, wareName }: GoodsSource, hasTag: boolean) {
  if (!hasTag && !['自定义模板', 'none', ''].includes(tagTemplate ?? 'missing')) return ''
  if (tagImg) return settings.imageRoot + tagImg
  return markedWarehouse.test(wareName ?? '') ? `${settings.imageRoot}tag/bonded.svg` : ''
}

function pictureOf({ picMain, img_url, picUrl }: GoodsSource) {
  if (picMain) return settings.imageRoot + picMain
  return changeUrl(img_url) || (picUrl ? settings.imageRoot + picUrl : '')
}

/** The group price while it holds and differs from the price. */
export function groupPriceOf({ groupJson, groupPrice }: GoodsSource, price: number | string, now = Date.now()) {
  if (groupPrice || !groupJson) return groupPrice ?? ''
  try {
    const offer = JSON.parse(groupJson) as GroupOffer
    const [start, end] = [offer.startTime, offer.endTime].map((time) => Date.parse(time.replace(/-/g, '/')))
    return start! < now && now < end! && Number(offer.groupPrice) !== Number(price) ? offer.groupPrice : ''
  } catch {
    return ''
  }
}

/** Everything that a row or a card shows of a goods, worked out once, when the reply arrives. */
export function prepareGoods(source: GoodsSource): ShownGoods {
  const price = firstGiven(source.sale_price, source.salesPrice) || 0
  const originPrice = firstGiven(source.originPrice, source.price)
  const isStruck = !!originPrice && compareTwoNumbers(price, originPrice)
  // A card asks for more than the tenth that is enough in a row.
  const isMoreThanTenth = isStruck && Math.round(Number(price) * 1100) !== Math.round(Number(originPrice) * 1000)
  const stock = isGiven(source.localStock) ? Number(source.localStock) : NaN
  const tag = priceTag(source, price)
  const salesCount = Number(source.salesCount ?? 0)
  const overlay = overlayOf(source, !!tag)
  const isFromJd = source.mergeWarehoseId === settings.jdMergeWarehouseId
  const labels = addCommodityLabel({ ...source, salesCount: isGiven(source.salesCount) ? salesCount : null })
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
      return isStruck && localStore.getOriginPriceShow() ? originPrice : ''
    },
    get cardOriginPrice() {
      return isMoreThanTenth && localStore.getOriginPriceShow() ? originPrice : ''
    },
    groupPrice: groupPriceOf(source, price),
    labels: labels.slice(0, Number(source.balanceRatio) === 100 ? 4 : 3).map(asLabel),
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
    isDeleted: !!source.delete,
    link: source.app_url ?? '',
  }
}

/** An entry of a list or content floor: goods, activity picture, or nothing that is shown. */
export function prepareItem(source: GoodsSource): ShownItem {
  if (source.categoryPathText) return prepareGoods(source)
  if (!source.img_url && !source.location) return { kind: 'nothing' }
  return {
    kind: 'picture',
    picture: changeUrl(source.img_url),
    link: source.h5_url ?? '',
    isForGrid: !!source.location,
  }
}

/**
 * "356人下单" above 10 buyers, "1万+人下单" above 10000. At exactly 10000 lists differ: most say nothing,
 * some count them among the many, some write the number.
 */
export function buyersText(count: number, atTenThousand: 'nothing' | 'many' | 'number' = 'nothing') {
  if (count <= 10) return ''
  if (count > 10000) return '1万+人下单'
  if (count < 10000 || atTenThousand === 'number') return `${count}人下单`
  return atTenThousand === 'many' ? '1万+人下单' : ''
}

/** What is left after a fixed coupon; the plain price for goods below its threshold. */
export function priceAfter(price: number | string, off: number, threshold = 0) {
  const amount = Number(price)
  return amount > off && amount >= threshold ? round2(amount - off) : amount
}

/** The Chinese words of a title, for places with little room: "【保税】小棕瓶精华 Repair 50ml(新版)" is "小棕瓶精华". */
export const cleanTitle = (title: string) =>
  title
    .replace(/【.*?】|\[.*?\]|\(.*?\)|（.*?）|《.*?》/gs, '')
    .replace(/\(.*?）|（.*?\)/gs, '')
    .replace(/[\s'、，&（）()\-/.A-Za-z0-9]/g, '')

/** Pages of a swiper that shows several goods at once. */
export const inPages = <Item>(items: Item[], size = 6) =>
  Array.from({ length: Math.ceil(items.length / size) }, (_, page) => items.slice(page * size, (page + 1) * size))
