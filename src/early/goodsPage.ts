/*
 * Requests a product's record ahead of the app, and from it the first picture, activities,
 * coupons, tag, groups and flash sale. These calls need the record's `singleCode` or the record
 * itself, so they wait for it, but not for each other. Without a code or a usable record nothing
 * more is sent.
 */
import { fullReductionCall, memberCouponsCall } from '@/common/coupons/couponCalls'
import { keys } from '@/common/storage/keys'
import type { MemberRecord } from '@/common/storage/localStore'
import { readRecord } from '@/common/storage/store'
import { sizedPicture } from '@/common/values/pictureSize'
import type { Query } from '@/host'
import * as calls from '@/pages/goodsDetails/productCalls'
import { settings } from '@settings'
import { preloadPicture } from './preload'
import { requestEarly } from './requestEarly'

/** The product's record, then its first picture and what decides its price: the first calls of `useGoods`. */
export async function requestGoodsPage({ code }: Query) {
  if (!code) return
  // Read straight from the store, because only the type may come from `localStore` here. Guests
  // get undefined, which also skips the member's coupons below.
  const memberId = readRecord<MemberRecord>(keys.member)?.id || undefined
  const detail = (await requestEarly(...calls.detailCall(code.toUpperCase(), memberId)))?.object
  if (!detail?.singleCode) return
  const { singleCode, picList } = detail
  if (picList?.[0]) preloadPicture(sizedPicture(settings.imageRoot + picList[0], 750))
  void requestEarly(...calls.activitiesCall(detail))
  void requestEarly(...calls.couponsCall(singleCode, memberId))
  void requestEarly(...calls.tagCall(singleCode))
  void requestEarly(...calls.groupsCall(singleCode))
  void requestEarly(...calls.flashCall(singleCode))
  void requestEarly(...fullReductionCall())
  if (memberId) void requestEarly(...memberCouponsCall(singleCode, 'NONE', memberId))
}
