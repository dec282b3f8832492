import type { FlashGoods } from '@/common/campaigns/calls'
import { findFlashItems, findFlashTopic } from '@/common/campaigns/flashSale'
import { findBatches } from '@/common/coupons/findBatches'
import { findHeldCoupons } from '@/common/coupons/heldCoupons'
import { searchGoods } from '@/common/goods/searchGoods'
import { currentMemberId } from '@/common/page/loadState'
import { ignoreFailure } from '@/common/server/request'
import { amountOf } from '@/common/values/sentValues'

/** The batch that a partner's code gives, and the product that its coupon is for. */
const REWARD_BATCH = '18390225'
export const REWARD_PAGE = '/pages/goodsDetails/goodsDetailsPages?code=S654000191586&KFC=Y'
/** The batch that is offered to those who have exchanged a code. */
export const FEATURED_BATCH = '47514962'
const FLASH_TOPIC = '4201'
const FLASH_ROWS = 5

/** It also says whether the member holds a coupon of it. */
export const findFeaturedBatch = async () => (await findBatches(FEATURED_BATCH, currentMemberId()))[0]

/** Only products on which a coupon can be spent, since each is shown with its price after one. */
export async function findFeaturedGoods() {
  const order = { currentPage: 1, pageSize: 42, sortViewType: false, isHaveGoods: true, sortType: 9 }
  const { goods } = await searchGoods({ ...order, salesPriceMin: 200, salesPriceMax: 999, isActivityType: 'Y' })
  return goods.filter(({ refusesCoupons }) => !refusesCoupons)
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

export interface FlashRow {
  item: FlashGoods
  /** "10:00". */
  startsAt: string
  /** The flash sale page, opened at this row's session. */
  address: string
}

/** One item of each session: the first of the first two sessions, the second of all later ones. Without a price it is left out. */
export async function findFlashRows(): Promise<FlashRow[]> {
  const { flashList } = await findFlashTopic(FLASH_TOPIC)
  const memberId = currentMemberId() || undefined
  const lists = await Promise.all(flashList.map(({ id }) => findFlashItems(id, { memberId }).catch(ignoreFailure)))
  const rows = flashList.flatMap(({ startTime }, session) => {
    const item = lists[session]?.itemList[session < 2 ? 0 : 1]
    const address = `/pages/packageMS/pages/msIndexPage?c=${FLASH_TOPIC}&selectI=${session}`
    return item && amountOf(item.price) ? { item, startsAt: startTime.slice(11, 16), address } : []
  })
  return rows.slice(0, FLASH_ROWS)
}
