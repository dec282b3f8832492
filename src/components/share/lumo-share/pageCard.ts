import type { SharedPage, ShareTarget } from '@/common/share/useShare'
import { localStore } from '@/common/storage/localStore'
import { cardPicture } from './cardLink'

/** What a list, content or campaign page shares. Link and QR code are made from it when the shopper has chosen. */
export interface PageShareData {
  /** The page's own query, encoded, without "?". */
  main_id?: string
  share_title: string
}

/** The usual card of a page. Moments show no summary, so there the title carries the sharer's tag. */
export function pageCard(data: PageShareData, target: ShareTarget): SharedPage {
  const tag = localStore.getLumo_my_tag()
  return {
    title: data.share_title + (target === 'moments' ? tag : ''),
    query: data.main_id,
    summary: '我正在使用禾岚栖町，赶紧跟我一起来体验！' + tag,
    imageUrl: cardPicture(),
  }
}
