import { computed, ref } from 'vue'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, failureText, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'

interface Outcome {
  kind: 'credited' | 'refused' | 'unknown'
  text: string
}

const UNKNOWN: Outcome = { kind: 'unknown', text: '暂未确认充值结果，请先查看我的余额' }

async function credit(redeemCode: string): Promise<Outcome | undefined> {
  try {
    const { object } = await request.LumoRequest_activity_php('RODUvo/yx/index.php/api/RedeemCode/doRecharge', {
      openId: localStore.getPayOpenid(),
      redeemCode,
      mobileNumber: localStore.getMobileNumber(),
    })
    const amount = object?.data?.amount
    if (!Number(amount)) return UNKNOWN
    return { kind: 'credited', text: `充值成功！您的余额账户增加了${amount}元。快去使用吧！` }
  } catch (error) {
    // Nothing was sent, and a toast has said what the member's record lacks.
    if (failedWith(error, 'refused') && !error.reply) return undefined
    return failedWith(error, 'no answer') ? UNKNOWN : { kind: 'refused', text: `充值失败：${failureText(error)}` }
  }
}

/** Credits a gift voucher to the member's balance. */
export function useGiftVoucher() {
  const code = ref('')
  const outcome = ref<Outcome>()
  /** A code that may have been credited. It is not sent again before the member has left to check the balance. */
  const unconfirmedCode = ref<string>()
  const isBlocked = computed(() => code.value === unconfirmedCode.value)

  const recharge = oneAttempt(async () => {
    const sent = code.value
    if (!sent) return showPrompt.LUMOshowToast('请输入礼券券码')
    if (isBlocked.value || !requireLogin()) return
    outcome.value = undefined
    outcome.value = await credit(sent)
    if (outcome.value?.kind === 'unknown') unconfirmedCode.value = sent
  })

  function reset() {
    code.value = ''
    unconfirmedCode.value = undefined
  }

  return { code, outcome, isBlocked, recharge, reset }
}
