/*
 * Decides whether the page shows the help view, and sends the help. The link's two values are
 * compared with those of the member on this phone, at the start and again whenever the page is
 * shown. Helping first passes the follow check, then adds a chance for the sharer, and reports the
 * outcome through the page's shared `box`.
 */
import { ref, type Ref } from 'vue'
import { addChance, refusalCode, type Friend } from '@/common/campaigns/luckdraw'
import { useFollowGate } from '@/common/member/membership'
import { toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { onShow } from '@/host'
import type { Box } from './popups'

/**
 * 12 means this friend was helped before, -60003 that today's help is used up. Other codes have no
 * entry and so no pop-up here.
 */
const refusalBoxes: Record<number, Box | undefined> = { 12: { type: 'T42' }, [-60003]: { type: 'T45' } }

/**
 * Both values must be present, and both must differ from the member's own. One match already makes
 * it the sharer's own link.
 */
const isSomebodyElse = ({ helpMid, helpOpenId }: Friend) =>
  !!helpMid && !!helpOpenId && helpMid !== localStore.getMobileNumber() && helpOpenId !== localStore.getPayOpenid()

/** The page as a friend sees it who follows a help link. */
export function useFriendHelp(luckdrawId: string, friend: Friend, box: Ref<Box | undefined>) {
  // Here it only ever changes from true to false, so a page that has turned into the ordinary card
  // doesn't go back to the help view.
  const isHelping = ref(isSomebodyElse(friend))
  const follows = useFollowGate(() => (box.value = { type: 'T110' }))

  // A guest who logs in may turn out to be the sharer.
  onShow(() => void (isHelping.value &&= isSomebodyElse(friend)))

  const help = oneAttempt(async ({ whileOpen }) => {
    // Members who don't follow the account stop here, before a chance is asked for.
    if (!(await whileOpen(follows()))) return
    try {
      await whileOpen(addChance(luckdrawId, friend))
      box.value = { type: 'T44' }
    } catch (error) {
      // Refusal -60003 opens T45. A failure without an entry, such as a lost connection, goes to a
      // toast.
      box.value = refusalBoxes[refusalCode(error)] ?? toastFailure(error)
    }
  })

  return { isHelping, help }
}
