import { computed, type Ref } from 'vue'
import { useCountdown } from '@/common/page/countdown'
import { useLoading } from '@/common/page/loading'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { PageClosed } from '@/common/waiting/pageClosed'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { host } from '@/host'
import { resultOf } from './activity'
import { launchPage, type InvitationLink } from './invitationLink'
import { launchOf, type Launch } from './launch'
import { launchRefusals, outsidePeriod, refusal, type Prompt } from './prompts'

const ALREADY_LAUNCHED = '-10'
const SOLD_OUT = '-21'
const CLAIMED = '领取成功'
const options = { login: true }

/** Loads the launch that a link names, after starting it for a member who comes from the list. */
export function useLaunch(link: InvitationLink, prompt: Ref<Prompt | undefined>) {
  const { isClosed } = usePagePresence()
  /** By member, so that a visit sends one launch however often the page is shown. */
  const starts = new Map<string, Promise<Prompt | undefined>>()

  function stopIfClosed() {
    if (isClosed()) throw new PageClosed()
  }

  /** Resolves to the refusal, if there is one. */
  async function start(memberId: string) {
    const { code, record } = resultOf(
      await request.LumoRequest('ACT/act/launch/attend', { ...link.item, memberId }, options),
    )
    if (code === '0' || code === ALREADY_LAUNCHED) return
    return launchRefusals[code] ?? refusal(record.message, link.actCode)
  }

  function startOnce(memberId: string) {
    const started = starts.get(memberId) ?? start(memberId)
    starts.set(memberId, started)
    // Safe to repeat even without an answer: the server keeps a running launch.
    started.catch(() => starts.delete(memberId))
    return started
  }

  async function find(): Promise<{ launch?: Launch; notice?: Prompt }> {
    stopIfClosed()
    const memberId = localStore.getMemberID()
    const refused = link.isFromList ? await startOnce(memberId) : undefined
    if (refused) return { notice: refused }
    stopIfClosed()
    const fields = { ...link.item, memberId, launchId: link.launchId }
    const { code, record } = resultOf(await request.LumoRequest('ACT/act/index/getMemberItem', fields, options))
    if (outsidePeriod[code]) return { notice: outsidePeriod[code] }
    const notice = refusal(record.message, link.actCode)
    if (!record.launchMember) return { notice }
    return { launch: launchOf(record), notice: code === '-19' && link.role() === 'launcher' ? notice : undefined }
  }

  const content = useLoading(find, { onLoaded: ({ notice }) => void (prompt.value = notice ?? prompt.value) })
  const launch = computed(() => content.data.value?.launch)

  const endsAt = () => (launch.value?.stage === 'collecting' ? launch.value.endsAt : 0)
  const { left } = useCountdown(endsAt, { onEnd: content.load })
  // The server may be late in marking a launch as expired.
  const stage = computed(() => (endsAt() && !left.value ? 'expired' : launch.value?.stage))

  // Replaces the page, because a reload of a help link would bring back the expired launch that it names.
  const relaunch = oneAttempt(({ leave }) => leave(() => host.redirect(launchPage(link.item, link.actCode))))

  async function receive({ id }: Launch) {
    const fields = { launchId: id, memberId: localStore.getMemberID() }
    const { code, record } = resultOf(await request.LumoRequest('ACT/act/launch/receiveAward', fields, options))
    if (code === '0') return CLAIMED
    return code === SOLD_OUT ? '奖品已经抢完了哦，下次记得早点来哦' : record.message || '领取失败'
  }

  async function wasClaimed() {
    await content.load()
    return launch.value?.stage === 'claimed'
  }

  const claim = oneAttempt(async ({ whileOpen }) => {
    if (stage.value !== 'ready') return showPrompt.LUMOshowToast('您还未助力成功')
    try {
      const outcome = await whileOpen(ensureDone(receive(launch.value!), wasClaimed))
      showPrompt.LUMOshowToast(outcome ?? CLAIMED)
    } catch (error) {
      return toastFailure(error)
    }
    // The button stays shut until the page shows whether the award was given.
    await content.load()
  })

  return { content, launch, stage, left, relaunch, claim }
}
