/*
 * Translates campaigns, items, SKUs and groups into the records that the client's group pages
 * expect. Prices turn from text into numbers, times into text and flags into yes-or-no values.
 * Whatever depends on the clock or on orders, such as a status or a count of pieces, is worked out
 * anew on each call.
 */
import type { GroupStatus } from '../../../src/common/campaigns/calls'
import type { GroupConfig, GroupItemRecord, GroupRecord, GroupSkuRecord } from '../../../src/pages/packageGroup/calls'
import { yesOrNo, type Shop } from '../../kit'
import { timeText } from '../../time'
import { optionsText } from '../goods/goodsViews'
import { maskedMobile } from '../member/members'
import type { Campaign, GroupItem, GroupSku } from './groupCampaigns'
import { seatsOf, stateOf, type Group, type GroupState } from './groups'
import { piecesSold } from './groupSales'

// The records that several group services send.

export const groupStatuses: Record<GroupState, GroupStatus> = {
  open: 'WAIT',
  full: 'AWAIT',
  formed: 'COMPLETE',
  failed: 'FAUL',
}

/**
 * At the exact end time the campaign is already disabled, in step with `checkOffer`, which refuses
 * purchases from that moment.
 */
export const describeConfig = (shop: Shop, campaign: Campaign): GroupConfig => ({
  configId: campaign.id,
  title: campaign.title,
  status: shop.now() < campaign.endsAt ? 'ENABLED' : 'DISABLED',
  endTime: timeText(campaign.endsAt),
  initiatorGuiderMobile: campaign.guideMobile ?? null,
  bannerUrl: campaign.banner,
})

/**
 * `maxPrice` is the regular price of the default variant; the reduced group price is sent with
 * each SKU.
 */
export const describeItem = (shop: Shop, item: GroupItem): GroupItemRecord => ({
  defaultSkuId: item.skus[0]!.id,
  joins: item.joins,
  endTime: timeText(item.campaign.endsAt),
  buyNum: piecesSold(shop, item),
  maxPrice: Number(item.skus[0]!.goods.price),
  maxNum: item.maxNum,
  isNew: yesOrNo(item.isForNewCustomers),
  isFollow: yesOrNo(item.requires === 'follow'),
  isAddQywx: yesOrNo(item.requires === 'guide'),
  isAddSocietyGroup: yesOrNo(item.requires === 'chatGroup'),
  qywxGroupId: '',
})

export const describeSku = ({ id, item, goods, title, price }: GroupSku): GroupSkuRecord => ({
  id,
  groupItemId: item.id,
  singleCode: goods.code,
  productTitle: title,
  productImg: goods.pictures[0]!,
  price: Number(price),
  salePropsStr: optionsText(goods.options),
})

export function describeGroup(shop: Shop, group: Group): GroupRecord {
  const { item, goods, price } = group.sku
  // At most `joins` seats come back, so `joinsed` never exceeds `joins`.
  const seats = seatsOf(shop, group)
  // A group whose first order is unpaid has no seats: the leader's fields stay undefined, and the
  // status is "FAUL" because its end was set to the moment it was prepared.
  const leader = seats[0]?.member
  return {
    id: group.id,
    groupItemSkuId: group.sku.id,
    status: groupStatuses[stateOf(shop, group)],
    joins: item.joins,
    joinsed: seats.length,
    outTime: timeText(group.endsAt),
    memberId: leader?.id,
    memberImg: leader?.imageUrl,
    mobileNumber: leader && maskedMobile(leader.mobile),
    price: Number(price),
    maxPrice: Number(goods.price),
    productImg: goods.pictures[0]!,
    isNew: yesOrNo(item.isForNewCustomers),
  }
}
