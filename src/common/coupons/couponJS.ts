import { showPrompt } from '@/common/prompts/showPrompt'
import { localStore } from '@/common/storage/localStore'

/** Resolves when a coupon is open to everybody or to one of the member's levels; else it says so and rejects. */
async function get_receiveLevel(required: string | null | undefined) {
  if (!required) return true
  const levels = localStore.get_receiveLevel().split(',')
  if (required.split(',').some((level) => level && levels.includes(level))) return true
  showPrompt.LUMOshowToast(localStore.get_Tips_str())
  throw false
}

export const couponJS = { get_receiveLevel }
