import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { request, RequestError, toastFailure, type RequestOptions } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { findHeldBatchCodes } from './heldCoupons'

/** Some replies have the codes as numbers; the claim service takes texts. */
type BatchCode = string | number

/** The server handled a claim and refused one of its batches; it may have granted the others. */
export class BatchRefusedError extends RequestError {}

/** Those of the batches that the member may still claim; with `channel`, on that platform. */
export async function findClaimableBatches(codes: string[], channel?: string) {
  const fields = { batchCode: codes.join(), memberId: localStore.getMemberID(), channel }
  const { object } = await request.LumoRequest('MARKNEW/mark/coupons/checkBatchCode', fields)
  const open = listOf(object).filter(({ returnCode }) => String(returnCode) === '0')
  return codes.filter((code) => open.some(({ batchCode }) => String(batchCode) === code))
}

/** Claims coupons for the member. Rejects with the server's message unless all of them were granted. */
export async function claimCoupons(codes: BatchCode[], options?: RequestOptions) {
  const jsonStr = JSON.stringify({
    batchCode: codes.map(String),
    memberId: localStore.getMemberID() || undefined,
    channel: localStore.getTerminalType(),
  })
  const reply = await request.LumoRequest('MARKNEW/mark/coupons/receive', { jsonStr }, options)
  const results = listOf(reply.object)
  // The outer code only means that the request was handled; each batch has its own result.
  const refused = results.find(({ returnCode }) => Number(returnCode) !== 0)
  if (refused) throw new BatchRefusedError(refused.message || '领取失败', refused)
  return results
}

/**
 * Those of the batches that a claim without an answer has granted. One that is still open to the member may be held from
 * an earlier claim, so it proves nothing.
 */
export async function findGranted(batchCodes: BatchCode[]) {
  if (!localStore.getMemberID()) return []
  const codes = batchCodes.map(String)
  const [held, open] = await Promise.all([findHeldBatchCodes(), findClaimableBatches(codes)])
  return codes.filter((code) => held.has(code) && !open.includes(code))
}

/**
 * Like `claimCoupons`, for a claim whose outcome the shopper sees. If no answer comes, it asks whether the coupons were
 * granted all the same, and then resolves without results.
 */
export async function ensureClaimed(codes: BatchCode[], options?: RequestOptions) {
  const wereGranted = async () => (await findGranted(codes)).length === codes.length
  return (await ensureDone(claimCoupons(codes, options), wereGranted)) ?? []
}

/** For claim buttons: claims, shows a toast and resolves to whether it worked. Sends a guest to the login page. */
export async function takeCoupons(batchCode: BatchCode[], options?: RequestOptions) {
  if (!requireLogin()) return false
  try {
    await ensureClaimed(batchCode, options)
    showPrompt.LUMOshowToast('领取成功')
    return true
  } catch (error) {
    toastFailure(error)
    return false
  }
}
