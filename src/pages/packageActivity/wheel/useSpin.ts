import { ref, type Ref } from 'vue'
import { askToLogInForCampaign } from '@/common/member/askToLogIn'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, failureText, refusedWith, request, RequestError } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt, type AttemptSteps } from '@/common/waiting/oneAttempt'
import { sleep } from '@/common/waiting/sleep'
import { currentPage, onShow } from '@/host'
import type { SpinResult } from './calls'
import type { WheelPopup } from './popups'
import type { Tier } from './tiers'
import type { Wheel } from './useWheel'

export const SPIN_MS = 4000
const TURNS = 6

const notify = (title: string, message: string) => void showPrompt.confirm({ title, message, cancelText: '' })

/** Undefined for a spin without a prize. */
async function draw({ id }: Tier) {
  const fields = { memberId: localStore.getMemberID(), paymentlevelId: id }
  try {
    const { object } = await request.LumoRequest('LOTTERY/lottery/v1/luck', fields, { login: true })
    if (!object) throw new RequestError('请在中奖记录中查看获奖情况', undefined, 'no answer')
    return object
  } catch (error) {
    if (refusedWith(error, 1)) return undefined
    throw error
  }
}

/** A spin can end in the background or under another page. Its toast then waits for the member's return. */
function useToastWhenShown() {
  const page = currentPage()
  let waiting = ''
  onShow(() => {
    if (waiting) showPrompt.LUMOshowToast(waiting)
    waiting = ''
  })
  return (text: string) => (page?.shown === false ? (waiting = text) : showPrompt.LUMOshowToast(text))
}

/** One spin: the server draws, then the wheel turns to its cell. */
export function useSpin({ source, tier }: Wheel, popup: Ref<WheelPopup | undefined>) {
  const announce = useToastWhenShown()
  /** In degrees; it only grows. */
  const angle = ref(0)

  function turnTo(index: number, count: number) {
    angle.value = (Math.ceil(angle.value / 360) + TURNS - index / count) * 360
    return sleep(SPIN_MS)
  }

  async function showResult({ whileOpen }: AttemptSteps, { cells }: Tier, won?: SpinResult) {
    const index = cells.findIndex((cell) => (won ? String(cell?.id) === String(won.lotteryPrizeId) : !cell))
    // A prize that has no cell is announced all the same.
    if (index >= 0) await whileOpen(turnTo(index, cells.length))
    if (won?.prizeType === 'entity') popup.value = { kind: 'goods', prize: cells[index] }
    else announce(won ? `恭喜您抽中 ${won.prizeValue} 积分！` : '真可惜，还差一点就中奖了哦!')
  }

  function showFailure(error: unknown) {
    const message = failureText(error).replaceAll('\\n', '')
    if (!failedWith(error, 'refused')) announce(message)
    else if (message.includes('次数已用完')) popup.value = { kind: 'usedUp' }
    else notify('温馨提醒', message)
  }

  const spin = oneAttempt(async (steps) => {
    const chosen = tier.value
    const score = source.data.value?.score
    if (!chosen || popup.value) return
    if (!isLogin()) return void askToLogInForCampaign({ confirmText: '立即登录' })
    if (chosen.isUsedUp) return notify('次数限制', '该档次抽奖次数已用完，请更换其他档次!')
    if (chosen.cost > 0 && score === undefined) return notify('温馨提醒', '积分暂未查到，请重新加载后再试')
    if ((score ?? 0) < chosen.cost) return notify('积分不足', '请更换其他档次!')
    try {
      await showResult(steps, chosen, await steps.whileOpen(draw(chosen)))
    } catch (error) {
      await steps.whileOpen()
      showFailure(error)
    }
    // Also without an answer: the points may be spent, so they are read before the next spin.
    return source.load()
  })

  return { angle, spin }
}
