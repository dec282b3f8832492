/*
 * Shows a friend's packet and lets the visitor boost it. The packet is loaded by the `cid` of the
 * link, and its end time drives both the check after loading and the countdown; either one puts up
 * the prompt for an ended campaign. Helping sends one request and turns its answer, or a known
 * refusal, into a prompt that mostly leads to the visitor's own packet or to the home page.
 */
import { shallowRef } from 'vue'
import { openHome, schemeHandler } from '@/common/links/schemeHandler'
import { useCountdown } from '@/common/page/countdown'
import { useLoading } from '@/common/page/loading'
import { failedWith, request, toastFailure } from '@/common/server/request'
import { localStore, serverNow } from '@/common/storage/localStore'
import { readTime } from '@/common/values/clock'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import type { PacketPrompt } from '@/components/campaigns/redPackets/packetPrompt'
import { campaignOf, isMemberOrAsk, profileFields } from './campaign'
import { pathOf, type Copy } from './copies'
import { deadEnd, growthText, OK, prompt as promptOf } from './prompts'

const ended = deadEnd('活动结束', '活动已经结束了哦！', OK, openHome)

/** A friend's packet, named by `c` in the help link, and the help for it. */
export function useBoostHelp(copy: Copy, cid: string) {
  const prompt = shallowRef<PacketPrompt>()
  const openOwn = () => schemeHandler.gotoPage(`${pathOf(copy, 'Index')}?jump=reLaunch`)

  // The server tells its refusals apart by their words only. The first match counts.
  const refusals: [words: string, PacketPrompt][] = [
    ['暂无助力资格', promptOf('红包膨胀失败', '您暂无助力资格哦！', '查看我的红包', openOwn)],
    ['活动已经结束', ended],
    ['膨胀红包次数已经用完', promptOf('红包膨胀失败', '您的膨胀红包次数\n已经用完了哦！', OK, openOwn)],
    ['好友已结束了', promptOf('已提现', '好友已结束了红包膨胀活动', OK, openHome)],
  ]

  const find = () =>
    request.LumoRequest_activity_php('RODUvo/yx/api/RedPacketDilated/show', { cid }, { login: true }).then(campaignOf)
  // Reads the campaign at the time of the call, which is why it can stand before the declaration
  // of `campaign`.
  const endsAt = (): number => readTime(campaign.data.value?.endTime ?? '')
  const end = () => void (prompt.value = ended)
  // A campaign that ends exactly now counts as ended.
  const campaign = useLoading(find, { onLoaded: () => endsAt() <= serverNow() && end() })
  // The fallback gives the countdown the number 0 while no usable end time is loaded.
  const countdown = useCountdown(() => endsAt() || 0, { onEnd: end })

  const help = oneAttempt(async () => {
    if (!isMemberOrAsk('您还未登录，需要登录后才能助力哦!')) return
    // An empty id becomes undefined instead of being sent as an empty text.
    const openId = localStore.getPayOpenid() || undefined
    const fields = { type: 'help', openId, cid, ...profileFields('匿名用户') } as const
    try {
      const { object } = await request.LumoRequest_activity_php('RODUvo/yx/api/RedPacketDilated/dilated', fields)
      // An accepted help that added neither cash nor 福豆 still counts as a success, but the text
      // then says that the friend has reached the limit.
      const text = growthText(object?.data ?? {}) || '好友的被助力次数\n已达到限额了哦！'
      prompt.value = promptOf('红包膨胀成功', text, OK, openOwn)
    } catch (error) {
      // Words are compared only if the server refused. Other failures, and refusals with unlisted
      // words, go to the toast.
      const known = failedWith(error, 'refused') && refusals.find(([words]) => error.message.includes(words))
      if (known) prompt.value = known[1]
      else toastFailure(error)
    }
  })

  return { campaign, countdown, prompt, help }
}
