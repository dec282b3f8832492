/*
 * Serves the flash sales: topics and their sessions, item cards and details, reminders, and the
 * confirming and placing of a flash order. The describe functions build on each other, from the
 * shared offer fields up to the full detail, so a field changed low down shows in several answers.
 * Reminders are a set of ids kept per shop, which the item cards read and the remind calls change.
 * An order goes through flashPurchase at each step, and its sale is recorded after it is placed.
 */
import { Decimal } from 'decimal.js'
import type { FlashGoods, FlashHours } from '../../../src/common/campaigns/calls'
import type { FlashDetail, FlashVariant } from '../../../src/pages/packageMS/calls'
import { pathOf } from '../../data/categories'
import { promises } from '../../data/promises'
import { memberOf, ok, once, Refusal, slice, yesOrNo, type Answers, type Call, type Shop } from '../../kit'
import { optionsText, picturesHtml } from '../../model/goods/goodsViews'
import { findMember } from '../../model/member/members'
import { singleConfirmation } from '../../model/order/confirmations'
import { draftOrder } from '../../model/order/ordering'
import { placeOrder } from '../../model/order/orders'
import {
  findFlashSku,
  findSession,
  flashSessions,
  flashTopic,
  type FlashItem,
  type FlashSession,
  type FlashSku,
} from '../../model/sales/flash'
import { delayOf, flashPurchase, flashStock, piecesSold, recordSale } from '../../model/sales/flashSales'
import { onShopClock, timeText } from '../../time'

/** The ids of all reminders; a member has at most one for an item. */
const reminders = slice(() => new Set<string>())
/**
 * Joins both ids, as in M-1:7 for member M-1 and item 7. Without a member the id starts with
 * undefined, which matches no reminder because adding one takes a member's id.
 */
const reminderId = (memberId: string | undefined, itemId: string) => `${memberId}:${itemId}`

const describeHours = ({ id, startsAt, endsAt }: FlashSession): FlashHours => ({
  id,
  startTime: timeText(startsAt),
  endTime: timeText(endsAt),
})

/**
 * salePrice is the regular price of the goods, while price is the flash price.
 */
const describeOffer = ({ goods, price }: FlashSku) => ({
  singleCode: goods.code,
  productTitle: goods.title,
  productImg: goods.pictures[0]!,
  price: Number(price),
  salePrice: Number(goods.price),
  originPrice: Number(goods.originPrice),
  wareName: goods.warehouse.name,
})

function describeItem(shop: Shop, session: FlashSession, item: FlashItem, memberId?: string): FlashGoods {
  // The first SKU speaks for the whole item: the card's title, picture and prices are taken from
  // it, so an item needs at least one.
  const [first] = item.skus
  const { goods } = first
  const remindId = reminderId(memberId, item.id)
  // Stock is summed over the SKUs: with 3 and 5 left the card shows 8. Before the session starts
  // buyNum is 0, whatever piecesSold would say. remindId is present only when a reminder exists.
  return {
    ...describeOffer(first),
    ...(reminders(shop).has(remindId) ? { isRemind: 'Y', remindId } : { isRemind: 'N' }),
    id: item.id,
    defaultSkuId: first.id,
    flashImg: goods.pictures[0]!,
    flashDetail: `${goods.maker.country}品牌，${goods.warehouse.name}发货`,
    stock: item.skus.reduce((sum, sku) => sum + flashStock(shop, sku), 0),
    buyNum: session.startsAt <= shop.now() ? piecesSold(shop, item) : 0,
    isNew: yesOrNo(item.isForNewCustomers),
    categoryPath: pathOf(goods.category, 'id'),
  }
}

const describeItems = (shop: Shop, session: FlashSession, memberId?: string) =>
  session.items.map((item) => describeItem(shop, session, item, memberId))

function describeRunning(shop: Shop, topicCode: string) {
  // Takes the first listed session that hasn't ended, which may still lie ahead. The assertion
  // counts on each topic having one. No member is passed on, so the cards show no reminder.
  const session = flashSessions(shop, topicCode).find(({ endsAt }) => endsAt > shop.now())!
  return { flashList: [{ itemList: describeItems(shop, session) }] }
}

const describeGoods = (sku: FlashSku) => ({
  ...describeOffer(sku),
  salePropsStr: optionsText(sku.goods.options),
  sourceAreaName: sku.goods.maker.country,
  sourceAreaImage: sku.goods.maker.flag,
  brandName: sku.goods.maker.name,
  supplierName: '禾岚贸易',
  categoryPathName: pathOf(sku.goods.category, 'name'),
})

/**
 * adjustCost is 80% of the flash price, rounded to cents: 19.99 gives 15.992 and so 15.99. Decimal
 * keeps binary fractions out of the product.
 */
const describeVariant = (shop: Shop, sku: FlashSku): FlashVariant => ({
  ...describeGoods(sku),
  id: sku.id,
  stock: flashStock(shop, sku),
  adjustCost: new Decimal(sku.price).times('0.8').toDecimalPlaces(2).toNumber(),
  isBalance: sku.goods.warehouse.balanceShare ? 1 : 0,
  mergeWarehoseName: sku.goods.warehouse.mergedName,
})

function describeDetail({ shop, origin, fields }: Call<'MS/flash/sku/getDetail'>): FlashDetail {
  const { topic, session, item, sku } = findFlashSku(shop, fields.id)
  const { goods } = sku
  // Stock appears on two levels: flashItem has the sum for the item, and flashItemSKUList has the
  // figure of each variant. The promises travel as JSON text.
  return {
    ...describeGoods(sku),
    productCode: goods.productCode,
    categoryPath: pathOf(goods.category, 'id'),
    detail: picturesHtml(origin, goods.pictures),
    propertyStr: JSON.stringify(promises),
    warehouse: { balanceRatio: String(goods.warehouse.balanceShare) },
    single: { miniMumBalance: Number(goods.minimumBalance), categories: goods.category.id },
    flashTopic: { title: topic.title },
    flashList: describeHours(session),
    flashItem: describeItem(shop, session, item),
    flashItemSKUList: item.skus.map((one) => describeVariant(shop, one)),
  }
}

const answers: Answers = {
  'MS/flash/topic/get'({ shop, fields: { topicCode } }) {
    const { title, isCustom } = flashTopic(topicCode)
    return ok({
      title,
      shareMailTitle: `禾岚栖町${title}`,
      shareSubTitle: '库存有限，先到先得',
      bannerImg: isCustom ? 'banner/flash-topic.webp' : '',
      flashType: isCustom ? 'CUSTOM' : 'DAILY',
      flashList: flashSessions(shop, topicCode).map(describeHours),
    })
  },

  'MS/flash/list/get'({ shop, fields }) {
    // The session is found by its own id and brings its topic along, which decides on the banner.
    // memberId comes from the request and serves just to mark the reminders.
    const { topic, session } = findSession(shop, fields.id)
    const bannerImg = topic.isCustom ? 'banner/flash-topic.webp' : ''
    return ok({ bannerImg, itemList: describeItems(shop, session, fields.memberId) })
  },

  'MS/flash/dailyspecial/get': ({ shop, fields }) => ok(describeRunning(shop, fields.topicCode)),
  'MS/flash/topic/getValidItem': ({ shop }) => ok(describeRunning(shop, '38')),
  'MS/flash/sku/getDetail': (call) => ok(describeDetail(call)),

  'MS/flash/sku/getDetailByFlashId'({ shop, fields }) {
    // Looks through sessions that are running or still to come for the goods with this code, and
    // skips SKUs that have no flash stock left.
    const offers = flashSessions(shop)
      .filter(({ endsAt }) => endsAt > shop.now())
      .flatMap(({ startsAt, endsAt, items }) =>
        items
          .flatMap(({ skus }) => skus)
          .filter((sku) => sku.goods.code === fields.singleCode && flashStock(shop, sku) > 0)
          .map((sku) => ({
            skuId: sku.id,
            ms_start_time: timeText(startsAt),
            ms_end_time: timeText(endsAt),
            ms_string: onShopClock(startsAt).format('MM月DD日 HH:mm') + '场',
            sale_price: Number(sku.price),
          })),
      )
    // At most one offer goes out, the first in the order of the sessions; without a match the list
    // is empty.
    return ok({ itemList: offers.slice(0, 1) })
  },

  'MS/flash/blacklist/get'({ shop, fields }) {
    const delayMinute = delayOf(findMember(shop, fields.mobileNumber))
    // A delay of 0 is answered with null, like no delay at all.
    return ok(delayMinute ? { delayMinute } : null)
  },

  'MS/flash/remind/get'(call) {
    const id = reminderId(memberOf(call).id, call.fields.flashItemId)
    return ok(reminders(call.shop).has(id) ? { id } : null)
  },

  'MS/flash/remind/add'(call) {
    // The client sends a SKU id here but an item id when it asks for a reminder, so the item is
    // looked up first. All variants of an item thus share one reminder, and adding it again
    // changes nothing because the ids form a set.
    const id = reminderId(memberOf(call).id, findFlashSku(call.shop, call.fields.flashSkuId).item.id)
    reminders(call.shop).add(id)
    return ok(id)
  },

  'MS/flash/remind/cancel'(call) {
    // A reminder id starts with its member's id, so the prefix shows whose it is. The colon that
    // ends the prefix keeps M-1 from matching the ids of M-10. Cancelling an own reminder that is
    // already gone succeeds.
    if (!call.fields.id.startsWith(reminderId(memberOf(call).id, ''))) throw new Refusal('提醒不存在')
    reminders(call.shop).delete(call.fields.id)
    return ok(null)
  },

  // Every member qualifies for the campaign item, so nothing is recorded.
  'MS/flash/competence/add'({ shop, fields }) {
    findFlashSku(shop, fields.itemId)
    return ok(null)
  },

  'ORDERTK/order/flash/verifyConfirm'(call) {
    // Run only for the refusals it can raise; the purchase it returns is dropped, and the later
    // calls work it out again.
    flashPurchase(call.shop, memberOf(call), call.fields)
    return ok(null)
  },

  'ORDERTK/order/flash/confirm'(call) {
    const member = memberOf(call)
    // Repeated here and in createOrder because time, stock and earlier purchases can change
    // between the calls.
    const { sku, selection } = flashPurchase(call.shop, member, call.fields)
    const { productImg, productTitle, salePropsStr, price } = describeGoods(sku)
    return ok({
      ...singleConfirmation(call.shop, member, selection),
      flashObject: { productImg, productTitle, salePropsStr, price, flashItem: { isFollow: 'N' } },
      salesTotalFee: selection.amount.toNumber(),
    })
  },

  'ORDERTK/order/flash/createOrder': once((call) => {
    const { shop, fields } = call
    const member = memberOf(call)
    const { sku, selection } = flashPurchase(shop, member, fields)
    const { orderNo, orders } = placeOrder(shop, member, draftOrder(shop, member, fields, selection).draft)
    // recordSale needs the placed order, so it can't come earlier. If drafting or placing is
    // refused, no sale is recorded.
    recordSale(shop, sku, orders[0]!)
    return ok(orderNo)
  }),
}

export default answers
