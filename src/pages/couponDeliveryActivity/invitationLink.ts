import { currentMemberId } from '@/common/page/loadState'
import { writeQuery, type Query } from '@/host'
import { keepActivityCode } from './activity'
import type { ItemKey } from './calls'
import type { Launch } from './launch'

/** For links that name no item. */
const DEFAULT_ITEM = { actId: '982995045ed74be3baa1ca9339ba6b68', itemId: '034fc9de071447d8b026d18cdbaa7ead' }

/** What the invitation page's query says. */
export function readInvitationLink(query: Query) {
  const { actId, itemId, m_id: sharerId } = query
  const item: ItemKey = actId && itemId ? { actId, itemId } : DEFAULT_ITEM
  const isFromList = item !== DEFAULT_ITEM && query.list === 'true'
  const launchId = isFromList ? undefined : query.launchId || undefined

  /** Depends on who is logged in. Undefined if the link shows this member no launch. */
  function role() {
    if (isFromList || (sharerId && sharerId === currentMemberId())) return 'launcher'
    return launchId ? 'helper' : undefined
  }

  return {
    item,
    isFromList,
    /** Any other link only leads on to the activity, which takes no login. */
    namesLaunch: isFromList || !!launchId || !!sharerId,
    launchId,
    role,
    actCode: keepActivityCode(query.actCode),
    avatar: query.image_url,
    awardType: query.launchAwardType,
  }
}

export type InvitationLink = ReturnType<typeof readInvitationLink>

/** The address that launches an item, or shows the member's running launch of it. */
export const launchPage = ({ actId, itemId }: ItemKey, actCode: string) =>
  `/pages/couponDeliveryActivity/invitation?${writeQuery({ isLogin: 1, actId, itemId, list: 'true', actCode })}`

/** The query of the link with which friends help. */
export const helpQuery = ({ item, actCode }: InvitationLink, launch: Launch) =>
  writeQuery({
    ...item,
    launchId: launch.id,
    jump: 'redirectTo',
    m_id: currentMemberId(),
    image_url: launch.avatar,
    launchAwardType: launch.awardType,
    actCode,
    is_list: 'NO_list',
  })
