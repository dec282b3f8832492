import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { request, RequestError, toastFailure, type RequestOptions } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'

/** Takes coupons for the member. Resolves when the member got all of them; else it rejects with the shop's reason. */
export async function claimCoupons(batchCode: string[], options?: RequestOptions) {
  const jsonStr = JSON.stringify({
    batchCode,
    memberId: localStore.getMemberID() || undefined,
    channel: localStore.getTerminalType(),
  })
  const reply = await request.LumoRequest('MARKNEW/mark/coupons/receive', { jsonStr }, options)
  // The reply as a whole only says that the claim was handled.
  const refused = reply.object?.find(({ returnCode }) => Number(returnCode) !== 0)
  if (refused) throw new RequestError(refused.message || '领取失败', refused)
  return reply.object ?? []
}

/** What a claim button does; resolves to whether the member got the coupons. A guest is taken to the login page. */
export async function takeCoupons(batchCode: string[], options?: RequestOptions) {
  if (!requireLogin()) return false
  try {
    await claimCoupons(batchCode, options)
    showPrompt.LUMOshowToast('领取成功')
    return true
  } catch (error) {
    toastFailure(error)
    return false
  }
}
