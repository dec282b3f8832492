import { copyText } from '@/common/prompts/copyText'
import { showPrompt } from '@/common/prompts/showPrompt'
import { onShareAppMessage, onShareTimeline } from '@/host'
import { Cancelled, platform, type ShareContent } from '@/platform'
import { share_url } from './share_url'

export interface SharedPage {
  title: string
  /** Replaces `title` in the system menu's card. */
  menuTitle?: string
  /** The description in the system menu's card, which has none otherwise. */
  menuSummary?: string
  /** The page's own query, encoded, without "?". */
  query?: string
  summary?: string
  /** A link to share instead of the page's own. */
  link?: string
  imageUrl?: string
}

export type ShareTarget = 'friends' | 'moments'

/** Shares through WeChat, else through the system share sheet, else by copying the link. */
export async function shareCard(card: ShareContent, target: ShareTarget) {
  try {
    if (platform.wechat.isOffered) await platform.wechat.share(card, target)
    else if (platform.share.isOffered) await platform.share.send(card)
    else await copyText(card.link)
  } catch (error) {
    if (!(error instanceof Cancelled)) showPrompt.LUMOshowToast('分享失败')
  }
}

/**
 * Makes a page shareable, through the system menu and through the returned function:
 *
 *     const share = useShare(() => ({ title: brand.value.name, query: `id=${id}` }))
 */
export function useShare(describe: (target: ShareTarget) => SharedPage) {
  const menuCard = (target: ShareTarget) => () => {
    const { title, menuTitle = title, menuSummary, query, imageUrl } = describe(target)
    return { title: menuTitle, summary: menuSummary, path: share_url.get_MP_WEIXIN_path(query), imageUrl }
  }
  onShareAppMessage(menuCard('friends'))
  onShareTimeline(menuCard('moments'))

  return (target: ShareTarget = 'friends') => {
    const { title, query, summary, link = share_url.get_share_url(query), imageUrl } = describe(target)
    return shareCard({ title, summary, link, imageUrl }, target)
  }
}
