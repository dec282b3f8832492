/*
 * Serves the page on which a member helps a friend to more chances in the raffle. One half picks
 * the banner below the panel and its target; the other sends the help and turns its outcome into a
 * pop-up. A help passes the login, then the follow check, then the request. Two facts outlive an
 * attempt: whether the raffle refused it as ended, and whether an earlier help may have counted
 * without an answer.
 */
import { computed, ref, shallowRef } from 'vue'
import { useNewCustomer } from '@/common/campaigns/newCustomer'
import { schemeHandler } from '@/common/links/schemeHandler'
import { loginRequest } from '@/common/member/loginRequest'
import { useFollowGate } from '@/common/member/membership'
import { failedWith, ignoreFailure, request, toastFailure } from '@/common/server/request'
import { changeUrl } from '@/common/values/secureAddress'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { onLoad, onShow, type Query } from '@/host'
import newCustomerBanner from '@/static/raffle/new-customer.webp'
import type { HelpSettings } from './calls'
import { askToLogIn } from './guests'
import { raffleLinks } from './links'
import { POPUP } from './popups'
import { entrantFields, payloadOf, raffleFields } from './raffle'
import { ENDED, useRafflePopup } from './useRafflePopup'

/** The banner below the help panel. After the new-customer prompt, it leads to the new-customer zone too. */
export function useHelpBanner(activityId: string) {
  const newCustomer = useNewCustomer()
  const wasPrompted = ref(false)
  const configured = shallowRef<HelpSettings | null>()

  onShow(() => {
    newCustomer.showPrompt()
    // Once the prompt was shown, the banner keeps its new-customer form, also after the prompt is
    // closed.
    wasPrompted.value ||= newCustomer.isPromptShown.value
  })

  onLoad(async () => {
    // Without an activity id no request is sent, and the banner stays away.
    if (!activityId) return
    const reply = await request
      .LumoRequest_activity_php('RODUvo/yx/api/LotteryDraw/helpDetail', { activityId }, { login: true })
      .catch(ignoreFailure)
    // After a failure that was ignored, this stays empty, and so does `picture`.
    configured.value = reply?.object?.data?.activityInfo
  })

  // Even the new-customer banner needs the loaded settings; without them there is no picture.
  const picture = computed(
    () => configured.value && (wasPrompted.value ? newCustomerBanner : changeUrl(configured.value.ad_image)),
  )

  function open() {
    // The new-customer zone takes precedence over the configured link. With neither, a tap does
    // nothing.
    if (wasPrompted.value) schemeHandler.gotoPage('/pages/newZone/newZonePage?source=0ycdp9')
    else if (configured.value?.jump_link) schemeHandler.openUrl(configured.value.jump_link)
  }

  return { newCustomer, picture, open }
}

export function useRaffleHelp({ activityId = '', activityCid = '', memberId: inviterMemberId = '' }: Query) {
  const popup = useRafflePopup(activityId, {
    onClickShwoCode: () => raffleLinks(activityId).detail(activityCid, { jump: 'redirectTo' }),
  })
  const followsAccount = useFollowGate(() => popup.show(POPUP.followToHelp))

  /** Only a refused help tells the page so. */
  const hasEnded = ref(false)
  /** A help without an answer may have counted. The server then refuses the next one. */
  let mayHaveHelped = false

  const help = oneAttempt(async ({ whileOpen }) => {
    // Guests are asked to log in before anything about them is checked or sent.
    if (!loginRequest.isLogin()) return askToLogIn()
    if (!(await whileOpen(followsAccount()))) return
    try {
      const fields = {
        ...raffleFields(activityId),
        activityCid,
        ...(await whileOpen(entrantFields())),
        inviterMemberId,
      }
      const sent = request.LumoRequest_activity_php('RODUvo/yx/api/LotteryDraw/help', fields, { login: true })
      // The payload itself isn't used. The call is there to throw for a success without data, so
      // that the page doesn't claim a help that the server hasn't confirmed.
      payloadOf(await whileOpen(sent))
      popup.show(POPUP.helped)
    } catch (error) {
      // "活动已结束，商品已开奖" sets this, although its pop-up is the one for "drawn". Each later failure
      // sets it anew.
      hasEnded.value = failedWith(error, 'refused') && error.message.includes(ENDED)
      // `showRefusal` has already shown its pop-up when the next condition runs. That one replaces
      // "no helps left" by "helped before" if an earlier attempt went unanswered.
      if (!popup.showRefusal(error, 'help')) toastFailure(error)
      else if (mayHaveHelped && popup.state.type === POPUP.noHelpsLeft) popup.show(POPUP.helpedBefore)
      // Stays true for as long as the page lives, since a later refusal doesn't settle what
      // happened to the unanswered help.
      mayHaveHelped ||= failedWith(error, 'no answer')
    }
  })

  return { popup, help, hasEnded }
}
