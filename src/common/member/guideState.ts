import { localStore } from '@/common/storage/localStore'
import { loginRequest } from './loginRequest'

/** The member's guide type and own tag. They are fetched if they are not stored yet. */
export async function guideState() {
  const held = localStore.getLumo_DG_state()
  if (held && held.type !== undefined) return held
  return (await loginRequest.tagSystemStorager(localStore.getMobileNumber())).object ?? {}
}
