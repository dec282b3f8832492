import type { Ref } from 'vue'
import { useMembership } from '@/common/member/membership'
import type { Box } from './popups'

/** Drawing and helping are for members who follow the official account. The others get this pop-up. */
export function useFollowGate(box: Ref<Box | undefined>, type: 'T43' | 'T110') {
  const { passes, prompt } = useMembership()

  return async () => {
    prompt.value = undefined
    const follows = await passes({ follow: true })
    if (prompt.value) box.value = { type }
    return follows
  }
}
