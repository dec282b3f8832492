import { request } from '@/common/server/request'
import { readCoupons } from './coupons'

/** The batches with these codes, joined by ",". With a member's id each says how many valid coupons of it they hold. */
export async function findBatches(batchCode: string | null | undefined, memberId = '') {
  // Without a code the server would list all batches.
  if (!batchCode) return []
  const fields = { batchCode, memberId: memberId || undefined }
  return readCoupons((await request.LumoRequest('MARKNEW/mark/coupons/findBatchCode', fields)).object)
}
