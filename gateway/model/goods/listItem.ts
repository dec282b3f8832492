/*
 * Flattens a variant into the record that product lists show. The running promotions, ordered so
 * that one that sets the price comes last, supply the activity, promotion and tag fields; the
 * price and the coupon flag come from the catalogue's own rules for the same promotions. Where
 * nothing applies, fields fall back to an empty string, null or the variant's own value.
 */
import type { GoodsListItem } from '../../../src/common/goods/listRecords'
import { pathOf } from '../../data/categories'
import { yesOrNo, type Shop } from '../../kit'
import { timeText } from '../../time'
import { priceOf, promotionInForce, promotionsOf, type Goods } from './goods'

/** A product as all lists receive it. */
export function listItem(shop: Shop, goods: Goods): GoodsListItem {
  const { category, maker, warehouse, groupOffer, pointsOffer, sales } = goods
  const promotions = promotionsOf(shop, goods)
  // A LABEL promotion wins wherever it stands, then the first that isn't a FLASH one. With only
  // FLASH promotions the activity fields stay empty.
  const own = promotions.find(({ kind }) => kind === 'LABEL') ?? promotions.find(({ kind }) => kind !== 'FLASH')
  // Steps are joined by commas in `promoRule`: 20 off from 199 and 40 off from 299 give
  // "199:20,299:40".
  const ofOrder = promotions.find(({ steps }) => steps.length > 0)
  // Passes over promotions whose offer for this variant has a stock of 0. A false `takesCoupons`
  // of the promotion found still overrides the variant's own, because `??` replaces only null and
  // undefined.
  const applied = promotionInForce(shop, goods)
  const tag = promotions.at(-1)?.tag
  // Includes promotions, unlike `originSalesPrice`: a regular price of 100.00 with an offer of
  // 79.00 in force is sent as 79 beside 100.
  const price = Number(priceOf(shop, goods))
  return {
    singleCode: goods.code,
    groupCode: goods.productCode,
    materTitle: goods.title,
    picUrl: goods.pictures[0]!,
    picWapUrl: goods.pictures[0]!,
    salesPrice: price,
    mobilePrice: price,
    originPrice: Number(goods.originPrice),
    originSalesPrice: Number(goods.price),
    brandID: maker.id,
    brandName: maker.name,
    categoryName: category.name,
    categoryPathText: pathOf(category, 'name'),
    categoryPath: pathOf(category, 'id'),
    groupJson: groupOffer
      ? JSON.stringify({
          startTime: timeText(groupOffer.startsAt),
          endTime: timeText(groupOffer.endsAt),
          groupPrice: Number(groupOffer.price),
        })
      : null,
    activityId: own?.id ?? '',
    activityName: own?.name ?? '',
    activityType: own?.kind ?? '',
    promoID: ofOrder?.id ?? '',
    promoName: ofOrder?.name ?? '',
    promoType: ofOrder?.kind ?? '',
    promoRule: ofOrder?.steps.map(({ from, off }) => `${from}:${off}`).join() ?? '',
    isActivityCanUseTicket: Number(applied?.takesCoupons ?? goods.takesCoupons),
    tagName: '',
    ...(tag
      ? {
          tagTemplate: tag,
          tagImg: `tag/${tag}.svg`,
          tagTitle: JSON.stringify({ data: [{ name: '价格标识', value: '到手价' }] }),
        }
      : { tagTemplate: warehouse.name.includes('菜鸟') ? '' : null, tagImg: '', tagTitle: '' }),
    deliveryPlace: warehouse.kind === 'overseas' ? '香港直邮' : '',
    updateAt: timeText(goods.updatedAt),
    salesCount: sales.all,
    thirtyDaySalesCount: sales.month,
    sevenDaySalesCount: sales.week,
    canUseConpon: Number(goods.takesCoupons),
    mergeWarehoseId: warehouse.mergedId,
    wareName: warehouse.name,
    isStrictSelection: yesOrNo(goods.isStrictSelection),
    balanceRatio: String(warehouse.balanceShare),
    localStock: goods.stock,
    isIntegralItem: yesOrNo(pointsOffer),
    integralItemPrice: pointsOffer ? Number(pointsOffer.price) : null,
    integralItemValue: pointsOffer?.points ?? null,
  }
}
