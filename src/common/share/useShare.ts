import { copyText } from '@/common/prompts/copyText'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure } from '@/common/server/request'
import { isOwnTagKnown, loadOwnTag } from '@/common/tracking/ownTag'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { onShareAppMessage, onShareTimeline } from '@/host'
import { Cancelled, platform, type ShareContent } from '@/platform'
import { share_url } from './share_url'

export interface SharedPage {
  title: string
  /** Replaces `title` in the system menu's card. */
  menuTitle?: string
  /** The description in the system menu's card, which has none otherwise. */
  menuSummary?: string
  /** Replaces `imageUrl` in that card; empty for no picture. */
  menuImageUrl?: string
  /** The page's own query, encoded, without "?". */
  query?: string
  /** Replaces `query` in the system menu's card. */
  menuQuery?: string
  summary?: string
  /** A link to share instead of the page's own. */
  link?: string
  imageUrl?: string
}

export type ShareTarget = 'friends' | 'moments'

const FAILED = '分享失败'

/** Shares through WeChat, else through the system share sheet, else by copying the link. */
export async function shareCard(card: ShareContent, target: ShareTarget) {
  const { wechat, share } = platform
  try {
    if (wechat.isOffered) await wechat.share(card, target)
    else if (share.isOffered) await share.send(card)
    else await copyText(card.link)
  } catch (error) {
    if (error instanceof Cancelled) return
    if (wechat.isOffered) showPrompt.LUMOshowToast(FAILED)
    // Phones refuse their share sheet some time after the tap, and may refuse copying too.
    else await copyText(card.link, { failure: FAILED })
  }
}

/** For a member whose tag the login failed to fetch. Resolves to whether it is known now. */
async function waitForOwnTag() {
  const hideLoading = showPrompt.showLoading('请稍候...')
  await loadOwnTag().catch(ignoreFailure).finally(hideLoading)
  return isOwnTagKnown()
}

/**
 * Makes a page shareable, through the system menu and through the returned function:
 *
 *     const share = useShare(() => ({ title: brand.value.name, query: `id=${id}` }))
 */
export function useShare(describe: (target: ShareTarget) => SharedPage) {
  const menuCard = (target: ShareTarget) => () => {
    const { title, query, imageUrl, ...menu } = describe(target)
    return {
      title: menu.menuTitle ?? title,
      summary: menu.menuSummary,
      path: share_url.get_MP_WEIXIN_path(menu.menuQuery ?? query),
      imageUrl: menu.menuImageUrl ?? imageUrl,
    }
  }
  onShareAppMessage(menuCard('friends'))
  onShareTimeline(menuCard('moments'))

  const { isOnTop } = usePagePresence()

  return oneAttempt(async (_, target: ShareTarget = 'friends') => {
    const isTagKnown = isOwnTagKnown() || (await waitForOwnTag())
    if (!isOnTop()) return
    if (!isTagKnown) return showPrompt.LUMOshowToast(FAILED)
    const { title, query, summary, link = share_url.get_share_url(query), imageUrl } = describe(target)
    // Not awaited: a share app that never reports back would keep the latch shut.
    void shareCard({ title, summary, link, imageUrl }, target)
  })
}
