import { reloadPage } from '@/common/links/reloadPage'
import { isLogin } from '@/common/server/session'
import { keys } from '@/common/storage/keys'
import { localStore, type OtherInfo } from '@/common/storage/localStore'
import { parseRecord } from '@/common/storage/store'

/**
 * Open pages hold their member's name, addresses and coupons in memory, so the client starts again when that member is
 * gone. The id in `OtherInfo` outlives a session that ends by itself: a quiet login loses nothing that was typed.
 */
function restartUnlessStill(memberId: string | undefined) {
  if (memberId && memberId !== localStore.getOther().memberId) location.reload()
}

/** All windows of the browser share one session. This one follows a login or logout in another. */
export function followOtherWindows() {
  addEventListener('storage', ({ key, oldValue }) => {
    if (key === keys.other) restartUnlessStill(parseRecord<OtherInfo>(oldValue)?.memberId)
    if (key === keys.member && !oldValue && isLogin()) void reloadPage()
  })

  // A window in the back-forward cache misses these events.
  let memberAtLeaving: string | undefined
  addEventListener('pagehide', () => (memberAtLeaving = localStore.getOther().memberId))
  addEventListener('pageshow', () => restartUnlessStill(memberAtLeaving))
}
