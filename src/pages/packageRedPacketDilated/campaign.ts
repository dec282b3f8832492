import type { Reply } from '@/common/calls'
import { schemeHandler } from '@/common/links/schemeHandler'
import { isLoggedInOrAskForCampaign } from '@/common/member/askToLogIn'
import { request, RequestError } from '@/common/server/request'
import { localStore, serverNow } from '@/common/storage/localStore'
import { readTime } from '@/common/values/clock'
import { pennyToYuan } from '@/common/values/prices'
import { settings } from '@settings'
import type { CampaignRecord, PacketRecord } from './calls'
import type { Copy } from './copies'

/*
 * The boost is played in the mini program, and this client's pages only show a picture that says so. The operations in
 * this folder are what a playable screen calls.
 */

const stages: Record<string, 'growing' | 'withdrawn' | undefined> = { 1: 'growing', 3: 'withdrawn' }

/** "2024-05-20 10:11:12" becomes "05/20 10:11:12". */
export const listTime = (time = '') => time.replaceAll('-', '/').slice(5)

const packetOf = (record: PacketRecord) => ({
  ...record,
  id: String(record.id),
  stage: stages[Number(record.state)],
  listTime: listTime(record.addTime),
  initCashString: pennyToYuan(record.initCash ?? 0),
  initFudouString: pennyToYuan(record.initFudou ?? 0),
})

export function campaignOf({ object }: Reply<{ data?: CampaignRecord | null } | null>) {
  if (!object?.data?.activityInfo) throw new RequestError('')
  const { activityInfo, userInfo } = object.data
  return { ...activityInfo, packet: userInfo ? packetOf(userInfo) : undefined }
}

export type Campaign = ReturnType<typeof campaignOf>

export const memberFields = ({ type }: Copy) => ({ openId: localStore.getPayOpenid(), type })

export const findCampaign = async (copy: Copy) =>
  campaignOf(
    await request.LumoRequest_activity_php('RODUvo/yx/api/RedPacketDilated/index', memberFields(copy), { login: true }),
  )

/** A period with an unreadable time is over. */
export function phaseOf(start: string | undefined, end: string | undefined) {
  const [from, until] = [readTime(start ?? ''), readTime(end ?? '')]
  const now = serverNow()
  if (from > now) return 'upcoming'
  return from < now && now < until ? 'running' : 'over'
}

/** How the member appears in a packet's list of boosts. */
export function profileFields(anonymous: string) {
  const { imageUrl, nickName } = localStore.getLumo_orvell_userInfo() || {}
  return { headImgurl: imageUrl || settings.memberImage, nickName: nickName || anonymous }
}

export function isMemberOrAsk(title = '您还未登录，需要登录后才能继续参与活动哦!') {
  return isLoggedInOrAskForCampaign({ title, confirmText: '立即登录' })
}

/**
 * The banner leads a member without orders to the new-customer zone, and everybody else to the groups.
 * @public For the campaign's screen, which only the mini program has yet.
 */
export function openBanner({ banners }: Copy) {
  schemeHandler.gotoPage(localStore.get_orderCount() === 0 ? banners.newCustomer : banners.other)
}
