/*
 * Offers two ways to select on-spot pick-up behind one interface: the verified buyer collects, or
 * the consignee of the chosen address does. Both write isOnSpot and spotMobile into the shared
 * choices, which the order is later created from.
 */
import { computed, watch, type Ref } from 'vue'
import { findBuyer } from '@/common/delivery/identity'
import { ownMobile } from '@/common/member/encryptionAndDecrypt'
import type { OrderChoices } from '@/common/order/choices'
import { NO_ADDRESS } from '@/common/order/gates'
import { openRealNames, type Identity } from '@/common/order/useIdentity'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure } from '@/common/server/request'
import { toFormat } from '@/common/values/formatString'

/** On-spot pick-up: who collects the order, and the action that selects this delivery. */
export interface Spot {
  consignee: Readonly<Ref<{ name?: string; idNo?: string }>>
  select: () => unknown
}

/** The buyer collects the order; the contact is the account's mobile number. */
export function useBuyerSpot(choices: OrderChoices, { realName, buyer }: Identity): Spot {
  /** Resolves to a failure text, or to undefined on success. */
  async function prepare() {
    // Both lookups must succeed before the choices are touched, so a failure never leaves pick-up
    // selected without a contact or a buyer. A buyer that is already known isn't looked up again.
    const mobile = await ownMobile().catch(ignoreFailure)
    if (!mobile) return '获取联系方式失败，请重新尝试！'
    buyer.value ??= await findBuyer().catch(ignoreFailure)
    if (!buyer.value) return '获取实名认证失败，请重新尝试！'
    choices.spotMobile = mobile
    choices.isOnSpot = true
  }

  async function select() {
    // Selection ends here whether or not the member goes to verify; pick-up has to be selected
    // again afterwards.
    if (realName.value === 'missing') {
      const goes = await showPrompt.confirm({
        message: '购买保税区商品需要实名认证，您需要先完成实名认证才能选择自提',
        cancelText: '稍后认证',
        confirmText: '立即前往',
      })
      if (goes) openRealNames()
      return
    }
    // Pick-up is off while the data loads and stays off if loading fails.
    choices.isOnSpot = false
    const hide = showPrompt.showLoading('加载中')
    const problem = await prepare().finally(hide)
    if (problem) showPrompt.LUMOshowToast(problem)
  }

  const consignee = computed(() => ({ name: buyer.value?.realName, idNo: toFormat(buyer.value?.realIdcard, 6, 8) }))
  return { consignee, select }
}

/** The consignee of the chosen address collects the order. */
export function useAddressSpot(choices: OrderChoices): Spot {
  // The synchronous flush updates the number together with the address, so code that reads the
  // choices right afterwards doesn't see the previous contact. The watcher skips the initial
  // address, whose number must come from the defaults. Removing the address empties the number.
  watch(
    () => choices.address?.recvMobile ?? '',
    (mobile) => (choices.spotMobile = mobile),
    { flush: 'sync' },
  )

  function select() {
    const { address } = choices
    if (!address) return showPrompt.LUMOshowToast(NO_ADDRESS)
    // A number that is already there is kept; only an empty one is filled from the address.
    choices.spotMobile ||= address.recvMobile
    choices.isOnSpot = true
  }

  return {
    consignee: computed(() => ({ name: choices.address?.recvLinkman, idNo: choices.address?.idNo })),
    select,
  }
}
