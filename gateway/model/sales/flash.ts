import { settings } from '../../../settings'
import { Refusal, slice, take, type Shop } from '../../kit'
import { DAY, HOUR, startOfDay } from '../../time'
import { allGoods, campaignPrice, otherVariants, type Goods } from '../goods/goods'

/*
 * Flash topics and their sessions. Sessions are numbered from the day before the shop opened and made on first use, so
 * the schedule never runs out. An id names its place: "4201-9" is a session, "4201-9-2" an item, "4201-9-2-0" a SKU.
 */

/** One variant of an item. */
export interface FlashSku {
  id: string
  goods: Goods
  price: string
  /** Pieces on offer, before the orders that this shop took. */
  quota: number
}

export interface FlashItem {
  id: string
  /** The default variant comes first. */
  skus: [FlashSku, ...FlashSku[]]
  /** Pieces that other people bought once the session started. */
  sold: number
  isForNewCustomers: boolean
}

/** Times are milliseconds. */
export interface FlashSession {
  id: string
  startsAt: number
  endsAt: number
  items: FlashItem[]
}

interface FlashTopic {
  title: string
  isCustom?: boolean
  /** When the sessions of a day start; each lasts until the next. Without them one session is always in its last days. */
  startHours?: number[]
  /** How many sessions are listed before and after the running one. */
  listed: [ended: number, coming: number]
  /** The share of the regular price that remains. */
  priceShare: string
  pick: (shop: Shop, session: number) => Goods[]
}

const CAMPAIGN_GOODS = 'S654000191586'
/** By an item's place in its list: well stocked, nearly gone, sold out. */
const quotas = [60, 8, 35, 120, 3, 0, 24, 80]
const NEW_CUSTOMERS_PLACE = 6

/** One well-stocked product of each category. */
function oneOfEach(shop: Shop, fits: (price: number) => boolean) {
  const categories = new Set<string>()
  return allGoods(shop).filter(({ state, stock, price, category }) => {
    if (state !== 'selling' || stock < 40 || !fits(Number(price)) || categories.has(category.name)) return false
    return categories.add(category.name)
  })
}

function cheapGoods(shop: Shop, session: number) {
  const goods = oneOfEach(shop, (price) => price <= 150)
  // Neighbours in the list belong to one department; taking every third mixes them.
  return quotas.map((_, place) => goods[(session * 5 + place * 3) % goods.length]!)
}

const dearGoods = (shop: Shop, half: number) =>
  oneOfEach(shop, (price) => price > 150).filter((_, index) => index % 2 === half % 2)

const topics: Record<string, FlashTopic | undefined> = {
  4201: { title: '限时秒杀', startHours: [0, 8, 10, 12, 16, 20], listed: [1, 5], priceShare: '0.6', pick: cheapGoods },
  6457: {
    title: '大牌日日抢',
    startHours: [0],
    listed: [0, 1],
    priceShare: '0.7',
    pick: (shop, session) => dearGoods(shop, session + 1),
  },
  8781: { title: '巨便宜', isCustom: true, startHours: [0], listed: [1, 1], priceShare: '0.7', pick: dearGoods },
  8044: { title: '每日特价', startHours: [0], listed: [1, 1], priceShare: '0.75', pick: cheapGoods },
  38: {
    title: '女神专享',
    listed: [0, 0],
    priceShare: '0.38',
    pick: (shop) => allGoods(shop).filter(({ code }) => code === CAMPAIGN_GOODS),
  },
}

export function flashTopic(code: string) {
  const topic = topics[code]
  if (!topic) throw new Refusal('活动不存在')
  return topic
}

const state = slice((shop) => ({
  firstDay: startOfDay(shop.now()) - DAY,
  itemsOfSession: new Map<string, FlashItem[]>(),
}))

function startOf(shop: Shop, { startHours }: FlashTopic, number: number) {
  const { firstDay } = state(shop)
  if (!startHours) return number ? startOfDay(shop.now()) + 3 * DAY * number : firstDay
  const day = Math.floor(number / startHours.length)
  return firstDay + DAY * day + HOUR * take(startHours, number)
}

function openItem(shop: Shop, id: string, first: Goods, place: number, priceShare: string): FlashItem {
  const skuOf = (goods: Goods, variant: number): FlashSku => ({
    id: `${id}-${variant}`,
    goods,
    price: campaignPrice(goods.price, priceShare),
    quota: take(quotas, place),
  })
  const others = otherVariants(shop, first)
  return {
    id,
    skus: [skuOf(first, 0), ...others.map((goods, index) => skuOf(goods, index + 1))],
    sold: 18 + ((first.sales.all + place * 53) % 170),
    isForNewCustomers: place === NEW_CUSTOMERS_PLACE,
  }
}

function sessionOf(shop: Shop, code: string, number: number): FlashSession {
  const { itemsOfSession } = state(shop)
  const topic = flashTopic(code)
  const id = `${code}-${number}`
  if (!itemsOfSession.has(id)) {
    const items = topic
      .pick(shop, number)
      .map((goods, place) => openItem(shop, `${id}-${place}`, goods, place, topic.priceShare))
    itemsOfSession.set(id, items)
  }
  const items = itemsOfSession.get(id)!
  return { id, startsAt: startOf(shop, topic, number), endsAt: startOf(shop, topic, number + 1), items }
}

/** The sessions around the running one, in their order. */
export function flashSessions(shop: Shop, code = '4201') {
  const topic = flashTopic(code)
  let running = 0
  while (startOf(shop, topic, running + 1) <= shop.now()) running++
  const [ended, coming] = topic.listed
  return Array.from({ length: ended + 1 + coming }, (_, index) => sessionOf(shop, code, running - ended + index))
}

/** The topic and session that the id of a session, an item or a SKU belongs to. */
export function findSession(shop: Shop, id: string) {
  const [, code = '', number] = /^(\d+)-(\d+)/.exec(id) ?? []
  if (!topics[code]) throw new Refusal('秒杀活动不存在或已下架')
  return { topic: flashTopic(code), session: sessionOf(shop, code, Number(number)) }
}

/** A SKU with its item, session and topic. */
export function findFlashSku(shop: Shop, skuId: string) {
  const id = skuId === settings.campaignSkuId ? '38-0-0-0' : skuId
  const { topic, session } = findSession(shop, id)
  for (const item of session.items) {
    const sku = item.skus.find((one) => one.id === id)
    if (sku) return { topic, session, item, sku }
  }
  throw new Refusal('秒杀商品不存在或已下架')
}
