import { request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import type { RaffleItem } from './calls'
import { payloadOf, raffleFields, standingOf } from './raffle'

const itemOf = (item: RaffleItem) => ({
  id: String(item.id),
  issue: item.issue_number,
  ...standingOf(item),
})

export type Item = ReturnType<typeof itemOf>

export async function findOverview(activityId: string) {
  const { awardList, activityInfo } = payloadOf(
    await request.LumoRequest_activity_php('RODUvo/yx/api/LotteryDraw/index', raffleFields(activityId), {
      login: true,
    }),
  )
  return {
    running: listOf(awardList?.beginList).map(itemOf),
    upcoming: listOf(awardList?.noticeList).map(itemOf),
    share: activityInfo,
  }
}
