import { schemeHandler } from '@/common/links/schemeHandler'
import { pennyToYuan } from '@/common/values/prices'
import type { PacketPrompt } from '@/components/campaigns/redPackets/packetPrompt'
import type { Growth } from './calls'

export const OK = '好 的'
export const HINT = '温馨提示'

export const prompt = (title: string, text: string, button: string, act?: () => unknown): PacketPrompt => ({
  title,
  text,
  buttons: [{ text: button, act }],
})

/** The page has nothing more to offer: its only button leaves it. */
export const deadEnd = (title: string, text: string, button = OK, act = () => schemeHandler.navigateBack()) => ({
  ...prompt(title, text, button, act),
  isFixed: true,
})

export const campaignOver = deadEnd('活动结束', '活动已经结束了，\n下次记得早点来哦！')

/** What a sign-in or a help added; empty if it added nothing. */
export const growthText = ({ cashAmount, fudouAmount }: Growth) =>
  [
    Number(cashAmount) && `现金 +${pennyToYuan(cashAmount!)}元`,
    Number(fudouAmount) && `福豆 +${pennyToYuan(fudouAmount!)}`,
  ]
    .filter(Boolean)
    .join('\n')
