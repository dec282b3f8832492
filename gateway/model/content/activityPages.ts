import type { ActivityPage } from '../../../src/common/campaigns/activityPage'
import { Refusal, slice, type Call, type Shop } from '../../kit'
import { DAY, phaseOf, startOfDay } from '../../time'

/** The default export of each file in `gateway/activityPages/`: its pages by their whole alias, such as "coupon3001". */
export type ActivityPages = Record<string, (call: Call<'RODUvo/yx/api/page/getActivityData'>) => ActivityPage>

/** Days from the day on which the stand-in first served such a page. Without an end the activity goes on for ever. */
export type ActivityDays = [from: number, to?: number]

const firstDay = slice((shop) => startOfDay(shop.now()))

/** In milliseconds. */
function activityPeriod(shop: Shop, [from, to]: ActivityDays) {
  return {
    startsAt: firstDay(shop) + from * DAY,
    endsAt: to === undefined ? Infinity : firstDay(shop) + (to + 1) * DAY,
  }
}

/** The fields that all kinds of page have. */
export function activityBasics({ shop, origin }: Pick<Call, 'shop' | 'origin'>, title: string, days: ActivityDays) {
  const { startsAt, endsAt } = activityPeriod(shop, days)
  return {
    title,
    start_date: String(startsAt / 1000),
    end_date: Number.isFinite(endsAt) ? String(endsAt / 1000) : '0',
    is_share: 'Y',
    share_title: title,
    share_desc: '禾岚栖町',
    share_img: `${origin}/pic/share.webp`,
  } satisfies ActivityPage
}

/** Refuses a call outside the activity's days. */
export function requireRunning(shop: Shop, days: ActivityDays, returnCode?: number) {
  const phase = phaseOf(shop, activityPeriod(shop, days))
  if (phase !== 'running') throw new Refusal(phase === 'ended' ? '活动已结束' : '活动未开始', returnCode)
}
