/*
 * Reads the cash-back account for the center, the withdrawal page and the payee form, and converts
 * the payee's record into plain texts. Both calls identify the member by the stored mobile number
 * and require a login.
 */
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import type { PayeeRecord, RebateListType } from './calls'

/** The figures of the member's cash-back account, and the limits of a withdrawal. */
export async function findRebateSummary() {
  const fields = { mid: localStore.getMobileNumber() }
  const reply = await request.LumoRequest_activity_php('RODUvo/yx/index.php/Api/Qm/withdraw', fields, { login: true })
  // An empty object stands in for a null one, so callers can destructure the result and test its
  // fields.
  return reply.object ?? {}
}

export async function findRebateList(type: RebateListType, page: number) {
  const fields = { mid: localStore.getMobileNumber(), page, type }
  const reply = await request.LumoRequest_activity_php('RODUvo/yx/index.php/Api/Qm/getList', fields, { login: true })
  return reply.object ?? {}
}

/**
 * Null, "0" and the number 0 all become an empty text.
 */
const textOnRecord = (value?: string | null) => (value && String(value) !== '0' ? value : '')

/**
 * A missing sum becomes an empty text rather than "undefined", and 1234.56 becomes "1234.56".
 */
export const readPayee = ({ realName, idCard, isRealName, availableAmount }: PayeeRecord) => ({
  name: textOnRecord(realName),
  idCard: textOnRecord(idCard),
  isVerified: !!isRealName,
  availableAmount: String(availableAmount ?? ''),
})

/** The payee's record comes only with a page of the list. */
export async function findPayee() {
  // Any list type would do for the record; the order rows that come along are dropped.
  const { userInfo } = await findRebateList('rebate', 1)
  return userInfo ? readPayee(userInfo) : undefined
}
