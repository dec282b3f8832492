import { logFailedCall } from '@/common/server/eventLog'
import { request, RequestError } from '@/common/server/request'
import { currentSession, isLogin, refuseLate } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'

/** Fetches the member's guide state, which holds their own tag, by the stored mobile number. */
export async function tagSystemStorager(mobileNumber: string) {
  const session = currentSession()
  const path = 'DGApi/External/tagSystemStorager'
  const fields = { guider: mobileNumber }
  const reply = await request.NewLumoRequest(path, fields, { method: 'GET' })
  refuseLate(session)
  if (!['0', '-101'].includes(String(reply.returnCode))) {
    logFailedCall(path, fields, reply.message ?? '')
    throw new RequestError(reply.message, reply)
  }
  localStore.setLumo_DG_state(reply.object ?? {})
  return reply
}

/** Whether the stored own tag can be trusted. An empty one can: guests and most members have none. */
export const isOwnTagKnown = () => !isLogin() || localStore.getLumo_DG_state() !== ''

/** Call it before making a link to share: without the tag, the link would earn a distributor nothing. */
export async function loadOwnTag() {
  if (!isOwnTagKnown()) await tagSystemStorager(localStore.getMobileNumber())
}
