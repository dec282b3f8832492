/*
 * Holds the state of the member centre and decides what is loaded. load opens a dialog for someone
 * without a membership and otherwise loads the summary; once that is there, loadSections starts
 * the contact check, the invite task, the monthly coupons and the special prices side by side.
 * isWaiting stays true until they finish or the time limit passes. Guests get the login dialog
 * through useMembersOnly.
 */
import { Decimal } from 'decimal.js'
import { ref, shallowRef } from 'vue'
import { findCouponGoods, type CouponGoods } from '@/common/coupons/couponGoods'
import { offerWayBack } from '@/common/links/offerWayBack'
import { LogonWithoutPassword } from '@/common/member/LogonWithoutPassword'
import { useLoading } from '@/common/page/loading'
import { useMembersOnly } from '@/common/page/membersOnly'
import { ignoreFailure, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { SIDE_CALL_WAIT, waitAtMost } from '@/common/waiting/waitAtMost'
import { offerLogin, storedMember } from './membership'
import { useInviteTask } from './useInviteTask'
import { useMemberCoupons } from './useMemberCoupons'

export const NO_MEMBER_TEXT = '您还不是会员哦！'

/** Null if the member has no cash-back account to show. */
async function findSummary() {
  const mid = localStore.getMobileNumber()
  const { object } = await request.LumoRequest_activity_php('RODUvo/yx/Api/Qm/index', { mid }, { login: true })
  if (!object?.userInfo || object.isShow === 'N') return null
  const { rebatedAmount, rebateAmount, usedAmount, availableAmount, totalRevenue } = object.userInfo
  // A missing amount counts as 0, and the sum has two decimals: 1.5 and a missing amount give
  // "1.50".
  const pending = Decimal.add(rebatedAmount || 0, rebateAmount || 0).toFixed(2)
  return { nickName: storedMember().nickName, pending, usedAmount, availableAmount, totalRevenue }
}

export type Summary = NonNullable<Awaited<ReturnType<typeof findSummary>>>

const isPremiumMember = () => !!storedMember().vipObject
const turnAway = () => offerWayBack({ message: NO_MEMBER_TEXT })

export function useMemberCentre() {
  const isPremium = ref(isPremiumMember())
  /** The dialog for a guest or an ordinary member is open. */
  const isAsking = ref(false)
  const task = useInviteTask()
  const monthly = useMemberCoupons('monthly')
  const special = useMemberCoupons('specialPrice')
  const specialGoods = shallowRef<CouponGoods[]>([])
  const lacksServiceContact = ref(false)

  // The flag is set on a rejected call and cleared on a resolved one, so a later load can correct
  // it.
  async function checkServiceContact() {
    try {
      await LogonWithoutPassword.userHasWeCom_three()
      lacksServiceContact.value = false
    } catch (error) {
      ignoreFailure(error)
      lacksServiceContact.value = true
    }
  }

  async function loadSpecialPrices() {
    // A coupon without goods is not shown, and is requested again.
    if (!specialGoods.value.length) special.batches.value = undefined
    // useMemberCoupons fetches batches only when it has none, so it is the reset above that causes
    // a new request.
    await special.load()
    const coupon = special.batches.value?.[0]
    // Goods found earlier are kept: a repeated load refreshes the coupon's claim state but does
    // not search again.
    if (!coupon || specialGoods.value.length) return
    const { batchCode, accrule: salesPriceMin } = coupon
    const search = { batchCode, currentPage: 1, salesPriceMin, pageSize: 5 }
    // A failed search leaves the list empty, so the next load starts over with the coupon.
    specialGoods.value = (await findCouponGoods(search, coupon).catch(ignoreFailure)) ?? []
  }

  /** They appear together, or each would push the others away from under the member's finger. Late ones follow. */
  const isWaiting = ref(true)

  async function loadSections() {
    const sections = [checkServiceContact(), task.load(), monthly.load(), loadSpecialPrices()]
    await waitAtMost(SIDE_CALL_WAIT, Promise.all(sections))
    // Nothing here sets this back to true, so later loads update the sections in place.
    isWaiting.value = false
  }

  const summary = useLoading(findSummary, { keepsContent: true, onLoaded: () => void loadSections() })

  async function ask(dialog: () => Promise<unknown>) {
    isAsking.value = true
    await dialog()
    isAsking.value = false
  }

  async function load() {
    // Read again at each load, because the membership may have been opened since the last one.
    isPremium.value = isPremiumMember()
    await (isPremium.value ? summary.load() : ask(turnAway))
  }
  const isGuest = useMembersOnly(load, () => ask(offerLogin))

  return {
    isGuest,
    isPremium,
    isAsking,
    summary,
    isWaiting,
    task,
    monthly,
    special,
    specialGoods,
    lacksServiceContact,
  }
}
