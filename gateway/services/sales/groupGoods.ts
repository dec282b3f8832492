/*
 * Serves the browsing side of group buying: campaigns, their items and SKUs, the groups open to
 * join, and a last check before confirming. Lists are built from items that aren't withdrawn,
 * while calls that reach an item by id must deal with withdrawal themselves. Nothing is stored
 * here; prices, campaigns and groups are read from the model and reshaped for the client.
 */
import type { GroupGoods } from '../../../src/common/campaigns/calls'
import { pathOf } from '../../data/categories'
import { shopperNames } from '../../data/groupCampaigns'
import { promises } from '../../data/promises'
import { memberOf, ok, pageOf, Refusal, yesOrNo, type Answers, type Shop } from '../../kit'
import { describeSingle } from '../../model/goods/goodsViews'
import { findCampaign, findGroupItem, findGroupSku, type GroupItem } from '../../model/sales/groupCampaigns'
import { openGroups } from '../../model/sales/groups'
import { groupPurchase } from '../../model/sales/groupSales'
import { describeConfig, describeGroup, describeItem, describeSku } from '../../model/sales/groupViews'
import { HOUR, timeText } from '../../time'

const fillerAvatars = ['koala', 'lion', 'rabbit', 'bear']

/**
 * Works from the campaign's full list on each call, so an item disappears from the lists as soon
 * as it is marked withdrawn.
 */
const offeredItems = (shop: Shop, configId: string) =>
  findCampaign(shop, configId).items.filter(({ isWithdrawn }) => !isWithdrawn)

function describeEntry(shop: Shop, item: GroupItem): GroupGoods {
  // The first SKU stands for the item and opens when the entry is tapped. An item without SKUs
  // would fail here.
  const { id, goods, title, price } = item.skus[0]!
  const { joins, buyNum, maxPrice } = describeItem(shop, item)
  // minPrice is simply the first SKU's price, without comparing the others, whereas maxPrice comes
  // from describeItem. originalPrice is the regular price of the goods outside the group.
  return {
    defaultSkuId: id,
    productTitle: title,
    productImg: goods.pictures[0]!,
    minPrice: Number(price),
    maxPrice,
    originalPrice: Number(goods.price),
    joins,
    buyNum,
    beginDate: timeText(item.beginsAt),
    endTime: timeText(item.campaign.endsAt),
    isRecommend: yesOrNo(item.isRecommended),
    wareHouseJson: JSON.stringify([goods.warehouse.name]),
    categoryPath: pathOf(goods.category, 'id'),
  }
}

const answers: Answers = {
  'MARKETINGTK/group/findGroupConfig': ({ shop, fields }) =>
    ok(describeConfig(shop, findCampaign(shop, fields.configId))),

  'MARKETINGTK/group/findGroupList': ({ shop, fields }) =>
    ok({ result: offeredItems(shop, fields.configId).map((item) => describeEntry(shop, item)) }),

  // Product pages advertise only the subsidy campaign.
  'MARKETINGTK/group/findGroupListForConfigId'({ shop, fields }) {
    const skus = offeredItems(shop, '1464').flatMap((item) => item.skus)
    // Several SKUs could share the goods code; the first in campaign order wins.
    const sku = skus.find(({ goods }) => goods.code === fields.singleCode)
    if (!sku) return ok([])
    const price = Number(sku.price)
    // The answer describes one SKU, so the lowest and highest price are equal. Goods outside the
    // campaign get an empty list above, not a refusal.
    return ok([
      { configId: '1464', id: sku.item.id, minPrice: price, maxPrice: price, skuList: [{ id: sku.id, price }] },
    ])
  },

  'MARKETINGTK/group/sku/detail'({ shop, origin, fields }) {
    const sku = findGroupSku(shop, fields.groupItemSkuId)
    // findGroupSku is asked by id, so a link to a withdrawn item can still arrive here although
    // the lists no longer show it.
    if (sku.item.isWithdrawn) throw new Refusal('单品已下架')
    return ok({
      groupConfig: describeConfig(shop, sku.item.campaign),
      groupItem: describeItem(shop, sku.item),
      groupItemSKU: describeSku(sku),
      skuList: sku.item.skus.map(describeSku),
      single: { ...describeSingle(shop, origin, sku.goods), mobileImage: sku.goods.pictures },
    })
  },

  'MARKETINGTK/group/findSafeBuyInfo': () => ok(promises),

  'ORDERTK/order/group/findValidGroupByItemId'({ shop, fields }) {
    const groups = openGroups(shop, findGroupItem(shop, fields.itemId))
    // This call counts pages from 0, while pageOf gets numbers that count from 1 elsewhere; hence
    // the added 1, which turns page 0 into page 1.
    const page = pageOf(groups, Number(fields.pageNo) + 1, fields.pageSize)
    return ok({ result: page.map((group) => describeGroup(shop, group)) })
  },

  'ORDERTK/order/group/findInventedValidGroupByItemId'({ shop, fields }) {
    // Items marked as having no groups get an empty list, so no filler rows appear for them.
    if (findGroupItem(shop, fields.itemId).hasNoGroups) return ok([])
    // The four rows end 9.37, 13.08, 16.79 and 20.5 hours from now. They are worked out from the
    // current time on each call, so they never run out. Names are matched to avatars by place, so
    // shopperNames needs at least as many entries as there are avatars.
    return ok(
      fillerAvatars.map((avatar, place) => ({
        mobileNumber: shopperNames[place],
        memberImg: `/pic/avatar/${avatar}.webp`,
        outTime: timeText(shop.now() + (9.37 + 3.71 * place) * HOUR),
      })),
    )
  },

  'ORDERTK/order/group/verifyConfirm'(call) {
    // Only the refusals matter here. The purchase is worked out again when the order is confirmed
    // and when it is created.
    groupPurchase(call.shop, memberOf(call), call.fields)
    return ok(null)
  },
}

export default answers
