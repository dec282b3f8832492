/*
 * Builds the campaigns of a shop from their plans and finds items and SKUs in them by id.
 * Campaign, item and SKU refer to each other in both directions, so a SKU alone leads to its
 * item's limits and its campaign's end. Groups and sales compare items by identity, so callers
 * should pass on the objects found here and not copies.
 */
import { campaignPlans, type CampaignPlan, type ItemPlan } from '../../data/groupCampaigns'
import { Refusal, slice, type Shop } from '../../kit'
import { DAY, HOUR, phaseOf } from '../../time'
import { availableGoods, campaignPrice, goodsOf, otherVariants, type Goods } from '../goods/goods'

/*
 * What is offered to groups. An id names its campaign: "5264-T…" with a product code is an item, "5264-S…" with a goods
 * code a SKU. Times are milliseconds.
 */

export interface Campaign extends Omit<CampaignPlan, 'items'> {
  id: string
  endsAt: number
  /** The withdrawn ones too. */
  items: GroupItem[]
}

export interface GroupItem extends Omit<ItemPlan, 'code' | 'beginsIn'> {
  id: string
  campaign: Campaign
  /** The default variant comes first. */
  skus: GroupSku[]
  maxNum: number
  beginsAt: number
}

export interface GroupSku {
  id: string
  item: GroupItem
  goods: Goods
  title: string
  price: string
}

const CAMPAIGN_LENGTH = 10 * DAY

/** The products that are offered in campaign 1464, which lists and product pages advertise. */
export const groupGoods = (shop: Shop) =>
  availableGoods(shop).filter(({ groupOffer }) => groupOffer && phaseOf(shop, groupOffer) === 'running')

/**
 * Variants of a product are dropped only when they directly follow each other, so this relies on
 * the order of `groupGoods`. Group sizes alternate between 2 and 3, and the first four products
 * are recommended.
 */
const advertisedItems = (shop: Shop) =>
  groupGoods(shop)
    .filter((goods, index, all) => goods.productCode !== all[index - 1]?.productCode)
    .map(({ code }, place): ItemPlan => ({ code, joins: 2 + (place % 2), isRecommended: place < 4, hasNoGroups: true }))

/**
 * `beginsIn` counts hours from the moment of building: the default of -24 means that the item has
 * been on offer for a day.
 */
function openItem(shop: Shop, campaign: Campaign, { code, beginsIn = -24, maxNum = 3, ...plan }: ItemPlan) {
  const first = goodsOf(shop, code)
  const others = otherVariants(shop, first)
  const beginsAt = shop.now() + beginsIn * HOUR
  // The SKUs are filled in afterwards because each one needs the finished item to point back to.
  const item: GroupItem = { ...plan, id: `${campaign.id}-${first.productCode}`, campaign, maxNum, beginsAt, skus: [] }
  item.skus = [first, ...others].map((goods) => ({
    id: `${campaign.id}-${goods.code}`,
    item,
    goods,
    title: (plan.isForNewCustomers ? '新人专享 ' : '') + goods.title,
    price: campaignPrice(goods.price, campaign.priceShare),
  }))
  return item
}

const campaigns = slice((shop) =>
  Object.entries(campaignPlans).map(([id, { items = advertisedItems(shop), ...plan }]) => {
    // An ended campaign closed an hour before it was built; the others run for ten days from then.
    const endsAt = shop.now() + (plan.hasEnded ? -HOUR : CAMPAIGN_LENGTH)
    const campaign: Campaign = { ...plan, id, endsAt, items: [] }
    campaign.items = items.map((item) => openItem(shop, campaign, item))
    return campaign
  }),
)

export function findCampaign(shop: Shop, id: string | undefined) {
  const campaign = campaigns(shop).find((one) => one.id === id)
  if (!campaign) throw new Refusal('团购活动不存在')
  return campaign
}

/**
 * Ended campaigns and withdrawn items are included, so finding something here doesn't mean that it
 * can be bought.
 */
const allItems = (shop: Shop) => campaigns(shop).flatMap(({ items }) => items)

export function findGroupItem(shop: Shop, id: string | undefined) {
  const item = allItems(shop).find((one) => one.id === id)
  if (!item) throw new Refusal('团购商品不存在')
  return item
}

export function findGroupSku(shop: Shop, id: string | undefined) {
  const sku = allItems(shop)
    .flatMap(({ skus }) => skus)
    .find((one) => one.id === id)
  if (!sku) throw new Refusal('团购商品不存在')
  return sku
}
