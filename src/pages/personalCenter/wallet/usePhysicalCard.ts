/*
 * Looks up a card's balance and tops up from it, in that order: amountProblem refuses a submit
 * until lookedUp belongs to the number now in the form. The lookup and the rereads after a top-up
 * share readBalance, so both feed the same figure. Changing the number makes balance undefined at
 * once, and changing it back restores it.
 */
import { computed, reactive, shallowRef } from 'vue'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText, ignoreFailure, request } from '@/common/server/request'
import { newestOnly } from '@/common/waiting/newestOnly'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { sleep } from '@/common/waiting/sleep'
import { findCardBalance } from './balances'
import { PAUSE, topUpFields, useTopUp } from './useTopUp'

const PATH = 'RODUvo/yx/api/Rechrage/newRechageFromUpCardToMember'

/** Tops up from a physical card. `onToppedUp` runs after the pause that follows a success, and after a lost reply. */
export function usePhysicalCard(onToppedUp: (mayBeFirst: boolean) => void) {
  const form = reactive({ inCardNumber: '', cardNumber: '', password: '', amount: '' })
  const fullNumber = computed(() => form.inCardNumber.trim() + form.cardNumber.trim())

  const lookedUp = shallowRef<{ number: string; balance: string }>()
  /** Yuan; undefined until the card that the form names was looked up. */
  const balance = computed(() => (lookedUp.value?.number === fullNumber.value ? lookedUp.value.balance : undefined))
  const startRequest = newestOnly()

  async function readBalance() {
    const isNewest = startRequest()
    // Taken before the await, so a number edited meanwhile is not paired with this card's balance:
    // the reply for 12 stays stored under 12 even if the form now says 123.
    const number = fullNumber.value
    const found = await findCardBalance(number, form.password)
    // A slower reply to an earlier request is dropped, or it would overwrite the newer one.
    if (isNewest()) lookedUp.value = { number, balance: found }
  }

  // A failed reread drops the figure, and the next submit then asks for a lookup.
  const readAgain = () => readBalance().catch((error) => (lookedUp.value = ignoreFailure(error)))

  function cardProblem() {
    if (!form.inCardNumber.trim()) return '请选择卡内编号'
    if (!form.cardNumber.trim()) return '实体卡卡号不能为空'
    return form.password ? '' : '密码不能为空'
  }

  function amountProblem() {
    if (balance.value === undefined) return '请先查询卡余额'
    if (Number(balance.value) <= 0) return '实体卡余额不足'
    if (!form.amount) return '请输入充值余额'
    return Number(form.amount) > 0 ? '' : '充值金额无效'
  }

  const { warning, submit } = useTopUp({
    label: '实体卡',
    check: () => cardProblem() || amountProblem(),
    yuan: () => form.amount,
    send() {
      const fields = { ...topUpFields(form.password, form.amount), cardNumber: fullNumber.value }
      return request.LumoRequest_add_php(PATH, fields, { login: true })
    },
    readSource() {
      // Without a reply the type of the top-up is unknown, so it is reported as possibly the
      // first.
      onToppedUp(true)
      return readAgain()
    },
    async afterSuccess({ object }) {
      // The pause runs beside the reread: a read of 500 ms still holds the button for 2000 ms, one
      // of 3000 ms for 3000.
      await Promise.all([readAgain(), sleep(PAUSE)])
      onToppedUp(object?.type === 'first')
    },
  })

  const lookUp = oneAttempt(async () => {
    warning.value = ''
    if (!requireLogin()) return
    const problem = cardProblem()
    if (problem) return void showPrompt.LUMOshowToast(problem)
    try {
      await readBalance()
    } catch (error) {
      warning.value = failureText(error)
      showPrompt.LUMOshowToast(warning.value)
    }
  })

  return { form, balance, warning, lookUp, submit }
}

export type PhysicalCard = ReturnType<typeof usePhysicalCard>
