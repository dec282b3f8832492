/*
 * Fetches the member's yearly figures and flattens the nested reply into the texts that the slides
 * show. Each group of figures may be missing, which leaves empty texts instead of an error. Only a
 * reply without `stat_list` counts as a failure.
 */
import { LogonWithoutPassword } from '@/common/member/LogonWithoutPassword'
import { RequestError } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'

/** Figures are shown as they come. One that is missing stays empty; 0 is a figure. */
const shown = (figure?: number | string | null) => String(figure ?? '')

/** The separators of the server's dates vary, their positions don't. */
function dateOf(time?: string | null) {
  const text = shown(time)
  // '2024/02/09 08:00' gives 2024, 02 and 09; a missing time gives three empty strings.
  return { year: text.slice(0, 4), month: text.slice(5, 7), day: text.slice(8, 10) }
}

/** The member's history with the shop. */
export async function findReport() {
  const reply = await LogonWithoutPassword.get_Report()
  // Throwing lets the caller treat an empty reply like a failed request and repeat it.
  if (!reply?.stat_list) throw new RequestError('暂时无法获取年度报告')
  const { stat_list: stats, coupon_info: coupon } = reply
  // The first product is the favourite; up to three of the others are listed as also bought.
  const [favourite, ...others] = listOf(stats.stat_order_like?.goods)
  return {
    days: shown(stats.stat_register?.diff_day),
    joinedOn: dateOf(stats.stat_register?.register_time),
    firstGoods: shown(stats.stat_order_goods?.goods?.[0]),
    firstOrderOn: dateOf(stats.stat_order_goods?.first_pay_time),
    orderCount: shown(stats.stat_order_count?.order_count),
    spent: shown(stats.stat_order_total?.order_total),
    rank: shown(stats.stat_order_rank?.rank),
    dearestOrderOn: dateOf(stats.stat_most_order?.pay_time),
    favourite: shown(favourite?.single_title),
    favouriteCount: shown(favourite?.num),
    alsoBought: others.slice(0, 3).map(({ single_title }) => single_title),
    grade: shown(stats.title_info?.title),
    coupon: coupon?.coupon_id ? coupon : undefined,
  }
}

/**
 * Derived from the function, so a new figure there is typed here without further work.
 */
export type Report = Awaited<ReturnType<typeof findReport>>
export type ReportDate = ReturnType<typeof dateOf>
