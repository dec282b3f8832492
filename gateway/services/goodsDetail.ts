/*
 * Answers the calls around a product's page: its full description, promotions, group and points
 * offers, commission, favourites, restock notices and a staff check. The product comes from the
 * shop's model and is reshaped into the records the client reads. Restock subscriptions are held
 * here, separately for each shop; favourites belong to the model. Requests tied to a person get
 * the member from memberOf before they read or change anything.
 */
import { Decimal } from 'decimal.js'
import type { ActivitySingleItem, SingleDetail } from '../../src/common/goods/detailRecords'
import { memberOf, ok, Refusal, slice, timeText, type Answers, type Call } from '../kit'
import { collect, favouritesOf, uncollect } from '../model/favourites'
import { findGoods, goodsOf, promotionsOf, skusOf, type Goods, type Promotion } from '../model/goods'
import { groupGoods } from '../model/groupCampaigns'
import { promises } from '../data/promises'

/** The top categories under the names by which the follow prompt chooses its picture. */
const followCategories: Record<string, string> = { 美妆护肤: '美妆个护5', 家居个护: '家居生活5' }

/**
 * Must have an entry for each state a product can be in, as describe looks the number up directly.
 */
const versions = { selling: 1, notYet: 0, withdrawn: 2 }

/**
 * Builds the complete record for one product. Prices become numbers for the client, and the groups
 * list every variant that shares the product code, each with its own options and stock, so that
 * the page can switch between them.
 */
function describe({ shop, origin }: Call, goods: Goods): SingleDetail {
  const { maker, warehouse, category } = goods
  // The first entry of the path is the department. It is read unchecked below, so a category's
  // path must not be empty.
  const [top] = category.path
  const path = category.path.map(({ name }) => name)
  // gyCategory repeats the path with only its first name exchanged through followCategories: 美妆护肤
  // becomes 美妆个护5, while a department without an entry keeps its own name. The picture addresses
  // in detail need the origin of the request, whereas picList passes the pictures on as they are
  // stored.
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

/**
 * Joins the promotion's general data with the offer it makes for this one product. promoPrice is
 * sent only for the LABEL kind and promoStock only when the offer sets a stock, so a stock of 0 is
 * still sent.
 */
function describePromotion({ code }: Goods, promotion: Promotion): ActivitySingleItem {
  // Relies on the promotion having an offer for the code, which is why it is called only with
  // results of promotionsOf for the same product.
  const offer = promotion.offers.get(code)!
  // Undefined, not zero, stands for an offer without a price; goodsItems below depends on the
  // difference.
  const price = offer.price ? Number(offer.price) : undefined
  return {
    singleCode: code,
    activityType: promotion.kind,
    activityId: promotion.id,
    activityName: promotion.name,
    ...(promotion.kind === 'LABEL' && { promoPrice: price }),
    ...(offer.stock !== undefined && { promoStock: offer.stock }),
    beginDate: timeText(promotion.startsAt),
    endDate: timeText(promotion.endsAt),
    canUseTicket: promotion.takesCoupons,
    titleLabel: promotion.titleLabel ?? '',
    goodsItems: price === undefined ? [] : [{ discountPrice: price }],
    ruleList: promotion.steps.map(({ from, off }) => ({ accrule: from, discount: Number(off) })),
  }
}

/** Back-in-stock subscriptions, as "member code". */
const notices = slice(() => new Set<string>())

const answers: Answers = {
  'PRODUCTTK/single/v1/detail-new': (call) => ok(describe(call as Call, goodsOf(call.shop, call.fields.code))),

  'MARKNEW/mark/mkt/activitySingle': ({ shop, fields }) => ({
    returnCode: 200,
    object: fields.singleCodes.split(',').flatMap((code) => {
      // Codes that aren't found are skipped, so one outdated code in the list doesn't cost the
      // client the promotions of the others.
      const goods = findGoods(shop, code)
      return goods ? promotionsOf(shop, goods).map((promotion) => describePromotion(goods, promotion)) : []
    }),
  }),

  'MARKETINGTK/marketing/v1/findSingleTagImg'({ shop, fields }) {
    // Whether the tag is shown depends on the warehouse's name alone; for any other warehouse the
    // answer is null.
    const { warehouse } = goodsOf(shop, fields.singleCode)
    return ok(
      warehouse.name.includes('菜鸟') ? { tagTemplate: 'none', tagImg: 'tag/bonded-page.svg', tagTitle: '' } : null,
    )
  },

  // Only distributors earn a commission.
  'RODUvo/yx/api/External/newCalculateRebate'(call) {
    // Ordinary members get null before any amount is read, so the price fields matter only for the
    // other kinds.
    if (memberOf(call).guideType === '普通用户') return ok(null)
    // Decimal keeps the cents exact where floating-point subtraction could drift. Prices of 59.90
    // and 49.90 leave 10, hence a commission of "1.00".
    const profit = new Decimal(call.fields.sales_price).minus(call.fields.origin_price)
    return ok(profit.lte(0) ? null : profit.times('0.1').toFixed(2))
  },

  'MARKETINGTK/group/findGroupListForConfigId'({ shop, fields }) {
    const goods = groupGoods(shop).find(({ code }) => code === fields.singleCode)
    // A product outside the group campaigns is a normal case and gives an empty list, not a
    // refusal.
    if (!goods) return ok([])
    // groupGoods is expected to return only products with a group offer, so the offer is read
    // unchecked. There is a single price, which fills both the minimum and the maximum.
    const price = Number(goods.groupOffer!.price)
    return ok([
      { configId: '1464', id: goods.code, minPrice: price, maxPrice: price, skuList: [{ id: goods.code, price }] },
    ])
  },

  'MS/flash/integral/get'({ shop, fields }) {
    // Covers all variants of the product, not just the one asked for. Those without a points offer
    // vanish through the empty array.
    return ok(
      skusOf(shop, goodsOf(shop, fields.singleCode).productCode).flatMap(({ code, pointsOffer }) =>
        pointsOffer
          ? {
              singleCode: code,
              price: Number(pointsOffer.price),
              integral: pointsOffer.points,
              listId: pointsOffer.listId,
            }
          : [],
      ),
    )
  },

  'MEMBERTK/need/v1/add'(call) {
    // Uses the code of the product found rather than the field as sent, so the same product always
    // gives the same entry.
    const notice = `${memberOf(call).id} ${goodsOf(call.shop, call.fields.singleCode).code}`
    // Must run before the add, because adding to a Set twice raises no error and the repeat would
    // pass unnoticed.
    if (notices(call.shop).has(notice)) throw new Refusal('您已设置过到货提醒', -101204)
    notices(call.shop).add(notice)
    return ok(null)
  },

  'MEMBERTK/collect/v1/isCollect': (call) =>
    ok(favouritesOf(call.shop, memberOf(call)).includes(call.fields.singleCode)),
  'MEMBERTK/collect/v1/add'(call) {
    // The product is looked up first, so what is stored is its own code.
    collect(call.shop, memberOf(call), goodsOf(call.shop, call.fields.singleCode).code)
    return ok(null)
  },
  'MEMBERTK/collect/v1/delete'(call) {
    uncollect(call.shop, memberOf(call), call.fields.singleCode)
    return ok(null)
  },

  'PRODUCT/supplier/v1/findAptitude'({ shop, fields }) {
    // The result isn't used; the lookup matters only for how goodsOf reacts to the code. The
    // licence picture is the same for every product.
    goodsOf(shop, fields.code)
    return ok({ imageList: ['licence/supplier.svg'] })
  },

  // Store staff only.
  'GROWGRASS/recommend/privatearea/v1/checkWhite'(call) {
    if (memberOf(call).guideType !== '线下门店') throw new Refusal('暂无权限')
    return ok(null)
  },
  'GROWGRASS/recommend/privatearea/v1/findList': () => ({ ...ok(null), cbls: [], totalsNum: 0, isEdit: 'N' }),
}

export default answers
