import { ref, type Ref } from 'vue'
import { isLoggedInOrAskForCampaign } from '@/common/member/askToLogIn'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, ignoreFailure, request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt, type AttemptSteps } from '@/common/waiting/oneAttempt'
import { sleep } from '@/common/waiting/sleep'
import { resultOf } from './activity'
import { detailedHelpAward, HELAN_COUPON, helpAward } from './awards'
import type { HelpRecord } from './calls'
import type { InvitationLink } from './invitationLink'
import { avatarOf, type Launch } from './launch'
import { helped, helpRequest, refusal, type Prompt } from './prompts'

const OWN_LAUNCH = '-15'
/** The help counted, but the helpers' awards are used up. */
const NO_AWARD_LEFT = '-21'
/** The server issues a 禾岚 coupon a moment after the help. */
const ISSUE_TIME = 2000
const options = { login: true }

/** A friend's help for the launch of the link. `reload` runs when the launch may have changed. */
export function useHelp(
  link: InvitationLink,
  prompt: Ref<Prompt | undefined>,
  reload: () => Promise<void>,
  launch: Readonly<Ref<Launch | undefined>>,
) {
  const isAnswered = ref(false)
  let wasAsked = false

  function outcome({ code, record }: { code: string; record: HelpRecord }, awardOf = helpAward) {
    if (code === '0') return helped(awardOf(record), link.actCode)
    return code === NO_AWARD_LEFT ? helped(undefined, link.actCode) : refusal(record.message, link.actCode)
  }

  async function couponOutcome({ whileOpen }: AttemptSteps, helpId: string) {
    const hideLoading = showPrompt.showLoading('请稍候...', { mask: false })
    await whileOpen(sleep(ISSUE_TIME).finally(hideLoading))
    const fields = { helpId, memberId: localStore.getMemberID() }
    const detail = await request
      .LumoRequest('ACT/act/help/getHelpAwardDetail', fields, options)
      .then(resultOf)
      .catch(ignoreFailure)
    // The help counted even if its award cannot be shown.
    return detail ? outcome(detail, detailedHelpAward) : helped(undefined, link.actCode)
  }

  /** The launch lists its helpers by their names only. */
  function countOwnHelps() {
    const { nickName } = localStore.getLumo_orvell_userInfo() || {}
    return launch.value?.helps.filter(({ name }) => name === nickName).length ?? 0
  }

  const help = oneAttempt(async (steps) => {
    if (!isLoggedInOrAskForCampaign()) return
    const before = countOwnHelps()
    try {
      const fields = { launchId: link.launchId!, memberId: localStore.getMemberID() }
      const result = resultOf(await steps.whileOpen(request.LumoRequest('ACT/act/help/attend', fields, options)))
      const { code, record } = result
      if (code === OWN_LAUNCH) return showPrompt.LUMOshowToast(record.message || '助力失败')
      const isIssuedLater = code === '0' && String(record.helpAwardType) === HELAN_COUPON && record.helpId
      prompt.value = isIssuedLater ? await couponOutcome(steps, String(record.helpId)) : outcome(result)
      isAnswered.value = true
      await steps.whileOpen()
      reload()
    } catch (error) {
      // The help may have counted: then the launch lists it.
      if (failedWith(error, 'no answer')) await steps.whileOpen(reload())
      if (countOwnHelps() <= before) return toastFailure(error)
      prompt.value = helped(undefined, link.actCode)
      isAnswered.value = true
    }
  })

  function askOnce() {
    if (!wasAsked) prompt.value = helpRequest(avatarOf(link.avatar), link.awardType, help)
    wasAsked = true
  }

  return { askOnce, help, isAnswered }
}
