// The requests and records that the raffle's pages share.
import { calculateProgress, readTime } from '@/common/values/clock'
import { verify } from '@/common/member/verify'
import { NotFoundError } from '@/common/page/loadState'
import { noAnswer } from '@/common/server/request'
import { localStore, serverNow } from '@/common/storage/localStore'
import { pictureAt } from '@/common/values/pictureSize'
import { textOf } from '@/common/values/sentValues'
import { settings } from '@settings'
import type { RaffleItem, RaffleProduct } from './calls'

export const BROKEN_LINK = '活动信息获取异常，请重新进入或联系客服！'
export const SHARE_TEXT = '禾岚栖町11.11狂欢免费0元抽蔻驰小方包'
export const SHARE_PICTURE = settings.imageRoot + 'uniappImageB/zeroActivity/share.png'

export function raffleFields(activityId: string) {
  if (!activityId) throw new NotFoundError(BROKEN_LINK)
  return { openId: localStore.getPayOpenid(), activityId }
}

/** How the member appears to others, for joining and helping. */
export async function entrantFields() {
  const { nickName, avatarUrl } = await verify.getUserProfile()
  return { phone: localStore.getMobileNumber(), headImgurl: avatarUrl, nickName }
}

/** A success without its payload doesn't say what the server did. */
export function payloadOf<Payload>({ object }: { object: { data?: Payload | null } | null }) {
  if (!object?.data) throw noAnswer()
  return object.data
}

export const prizeOf = ({ title, salesPrice, picList }: RaffleProduct) => ({
  title,
  price: salesPrice,
  picture: pictureAt(picList?.[0]),
})

export type Prize = ReturnType<typeof prizeOf>

/** What the overview and the detail both say about an item. */
export const standingOf = (item: Omit<RaffleItem, 'id' | 'issue_number'>) => ({
  prize: prizeOf(item.sku_info),
  winners: Number(item.prize_number),
  subscribers: Number(item.subscribeNumber),
  entries: Number(item.joinNumber),
  startDate: textOf(item.start_date),
  drawDate: textOf(item.drawing_time),
})

type Dates = Pick<ReturnType<typeof standingOf>, 'startDate' | 'drawDate'>

export const isOpen = ({ startDate }: Dates) => serverNow() > readTime(startDate)

/** The opening or the draw. One second later, so that a reload then finds the server's new state. */
export const nextChange = ({ startDate, drawDate }: Dates) =>
  [startDate, drawDate].map((date) => readTime(date) + 1000).find((time) => time > serverNow())

/** Per cent of the time until the draw; 0 if that has no time yet. */
export const progressOf = (item: Dates) =>
  isOpen(item) && item.drawDate ? calculateProgress(item.startDate, item.drawDate, serverNow()) : '0'
