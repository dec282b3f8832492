import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { readOrder } from '../orderRecords'

/** The orders of one parent, which are paid and cancelled together. */
export async function findMergedOrders(rootOrderNo: string) {
  const fields = { rootOrderNo, memberId: localStore.getMemberID() }
  const { object } = await request.LumoRequest('ORDERTK/order/v2/findOrderByRootOrderNo', fields, { login: true })
  return listOf(object).map(readOrder)
}
