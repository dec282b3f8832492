import { showPrompt } from '@/common/prompts/showPrompt'
import { localStore } from '@/common/storage/localStore'
import { rejectWith } from '@/common/waiting/rejectWith'

/** Whether a coupon is open to everybody or to one of the member's levels. Shows a toast if it is not. */
export function checkReceiveLevel(required: string | null | undefined) {
  if (!required) return true
  const levels = localStore.get_receiveLevel().split(',')
  if (required.split(',').some((level) => level && levels.includes(level))) return true
  showPrompt.LUMOshowToast(localStore.get_Tips_str())
  return false
}

export const couponJS = {
  /** @deprecated Rejects with `false`. Use `checkReceiveLevel`. */
  get_receiveLevel: async (required: string | null | undefined) => checkReceiveLevel(required) || rejectWith(false),
}
