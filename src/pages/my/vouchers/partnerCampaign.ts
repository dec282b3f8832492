import { findBatches } from '@/common/coupons/findBatches'
import { findHeldCoupons } from '@/common/coupons/heldCoupons'
import { searchGoods } from '@/common/goods/searchGoods'
import { currentMemberId } from '@/common/page/loadState'
import { ignoreFailure } from '@/common/server/request'

/** The batch that a partner's code gives, and the product that its coupon is for. */
const REWARD_BATCH = '18390225'
export const REWARD_PAGE = '/pages/goodsDetails/goodsDetailsPages?code=S654000191586&KFC=Y'
/** The batch that is offered to those who have exchanged a code. */
export const FEATURED_BATCH = '47514962'

/** It also says whether the member holds a coupon of it. */
export const findFeaturedBatch = async () => (await findBatches(FEATURED_BATCH, currentMemberId()))[0]

export async function findFeaturedGoods() {
  const order = { currentPage: 1, pageSize: 42, sortViewType: false, isHaveGoods: true, sortType: 9 }
  return (await searchGoods({ ...order, salesPriceMin: 200, salesPriceMax: 999, isActivityType: 'Y' })).goods
}

/** Whether the member has a reward coupon: unused, used or expired. One yes is enough; a failed check counts as "no". */
export function rewardChecks() {
  const memberId = currentMemberId()
  if (!memberId) return []
  const isAmong = async (filter: { isUse: 'Y' | 'N'; beOverdue?: 'Y' }) => {
    const { rows } = await findHeldCoupons({ ...filter, pageNum: '1', pageSize: '300' })
    return rows.some(({ batchCode }) => String(batchCode) === REWARD_BATCH)
  }
  const checks = [
    findBatches(REWARD_BATCH, memberId).then(([batch]) => Number(batch?.validCouponsCoun) > 0),
    isAmong({ isUse: 'Y' }),
    isAmong({ isUse: 'N', beOverdue: 'Y' }),
  ]
  return checks.map((check) => check.catch(ignoreFailure))
}
