import { localStore } from '@/common/storage/localStore'
import { loginRequest } from './loginRequest'

/** The member's guide type and own tag. A login does not fetch them, so the first page that needs them does. */
export async function guideState() {
  const held = localStore.getLumo_DG_state()
  if (held && held.type !== undefined) return held
  return (await loginRequest.tagSystemStorager(localStore.getMobileNumber())).object ?? {}
}
