import { localStore } from '@/common/storage/localStore'
import { writeQuery } from '@/host'
import { pathOf, type Copy } from './copies'

/** Invites to the campaign or, with the id of the member's packet, asks for help. */
export function shareCardOf(copy: Copy, packetId?: string) {
  const imageUrl = `${localStore.getUrlImage()}${copy.pictures}icon_redPacketDilated_mini_share.png`
  if (!packetId) return { title: '禾岚栖町送你一个现金红包，赶紧来领取吧', path: pathOf(copy, 'Index'), imageUrl }
  return {
    title: `我正在参与禾岚栖町${copy.shareName}，请帮助我膨胀红包`,
    path: `${pathOf(copy, 'Help')}?${writeQuery({ c: packetId, t: localStore.getMobileNumber() })}`,
    imageUrl,
  }
}
