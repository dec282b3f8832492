import { ref } from 'vue'
import { useLateSave } from '@/common/page/lateSave'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, failureText } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { systemInfo } from '@/common/tracking/systemInfo'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { sleep } from '@/common/waiting/sleep'
import type { TopUpFields } from './calls'

const UNCONFIRMED = '未收到充值结果，请先核对余额，避免重复充值'
/**
 * As long as a toast. The button stays shut for that time after a success, and after a call without an answer: a tap
 * that comes sooner is a late second one, made before the shopper has read what happened.
 */
export const PAUSE = 2000

/**
 * Filters an amount field: digits, one point and two decimals. In many countries an iPhone's keypad has a comma instead
 * of the point, and Chinese input methods write "。": dropped, it would make 125 yuan of 12,5.
 */
export function cleanAmount(typed: string) {
  const [yuan = '', ...decimals] = typed
    .normalize('NFKC')
    .replace(/。|,(?!\d{3})/, '.')
    .replace(/[^\d.]/g, '')
    .split('.')
  return decimals.length ? `${yuan}.${decimals.join('').slice(0, 2)}` : yuan
}

export const topUpFields = (cardPassword: string, cardMoney: string): TopUpFields => ({
  mobile: localStore.getMobileNumber(),
  openId: localStore.getPayOpenid(),
  memberId: localStore.getMemberID(),
  cardPassword,
  cardMoney,
})

interface TopUp<Sent> {
  /** The source's name in the event log. */
  label: '实体卡' | '电子卡' | '积分'
  /** What is wrong with the form, if anything. */
  check: () => string
  yuan: () => string
  send: () => Promise<Sent>
  /** Reads what the source holds. If that fails, the old figure must be gone, so that `check` stops the next tap. */
  readSource: () => Promise<unknown>
  /** Runs unless the page was closed. The button stays latched until it ends, and for good with `oneAttempt.done`. */
  afterSuccess: (reply: Sent) => unknown
  describe?: (error: unknown) => string
}

/** Moves money into the balance, once for each tap. After a call without an answer it first reads the source again. */
export function useTopUp<Sent extends { message?: string }>(topUp: TopUp<Sent>) {
  const { label, check, yuan, send, readSource, afterSuccess, describe = failureText } = topUp
  const { isClosed } = usePagePresence()
  const reportLateSave = useLateSave()
  /** The last failure, for a line below the form. */
  const warning = ref('')

  async function onFailure(error: unknown) {
    const text = describe(error)
    const mayHaveMoved = failedWith(error, 'no answer')
    showPrompt.LUMOshowToast(text)
    warning.value = mayHaveMoved ? UNCONFIRMED : text
    if (mayHaveMoved && !isClosed()) await Promise.all([readSource(), sleep(PAUSE)])
  }

  const submit = oneAttempt(async () => {
    warning.value = ''
    const problem = check()
    if (problem) return void showPrompt.LUMOshowToast(problem)
    const amount = yuan()
    let reply: Sent
    try {
      reply = await send()
    } catch (error) {
      return onFailure(error)
    } finally {
      // The wallet below has read its figures too early.
      reportLateSave()
    }
    void systemInfo.rechargeSuccessLog(label, amount)
    showPrompt.LUMOshowToast(reply.message || '充值成功')
    return isClosed() ? oneAttempt.done : afterSuccess(reply)
  })

  return { warning, submit }
}
