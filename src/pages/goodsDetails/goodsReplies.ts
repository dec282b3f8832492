import { readCoupons, type CouponOffer, type FullReductionInfo, type MarkCoupon } from '@/common/coupons/coupons'
import { findFullReduction, findMemberCoupons } from '@/common/coupons/goodsCoupons'
import {
  readDetail,
  type ActivitySingleItem,
  type FlashSku,
  type GroupConfig,
  type IntegralItem,
  type SingleDetail,
  type TagImg,
} from '@/common/goods/detailRecords'
import { questionAPI, type Question } from '@/common/goods/questionAPI'
import { findBestSellers, findBrandGoods, findSimilarGoods } from '@/common/goods/relatedGoods'
import { readReviews, type Review } from '@/common/goods/reviewRecords'
import type { FoundGoods } from '@/common/goods/searchGoods'
import { request } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { localStore, serverNow } from '@/common/storage/localStore'
import { readTime } from '@/common/values/clock'
import { listOf } from '@/common/values/listOf'
import { amountOf, textOf } from '@/common/values/sentValues'
import { priceOf } from './priceModel'
import { activitiesCall, couponsCall, detailCall, flashCall, groupsCall, tagCall } from './productCalls'

/** The replies of one load of a product, as received. */
export interface GoodsReplies {
  detail: SingleDetail
  /** Promotions of all variants. */
  activities?: ActivitySingleItem[]
  coupons?: CouponOffer[]
  memberCoupons?: MarkCoupon[]
  reduction?: FullReductionInfo | null
  tag?: TagImg | null
  groups?: GroupConfig[]
  flashItems?: FlashSku[]
  points?: IntegralItem[]
  /** "1" sent from abroad, "2" from a bonded warehouse. */
  serviceType?: string | null
  /** Yuan that a distributor earns. */
  rebate?: number | string | null
  questions?: Question[]
  reviews?: { result: Review[]; totalCount: number }
  ofBrand?: FoundGoods
  similar?: FoundGoods
  /** Codes of the best sellers of its category. */
  bestSellers?: string[]
}

export type Block = Exclude<keyof GoodsReplies, 'detail'>

/** Blocks that all variants of a product have in common. */
export const commonBlocks = ['activities', 'reduction', 'reviews', 'ofBrand', 'similar', 'bestSellers'] as const

/** Shoppers quote these numbers to customer service. */
export const errorNumbers: Partial<Record<Block, number>> = {
  reviews: 101,
  ofBrand: 102,
  similar: 103,
  bestSellers: 103,
  activities: 104,
}

const memberId = () => localStore.getMemberID() || undefined

/** The request for the product itself, and one for each block. */
export type Loaders = { detail: (code: string) => Promise<SingleDetail> } & {
  [Name in Block]-?: (replies: GoodsReplies) => Promise<GoodsReplies[Name]>
}

/** A tier without its threshold or its discount promises nothing. */
const readPromotion = (sent: ActivitySingleItem): ActivitySingleItem => ({
  ...sent,
  ruleList: listOf(sent.ruleList).filter(({ accrule, discount }) => textOf(accrule) && textOf(discount)),
})

async function reviewsOf({ detail: { productCode } }: GoodsReplies) {
  const fields = { productCode, pageNo: 1, pageSize: 3 }
  const { object } = await request.LumoRequest('ORDERTK/comments/v1/findByProductCode', fields)
  return { result: readReviews(object?.commentisTop ? object.result : []), totalCount: amountOf(object?.totalCount) }
}

async function rebateOf({ detail, activities }: GoodsReplies) {
  if (!isLogin() || !activities) return null
  const fields = {
    supplier_id: detail.supplierId || undefined,
    warehouse_code: detail.storehouseId || undefined,
    single_code: detail.singleCode,
    mobile_number: localStore.getMobileNumber(),
    sales_price: priceOf(detail, activities, serverNow()).portionDic.newPriceFloat,
    origin_price: detail.originalCost,
    adjust_price: detail.adjustCost,
    channel: 'miniprogram',
  } as const
  return (await request.LumoRequest('RODUvo/yx/api/External/newCalculateRebate', fields, { login: true })).object
}

export const loaders: Loaders = {
  async detail(code) {
    const { object } = await request.LumoRequest(...detailCall(code, memberId()))
    // An unknown code gets no record, which the caller reports as not found.
    return object && readDetail(object)
  },
  async activities({ detail }) {
    return listOf((await request.LumoRequest(...activitiesCall(detail))).object).map(readPromotion)
  },
  async coupons({ detail: { singleCode } }) {
    return readCoupons((await request.LumoRequest(...couponsCall(singleCode, memberId()))).object)
  },
  memberCoupons: ({ detail }) => findMemberCoupons(detail.singleCode, 'NONE'),
  reduction: findFullReduction,
  async tag({ detail: { singleCode } }) {
    return (await request.LumoRequest(...tagCall(singleCode))).object
  },
  async groups({ detail: { singleCode } }) {
    const { object } = await request.LumoRequest(...groupsCall(singleCode))
    // Two versions of the service differ in this.
    return listOf(Array.isArray(object) ? object : object?.result)
  },
  async flashItems({ detail: { singleCode } }) {
    const { object } = await request.LumoRequest(...flashCall(singleCode))
    // Without both times it is unknown whether an item sells.
    return listOf(object?.itemList).filter((item) => readTime(item.ms_start_time) && readTime(item.ms_end_time))
  },
  async points({ detail: { singleCode } }) {
    return listOf((await request.LumoRequest('MS/flash/integral/get', { singleCode })).object)
  },
  serviceType: async ({ detail }) => detail.serviceType,
  rebate: rebateOf,
  questions: ({ detail: { singleCode } }) => questionAPI.getByScode(singleCode),
  reviews: reviewsOf,
  ofBrand: ({ detail }) => findBrandGoods(detail.brandName),
  similar: ({ detail }) => findSimilarGoods(detail.categories),
  bestSellers: ({ detail }) => findBestSellers(detail.categories),
}
