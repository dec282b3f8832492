/*
 * Builds the record for a product page from one variant, its maker, its warehouse and its category
 * path, plus a catalogue lookup for all variants of the same product. Nothing is stored or
 * changed, and promotions have no influence: both the sales and the mobile price are the variant's
 * regular price.
 */
import type { SingleDetail } from '../../src/common/goods/detailRecords'
import { promises } from '../data/promises'
import type { Shop } from '../kit'
import { skusOf, type Goods } from './goods'

/** The top categories under the names by which the follow prompt chooses its picture. */
const followCategories: Record<string, string> = { 美妆护肤: '美妆个护5', 家居个护: '家居生活5' }

/**
 * Looked up by the variant's `state`, so a withdrawn one is sent as version 2.
 */
const versions = { selling: 1, notYet: 0, withdrawn: 2 }

/** A product as its page receives it. */
export function describeSingle(shop: Shop, origin: string, goods: Goods): SingleDetail {
  const { maker, warehouse, category } = goods
  // Relies on a path with at least one category, the top level first.
  const [top] = category.path
  // The full list of names goes into `categoriesObj`; `gyCategory` drops the first with `slice(1)`
  // and puts the name from `followCategories` there, or the original if none is listed.
  const path = category.path.map(({ name }) => name)
  // `picList` keeps paths relative to the image root, whereas `detail` is HTML and gets full
  // addresses built from `origin`. `serviceType` follows the kind of warehouse: a bonded one gives
  // "2", a domestic one an empty string.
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
    detail: goods.pictures.map((picture) => `<p><img src="${origin}/pic/${picture}" alt=""></p>`).join(''),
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
    isStrictSelection: goods.isStrictSelection ? 'Y' : 'N',
    serviceType: { domestic: '', overseas: '1', bonded: '2' }[warehouse.kind],
    miniMumBalance: Number(goods.minimumBalance),
    list: promises,
  }
}
