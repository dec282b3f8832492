/*
 * Handles the withdrawal page, where cash and 福豆 are paid out separately. Loading the campaign
 * decides whether the withdrawal period is running, and `packet` is exposed only during it.
 * `withdraw` makes the checks and may ask for confirmation; `send` then makes the request and
 * records the kind in `transferred`. That map blocks a second payout of the same kind and also
 * tells `withdraw` that the growth is already over.
 */
import { computed, reactive, shallowRef } from 'vue'
import { followGuidePage } from '@/common/links/pageAddresses'
import { schemeHandler } from '@/common/links/schemeHandler'
import { followsOfficialAccount } from '@/common/member/verify'
import { useLoading } from '@/common/page/loading'
import { ensureDone } from '@/common/server/ensureDone'
import { failureText, request, toastFailure } from '@/common/server/request'
import { localStore, serverNow } from '@/common/storage/localStore'
import { readTime } from '@/common/values/clock'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import type { PacketPrompt } from '@/components/campaigns/redPackets/packetPrompt'
import { findCampaign, isMemberOrAsk, phaseOf, type Campaign } from './campaign'
import type { Copy } from './copies'
import { campaignOver, deadEnd, HINT, OK, prompt as promptOf } from './prompts'

type Kind = 'cash' | 'fudou'

/**
 * Amounts are in fen, so 100 is the 1 yuan named in `belowFloor`. 99 is turned down and 100
 * passes.
 */
const LEAST_CASH_FEN = 100
const doneTexts = { cash: '提现申请已提交，\n现金将发放至微信零钱', fudou: '福豆已发放至您的账户' }
const belowFloor = promptOf(HINT, '现金红包申请提现起提门槛为1元!', OK)
const followFirst = promptOf(HINT, '您还没有关注禾岚栖町公众号，\n请先关注禾岚栖町公众号！', '去关注', () =>
  schemeHandler.gotoPage(followGuidePage()),
)

/** Pays out the cash and the 福豆 of the member's packet, each once. */
export function useBoostWithdrawal(copy: Copy) {
  const prompt = shallowRef<PacketPrompt>()
  /** The kinds that were withdrawn, with the server's time of the transfer. */
  const transferred = reactive(new Map<Kind, string>())
  const campaign = useLoading(() => findCampaign(copy), { onLoaded })

  /** Only during the withdrawal period. */
  const packet = computed(() => {
    const loaded = campaign.data.value
    return phaseOf(loaded?.withdrawStartTime, loaded?.withdrawEndTime) === 'running' ? loaded?.packet : undefined
  })
  // Compares whether the two amounts are zero or missing. 500 and 300 give true, 500 and 0 give
  // false; two missing amounts also give true.
  const offersBoth = computed(() => !Number(packet.value?.initCash) === !Number(packet.value?.initFudou))

  // The message templates are stored only while withdrawals are running, as the other two phases
  // end in a prompt.
  function onLoaded({ withdrawStartTime, withdrawEndTime, msgTemplates }: Campaign) {
    const phase = phaseOf(withdrawStartTime, withdrawEndTime)
    if (phase === 'upcoming') prompt.value = deadEnd(HINT, `提现还未开始哦！\n开始时间：${withdrawStartTime}`)
    else if (phase === 'over') prompt.value = campaignOver
    else if (msgTemplates?.length) localStore.set_msgTemplates(msgTemplates)
  }

  // Takes the packet's id as an argument, because `packet` can change or vanish between the
  // question and the confirmation.
  const send = oneAttempt(async (_, type: Kind, cid: string) => {
    if (transferred.has(type)) return
    // Has to be read before `wasDone` reloads the campaign, which replaces the packet.
    const wasGrowing = packet.value?.stage === 'growing'
    const fields = { type, openId: localStore.getPayOpenid() || undefined, cid }
    const sent = request.LumoRequest_activity_php('RODUvo/yx/index.php/api/RedPacketDilated/withdraw', fields)

    /** The packet's record shows its first withdrawal only. */
    async function wasDone() {
      // A change from growing to withdrawn during this attempt shows that the payout went through.
      // If the packet wasn't growing before, the record can't tell about the second kind, and the
      // result is false.
      await campaign.load()
      return wasGrowing && packet.value?.stage === 'withdrawn'
    }

    try {
      const reply = await ensureDone(sent, wasDone)
      // The kind is recorded even if the reply carries no time, since the guards ask only whether
      // the key exists.
      transferred.set(type, reply?.object?.data?.transferedTime ?? '')
      prompt.value = promptOf(HINT, doneTexts[type], OK)
    } catch (error) {
      prompt.value = promptOf(HINT, failureText(error, '提现失败，\n 请稍后再重试！'), OK)
    }
  })

  const withdraw = oneAttempt(async ({ whileOpen }, kind: Kind) => {
    if (!isMemberOrAsk() || !packet.value || transferred.has(kind)) return
    // Copied before the wait below, after which the computed packet may be gone.
    const { id, cash_amount } = packet.value
    // The negated comparison also holds if the end time can't be read, so the member is asked
    // rather than paid at once. After a first payout the growth has ended, and the second kind
    // needs no question.
    const isGrowing = !(readTime(campaign.data.value?.endTime ?? '') < serverNow()) && !transferred.size
    try {
      if (!(await whileOpen(followsOfficialAccount(true)))) return void (prompt.value = followFirst)
    } catch (error) {
      return toastFailure(error)
    }
    // The floor applies to cash only; 福豆 can be withdrawn in any amount.
    if (kind === 'cash' && Number(cash_amount) < LEAST_CASH_FEN) return void (prompt.value = belowFloor)
    if (!isGrowing) return send(kind, id)
    // Only the first button sends the request; the second has no action of its own.
    const buttons = [{ text: '确认提现', act: () => send(kind, id) }, { text: '继续膨胀' }]
    prompt.value = { title: HINT, text: '提现后立即结束活动！\n红包金额不再膨胀。', buttons }
  })

  return { campaign, packet, offersBoth, transferred, prompt, withdraw }
}
