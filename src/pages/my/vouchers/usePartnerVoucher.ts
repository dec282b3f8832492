/*
 * Takes a partner's voucher from code to coupon: lookUp fetches it, details describes it for the
 * page, redeem exchanges it, and results go to the dialog. redeem does nothing until a lookup has
 * stored a voucher with a coupon, and nothing more once that one is redeemed, until the next
 * lookup. The partner object decides how the dates are joined and which code is redeemed.
 */
import { computed, ref, shallowRef } from 'vue'
import { MY_COUPONS_PAGE } from '@/common/coupons/coupons'
import { schemeHandler } from '@/common/links/schemeHandler'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { failureText } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { TimeTransformation_tiktok } from '@/common/values/dates'
import { newestOnly } from '@/common/waiting/newestOnly'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import type { Partner, Voucher } from './partners'
import { useResultDialog } from './resultDialog'

/** Looks up a voucher that was bought from a partner, and redeems it for a coupon. */
export function usePartnerVoucher(partner: Partner) {
  const code = ref('')
  const voucher = shallowRef<Voucher>()
  const isRedeemed = ref(false)
  const { dialog, open, close } = useResultDialog()
  const startRequest = newestOnly()

  const details = computed(() => {
    const coupon = voucher.value?.coupon
    if (!coupon) return
    // The wrapper passes on the time alone; map would otherwise hand over the index as a second
    // argument.
    const period = [coupon.useStarttime, coupon.useEndtime].map((time) => TimeTransformation_tiktok(time))
    return {
      券名称: coupon.name,
      有效期: period.join(partner.dash),
      券状态: isRedeemed.value ? '此券已核销' : '此券未核销',
    }
  })

  const lookUp = oneAttempt(async () => {
    if (!code.value) return showPrompt.LUMOshowToast('请输入优惠券券码')
    const isCurrent = startRequest()
    voucher.value = undefined
    isRedeemed.value = false
    try {
      const found = await partner.find(code.value)
      // reset may have run meanwhile; its startRequest call makes this lookup stale, and a late
      // answer must not bring the voucher back.
      if (!isCurrent()) return
      if (found.coupon) voucher.value = found
      else open('a', `${partner.name}券码已经核销过了`)
    } catch (error) {
      const message = failureText(error)
      if (isCurrent()) open('a', message)
    }
  })

  // With A looked up and B now in the field, a partner with redeemsTypedCode gets a fresh lookup
  // of B; for the others A is redeemed.
  async function findTarget(shown: Voucher) {
    return partner.redeemsTypedCode && code.value !== shown.code ? partner.find(code.value) : shown
  }

  const redeem = oneAttempt(async ({ whileOpen }) => {
    const shown = voucher.value
    if (!shown || isRedeemed.value || !requireLogin()) return
    try {
      const target = await whileOpen(findTarget(shown))
      // After a lost answer, a voucher that was open before and no longer is has been redeemed.
      const isSpent = async () => !!target.coupon && !(await partner.find(target.code)).coupon
      await ensureDone(target.redeem(localStore.getMemberID()), isSpent)
      // If a different code was redeemed, the shown voucher is not the one that was spent, so its
      // details are removed instead of being marked.
      if (target === shown) isRedeemed.value = true
      else voucher.value = undefined
      open('b')
    } catch (error) {
      await whileOpen()
      const message = failureText(error)
      // The service has no code of its own for this refusal.
      open(message.includes('优惠券达到领取上限') ? 'c' : 'a', message)
    }
  })

  /** The dialog's button, and the field's label. */
  function proceed() {
    // close leaves groupType as it was, so the check below still sees which result was shown.
    close()
    if (dialog.groupType === 'b') schemeHandler.gotoPage(`${MY_COUPONS_PAGE}?isLogin=1`)
  }

  function reset() {
    startRequest()
    close()
    voucher.value = undefined
    code.value = ''
  }

  return { code, details, isRedeemed, dialog, lookUp, redeem, proceed, close, reset }
}
