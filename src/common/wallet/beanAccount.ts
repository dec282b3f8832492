import { request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'

/** The member's 福豆 account, in hundredths. The server opens one for a member who has none. */
export async function findBeanAccount(memberId: string) {
  const { object } = await request.LumoRequest('ORDERTK/cashback/v1/createAccount', { memberId })
  return listOf(object?.balanceList)[0]
}
