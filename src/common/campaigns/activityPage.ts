import type { Calls } from '@/common/calls'
import { request, type RequestOptions } from '@/common/server/request'
import { findServerTime } from '@/common/server/serverTime'
import { serverNow } from '@/common/storage/localStore'

/** What every page that the shop's operators configure has. Each kind (coupon pack, draw, campaign) adds its own. */
export interface ActivityPage {
  title: string
  /** Seconds since the epoch. An end of "0" means that there is none. */
  start_date: string
  end_date: string
  /** "Y": the page may be shared. */
  is_share: string
  share_title: string
  share_desc: string
  share_img: string
}

type ActivityPhase = 'upcoming' | 'open' | 'over'

const PATH = 'RODUvo/yx/api/page/getActivityData'

/** The alias decides the kind of page, which only the caller knows: `findActivityPage<GridPage>({ alias })`. */
export async function findActivityPage<Page extends ActivityPage>(
  fields: Calls[typeof PATH]['fields'],
  options?: RequestOptions,
) {
  const { object } = await request.LumoRequest(PATH, fields, { ...options, onlyCodeZero: true })
  return (object?.data || undefined) as Page | undefined
}

/** Like `findActivityPage`, as an unsigned GET. */
export async function findPublicActivityPage<Page extends ActivityPage>(alias: string) {
  const { object } = await request.LumoRequest(PATH, { alias }, { method: 'GET', onlyCodeZero: true })
  return (object?.data || undefined) as Page | undefined
}

export const CLOSED_TEXTS = { upcoming: '活动未开始！', over: '活动已结束！' }

/** A page for members together with its phase, which follows the server's time: that is asked for first. */
export async function findPageAndPhase<Page extends ActivityPage>(fields: Calls[typeof PATH]['fields']) {
  const [page] = await Promise.all([findActivityPage<Page>(fields, { login: true }), findServerTime()])
  if (!page) return
  return {
    page,
    get phase() {
      return activityPhase(page, serverNow())
    },
  }
}

/** `now` is the server's time in milliseconds. The start belongs to the activity, the end does not. */
export function activityPhase(page: Pick<ActivityPage, 'start_date' | 'end_date'>, now: number): ActivityPhase {
  const second = Math.floor(now / 1000)
  const end = Number(page.end_date)
  if (Number(page.start_date) > second) return 'upcoming'
  return end === 0 || end > second ? 'open' : 'over'
}
