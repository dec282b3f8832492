/*
 * Loads a prize grid for the member who is logged in, or sends them on to the help page when the
 * link names a friend. The member check runs first and then picks one of the two ways, so a
 * redirected visit never loads the grid. Sharing reads the loaded page and offers no card before
 * that.
 */
import { HOME_PAGE, inPlace } from '@/common/links/pageAddresses'
import { schemeHandler } from '@/common/links/schemeHandler'
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { onShareAppMessage, type Query } from '@/host'
import {
  findGrid,
  helpAddress,
  helpCard,
  MISSING_FIELDS,
  ownPlayer,
  STORE_GRID,
  useGridMember,
  WECOM_GRID,
} from './grid'

export function useGrid({ pageId = '', mobileNumber = '', openId = '' }: Query) {
  /** A link that names nobody is the member's own. */
  function isFriendsLink() {
    if (pageId === WECOM_GRID || !(mobileNumber || openId)) return false
    const own = ownPlayer()
    // Both values must differ: a link with the member's own open id but another number still
    // counts as their own.
    return mobileNumber !== own.mobileNumber && openId !== own.openId
  }

  const grid = useLoading(async () => {
    if (!pageId) throw new NotFoundError(MISSING_FIELDS)
    return isFriendsLink() ? undefined : findGrid(pageId, ownPlayer())
  })

  const isGuest = useGridMember(!!pageId, () => {
    const asksForHelp = pageId && pageId !== STORE_GRID && mobileNumber && openId && isFriendsLink()
    if (!asksForHelp) return grid.load()
    // Replaces this page, which would open the help page again on every return.
    return schemeHandler.gotoPage(inPlace(helpAddress(pageId, { openId, mobileNumber })))
  })

  onShareAppMessage(() => {
    if (pageId === WECOM_GRID) return void showPrompt.LUMOshowToast('暂时不能分享')
    const page = grid.data.value?.page
    if (!page || page.is_share === 'N') return
    const card = helpCard(pageId, page)
    // Friends can't help in the store's grid, so its card leads to the home page.
    return pageId === STORE_GRID ? { ...card, path: HOME_PAGE } : card
  })

  return { grid, isGuest }
}
