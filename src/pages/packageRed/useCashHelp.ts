/*
 * Lets a member boost a friend's packet. `start` raises `isChecking` once login and location are
 * settled; `help` lowers it, requires the official account to be followed and sends the boost. The
 * outcome is written to `prompt` and `canOpen`, which are shared with the member's own packet, so
 * a boost can lead straight on to opening one.
 */
import { ref } from 'vue'
import { isLoggedInOrAskForCampaign } from '@/common/member/askToLogIn'
import { followsOfficialAccount, verify } from '@/common/member/verify'
import { useLoading } from '@/common/page/loading'
import { showPrompt } from '@/common/prompts/showPrompt'
import { refusedWith, request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { BROKEN_ACCOUNT, sharesLocation } from './gates'
import { findFriendsPacket, options, stageOf } from './packet'
import { periodPrompt, prompts } from './prompts'
import type { CashPacket } from './useCashPacket'

const FRIENDS_HELP = 1
const HELP_REFUSED = -3

/** A friend's packet, named by `id` in the share link. `start` leads to the slide check, whose success calls `help`. */
export function useCashHelp(prizeCashId: string, { prompt, canOpen, load }: CashPacket) {
  const friend = useLoading(() => findFriendsPacket(prizeCashId))
  const isChecking = ref(false)

  /** Every outcome leads the helper on to a packet of their own. */
  const onward = (isOpen: unknown) =>
    Number(isOpen)
      ? { text: '查看我的红包进度', act: load }
      : { text: '我也要抢百元现金红包', act: () => (canOpen.value = true) }

  const start = oneAttempt(async ({ whileOpen }) => {
    // Login is tested first, so a member who is logged out is not asked for a location.
    isChecking.value = isLoggedInOrAskForCampaign() && (await whileOpen(sharesLocation()))
  })

  async function send(boostMemberId: string) {
    const { nickName, avatarUrl } = await verify.getUserProfile()
    const fields = { prizeCashId, boostType: FRIENDS_HELP, boostMemberId, nickName, headImgurl: avatarUrl }
    const { object } = await request.LumoRequest_activity_php('RODUvo/yx/api/PrizeCash/boostCash', fields, options)
    if (!object) return showPrompt.LUMOshowToast('助力失败，请重新开启！')
    // `stageOf` turns an unknown status into "expired", so such a reply ends in the prompt for a
    // lapsed packet.
    const [stage, button] = [stageOf(object.status), onward(object.isOpen)]
    if (stage === 'expired') prompt.value = prompts.friendExpired(button)
    else if (stage !== 'collecting') prompt.value = prompts.friendDone(button)
    else if (Number(object.isOpen)) prompt.value = prompts.helped(object.boostBalanceYuan, button)
    else {
      // The helper has no packet open yet, so opening one is offered at once and a toast replaces
      // the dialog.
      canOpen.value = true
      showPrompt.LUMOshowToast('助力成功！')
    }
  }

  const help = oneAttempt(async ({ whileOpen }) => {
    // Lowered before anything is awaited, so the check closes even if the boost then fails.
    isChecking.value = false
    try {
      if (!(await whileOpen(followsOfficialAccount(true)))) return void (prompt.value = prompts.followFirst)
      const memberId = localStore.getMemberID()
      return memberId ? await send(memberId) : showPrompt.LUMOshowToast(BROKEN_ACCOUNT)
    } catch (error) {
      // The server's own message becomes the title here, and its reply still tells whether the
      // helper has a packet, which decides the button.
      prompt.value = refusedWith(error, HELP_REFUSED)
        ? prompts.helpRefused(error.message, onward(error.reply?.object?.isOpen))
        : periodPrompt(error)
      // `periodPrompt` may have given undefined, which also clears an earlier prompt; the toast
      // then speaks instead.
      if (!prompt.value) toastFailure(error)
    }
  })

  return { friend, isChecking, start, help }
}
