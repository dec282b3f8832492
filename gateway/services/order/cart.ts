/*
 * Keeps the cart and prices a choice of its products. The stored lines hold codes, quantities and
 * where the product was found; title, price, stock and limits are looked up from the goods when
 * the cart is shown, so a change there appears at once. Writes go through the cart model, which is
 * given the calling member. mktActivityInfoV2 does not read the cart: it prices the codes and
 * quantities named in the call.
 */
import type { CartLine as ShownLine, CartLinePrice } from '../../../src/common/goods/cartRecords'
import { memberOf, ok, Refusal, type Answers, type Shop } from '../../kit'
import { goodsOf, priceOf, promotionInForce, type Pieces } from '../../model/goods/goods'
import { versions } from '../../model/goods/goodsViews'
import { addToCart, cartOf, removeLines, setQuantity, type CartLine, type Origin } from '../../model/order/cart'
import { priceSelection, purchaseProblem, type PricedLine } from '../../model/order/pricing'

/** Codes and quantities of a call, in the same order. */
function piecesOf({ singleCodes, qtys }: { singleCodes: string; qtys: string }): Pieces[] {
  const quantities = qtys.split(',')
  // Empty codes are dropped after their position has been counted, so the rest keep their own
  // quantity: 'A,,B' with '1,2,3' gives one A and three B.
  return singleCodes.split(',').flatMap((code, index) => (code ? { code, qty: Number(quantities[index]) } : []))
}

function originOf({ thirdPartyInfo = '{}', paths = '' }: Record<string, string | undefined>): Origin {
  // Both defaults are needed: one for a call without thirdPartyInfo, the other for JSON that lacks
  // a key. Malformed JSON throws.
  const { thirdPartyFlow = '', thirdPartyObjectId = '' } = JSON.parse(thirdPartyInfo)
  return { thirdPartyFlow, thirdPartyObjectId, paths }
}

function showLine(shop: Shop, { id, code, qty, thirdPartyObjectId, thirdPartyFlow, paths }: CartLine): ShownLine {
  const goods = goodsOf(shop, code)
  return {
    cartId: id,
    singleCode: code,
    title: goods.title,
    imageUrl: goods.pictures[0]!,
    props: Object.values(goods.options).join(' '),
    salesPrice: Number(priceOf(shop, goods)),
    originPrice: Number(goods.originPrice),
    qty,
    addCount: goods.step,
    minBuyCount: goods.minimum,
    buyLimit: goods.limit,
    stockCount: goods.stock,
    version: versions[goods.state],
    thirdPartyObjectId,
    thirdPartyFlow,
    paths,
  }
}

/**
 * A line without a promotion gets null for the activity fields. mobilePrice is set just when the
 * promotion names a price for this very product, and it then repeats the price already worked out
 * for the line.
 */
function showPrice({ goods, qty, price, promotion }: PricedLine): CartLinePrice {
  // ruleList becomes null, not an empty list, when there are no steps.
  const steps = promotion?.steps.map(({ from, off }) => ({ accrule: from, discount: Number(off) })) ?? []
  return {
    singleCode: goods.code,
    qty,
    salesPrice: Number(price),
    mobilePrice: promotion?.offers.get(goods.code)?.price ? Number(price) : null,
    activityType: promotion?.kind ?? null,
    activityDesc: promotion?.name ?? null,
    activityId: promotion?.id ?? null,
    ruleList: steps.length ? steps : null,
  }
}

/**
 * A Set keeps keys in the order first seen, so groups follow the cart: items a, b, c with keys 1,
 * 2, 1 give [a, c] and [b]. Keys are compared by identity, which means one promotion must be the
 * same object on its lines, and lines without a promotion form a group together. No group is
 * empty, so reading its first item is sound.
 */
function grouped<Item, Key>(items: Item[], keyOf: (item: Item) => Key) {
  return [...new Set(items.map(keyOf))].map((key) => items.filter((item) => keyOf(item) === key))
}

const answers: Answers = {
  // Grouped by merged warehouse, with the products of one promotion next to each other.
  'ORDERTK/cart/v1/findCartsV2'(call) {
    const { shop } = call
    const lines = cartOf(shop, memberOf(call)).map((line) => {
      const goods = goodsOf(shop, line.code)
      return { line, warehouse: goods.warehouse, promotion: promotionInForce(shop, goods) }
    })
    return ok(
      grouped(lines, ({ warehouse }) => warehouse.mergedId).map((group) => ({
        warehouseId: group[0]!.warehouse.mergedId,
        warehouseName: group[0]!.warehouse.mergedName,
        cartMKTList: grouped(group, ({ promotion }) => promotion).map((bucket) => ({
          cartProductList: bucket.map(({ line }) => showLine(shop, line)),
        })),
      })),
    )
  },

  'ORDERTK/cart/v1/countNumber': (call) => ok(cartOf(call.shop, memberOf(call)).length),

  'ORDERTK/cart/v1/saveOrUpdateCart'(call) {
    const { shop, fields } = call
    const pieces = { code: fields.singleCode, qty: Number(fields.qty) }
    // 'true' adds the quantity to the cart; otherwise it replaces the line's quantity, and the
    // origin fields are not used.
    if (fields.figureUpFlag === 'true') addToCart(shop, memberOf(call), [pieces], originOf(fields))
    else setQuantity(shop, memberOf(call), pieces)
    return ok(null)
  },

  'ORDERTK/cart/v1/batchSaveCarts'(call) {
    addToCart(call.shop, memberOf(call), piecesOf(call.fields), originOf(call.fields))
    return ok(null)
  },

  'ORDERTK/cart/v1/deleteCartById'(call) {
    removeLines(call.shop, memberOf(call), ({ id }) => id === call.fields.cartId)
    return ok(null)
  },

  'ORDERTK/cart/v1/mktActivityInfoV2'({ shop, fields }) {
    const pieces = piecesOf(fields)
    // Checked before pricing, so a selection that cannot be bought gets the reason instead of a
    // total.
    const problem = purchaseProblem(shop, pieces)
    if (problem) throw new Refusal(problem)
    const { lines, amount, promoDiscount } = priceSelection(shop, pieces)
    // The payable fee is the amount less the promotion's discount, for example 200 - 30 = 170;
    // coupons and postage are not part of it.
    return ok({
      cartProductObject: lines.map(showPrice),
      totalSalesPriceTotal: amount.toNumber(),
      totalDiscountPrice: promoDiscount.toNumber(),
      totalPayableFee: amount.minus(promoDiscount).toNumber(),
      totalQty: pieces.reduce((sum, { qty }) => sum + qty, 0),
    })
  },
}

export default answers
