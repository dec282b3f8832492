/*
 * Turns one variant from the catalogue into the flat record for its product page, and offers the
 * small formatters for options, pictures and sale states that this needs. The record joins the
 * variant's own fields with those of its maker, warehouse and category, then goes back to the
 * catalogue for the variants of the same product. Prices are the regular ones, since no promotion
 * is looked up here.
 */
import type { SingleDetail } from '../../../src/common/goods/detailRecords'
import { promises } from '../../data/promises'
import { yesOrNo, type Shop } from '../../kit'
import { skusOf, type Goods } from './goods'

/** The top categories under the names by which the follow prompt chooses its picture. */
const followCategories: Record<string, string> = { 美妆护肤: '美妆个护5', 家居个护: '家居生活5' }

/** The code of each state of sale. */
export const versions = { notYet: 0, selling: 1, withdrawn: 2 }

/** Such as "颜色:红;尺码:S". */
export const optionsText = (options: Goods['options']) =>
  Object.entries(options)
    .map((pair) => pair.join(':'))
    .join(';')

/**
 * Needs at least one picture, as the first is taken unchecked.
 */
export const mainPictureUrl = (origin: string, { pictures }: Goods) => `${origin}/pic/${pictures[0]}`

/** A product's long description, which consists of pictures. */
export const picturesHtml = (origin: string, pictures: string[]) =>
  pictures.map((picture) => `<p><img src="${origin}/pic/${picture}" alt=""></p>`).join('')

/** A product as its page receives it. */
export function describeSingle(shop: Shop, origin: string, goods: Goods): SingleDetail {
  const { maker, warehouse, category } = goods
  // The path starts at the top level and must not be empty: `top` is used below without a check.
  const [top] = category.path
  // Joined by colons below. For `gyCategory` only the first name is swapped, so 美妆护肤:A:B becomes
  // 美妆个护5:A:B, while a top category without an entry keeps its name.
  const path = category.path.map(({ name }) => name)
  // Amounts are stored as strings and leave as numbers, so "12.50" becomes 12.5. `groups` includes
  // this variant itself and those not on sale. A warehouse with a balance share of 0 gives
  // `isBalance` false and a ratio of "0".
  return {
    singleCode: goods.code,
    productCode: goods.productCode,
    title: goods.title,
    subTitle: '',
    description: `${maker.country}品牌，${warehouse.name}发货`,
    salesPrice: Number(goods.price),
    originPrice: Number(goods.originPrice),
    mobilePrice: Number(goods.price),
    originalCost: Number(goods.cost),
    adjustCost: 0,
    canUseTicket: goods.takesCoupons,
    minAmount: goods.minimum,
    addCount: goods.step,
    buyLimit: goods.limit,
    currentStock: goods.stock,
    version: versions[goods.state],
    picList: goods.pictures,
    detail: picturesHtml(origin, goods.pictures),
    fattrs: goods.options,
    groups: skusOf(shop, goods.productCode).map(({ code, options, stock }) => ({ code, fattrs: options, stock })),
    brandId: maker.id,
    brandName: maker.name,
    brandLogo: `brand/${maker.id}.svg`,
    supplierId: '1001',
    supplierName: '禾岚贸易',
    imageList: ['licence/supplier.svg'],
    storehouseId: warehouse.id,
    storehouseName: warehouse.name,
    wareHouseObject: {
      name: warehouse.name,
      mergeWarehoseId: warehouse.mergedId,
      mergeWarehoseName: warehouse.mergedName,
      isBalance: warehouse.balanceShare > 0,
      balanceRatio: String(warehouse.balanceShare),
    },
    sourceAreaName: maker.country,
    sourceAreaImage: maker.flag,
    prtAreaName: maker.country,
    categories: category.id,
    categoriesObj: { name: category.name, fullName: top!.id, categoryPathText: path.join(':') },
    gyCategory: { categoryPathText: [followCategories[top!.name] ?? top!.name, ...path.slice(1)].join(':') },
    isStrictSelection: yesOrNo(goods.isStrictSelection),
    serviceType: { domestic: '', overseas: '1', bonded: '2' }[warehouse.kind],
    miniMumBalance: Number(goods.minimumBalance),
    list: promises,
  }
}
