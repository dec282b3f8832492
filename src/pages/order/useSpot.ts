/*
 * Handles the choice between pickup at the shop and delivery. `choose` first makes sure that a
 * needed real name is there, then fetches the mobile number and the buyer, and writes both the
 * number and the pickup flag into the order's shared choices. If a lookup fails, the shopper gets
 * a message and the order stays with delivery.
 */
import { ref } from 'vue'
import { encryptionAndDecrypt } from '@/common/member/encryptionAndDecrypt'
import type { OrderChoices } from '@/common/order/choices'
import { openRealNames, type Identity } from '@/common/order/useIdentity'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'

/** Goods that the shopper takes along at the shop: who takes them, and under which number. */
export function useSpot(choices: OrderChoices, { realName, buyer }: Identity) {
  const isSheetOpen = ref(false)

  // A failure gives an empty string, which `takeAlong` treats like a member without a number.
  async function findMobile() {
    try {
      return await encryptionAndDecrypt.decryptStr(localStore.getMobileNumber())
    } catch (error) {
      ignoreFailure(error)
      return ''
    }
  }

  async function findBuyer() {
    // A buyer found earlier is kept in the shared identity, so choosing again sends no second
    // request.
    if (buyer.value) return true
    try {
      const fields = { memberId: localStore.getMemberID() }
      buyer.value = (await request.LumoRequest('MEMBERTK/realName/v1/isReal', fields, { login: true })).object
      return true
    } catch (error) {
      ignoreFailure(error)
      return false
    }
  }

  // Resolves to the text of a problem, or to undefined on success. The choices change only after
  // both lookups, so pickup is never set without a number.
  async function takeAlong() {
    const mobile = await findMobile()
    if (!mobile) return '获取联系方式失败，请重新尝试！'
    if (!(await findBuyer())) return '获取实名认证失败，请重新尝试！'
    choices.spotMobile = mobile
    choices.isOnSpot = true
  }

  // 1 stands for pickup and 2 for delivery. A missing real name returns before `isOnSpot` is
  // touched, so the previous choice remains.
  async function choose(chosen: 1 | 2) {
    isSheetOpen.value = false
    if (chosen === 1 && realName.value === 'missing') {
      const goes = await showPrompt.confirm({
        message: '购买保税区商品需要实名认证，您需要先完成实名认证才能选择自提',
        cancelText: '稍后认证',
        confirmText: '立即前往',
      })
      if (goes) openRealNames()
      return
    }
    choices.isOnSpot = false
    if (chosen === 2) return
    const hide = showPrompt.showLoading('加载中')
    // `finally` closes the loading notice whatever the outcome.
    const problem = await takeAlong().finally(hide)
    if (problem) showPrompt.LUMOshowToast(problem)
  }

  return { isSheetOpen, choose }
}
