/*
 * Lets a member open a red packet and withdraw its money, while `popup` tells which dialog is up.
 * An open task is completed first, which takes a guide; after that, the packet's state decides
 * what a tap offers. A withdrawal without a clear result reloads the packet and goes by what the
 * server then says.
 */
import { ref } from 'vue'
import { LogonWithoutPassword } from '@/common/member/LogonWithoutPassword'
import { useLoading } from '@/common/page/loading'
import { pointToMiniProgram } from '@/common/prompts/miniProgram'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, failureText, toastFailure } from '@/common/server/request'
import { oneAttempt, type AttemptSteps } from '@/common/waiting/oneAttempt'
import { sendStep } from './redPacket'

type Outcome = 'withdrawn' | 'failed'

const isOutcome = (state?: string): state is Outcome => state === 'withdrawn' || state === 'failed'

export function useRedPacket() {
  const packet = useLoading(async () => (await sendStep('index'))?.packet)
  const popup = ref<'guide' | 'withdraw' | Outcome>()
  const state = () => packet.data.value?.state

  function setState(state: Outcome | 'ready') {
    if (packet.data.value) packet.data.value = { ...packet.data.value, state }
  }

  async function completeTask(whileOpen: AttemptSteps['whileOpen']) {
    const guides = await whileOpen(LogonWithoutPassword.hasQyGuide())
    // An empty reply, or a true flag with a count of 0, also leads to the guide popup, and the
    // task stays open.
    if (!guides?.HAS_QY_GUIDE || !(guides.qy_guide_num > 0)) return void (popup.value = 'guide')
    const reached = (await whileOpen(sendStep('complete')))?.packet?.state
    if (!reached || reached === 'taskOpen') return pointToMiniProgram()
    // Must precede the offer, because `offerMoney` reads the state back from the packet.
    setState(reached)
    return offerMoney()
  }

  function offerMoney() {
    // `failed` takes the second branch, so a failed withdrawal can be tried again.
    if (state() === 'withdrawn') showPrompt.LUMOshowToast('您已提现过')
    else if (state()) popup.value = 'withdraw'
    else pointToMiniProgram()
  }

  const open = oneAttempt(({ whileOpen }) =>
    state() === 'taskOpen' ? completeTask(whileOpen).catch(toastFailure) : offerMoney(),
  )

  const withdraw = oneAttempt(async ({ whileOpen }) => {
    // A request needs an open offer: once the popup is closed or shows an outcome, further taps
    // send nothing.
    if (popup.value !== 'withdraw') return
    const before = state()
    let problem = '提现未完成，请稍后再试'
    try {
      const reached = (await whileOpen(sendStep('exchange')))?.packet?.state
      if (isOutcome(reached)) {
        setState(reached)
        return void (popup.value = reached)
      }
      // A state such as `ready` is an answer, so the offer stays up. Only a reply without any
      // state goes on to the reload.
      if (reached) return showPrompt.LUMOshowToast(problem)
    } catch (error) {
      // Other errors are definite, so the offer closes without a reload.
      if (!failedWith(error, 'no answer')) {
        popup.value = undefined
        return toastFailure(error)
      }
      problem = failureText(error)
    }
    // The money may have been paid: the state is read before it is offered again.
    await whileOpen(packet.load())
    const after = state()
    // Only a change counts: `ready` turning into `failed` is shown, but `failed` before and after
    // may be the earlier result, so the popup closes and the toast reports the problem.
    popup.value = isOutcome(after) && after !== before ? after : undefined
    if (!popup.value && packet.status.value === 'ready') showPrompt.LUMOshowToast(problem)
  })

  return { packet, popup, open, withdraw }
}
