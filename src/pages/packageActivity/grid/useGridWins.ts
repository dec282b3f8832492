/*
 * Lists the prizes that a member won in a grid and claims the products among them. Each server
 * record passes through `winOf` once, and the claim then works with that result rather than with
 * the record.
 */
import { usePrizeClaim } from '@/common/campaigns/prizeClaim'
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { request } from '@/common/server/request'
import { onShopClock } from '@/common/values/dates'
import { listOf } from '@/common/values/listOf'
import type { GridWinRecord } from './calls'
import { aliasOf, MISSING_FIELDS, ownPlayer, useGridMember } from './grid'

export function winOf(record: GridWinRecord) {
  // An empty or "0" time becomes 0 and a missing one NaN. Both are falsy, so the prize counts as
  // not issued and shows the day it was won.
  const issuedAt = Number(record.send_time)
  const kind = String(record.luck_type)
  return {
    id: record.id,
    name: record.product_name,
    date: onShopClock((issuedAt || Number(record.add_time)) * 1000).format('MM月D号'),
    info: issuedAt ? '已领取' : ['1', '9'].includes(kind) ? '等待下发' : '未领取',
    isGoods: kind === '3',
    isIssued: !!issuedAt,
    isClaimed: !!(record.act_order_id || record.orv_order_no),
    orderNo: record.orv_order_no,
  }
}

export type GridWin = ReturnType<typeof winOf>

export function useGridWins(pageId: string) {
  const alias = aliasOf(pageId)

  const wins = useLoading(async () => {
    if (!pageId) throw new NotFoundError(MISSING_FIELDS)
    const fields = { alias, ...ownPlayer() }
    const { object } = await request.LumoRequest_add_php('RODUvo/yx/api/Luckdraw/getluckList', fields, { login: true })
    return listOf(object?.data).map(winOf)
  })

  /** A prize that has only an activity order is claimed again: the reply says which order it has by now. */
  const claim = usePrizeClaim(async ({ id, orderNo }: GridWin) => {
    // A known order number is returned at once, without a request that could claim again.
    if (orderNo) return { orvOrderNo: orderNo }
    const fields = { alias, id, openId: ownPlayer().openId }
    const options = { login: true, loading: true }
    return (await request.LumoRequest_add_php('RODUvo/yx/api/Luckdraw/productExchange', fields, options)).data
  })

  // A list that is ready is kept when this runs again, while one that failed is loaded anew.
  const isGuest = useGridMember(!!pageId, () => wins.status.value === 'ready' || wins.load())

  return { wins, isGuest, claim }
}
