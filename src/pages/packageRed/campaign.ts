import { localStore } from '@/common/storage/localStore'
import { writeQuery } from '@/host'
import picture from '@/static/redPackets/rules.webp'
import { settings } from '@settings'

export const CAMPAIGN_NAME = `${settings.redPacketPersona}发红包`
export const CAMPAIGN_PAGE = '/pages/packageRed/pages/index'
export const CAMPAIGN_COLOUR = '#FB3737'

/** Invites to the campaign or, with a packet, asks for help. Only its owner's link names the sharer. */
export function shareCardOf(packet?: { id: string; isOwn: boolean }) {
  const sharer = (packet?.isOwn && localStore.getMobileNumber()) || undefined
  return {
    title: '【禾岚双十一发红包】100元现金提现到零钱，速来！',
    path: packet ? `${CAMPAIGN_PAGE}?${writeQuery({ id: packet.id, t: sharer })}` : CAMPAIGN_PAGE,
    imageUrl: new URL(picture, location.href).href,
  }
}
