/*
 * Loads one item of a raffle and shapes it for the page. `findDetail` sends the ids of the link,
 * and `detailOf` turns the reply into the item's standing, its stage and the member's codes. A
 * link without an item id fails before any request, and a reply without a product fails with the
 * same error.
 */
import { NotFoundError } from '@/common/page/loadState'
import { request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import type { RaffleDetailReply } from './calls'
import { BROKEN_LINK, payloadOf, raffleFields, standingOf } from './raffle'

export interface ItemLink {
  activityId: string
  activityCid: string
  /** Narrows the member's codes to this one. */
  drawCode?: string
}

/**
 * The order follows the server's status number, so "2" becomes 'drawing'. Any other number gives
 * undefined.
 */
const stages = ['upcoming', 'open', 'drawing', 'drawn'] as const

function detailOf({ awardDetail: item, userJoinList, winList }: RaffleDetailReply, drawCode?: string) {
  if (!item?.sku_info) throw new NotFoundError(BROKEN_LINK)
  const own = listOf(userJoinList).map((entry) => ({
    code: String(entry.draw_code),
    hasWon: Number(entry.is_prize) === 1,
  }))
  // Codes were turned into strings above because the link's code is one and the comparison is
  // strict. `hasWon` below looks at the narrowed codes only.
  const codes = drawCode ? own.filter(({ code }) => code === drawCode).slice(0, 1) : own
  return {
    ...standingOf(item),
    /** Follows the server's status alone, never the times. */
    stage: stages[Number(item.awardStatus)],
    description: item.sku_info.detail,
    chances: Number(item.canUsedNumber),
    codes,
    hasWon: codes.some(({ hasWon }) => hasWon),
    winningCodes: listOf(winList).map(({ draw_code }) => String(draw_code)),
  }
}

export type RaffleDetail = ReturnType<typeof detailOf>

export async function findDetail({ activityId, activityCid, drawCode }: ItemLink) {
  if (!activityCid) throw new NotFoundError(BROKEN_LINK)
  const fields = { ...raffleFields(activityId), activityCid }
  const reply = await request.LumoRequest_activity_php('RODUvo/yx/api/LotteryDraw/detail', fields, { login: true })
  return detailOf(payloadOf(reply), drawCode)
}
