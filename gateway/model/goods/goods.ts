import { Decimal } from 'decimal.js'
import { findCategory, type Category } from '../../data/categories'
import { makers, type Maker } from '../../data/makers'
import { openPromotions, type Promotion } from '../../data/promotions'
import { shelves, type Shelf } from '../../data/shelves'
import { Refusal, slice, take, type Shop } from '../../kit'
import { DAY, phaseOf } from '../../time'
import { warehouses, type Warehouse } from '../delivery/warehouses'

export type { Promotion }

/** A purchasable variant; the variants of a product share their `productCode`. Amounts are yuan as strings. */
export interface Goods {
  code: string
  productCode: string
  title: string
  /** Name and value of each option, such as 颜色 and 尺码. */
  options: Record<string, string>
  maker: Maker
  /** On the third level. */
  category: Category
  warehouse: Warehouse
  /** Relative to the image root; the main picture comes first. */
  pictures: string[]
  /** Without promotions: see `priceOf`. */
  price: string
  originPrice: string
  cost: string
  stock: number
  state: 'selling' | 'notYet' | 'withdrawn'
  minimum: number
  step: number
  limit: number
  /** Sales in total, in the last 30 days and in the last 7 days. */
  sales: { all: number; month: number; week: number }
  /** Milliseconds. */
  updatedAt: number
  isStrictSelection: boolean
  takesCoupons: boolean
  /** The amount that must be paid from the balance; "0" for nearly all products. */
  minimumBalance: string
  /** What a points member pays instead of the price. */
  pointsOffer?: { points: number; price: string; listId: string }
  /** The group-purchase price and its period. */
  groupOffer?: { price: string; startsAt: number; endsAt: number }
}

const combine = (options: [string, string[]][]): Record<string, string>[] =>
  options.reduce<Record<string, string>[]>(
    (variants, [name, values]) => variants.flatMap((variant) => values.map((value) => ({ ...variant, [name]: value }))),
    [{}],
  )

const sales = [12, 356, 88, 10000, 2310, 5200, 10, 999, 10001, 134, 23400, 0, 860, 9999, 57, 11]
const stocks = [120, 48, 0, 360, 5, 86, 999, 1, 200, 64, 33]
/** The second is a tenth above the price exactly, the third just below that. */
const originRatios = ['1.35', '1.1', '1.05', '1.6', '1.25']

function fillShelf(categoryName: string, shelf: Shelf, firstNumber: number, now: number): Goods[] {
  const category = findCategory(categoryName)!
  const options = Object.entries(shelf.options).map(([name, values]): [string, string[]] => [name, values.split(' ')])
  const variants = combine(options)
  const names = shelf.products.split(' ')
  const shelfMakers = shelf.makers.split(' ').map((name) => makers.find((maker) => maker.name === name)!)
  const fixedCodes = shelf.codes?.split(' ') ?? []

  return names.flatMap((name, product) => {
    const productNumber = firstNumber + product
    const maker = take(shelfMakers, product)
    const firstPrice = new Decimal(take(shelf.prices.split(' '), product))
    return variants.map((values, variant): Goods => {
      const number = productNumber * 40 + variant
      // Links point to these products, so they are always purchasable.
      const fixedCode = variant === 0 ? fixedCodes[product] : undefined
      const isSafe = product < fixedCodes.length
      const price = firstPrice.times(1 + 0.65 * sizeStep(options, values)).toDecimalPlaces(variant ? 1 : 2)
      const sold = take(sales, productNumber * 5 + variant * 3)
      return {
        code: fixedCode ?? `S${100 + ((number * 37) % 900)}000${200000 + number}`,
        productCode: `T${100 + ((productNumber * 53) % 900)}000${300000 + productNumber}`,
        title: [maker.name, name, ...Object.values(values)].join(' '),
        options: values,
        maker,
        category,
        warehouse: warehouses[take(shelf.from, product)],
        pictures: [0, 1, 2, 3].map(
          (picture) => `goods/${shelf.picture}-${((product + variant + picture) % 4) + 1}.webp`,
        ),
        price: price.toFixed(2),
        originPrice: listPrice(price, take(originRatios, productNumber)),
        cost: price.times('0.62').toFixed(2),
        stock: isSafe ? 500 : take(stocks, number),
        state: isSafe || number % 97 ? 'selling' : number % 3 ? 'withdrawn' : 'notYet',
        minimum: !isSafe && productNumber % 41 === 7 ? 3 : 1,
        step: 1,
        limit: isSafe ? 50 : take([20, 5, 99, 2], productNumber),
        sales: { all: sold, month: Math.ceil(sold / 6), week: Math.ceil(sold / 25) },
        updatedAt: now - ((number * 7) % 200) * DAY,
        isStrictSelection: productNumber % 6 === 1,
        takesCoupons: isSafe || productNumber % 9 !== 4,
        minimumBalance: !isSafe && productNumber % 67 === 11 && price.gt(50) ? '10.00' : '0',
        pointsOffer:
          productNumber % 12 === 5
            ? { points: Math.ceil(price.toNumber() / 2) * 100, price: price.div(2).toFixed(2), listId: '1001' }
            : undefined,
        groupOffer:
          productNumber % 15 === 2
            ? { price: campaignPrice(price, '0.8'), startsAt: now - DAY, endsAt: now + 10 * DAY }
            : undefined,
      }
    })
  })
}

/** Rounded to whole yuan, except for products at the threshold for showing a struck price. */
const listPrice = (price: Decimal, ratio: string) =>
  price
    .times(ratio)
    .toDecimalPlaces(ratio === '1.1' || price.lt(20) ? 2 : 0)
    .toFixed(2)

/** How many sizes a variant is above the smallest; only sizes change the price. */
function sizeStep(options: [string, string[]][], values: Record<string, string>) {
  const sized = options.filter(([name]) => /净含量|数量|规格|容量|罐数|片数|尺寸/.test(name))
  return sized.reduce((steps, [name, sizes]) => steps + sizes.indexOf(values[name]!), 0)
}

const catalogue = slice((shop) => {
  const goods: Goods[] = []
  let products = 0
  for (const [category, shelf] of Object.entries(shelves)) {
    goods.push(...fillShelf(category, shelf, products, shop.now()))
    products += shelf.products.split(' ').length
  }
  return { byCode: new Map(goods.map((one) => [one.code, one])), promotions: openPromotions(goods, shop.now()) }
})

/** All goods, in every state of sale. */
export const allGoods = (shop: Shop) => [...catalogue(shop).byCode.values()]

/** The goods that are on sale and in stock. */
export const availableGoods = (shop: Shop) =>
  allGoods(shop).filter(({ state, stock }) => state === 'selling' && stock > 0)

/** Goods in stock from a category of any level, one per product. */
export function goodsInStock(shop: Shop, category: string) {
  const products = new Set<string>()
  return availableGoods(shop).filter(({ productCode, category: { path } }) => {
    if (!path.some(({ name }) => name === category)) return false
    return !products.has(productCode) && products.add(productCode)
  })
}

/** Products in stock from all the categories, which take turns. Their names are separated by blanks. */
export function goodsInTurn(shop: Shop, categories: string, count: number) {
  const lists = categories.split(' ').map((category) => goodsInStock(shop, category))
  return Array.from({ length: count }, (_, row) => lists.flatMap((list) => list[row] ?? []))
    .flat()
    .slice(0, count)
}

export const findGoods = (shop: Shop, code: string) => catalogue(shop).byCode.get(code.toUpperCase())

/** For calls about one product. */
export function goodsOf(shop: Shop, code: string | undefined) {
  const goods = findGoods(shop, code ?? '')
  if (!goods) throw new Refusal('未找到商品')
  return goods
}

/** All variants of a product. */
export const skusOf = (shop: Shop, productCode: string) =>
  allGoods(shop).filter((goods) => goods.productCode === productCode)

/** The other variants of this product that are on sale. */
export const otherVariants = (shop: Shop, first: Goods) =>
  skusOf(shop, first.productCode).filter((goods) => goods !== first && goods.state === 'selling')

/** A group or flash price: a share of the regular one, rounded to a tenth of a yuan. */
export const campaignPrice = (price: Decimal.Value, share: string) =>
  new Decimal(price).times(share).toDecimalPlaces(1).toFixed(2)

const allPromotions = (shop: Shop) => catalogue(shop).promotions

/** The running promotions; the one that sets the price comes last. */
export function promotionsOf(shop: Shop, { code }: Goods) {
  return allPromotions(shop)
    .filter((promotion) => promotion.offers.has(code) && phaseOf(shop, promotion) === 'running')
    .sort((first, second) => Number(setsPrice(first, code)) - Number(setsPrice(second, code)))
}

/** The last promotion with stock, as on the product page. */
export const promotionInForce = (shop: Shop, goods: Goods) =>
  promotionsOf(shop, goods).findLast(({ offers }) => offers.get(goods.code)?.stock !== 0)

function setsPrice(promotion: Promotion, code: string) {
  const offer = promotion.offers.get(code)
  return !!offer?.price && offer.stock !== 0
}

/** The current unit price, including promotions that set a price. */
export function priceOf(shop: Shop, goods: Goods) {
  const last = promotionsOf(shop, goods).at(-1)
  return last && setsPrice(last, goods.code) ? last.offers.get(goods.code)!.price! : goods.price
}

export interface Pieces {
  code: string
  qty: number
}

/** Reserves the stock for an order: all lines or none. */
export function takeStock(shop: Shop, lines: Pieces[]) {
  for (const { code, qty } of lines) {
    const { stock, state, title } = goodsOf(shop, code)
    if (state !== 'selling') throw new Refusal(`${title}已下架`)
    if (stock < qty) throw new Refusal(`${title}库存不足`)
  }
  for (const { code, qty } of lines) goodsOf(shop, code).stock -= qty
}

/** Restores the stock of a cancelled order. */
export function returnStock(shop: Shop, lines: Pieces[]) {
  for (const { code, qty } of lines) goodsOf(shop, code).stock += qty
}
