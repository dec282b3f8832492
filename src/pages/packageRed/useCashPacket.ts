/*
 * Keeps the member's own cash packet from opening to payout. `load` and `open` hand the server's
 * record to `take`, which updates the packet, news, prompt and offer together, while `explain`
 * turns their failures into a prompt, an offer to open or a toast. `withdraw` picks the prompt,
 * whose button runs `payOut`, or goes there directly for a packet already withdrawn. Loads pass
 * through `newestOnly`, so a late reply cannot undo a newer change.
 */
import { ref, shallowRef } from 'vue'
import { isLoggedInOrAskForCampaign } from '@/common/member/askToLogIn'
import type { CampaignProfile } from '@/common/member/verify'
import { useCountdown } from '@/common/page/countdown'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { failedWith, refusedWith, request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { newestOnly } from '@/common/waiting/newestOnly'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import type { PacketPrompt } from '@/components/campaigns/redPackets/packetPrompt'
import type { PacketRecord } from './calls'
import { BROKEN_ACCOUNT, sharesLocation } from './gates'
import { options, packetOf, type Packet } from './packet'
import { periodPrompt, prompts } from './prompts'

const NO_PACKET = -7

/** The member's own cash red packet: loading, opening and withdrawing it. `share` opens the share sheet. */
export function useCashPacket(share: () => unknown) {
  const packet = shallowRef<Packet>()
  const prompt = shallowRef<PacketPrompt>()
  const news = ref<string[]>([])
  /** The closed packet is offered. */
  const canOpen = ref(false)
  // `packetOf` adds the seconds left to `Date.now()`, so an `endTime` of 3600 ends one hour from
  // now on the device's clock. The countdown must read that same clock, or the difference between
  // clocks would distort the time left.
  const countdown = useCountdown(() => packet.value?.endsAt, { now: Date.now })
  const startRequest = newestOnly()
  /** A load that was sent before a change would bring back the old packet. */
  const dropPendingLoad = () => void startRequest()
  let isOver = false

  function take(record: PacketRecord | null) {
    // Must run before `packet` is assigned: the invitation line belongs to the first record only,
    // and later reloads leave it out.
    const invited = !packet.value && Number(record?.inviteNum) > 0 ? [`你已邀请${record!.inviteNum}人`] : []
    // A null record throws here, before any state has changed, and the caller's catch takes over.
    packet.value = packetOf(record, true)
    news.value = [...invited, ...listOf(record?.scrollCashList)]
    isOver = String(record?.s) === '0'
    // A withdrawn packet makes room for the next one while the campaign runs; in every other case
    // an earlier offer is taken back.
    canOpen.value = !isOver && packet.value.stage === 'withdrawn'
    if (isOver) prompt.value = packet.value.stage === 'full' ? prompts.overButFull(payOut) : prompts.over
  }

  function explain(error: unknown) {
    const outsidePeriod = periodPrompt(error)
    if (outsidePeriod) prompt.value = outsidePeriod
    else if (refusedWith(error, NO_PACKET)) {
      // This refusal still carries the news list, so the ticker can be filled without a packet.
      news.value = listOf(error.reply?.object?.scrollCashList)
      canOpen.value = true
    } else toastFailure(error)
  }

  async function load() {
    if (!isLoggedInOrAskForCampaign()) return void (canOpen.value = true)
    const isNewest = startRequest()
    const fields = { memberId: localStore.getMemberID() }
    try {
      const { object } = await request.LumoRequest_activity_php('RODUvo/yx/api/PrizeCash/getMyCash', fields, options)
      // Both the result and the failure of an outdated load are dropped in silence.
      if (isNewest()) take(object)
    } catch (error) {
      if (isNewest()) explain(error)
    }
  }

  const open = oneAttempt(async ({ whileOpen }, { nickName, avatarUrl }: CampaignProfile) => {
    if (!(await whileOpen(sharesLocation())) || !isLoggedInOrAskForCampaign()) return
    const phone = localStore.getMobileNumber()
    if (!phone) return showPrompt.LUMOshowToast(BROKEN_ACCOUNT)
    const memberId = localStore.getMemberID()
    const fields = { memberId, nickName, headImgurl: avatarUrl, weixinOpenId: localStore.getLUMOopenId(), phone }
    try {
      const { object } = await request.LumoRequest_activity_php('RODUvo/yx/api/PrizeCash/openCash', fields, options)
      if (!object) return await load()
      // Without this, a load sent before the opening could answer late and replace the new packet.
      dropPendingLoad()
      take(object)
    } catch (error) {
      explain(error)
      // The packet may have been opened.
      if (failedWith(error, 'no answer')) await load()
    }
  })

  /** For a withdrawn packet the server only repeats its receipt. */
  const payOut = oneAttempt(async () => {
    const paid = packet.value!
    const fields = { memberId: localStore.getMemberID(), prizeCashId: paid.id }
    const sent = request.LumoRequest_activity_php('RODUvo/yx/api/PrizeCash/withdrawCash', fields, options)

    async function wasPaid() {
      // `load` reports its own request failures and leaves the packet alone, so after a failed
      // reload the earlier stage decides.
      await load()
      return packet.value?.stage === 'withdrawn'
    }

    try {
      const reply = await ensureDone(sent, wasPaid)
      dropPendingLoad()
      // A new object is needed because `packet` is a shallow ref, which does not notice a stage
      // changed in place.
      packet.value = { ...paid, stage: 'withdrawn' }
      // The receipt stands alone and leads on to the next packet.
      canOpen.value = false
      prompt.value = prompts.withdrawn(reply?.object, isOver)
    } catch (error) {
      toastFailure(error)
    }
  })

  async function withdraw() {
    if (packet.value?.stage === 'withdrawn') return payOut()
    // Friends may have filled the packet since it was last read, so any stage but "full" is
    // fetched again before deciding.
    if (packet.value?.stage !== 'full') await load()
    // `??=` keeps a prompt that is already set, such as the one `take` shows when the campaign is
    // over.
    if (packet.value?.stage === 'full') prompt.value ??= prompts.full(payOut)
    else if (packet.value?.stage === 'collecting') prompt.value ??= prompts.notFull(share)
  }

  return { packet, prompt, news, canOpen, countdown, load, open, withdraw }
}

export type CashPacket = ReturnType<typeof useCashPacket>
