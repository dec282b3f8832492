import { localStore } from '@/common/storage/localStore'
import { loginRequest } from './loginRequest'

/** The member's guide type and own tag. They are fetched if they are not stored yet. */
export async function guideState() {
  const held = localStore.getLumo_DG_state()
  if (held && held.type !== undefined) return held
  return (await loginRequest.tagSystemStorager(localStore.getMobileNumber())).object ?? {}
}

/** Whether the stored own tag can be trusted. An empty one can: guests and most members have none. */
export const isOwnTagKnown = () => !loginRequest.isLogin() || localStore.getLumo_DG_state() !== ''

/** Call it before making a link to share: without the tag, the link would earn a distributor nothing. */
export async function loadOwnTag() {
  if (!isOwnTagKnown()) await guideState()
}
