/*
 * Keeps the amount and password for a top-up from electronic cards, and hands useTopUp the check,
 * the amount and the request to run on a tap. The card balance loads separately and gates the
 * submit: check passes only when it is above zero. A success calls onDone.
 */
import { reactive } from 'vue'
import { useLoading } from '@/common/page/loading'
import { showPrompt } from '@/common/prompts/showPrompt'
import { request } from '@/common/server/request'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { findECardBalance } from './balances'
import { topUpFields, useTopUp } from './useTopUp'

const PATH = 'RODUvo/yx/api/Rechrage/byRechageFromElectronCardToMember'

/** Tops up from the member's electronic cards. Whether they hold enough is for the server to decide. */
export function useECardTopUp(onDone: () => void) {
  const balance = useLoading(findECardBalance)
  const form = reactive({ amount: '', password: '' })

  // An undefined figure becomes NaN, and NaN > 0 is false, so a tap before the balance is there is
  // stopped as well.
  const balanceProblem = () => (Number(balance.data.value) > 0 ? '' : '卡余额不足')

  function typeAmount(amount: string) {
    form.amount = amount
    const problem = balanceProblem() || (amount ? '' : '请输入充值余额')
    if (problem) showPrompt.LUMOshowToast(problem)
  }

  function check() {
    if (!(Number(form.amount) > 0)) return '输入充值余额应大于0'
    return form.password ? balanceProblem() : '请输入密码'
  }

  const topUp = useTopUp({
    label: '电子卡',
    check,
    yuan: () => form.amount,
    send: () => request.LumoRequest_add_php(PATH, topUpFields(form.password, form.amount), { login: true }),
    readSource: balance.loadAnew,
    afterSuccess() {
      onDone()
      return oneAttempt.done
    },
  })

  return { balance, form, typeAmount, ...topUp }
}
