import { reactive } from 'vue'
import { currentMemberId } from '@/common/page/loadState'
import { localStore } from '@/common/storage/localStore'
import { onShareAppMessage, writeQuery } from '@/host'
import type { ItemLink } from './detail'
import { HELP_PAGE } from './links'
import { SHARE_PICTURE, SHARE_TEXT } from './raffle'

/** Asking friends for help: through the system menu, or through the share sheet with its poster. */
export function useInvitation({ activityId, activityCid }: ItemLink) {
  /** The sheet is rendered from the first invitation on, which gives it its `params`. */
  const sheet = reactive({
    isOpen: false,
    params: undefined as ({ path: string } & Record<string, string>) | undefined,
  })
  const ids = () => ({ activityId, activityCid, memberId: currentMemberId() })

  onShareAppMessage(() => {
    const storedPicture = localStore.get_zeroActivity_shareImage()
    const query = writeQuery({ ...ids(), tag: localStore.getLumo_my_tag() })
    return {
      title: '帮我点一下，你也能获得额外抽奖机会！',
      summary: SHARE_TEXT,
      path: Object.values(ids()).every(Boolean) ? `${HELP_PAGE}?${query}` : '/pages/tabBar/homePages',
      imageUrl: storedPicture.length > 8 ? storedPicture : SHARE_PICTURE,
    }
  })

  function invite() {
    sheet.params = { path: HELP_PAGE, ...ids() }
    sheet.isOpen = true
  }

  return { sheet, invite }
}
