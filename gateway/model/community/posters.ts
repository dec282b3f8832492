/*
 * Keeps the product pages that distributors put together, along with the templates they start
 * from. Demo posters are filled with entries computed from the catalogue, the flash sale and a
 * group campaign; these entries are snapshots, so later price changes do not reach them. The list
 * is ordered from newest to oldest with the highest id first, and adding a poster depends on that
 * order. Reading by id is open to any caller, whereas editing goes through a check of owner and
 * editability.
 */
import { settings } from '../../../settings'
import type { PosterGoods } from '../../../src/common/goods/detailRecords'
import { Refusal, slice, yesOrNo, type Shop } from '../../kit'
import { DAY } from '../../time'
import { allGoods, availableGoods, goodsOf, priceOf, type Goods } from '../goods/goods'
import { DEMO_MOBILE } from '../member/members'
import { findFlashSku } from '../sales/flash'
import { findCampaign } from '../sales/groupCampaigns'

/** A distributor's page of products. Picture addresses that begin with "/" lie on the shop's own origin. */
export interface Poster {
  id: string
  name: string
  /** The plain mobile number of the member who lists it. */
  owner: string
  /**
   * False for the weekly issues and one other demo poster; `editablePoster` refuses these even to
   * their owner.
   */
  isEditable: boolean
  createdAt: number
  templateId: string
  color: string
  banner: string
  link: string
  goods: PosterGoods[]
}

/**
 * Both pictures derive from one file name: "baby" gives `baby.webp` and `baby-example.webp`.
 */
const template = (id: string, title: string, picture: string, color: string) => ({
  id,
  title,
  color,
  banner: `/pic/posterTemplate/${picture}.webp`,
  example: `/pic/posterTemplate/${picture}-example.webp`,
})

const choice = template('1', '全球甄选', 'choice', '#7C1BFF')
const beauty = template('2', '美妆护肤', 'beauty', '#D63263')
const baby = template('3', '母婴好物', 'baby', '#CFE4FF')
const health = template('4', '营养保健', 'health', '#0E8259')

export const posterTemplates = [choice, beauty, baby, health]

/**
 * Drops only whole-number decimals: "12.00" becomes "12", but "12.50" stays as it is.
 */
const short = (price: string) => price.replace(/\.00$/, '')

/**
 * The type depends on the comparison of the current price with the goods' own price: if they
 * differ, the entry is a "LABEL" one. The comparison uses the full strings, before `short` trims
 * them.
 */
function entry(shop: Shop, goods: Goods): PosterGoods {
  const price = priceOf(shop, goods)
  return {
    commodity_iamge: `/pic/${goods.pictures[0]}`,
    commodity_name: goods.title,
    commodity_quantity: `${Object.values(goods.options).join(' ')} 1个`.trim(),
    commodity_price: short(price),
    commodity_old_price: short(goods.originPrice),
    commodity_tpye: price === goods.price ? 'ordinary' : 'LABEL',
    commodity_address: `/pages/goodsDetails/goodsDetailsPages?code=${goods.code}`,
    warehouse_name: goods.warehouse.name,
    commodity_is_JD: yesOrNo(goods.warehouse.mergedId === settings.jdMergeWarehouseId),
  }
}

/**
 * Starts from the ordinary entry and overrides price, type and address, so the old price and the
 * picture remain those of the goods.
 */
function flashEntry(shop: Shop): PosterGoods {
  const { sku } = findFlashSku(shop, settings.campaignSkuId)
  return {
    ...entry(shop, sku.goods),
    commodity_price: short(sku.price),
    commodity_tpye: 'seckill',
    commodity_address: `/pages/packageMS/pages/msDetailPage?c=${sku.id}`,
  }
}

/**
 * Takes the second item of the campaign and its first SKU, so this campaign needs at least two
 * items.
 */
function groupEntry(shop: Shop): PosterGoods {
  const sku = findCampaign(shop, '5264').items[1]!.skus[0]!
  return {
    ...entry(shop, sku.goods),
    commodity_price: short(sku.price),
    commodity_tpye: 'Group',
    commodity_address: `/pages/packageGroup/pages/groupGoodsDetailPage?groupItemSkuId=${sku.id}`,
  }
}

/** Products in stock from one top category, each with another picture. */
function assortment(shop: Shop, count: number, topCategory: string) {
  const fitting = availableGoods(shop).filter(({ category }) => category.path[0]!.name === topCategory)
  // Keeps the first of the goods that share a main picture, so that a poster does not show the
  // same picture twice.
  const different = fitting.filter(
    (goods) => goods === fitting.find(({ pictures }) => pictures[0] === goods.pictures[0]),
  )
  // Spreads the choice over the whole category: 17 goods and a count of 4 give step 4 and the
  // indexes 0, 4, 8 and 12. The category needs at least `count` different pictures; with fewer the
  // step is 0 and the first product fills all places.
  const step = Math.floor(different.length / count)
  return Array.from({ length: count }, (_, index) => entry(shop, different[index * step]!))
}

/** What suits each of the templates. */
const topCategories = ['食品酒水', '美妆护肤', '母婴奶粉', '营养保健']

function demoPosters(shop: Shop): Poster[] {
  // Found by its exact price, so the catalogue has to keep a product at 12999.99.
  const watch = allGoods(shop).find(({ price }) => price === '12999.99')!
  // Uses the untrimmed price and fixes the type, whatever price `entry` has worked out.
  const dearest: PosterGoods = { ...entry(shop, watch), commodity_price: watch.price, commodity_tpye: 'ordinary' }
  // Both prices are made equal, which gives an entry without a discount.
  const undiscounted = entry(shop, goodsOf(shop, 'S654000191586'))
  undiscounted.commodity_old_price = undiscounted.commodity_price

  const poster = (
    id: number,
    name: string,
    { id: templateId, color, banner }: typeof choice,
    goods: PosterGoods[],
    isEditable = true,
  ) => ({
    id: String(id),
    name,
    owner: DEMO_MOBILE,
    isEditable,
    templateId,
    color,
    banner,
    link: '',
    goods,
  })
  // Ids run from 40 down to 25 and issues from 16 down to 1. The same remainder picks template and
  // category, so `posterTemplates` and `topCategories` must keep matching orders: week 5 takes the
  // second of each.
  const pastWeeks = Array.from({ length: 16 }, (_, week) =>
    poster(
      40 - week,
      `每周精选 第${16 - week}期`,
      posterTemplates[week % 4]!,
      assortment(shop, 4, topCategories[week % 4]!),
      false,
    ),
  )
  // The position sets the age, 3.17 days for the first and 6.34 for the second, so new rows must
  // be placed by descending id.
  return [
    poster(57, '我的美妆心动清单', beauty, [flashEntry(shop), groupEntry(shop), ...assortment(shop, 4, '美妆护肤')]),
    poster(56, '镇店之宝', choice, [dearest]),
    poster(55, '宝妈囤货两件套', baby, assortment(shop, 2, '母婴奶粉')),
    poster(54, '年度爱用好物', choice, [
      dearest,
      undiscounted,
      ...topCategories.flatMap((name) => assortment(shop, 3, name)),
    ]),
    poster(53, '全家人的购物清单', health, assortment(shop, 15, '营养保健')),
    poster(52, '下周上新', health, []),
    ...pastWeeks,
    poster(2, '新人专享', baby, assortment(shop, 4, '母婴奶粉'), false),
    poster(1, '本周好物', health, assortment(shop, 2, '营养保健')),
  ].map((one, index) => ({ ...one, createdAt: shop.now() - (index + 1) * 3.17 * DAY }))
}

/** Newest first. */
const posters = slice(demoPosters)

export const postersOf = (shop: Shop, owner: string) => posters(shop).filter((poster) => poster.owner === owner)

/**
 * Returns the stored poster, so changes made to it by the caller last.
 */
export function posterById(shop: Shop, id: string) {
  const poster = posters(shop).find((one) => one.id === id)
  if (!poster) throw new Refusal('海报不存在')
  return poster
}

/**
 * Gives one and the same refusal for a poster of someone else and for a fixed one.
 */
export function editablePoster(shop: Shop, id: string, owner: string) {
  const poster = posterById(shop, id)
  if (poster.owner !== owner || !poster.isEditable) throw new Refusal('该海报不可编辑')
  return poster
}

/**
 * The new id is one above that of the first poster, 58 after 57. Putting the new one in front
 * keeps the highest id there for the next call. It starts without goods.
 */
export function addPoster(shop: Shop, given: Omit<Poster, 'id' | 'isEditable' | 'createdAt' | 'goods'>) {
  if (!posterTemplates.some(({ id }) => id === given.templateId)) throw new Refusal('海报模板不存在')
  const id = String(Number(posters(shop)[0]!.id) + 1)
  posters(shop).unshift({ ...given, id, isEditable: true, createdAt: shop.now(), goods: [] })
}
