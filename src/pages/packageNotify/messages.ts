/*
 * Decides whether a message is unread and reports it as read for the current member.
 */
import { ignoreFailure, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import type { MessageRecord } from './calls'

export const SENDER = '禾岚栖町平台'

/**
 * The flag may be a number or text: 0 and '0' count as read, while 1 or a missing flag counts as
 * unread.
 */
export const isUnread = ({ isRead }: MessageRecord) => String(isRead) !== '0'

/** After a failure the message just stays unread. */
export function markRead(rId: MessageRecord['rId']) {
  const fields = { memberId: localStore.getMemberID(), rId }
  return request.LumoRequest('MEMBERTK/msg/v1/addRead', fields, { login: true }).catch(ignoreFailure)
}
