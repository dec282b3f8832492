/*
 * Loads a raffle's items for the overview, split into running and upcoming ones, along with the
 * texts and image for sharing.
 */
import { readEach } from '@/common/server/readEach'
import { request } from '@/common/server/request'
import type { RaffleItem } from './calls'
import { payloadOf, raffleFields, standingOf } from './raffle'

/**
 * Ids become strings here, whichever form the server sends, and the remaining fields come from
 * `standingOf`.
 */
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
    running: readEach(awardList?.beginList, itemOf),
    upcoming: readEach(awardList?.noticeList, itemOf),
    share: activityInfo,
  }
}
