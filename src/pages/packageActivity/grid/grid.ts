// What the three pages of a prize grid share.
import { changeUrl } from '@/common/values/secureAddress'
import { CLOSED_TEXTS, findPageAndPhase } from '@/common/campaigns/activityPage'
import { logInAfterToast } from '@/common/member/loginAfterToast'
import { NotFoundError } from '@/common/page/loadState'
import { useMembersOnly } from '@/common/page/membersOnly'
import { localStore } from '@/common/storage/localStore'
import { writeQuery } from '@/host'
import type { GridPage, Player } from './calls'

/** Its prizes are handed over in the store, and friends cannot help. */
export const STORE_GRID = '3344'
/** Only for friends of the staff in enterprise WeChat, and never shared. */
export const WECOM_GRID = '3529'

export const MISSING_FIELDS = '缺少必要参数'

export const aliasOf = (pageId: string) => `luckdraw${pageId}`

export const ownPlayer = (): Player => ({
  openId: localStore.getPayOpenid(),
  mobileNumber: localStore.getMobileNumber(),
})

export const helpAddress = (pageId: string, player: Player) =>
  `/pages/packageActivity/pages/luckyShare?${writeQuery({ isLogin: '1', pageId, ...player })}`

/** A card that invites friends to help the member who is logged in. */
export const helpCard = (pageId: string, page: GridPage) => ({
  title: page.share_title,
  summary: page.share_desc,
  imageUrl: changeUrl(page.share_img),
  path: helpAddress(pageId, ownPlayer()),
})

export async function findGrid(pageId: string, player: Player) {
  const found = await findPageAndPhase<GridPage>({ alias: aliasOf(pageId), ...player })
  if (!found) throw new NotFoundError('活动不存在')
  return {
    page: found.page,
    get closedText() {
      return found.phase === 'open' ? '' : CLOSED_TEXTS[found.phase]
    },
  }
}

/** `useMembersOnly` with a toast before the login page. */
export const useGridMember = (isLinkWhole: boolean, load: () => unknown) =>
  useMembersOnly(load, logInAfterToast, { isLinkWhole })
