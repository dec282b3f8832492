import { logEvent } from '@/common/server/eventLog'
import { ignoreFailure, request } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { loadOwnTag } from './ownTag'

/** The tag whose binding is under way. */
let binding = ''

/** The look-up of the member's own tag that follows a login. */
let ownTag: Promise<unknown> | undefined

/** Binds the pending tag of a shared link to the member. Resolves to whether the server accepted it. */
async function updateLoginGuide() {
  await ownTag
  if (!localStore.getShareTag() || !isLogin()) return false
  try {
    // A member who was bound to their own tag would stay so.
    await loadOwnTag()
  } catch (error) {
    ignoreFailure(error)
    return false
  }
  const utag = localStore.getShareTag()
  if (utag === localStore.getLumo_my_tag()) {
    // They opened a link of their own before they logged in.
    localStore.setShareTag('')
    return false
  }
  if (utag.length < 5 || utag.length > 33 || utag === binding) return false
  binding = utag
  const CurPageName = host.pages.at(-1)?.route ?? ''
  const fields = { guideNo: utag, medrauId: utag, CurPageName }
  try {
    const result = await request.NewLumoRequest('MEMBERTK/member/v1/updateLoginGuide', fields, { login: true })
    if (String(result.returnCode) !== '0') return false
    void logEvent('updateLoginGuide', () => ({ utag, result }))
    // Another link may have been opened meanwhile.
    if (localStore.getShareTag() === utag) localStore.setShareTag('')
    return true
  } catch (result) {
    // The tag is kept, and the next page tries again.
    void logEvent('updateLoginGuidefail', () => ({ utag, result: String(result) }))
    return false
  } finally {
    // Another link may have been opened, and its tag be under way.
    if (binding === utag) binding = ''
  }
}

/** A page opened from a shared link credits its sharer. Any other page tries again what failed before. */
function keepTag(tag: string | undefined) {
  if (tag) localStore.setShareTag(tag)
  void updateLoginGuide()
}

/** Binds the pending tag after a login, once the look-up of the member's own has ended. */
function bindAfter(ownTagSettled: Promise<unknown>) {
  ownTag = ownTagSettled
  void updateLoginGuide()
}

export const updateTag = { updateLoginGuide, keepTag, bindAfter }
