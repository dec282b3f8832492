import { Decimal } from 'decimal.js'
import { bestCoupon, type CouponBatch, type CouponTerms } from '@/common/coupons/coupons'
import { findBatches } from '@/common/coupons/findBatches'
import type { ShownGoods } from '@/common/goods/goods'
import { inOrderOf, searchGoods } from '@/common/goods/searchGoods'
import { LogonWithoutPassword } from '@/common/member/LogonWithoutPassword'
import { NotFoundError } from '@/common/page/loadState'
import { ignoreFailure, request } from '@/common/server/request'
import { findServerTime } from '@/common/server/serverTime'
import { localStore, serverNow } from '@/common/storage/localStore'
import { readTime } from '@/common/values/clock'
import { listOf } from '@/common/values/listOf'
import { waitAtMost } from '@/common/waiting/waitAtMost'

const MOST_GOODS = 50
/** Milliseconds for which the offer waits for the server's time. */
const PATIENCE = 1500

export interface LimitedOffer {
  batchCodes: string[]
  batches: CouponBatch[]
  /** As the server wrote it; it also tells one offer from the next. */
  endTime: string
}

/** The member's offer, which may have ended; null if there is none. Asks for the server's time too, for `isRunning`. */
export async function findLimitedOffer(): Promise<LimitedOffer | null> {
  const openId = localStore.getPayOpenid()
  if (!openId) throw new NotFoundError('openId为空')
  const [{ object }] = await Promise.all([
    request.LumoRequest_activity_php('RODUvo/yx/index.php/api/CouponTimeDiscount/index', { openId }),
    waitAtMost(PATIENCE, findServerTime().catch(ignoreFailure)),
  ])
  const { coupons, end_time: endTime } = object?.data ?? {}
  if (!coupons || !endTime) return null
  const codes = String(coupons)
  return { batchCodes: codes.split(','), batches: await findBatches(codes), endTime }
}

export const isRunning = ({ endTime }: LimitedOffer) => serverNow() < readTime(endTime)

export const totalOf = (batches: CouponBatch[]) => Decimal.sum(0, ...batches.map(({ discount }) => discount)).toNumber()

/** "26小时5分钟"; a part that is 0 is left out. */
export function timeLeftText(milliseconds: number) {
  const minutes = Math.floor(milliseconds / 60_000)
  const part = (amount: number, unit: string) => (amount ? amount + unit : '')
  return part(Math.floor(minutes / 60), '小时') + part(minutes % 60, '分钟')
}

/** The pack's best discount on a product, and the price after it in whole yuan. The price must exceed the threshold. */
export function estimate(batches: CouponTerms[], goods: Pick<ShownGoods, 'price' | 'refusesCoupons'>) {
  const best = bestCoupon(batches, goods, ({ accrule }) => Number(goods.price) > accrule)
  return best && { discount: best.discount, price: new Decimal(best.discountPrice).toFixed(0) }
}

/** The products that the member viewed lately, newest first; best sellers for one who viewed none. */
export async function findSuggestedGoods() {
  const views = listOf(await LogonWithoutPassword.get_activeUserLogList())
  const codes = [...new Set(views.slice(0, MOST_GOODS).map(({ title }) => title))]
  if (codes.length) {
    const { goods } = await searchGoods({ pageSize: 100, currentPage: 1, singleCodes: codes.join(',') })
    return inOrderOf(codes, goods)
  }
  const bestSellers = { currentPage: 1, pageSize: MOST_GOODS, sortViewType: false, isHaveGoods: true, sortType: 9 }
  return (await searchGoods(bestSellers)).goods
}
