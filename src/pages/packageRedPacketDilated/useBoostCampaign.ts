/*
 * Drives the page of the member's own packet. Loading the campaign feeds `packet` and `canJoin`,
 * and `onLoaded` picks the prompt for the campaign's phase and starts the list of boosts. Joining
 * and signing in change the server's record first and then load the campaign again, so the page
 * shows what the server holds. `prompt` is shared by the loading and the sign-in, which makes the
 * order of their writes matter.
 */
import { computed, ref, shallowRef } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { isLoggedInOrAskForCampaign } from '@/common/member/askToLogIn'
import { newsSubscription } from '@/common/member/newsSubscription'
import { verify, type CampaignProfile } from '@/common/member/verify'
import { useLoading } from '@/common/page/loading'
import { usePagedList } from '@/common/page/pagedList'
import { showPrompt } from '@/common/prompts/showPrompt'
import { readEach } from '@/common/server/readEach'
import { failedWith, failureText, request, toastFailure } from '@/common/server/request'
import { localStore, serverNow } from '@/common/storage/localStore'
import { readTime } from '@/common/values/clock'
import { listOf } from '@/common/values/listOf'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import type { PacketPrompt } from '@/components/campaigns/redPackets/packetPrompt'
import { writeQuery } from '@/host'
import { findCampaign, isMemberOrAsk, listTime, memberFields, phaseOf, profileFields, type Campaign } from './campaign'
import { pathOf, type Copy } from './copies'
import { campaignOver, deadEnd, growthText, prompt as promptOf } from './prompts'

const options = { login: true, loading: true }
const signedInAlready = promptOf('已签到', '今天已经签到过了哦！\n明天连续签到\n获得更大的膨胀红包', '确 认')
/**
 * The confirming button continues the growth and the cancelling one withdraws, so the answer reads
 * the other way round from the question's subject.
 */
const withdrawQuestion = {
  message: '提现后立即结束活动！\n红包金额不再膨胀。',
  confirmText: '继续膨胀',
  cancelText: '去提现',
  unanswered: true,
}

/** "2" only if the check says that the member doesn't follow. */
const followFlag = () =>
  verify.userIsSubscribe(true).then(
    () => '1' as const,
    (error) => (/未关注|查询不到|client/.test(failureText(error)) ? '2' : '1'),
  )

/**
 * "1" needs a decision with no rejected template. Without a decision the comparison is `undefined
 * === 0`, which gives "2".
 */
async function subscriptionFlag(templates: string[]) {
  const decided = await newsSubscription.get_subscriptionsSetting_three('custom', templates)
  return decided?.rejectArray.length === 0 ? '1' : '2'
}

function useBoostList(copy: Copy) {
  return usePagedList({
    async loadPage(page) {
      const fields = { ...memberFields(copy), page }
      const { object } = await request.LumoRequest_activity_php('RODUvo/yx/api/RedPacketDilated/dilatedList', fields, {
        login: true,
      })
      // Each boost keeps its fields and gains `time`, the display form of `addTime`.
      const rows = readEach(object?.data?.list, (boost) => ({ ...boost, time: listTime(boost.addTime) }))
      return { rows, total: object?.data?.totalCount }
    },
  })
}

/** The member's own packet: opening it, the daily sign-in, its boosts and the way to the withdrawal. */
export function useBoostCampaign(copy: Copy) {
  const prompt = shallowRef<PacketPrompt>()
  const boosts = useBoostList(copy)
  // `onLoaded` can be passed before its definition because function declarations are hoisted.
  const campaign = useLoading(() => findCampaign(copy), { onLoaded, keepsContent: true })
  const packet = computed(() => campaign.data.value?.packet)
  // Closes the offer as soon as the server accepts the join, without waiting for the reloaded
  // record to contain the packet.
  const hasJoined = ref(false)
  /** The closed packet is offered. */
  const canJoin = computed(() => {
    const loaded = campaign.data.value
    return !!loaded && !loaded.packet && !hasJoined.value && phaseOf(loaded.startTime, loaded.endTime) === 'running'
  })

  // Runs after the first load and again after each reload by `join` or `signIn`, so the boosts
  // start over from their first page whenever a packet exists.
  function onLoaded({ startTime, endTime, withdrawEndTime, packet }: Campaign) {
    if (packet) void boosts.loadFirst()
    const phase = phaseOf(startTime, endTime)
    if (phase === 'upcoming') prompt.value = deadEnd('活动未开始', `活动还未开始哦！\n开始时间：${startTime}`)
    // Clears the prompt only while there is no packet. With a packet it stays, so the success
    // message that `signIn` sets just before its reload survives.
    if (phase === 'running' && !packet) prompt.value = undefined
    if (phase !== 'over') return
    // A packet is still payable if it wasn't withdrawn and the withdrawal period hasn't ended.
    // With a campaign over on the 1st and withdrawals until the 5th, the 3rd offers the withdrawal
    // and the 6th shows the plain end.
    const isDue = packet && packet.stage !== 'withdrawn' && readTime(withdrawEndTime ?? '') > serverNow()
    const text = '您发起的红包活动已经结束了，\n赶紧去申请提现吧！'
    prompt.value = isDue ? deadEnd('活动结束', text, '去提现', () => openWithdrawal('reLaunch')) : campaignOver
  }

  // Login and mobile number are checked before anything is sent. The two flags are then fetched
  // one after the other, since the request carries both.
  const join = oneAttempt(async ({ whileOpen }, { avatarUrl, nickName }: CampaignProfile) => {
    if (!isLoggedInOrAskForCampaign()) return
    if (!localStore.getMobileNumber()) return showPrompt.LUMOshowToast('账号异常，请重新开启!')
    // Stays undefined for campaigns that don't report following, and the check is skipped
    // altogether.
    const isFollow = copy.reportsFollowing ? await whileOpen(followFlag()) : undefined
    const isSubscribed = await whileOpen(subscriptionFlag(listOf(campaign.data.value?.msgTemplates)))
    const fields = { ...memberFields(copy), headImgurl: avatarUrl, nickName, isSubscribed, isFollow } as const
    try {
      await whileOpen(request.LumoRequest_activity_php('RODUvo/yx/api/RedPacketDilated/join', fields, options))
      hasJoined.value = true
    } catch (error) {
      toastFailure(error)
      // Without an answer the member may have joined; the campaign's record tells.
      if (!failedWith(error, 'no answer')) return
    }
    // Reached after an accepted join and after one without an answer. In the second case
    // `hasJoined` is still false, so the packet can be offered again if the record shows none.
    await campaign.load()
  })

  const signIn = oneAttempt(async ({ whileOpen }) => {
    // Does nothing unless the packet is still growing and today's sign-in is open.
    if (packet.value?.stage !== 'growing' || packet.value.isSignin) return
    const fields = {
      openId: localStore.getPayOpenid(),
      type: 'signin',
      cid: packet.value.id,
      ...profileFields('禾岚栖町'),
    } as const
    try {
      // The same call serves a friend's help; `type` tells the two apart.
      const pending = request.LumoRequest_activity_php('RODUvo/yx/api/RedPacketDilated/dilated', fields, options)
      const { object } = await whileOpen(pending)
      prompt.value = promptOf('签到成功', growthText(object?.data ?? {}), '确 认')
      await campaign.load()
    } catch (error) {
      // A repeated sign-in is recognised by the server's words alone, so a changed wording would
      // end up as a toast.
      if (failedWith(error, 'refused') && error.message.includes('今天已经签到')) prompt.value = signedInAlready
      else toastFailure(error)
    }
  })

  /** Whether the share sheet may open. */
  function mayAskForHelp() {
    if (packet.value?.stage === 'growing') return true
    showPrompt.LUMOshowToast('您已经结束了红包膨胀活动，红包不可继续膨胀了！')
    return false
  }

  // `jump` is passed by the prompt after the campaign's end; `askToWithdraw` leaves it undefined.
  function openWithdrawal(jump?: 'reLaunch') {
    if (!isMemberOrAsk()) return
    schemeHandler.gotoPage(`${pathOf(copy, 'Withdraw')}?${writeQuery({ cid: packet.value?.id ?? '', jump })}`)
  }

  async function askToWithdraw() {
    const keepsGrowing = await showPrompt.confirm(withdrawQuestion)
    // False means that the member chose 去提现.
    if (!keepsGrowing) openWithdrawal()
  }

  const openRules = () => schemeHandler.gotoPage(pathOf(copy, 'Rule'))

  return { campaign, packet, boosts, prompt, canJoin, join, signIn, mayAskForHelp, askToWithdraw, openRules }
}
