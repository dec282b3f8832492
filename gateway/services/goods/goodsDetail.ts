/*
 * Answers the calls around a product's page: its details, promotions, points offers, commission,
 * favourites and restock notices. Handlers look the product up in the shop's model, then reshape
 * it into the client's records. Favourites live in the model, while the restock subscriptions are
 * kept here, one set for each shop.
 */
import { Decimal } from 'decimal.js'
import type { ActivitySingleItem } from '../../../src/common/goods/detailRecords'
import { memberOf, ok, Refusal, slice, type Answers } from '../../kit'
import { collect, favouritesOf, uncollect } from '../../model/goods/favourites'
import { findGoods, goodsOf, promotionsOf, skusOf, type Goods, type Promotion } from '../../model/goods/goods'
import { describeSingle } from '../../model/goods/goodsViews'
import { timeText } from '../../time'

function describePromotion({ code }: Goods, promotion: Promotion): ActivitySingleItem {
  // The promotion must hold an offer for this code; without one, reading the price below throws.
  // Callers therefore pass only promotions that promotionsOf gave for the same product.
  const offer = promotion.offers.get(code)!
  // An offer may lack a price. It then stays undefined and goodsItems becomes an empty list, so
  // the client doesn't show a discount price of zero.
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
  'PRODUCTTK/single/v1/detail-new': ({ shop, origin, fields }) =>
    ok(describeSingle(shop, origin, goodsOf(shop, fields.code))),

  'MARKNEW/mark/mkt/activitySingle': ({ shop, fields }) => ({
    returnCode: 200,
    object: fields.singleCodes.split(',').flatMap((code) => {
      // An unknown code adds nothing instead of failing the whole list, and flatMap merges the
      // promotions of all codes into one flat array.
      const goods = findGoods(shop, code)
      return goods ? promotionsOf(shop, goods).map((promotion) => describePromotion(goods, promotion)) : []
    }),
  }),

  'MARKETINGTK/marketing/v1/findSingleTagImg'({ shop, fields }) {
    const { warehouse } = goodsOf(shop, fields.singleCode)
    return ok(
      warehouse.name.includes('菜鸟') ? { tagTemplate: 'none', tagImg: 'tag/bonded-page.svg', tagTitle: '' } : null,
    )
  },

  // Only distributors earn a commission.
  'RODUvo/yx/api/External/newCalculateRebate'(call) {
    if (memberOf(call).guideType === '普通用户') return ok(null)
    // A tenth of the margin, as text with two decimals: selling at 120 what costs 100 gives
    // "2.00". No margin or a loss gives null.
    const profit = new Decimal(call.fields.sales_price).minus(call.fields.origin_price)
    return ok(profit.lte(0) ? null : profit.times('0.1').toFixed(2))
  },

  'MS/flash/integral/get'({ shop, fields }) {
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
    const notice = `${memberOf(call).id} ${goodsOf(call.shop, call.fields.singleCode).code}`
    // The check must come before the add, since a Set would swallow the duplicate silently and the
    // member would get no refusal.
    if (notices(call.shop).has(notice)) throw new Refusal('您已设置过到货提醒', -101204)
    notices(call.shop).add(notice)
    return ok(null)
  },

  'MEMBERTK/collect/v1/isCollect': (call) =>
    ok(favouritesOf(call.shop, memberOf(call)).includes(call.fields.singleCode)),
  'MEMBERTK/collect/v1/add'(call) {
    collect(call.shop, memberOf(call), goodsOf(call.shop, call.fields.singleCode).code)
    return ok(null)
  },
  'MEMBERTK/collect/v1/delete'(call) {
    // Unlike adding, removal takes the code as sent, without looking the product up first.
    uncollect(call.shop, memberOf(call), call.fields.singleCode)
    return ok(null)
  },

  'PRODUCT/supplier/v1/findAptitude'({ shop, fields }) {
    goodsOf(shop, fields.code)
    return ok({ imageList: ['licence/supplier.svg'] })
  },
}

export default answers
