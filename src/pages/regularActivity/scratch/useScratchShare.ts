/*
 * Builds what a member shares from the scratch-card draw: the link, the card and the poster.
 * `open` stores which of two invitations is meant, and `card` and `painting` read that choice when
 * they are called, so both follow the latest `open`.
 */
import { ref } from 'vue'
import { share_url } from '@/common/share/share_url'
import type { SharedPage } from '@/common/share/useShare'
import { localStore } from '@/common/storage/localStore'
import { writeQuery } from '@/host'
import cardPicture from '@/static/scratch/share.webp'

export type ShareKind = 'activity' | 'help'

const titles = {
  activity: '一起瓜分60000现金，最高可抢1111元！',
  help: '帮我点一下，你也能获得刮刮乐机会，最高1111元！',
}

/** Invites friends to play, or asks them for help: the sheet with its card and poster. */
export function useScratchShare(luckdrawId: string) {
  const isOpen = ref(false)
  let kind: ShareKind = 'activity'

  // Only a request for help names the sharer. For 'activity' the spread of `false` adds nothing,
  // so the link holds the draw's id alone.
  function query() {
    const sharer = { helpMid: localStore.getMobileNumber(), helpOpenId: localStore.getPayOpenid() }
    return writeQuery({ luckdrawId, ...(kind === 'help' && sharer) })
  }

  function open(chosen: ShareKind) {
    kind = chosen
    isOpen.value = true
  }

  const card = (): SharedPage => ({
    title: titles[kind],
    query: query(),
    menuTitle: titles.activity,
    menuQuery: writeQuery({ luckdrawId }),
    summary: '大牌钜惠 低至3折！' + localStore.getLumo_my_tag(),
    imageUrl: new URL(cardPicture, location.href).href,
  })

  async function painting() {
    const qrCode = share_url.get_QRCode_imageurl(query())
    // The poster code is imported only when a poster is painted, so opening the sheet does not
    // wait for it.
    const { getScratchAreaShareImage } = await import('@/common/share/posters/campaigns')
    return getScratchAreaShareImage({ kind, qrCode })
  }

  return { isOpen, open, card, painting }
}
