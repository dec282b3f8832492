/*
 * Fetches one page of the member's expiring 福豆 credits; later entries are not requested.
 */
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'

/** The first 50 credits of 福豆 that expire soon. */
export async function findExpiringBeans() {
  // Without `as const`, 'D' would widen to string and no longer fit the call's declared fields.
  const fields = { memberId: localStore.getMemberID(), processStatus: 'D', pageNo: 1, pageSize: 50 } as const
  const reply = await request.LumoRequest('ORDERTK/cashback/v1/billByMemberId', fields, { login: true })
  return listOf(reply.object?.result)
}
