import { reactive } from 'vue'
import { HOME_PAGE } from '@/common/links/pageAddresses'
import { currentMemberId } from '@/common/page/loadState'
import { localStore } from '@/common/storage/localStore'
import { onShareAppMessage, writeQuery } from '@/host'
import { settings } from '@settings'
import type { ItemLink } from './detail'
import { HELP_PAGE } from './links'
import { SHARE_PICTURE, SHARE_TEXT } from './raffle'

export const INVITATION = '帮我点一下，你也能获得额外抽奖机会！'

/** Asking friends for help: through the system menu, or through the share sheet with its poster. */
export function useInvitation({ activityId, activityCid }: ItemLink) {
  /** The sheet is rendered from the first invitation on, which gives it its `params`. */
  const sheet = reactive({
    isOpen: false,
    link: '',
    params: undefined as ({ path: string } & Record<string, string>) | undefined,
  })
  const ids = () => ({ activityId, activityCid, memberId: currentMemberId() })
  const helpAddress = () => `${HELP_PAGE}?${writeQuery({ ...ids(), tag: localStore.getLumo_my_tag() })}`

  onShareAppMessage(() => {
    const storedPicture = localStore.get_zeroActivity_shareImage()
    return {
      title: INVITATION,
      summary: SHARE_TEXT,
      path: Object.values(ids()).every(Boolean) ? helpAddress() : HOME_PAGE,
      imageUrl: storedPicture.length > 8 ? storedPicture : SHARE_PICTURE,
    }
  })

  function invite() {
    sheet.params = { path: HELP_PAGE, ...ids() }
    sheet.link = settings.h5Path + helpAddress()
    sheet.isOpen = true
  }

  return { sheet, invite }
}
