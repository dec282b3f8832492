/*
 * Drives the dialog of a daily lucky draw as a small set of numbered states. `hasLuck` opens it if
 * the activity grants chances, and `draw` works only while it is open, for a logged-in member who
 * follows the account. Prizes and known refusals are turned into states by the tables below, and
 * other failures become messages. The listeners move between states or leave for another page, and
 * the share title follows the state shown.
 */
import { computed, ref } from 'vue'
import { findChances, refusalCode, spendChance } from '@/common/campaigns/luckdraw'
import { offerWayBack } from '@/common/links/offerWayBack'
import { openHome, schemeHandler } from '@/common/links/schemeHandler'
import { logInAfterToast } from '@/common/member/loginAfterToast'
import { loginRequest } from '@/common/member/loginRequest'
import { useFollowGate } from '@/common/member/membership'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText, toastFailure } from '@/common/server/request'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { MINI_PROGRAM_NOTICE } from '@/components/prompts/lumo-wx-open-launch/notice'
import { writeQuery, type Query } from '@/host'
import { Cancelled, platform } from '@/platform'
import { settings } from '@settings'

/** States of the dialog `lumo-seventh`. */
const STATE = { activity: 1, followToDraw: 2, invite: 7, rules: 10, help: 11, followToHelp: 22, noPrize: 65 }
/**
 * Keyed by the server's refusal code: -50009 opens the invitation, state 7. A code that isn't
 * listed gives undefined, and the caller then shows the failure as a message. No state is 0, so a
 * plain truth test is enough.
 */
const refusalStates: Record<number, number | undefined> = { [-50006]: 15, [-50007]: 16, [-50008]: 8, [-50009]: 7 }
/** By `product_type`. */
const prizeStates: Record<string, number | undefined> = { 1: 61, 2: 62, 3: 63, 4: 64, 6: 66 }

async function jumpMiniP(luckdrawId: string) {
  const path = `/pages/packageActivity/pages/luckyDailyPage?${writeQuery({ pageId: '00000000', luckdrawId })}`
  try {
    await platform.wechat.openMiniProgram({ id: settings.miniProgramLaunchId, path })
  } catch (error) {
    // Whoever cancels the jump gets no message; any other failure shows the notice.
    if (!(error instanceof Cancelled)) showPrompt.LUMOshowToast(MINI_PROGRAM_NOTICE)
  }
}

/** The daily draw and its dialog. It is played in the mini program, so no screen calls `hasLuck` or `draw`. */
export function useDailyDraw({ luckdrawId = '', midOld }: Query) {
  const isOpen = ref(false)
  const state = ref(STATE.activity)
  /** The prize, in yuan. */
  const amount = ref('')
  // Shared by both gates: once a check has succeeded, neither the draw nor the help asks the
  // server again.
  let follows = false

  function show(next: number) {
    state.value = next
    isOpen.value = true
  }

  const hasLuck = oneAttempt(async ({ whileOpen }) => {
    isOpen.value = false
    try {
      await findChances(luckdrawId)
      // The state is left alone here, so a first opening shows the activity itself.
      isOpen.value = true
    } catch (error) {
      await whileOpen()
      const refused = refusalStates[refusalCode(error)]
      if (refused) show(refused)
      else await offerWayBack({ title: '错误信息', message: failureText(error), confirmText: '重新进入' })
    }
  })

  // Makes a check that resolves to something truthy only if the dialog is open and the member is
  // logged in and follows. The two gates differ just in the state shown to those who don't follow.
  // Guests are sent to log in and get undefined, so callers test for truth rather than for
  // `false`.
  function useGate(notFollowingState: number) {
    const checkFollows = useFollowGate(() => {
      showPrompt.LUMOshowToast('您还未关注公众号~~')
      show(notFollowingState)
    })
    return async () => {
      if (!isOpen.value) return false
      if (!loginRequest.isLogin()) return void logInAfterToast()
      return (follows ||= await checkFollows())
    }
  }
  const mayDraw = useGate(STATE.followToDraw)
  const mayHelp = useGate(STATE.followToHelp)

  const draw = oneAttempt(async ({ whileOpen }) => {
    if (!(await whileOpen(mayDraw()))) return
    try {
      const prize = await whileOpen(spendChance(luckdrawId))
      // An empty, zero or absent fee becomes an empty string, which counts as no prize whatever
      // the type. A fee of 11 with type 6 gives state 66, while a fee of 5 with type 7 finds no
      // state and falls back to 65.
      amount.value = String(prize?.red_fee || '')
      show((amount.value && prizeStates[prize?.product_type ?? '']) || STATE.noPrize)
    } catch (error) {
      // A refused draw changes the open dialog, for instance to the invitation when a friend's
      // help is needed. Other failures leave the state as it is.
      const refused = refusalStates[refusalCode(error)]
      if (refused) show(refused)
      else toastFailure(error)
    }
  })

  /** Help is only given in the mini program, which knows the sharer. */
  const help = oneAttempt(async ({ whileOpen }) => {
    if (!(await whileOpen(mayHelp()))) return
    isOpen.value = false
    showPrompt.LUMOshowToast('缺少分享人手机号码')
  })

  const listeners = {
    clickLuckyDraw: () => jumpMiniP(luckdrawId),
    clickToHelp: () => help(),
    clickToActivity: () => show(STATE.activity),
    clickRules: () => show(STATE.rules),
    // Leaving the rules leads back to the help view if the link carried `midOld`, and to the
    // activity otherwise.
    clickRulesToActivity: () => show(midOld ? STATE.help : STATE.activity),
    clickToShoping: openHome,
    goToPage: () => schemeHandler.gotoPage('/pages/newdouble11/newdouble11?pageId=112911&jump=redirectTo'),
    // Closing the dialog also leaves the page.
    clickCloseDialog() {
      isOpen.value = false
      schemeHandler.navigateBack()
    },
  }

  // Only the invitation asks friends for help; other open states advertise the draw, and a closed
  // dialog has a neutral title.
  const shareTitle = computed(() => {
    if (!isOpen.value) return '天天领红包'
    return state.value === STATE.invite
      ? '我常来的禾岚栖町推荐给你，帮我助力，领大额红包！'
      : '福利来啦！禾岚栖町天天抽红包，瓜分10万，速领>'
  })

  return { isOpen, state, amount, shareTitle, listeners, hasLuck, draw }
}
