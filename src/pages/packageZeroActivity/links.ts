/*
 * Builds the addresses of a raffle's pages and opens them. `raffleLinks` binds the raffle's id
 * once, and its methods pass through `open`, which adds that id to the query; only `back` may
 * instead return to the previous page.
 */
import { schemeHandler } from '@/common/links/schemeHandler'
import { localStore } from '@/common/storage/localStore'
import { writeQuery } from '@/host'

export const HELP_PAGE = '/pages/packageZeroActivity/pages/zeroActivityHelpPage'

/** Opens the pages of one raffle. */
export function raffleLinks(activityId: string) {
  // `activityId` comes after the spread, so a query can't replace the raffle's id.
  const open = (page: string, query?: Record<string, string | undefined>) =>
    schemeHandler.gotoPage(`/pages/packageZeroActivity/pages/${page}?${writeQuery({ ...query, activityId })}`)

  const home = () => open('zeroActivityPage', { jump: 'reLaunch' })

  return {
    home,
    preview: () => open('zeroActivityListPage'),
    rules: () => open('zeroActivityRulePage'),
    winners: () => open('zeroActivityWinningRecordPage'),
    records: () => open('zeroActivityRaffleRecordPage'),
    // The same page as `records`, narrowed to wins by `type`.
    wins: () => open('zeroActivityRaffleRecordPage', { type: '1' }),
    // Carries the current member's id along with the item's, and `more` can add a draw code or a
    // jump.
    detail: (id: number | string, more?: { drawCode?: string; jump?: 'redirectTo' }) =>
      open('zeroActivityDetailPage', { activityCid: String(id), memberId: localStore.getMemberID(), ...more }),
    /** A page that was opened by a link leads on to the raffle's home. */
    back: (isAlone: boolean | '') => (isAlone && activityId ? home() : schemeHandler.navigateBack()),
  }
}
