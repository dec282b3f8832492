import { useMembership } from '@/common/member/membership'
import type { PopupType } from './popups'
import type { RafflePopup } from './useRafflePopup'

/** Joining and helping are for followers of the shop's official account; everybody else gets the given pop-up. */
export function useFollowGate(popup: RafflePopup, type: PopupType) {
  const membership = useMembership()

  return async () => {
    if (await membership.passes({ follow: true })) return true
    if (membership.prompt.value) popup.show(type)
    membership.prompt.value = undefined
    return false
  }
}
