/*
 * Decides what a tap on a trial's button does. A tap passes the login, the follow check and the
 * wait for a current trial before the trial's phase and the member's status choose the outcome.
 * Any of these steps can end the tap early. The application page gets its trial through
 * `handedTrial`, not through its address.
 */
import { followGuidePage, goodsPage } from '@/common/links/pageAddresses'
import { schemeHandler } from '@/common/links/schemeHandler'
import { logInAfterToast } from '@/common/member/loginAfterToast'
import { loginRequest } from '@/common/member/loginRequest'
import { followsOfficialAccount } from '@/common/member/verify'
import { currentMemberId } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneTrip } from '@/common/waiting/oneTrip'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { openGrassPage } from '../openPage'
import { handedTrial } from './handOff'
import type { Trial } from './trial'

const CHECK_FAILED = '查询状态失败,请稍后再试！'
const followQuestion = { title: '温馨提示', message: '您未关注公众号,是否关注', confirmText: '关注' }

const openFollowGuide = () => schemeHandler.gotoPage(followGuidePage())

export const openProduct = ({ tjSingleCode }: Trial) => schemeHandler.gotoPage(goodsPage({ code: tjSingleCode }))

function openApplication(trial: Trial) {
  // Stored before the page opens, since `useApplication` reads it during setup.
  handedTrial.store(trial)
  openGrassPage('trialApply')
}

/**
 * The toast waits for the server's answer. A failure rejects, and the button's handler shows it.
 */
async function remind({ id }: Trial) {
  const fields = { itemId: id, mobileNumber: localStore.getMobileNumber(), memberId: localStore.getMemberID() }
  await request.LumoRequest('GROWGRASS/recommend/trial/v1/crateTrainRemind', fields, { login: true })
  showPrompt.LUMOshowToast('提醒成功！')
}

/** The detail page's button applies, sets a reminder or opens the product, for members who follow the shop's account. */
export function useTrialButton(currentTrial: () => Promise<Trial | undefined>) {
  const { isOnTop } = usePagePresence()
  /** The member who has passed the follow check on this page. */
  let follower = ''

  async function isFollowing() {
    const memberId = currentMemberId()
    // A passed check is remembered for one member, so another login asks again. A failed one is
    // not remembered, so a member who has just followed passes at the next tap.
    if (follower !== memberId && (await followsOfficialAccount(true))) follower = memberId
    return follower === memberId
  }

  return oneTrip(async ({ whileOpen, leave }) => {
    if (!loginRequest.isLogin()) return logInAfterToast()
    const follows = await whileOpen(isFollowing().catch((error) => toastFailure(error, CHECK_FAILED)))
    // The shopper has opened the product or a review meanwhile.
    if (!isOnTop()) return
    // Strictly `false` brings up the question. A declined question, like any other falsy result,
    // ends at the missing trial below.
    if (follows === false && (await whileOpen(showPrompt.confirm(followQuestion)))) return leave(openFollowGuide)
    const trial = follows && (await whileOpen(currentTrial()))
    if (!trial) return
    // The phase goes before the status: once a trial has ended, even a member who has applied is
    // taken to the product.
    if (trial.phase === 'upcoming') return remind(trial).catch(toastFailure)
    if (trial.phase === 'ended') return leave(() => openProduct(trial))
    if (trial.partakeStatus === 'N') return leave(() => openApplication(trial))
    showPrompt.LUMOshowToast('您已申请过了！')
  })
}
