/*
 * Loads the member's record, counters, invite code and menu rights for the my tab. load() shows
 * the stored member first, then sends its requests side by side and reads storage again once the
 * order counts and the member record have settled. Each load makes the previous one stale, and the
 * steps that wait check isCurrent() before they write to the shared refs. When the member's id
 * changes, the counters and codes of the previous one are cleared.
 */
import { computed, ref, shallowRef } from 'vue'
import { refreshCartBadge } from '@/common/goods/addToCart'
import { encryptionAndDecrypt } from '@/common/member/encryptionAndDecrypt'
import { loginRequest } from '@/common/member/loginRequest'
import { failureText, ignoreFailure, request } from '@/common/server/request'
import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore, type GuideState, type MemberRecord } from '@/common/storage/localStore'
import { CART_TAB } from '@/common/values/cartTab'
import { amountOf, textOf } from '@/common/values/sentValues'
import { newestOnly } from '@/common/waiting/newestOnly'
import { host } from '@/host'

/** Clears what an expired session left in storage. The sharer's tag stays for the next login. */
function clearStoredMemberData() {
  localStore.set_orderCount(0)
  for (const key of ['orvVipQualificationInfo', 'orvell_member_oneDay', 'PHP_QueryBalance']) {
    localStore.removeStorageSync(key)
  }
  getGlobalAPP().globalData.decryptPhoneNumber = ''
  host.removeTabBadge(CART_TAB)
}

/** The member's details and counters for the my tab. */
export function useMyMember() {
  /** Undefined while nobody is logged in. */
  const member = shallowRef<Partial<MemberRecord>>()
  // Follows member: readStored() sets both together, and a guest has neither.
  const guide = shallowRef<Partial<GuideState>>()
  const inviteCode = ref('')
  /** Unpaid, to ship, to receive, to review, returned. */
  const orderCounts = shallowRef<number[]>([])
  const unread = ref(0)
  /** Only whitelisted distributors see the menu entry for marketing material. */
  const hasMaterials = ref(false)
  // Empty while there is no failure to show.
  const problem = ref('')
  const startRequest = newestOnly()

  const isDistributor = computed(() => guide.value?.typeStr === '全民分销')

  function reset() {
    inviteCode.value = ''
    orderCounts.value = []
    unread.value = 0
    hasMaterials.value = false
    problem.value = ''
  }

  /** Reads the stored member, so that the header does not wait for the server. */
  function readStored() {
    // A false or null from these calls becomes undefined, the one value that stands for a guest
    // here.
    const stored = (loginRequest.isLogin() && localStore.getLumo_orvell_userInfo()) || undefined
    // A refresh for the same id keeps the old values on screen until new ones arrive. A change
    // from M-1 to M-2, or to a guest, empties them before the new member appears.
    if (stored?.id !== member.value?.id) reset()
    member.value = stored
    guide.value = (stored && localStore.getLumo_DG_state()) || undefined
    if (!stored) clearStoredMemberData()
  }

  // The guide's own tag comes first; without one the code is decrypted from the member record. A
  // member without guide data gets no code.
  async function findInviteCode(isCurrent: () => boolean) {
    if (!guide.value) return
    const encrypted = member.value?.medrauId
    const code = textOf(guide.value.tag) || (await encryptionAndDecrypt.decryptStr(textOf(encrypted)))
    // The record may have been replaced during the decryption. Comparing the encrypted value keeps
    // a slow result for the old record from overwriting the code of the new one.
    if (isCurrent() && encrypted === member.value?.medrauId) inviteCode.value = code
  }

  async function findGuide(isCurrent: () => boolean) {
    await loginRequest.tagSystemStorager(localStore.getorvell_userInfo_mobileNumber())
    if (!isCurrent()) return
    // Storage is read again after the wait, since findInviteCode and findMaterials both depend on
    // the guide state.
    readStored()
    await Promise.all([findInviteCode(isCurrent), findMaterials(isCurrent)])
  }

  async function findMaterials(isCurrent: () => boolean) {
    if (!isDistributor.value) return
    const fields = { memberId: localStore.getMemberID() }
    // Success alone counts as being listed. A refusal ends in ignoreFailure, so it hides the menu
    // entry without a message.
    const isListed = await request
      .LumoRequest('GROWGRASS/recommend/privatearea/v1/checkWhite', fields, { login: true })
      .then(() => true, ignoreFailure)
    if (isCurrent()) hasMaterials.value = !!isListed
  }

  async function countMessages(isCurrent: () => boolean) {
    const fields = { memberId: localStore.getMemberID() }
    const { unReadNum } = await request.LumoRequest('MEMBERTK/msg/v1/getUnRead', fields, { login: true })
    if (isCurrent()) unread.value = amountOf(unReadNum)
  }

  async function countOrders(isCurrent: () => boolean) {
    const { object } = await request.LumoRequest('ORDERTK/order/v1/countOrder', {}, { login: true })
    // An answer without an object leaves the known counts in place.
    if (!isCurrent() || !object) return
    const { paymentNum, sendNum, signNum, commentNum, returnNum } = object
    // The order matches orderPages in myMenus.ts, where the same index opens the list behind the
    // count.
    orderCounts.value = [paymentNum, sendNum, signNum, commentNum, returnNum].map(amountOf)
  }

  async function load() {
    const isCurrent = startRequest()
    readStored()
    if (!member.value) return
    const storedId = member.value.medrauId
    // These run beside the main requests and are not awaited, so a slow or failed one neither
    // delays load() nor sets problem.
    for (const work of [findInviteCode, findGuide, countMessages]) work(isCurrent).catch(ignoreFailure)
    refreshCartBadge().catch(ignoreFailure)
    // allSettled waits for both even if one fails, so the storage is read after the member request
    // has ended either way.
    const results = await Promise.allSettled([countOrders(isCurrent), loginRequest.findMemberDetail()])
    if (!isCurrent()) return
    // The stored record is newer now, or the server has ended the session.
    readStored()
    // Looks the code up again just when the fresh record brought another medrauId.
    if (member.value?.medrauId !== storedId) findInviteCode(isCurrent).catch(ignoreFailure)
    const failed = results.find((result) => result.status === 'rejected')
    // If both failed, the order counts come first in the list and give the message. A session that
    // has ended leaves no member and shows no problem.
    problem.value = failed && member.value ? failureText(failed.reason) : ''
  }

  return { member, guide, isDistributor, inviteCode, orderCounts, unread, hasMaterials, problem, load }
}
