import { Decimal } from 'decimal.js'
import { ref, shallowRef } from 'vue'
import { offerWayBack } from '@/common/links/offerWayBack'
import { loginRequest } from '@/common/member/loginRequest'
import { LogonWithoutPassword } from '@/common/member/LogonWithoutPassword'
import { useLoading } from '@/common/page/loading'
import { ignoreFailure, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { offerLogin, storedMember } from './membership'
import { findSpecialGoods, type SpecialGoods } from './specialPrices'
import { useInviteTask } from './useInviteTask'
import { useMemberCoupons } from './useMemberCoupons'

export const NO_MEMBER_TEXT = '您还不是会员哦！'

/** Null if the member has no cash-back account to show. */
async function findSummary() {
  const mid = localStore.getMobileNumber()
  const { object } = await request.LumoRequest_activity_php('RODUvo/yx/Api/Qm/index', { mid }, { login: true })
  if (!object?.userInfo || object.isShow === 'N') return null
  const { rebatedAmount, rebateAmount, usedAmount, availableAmount, totalRevenue } = object.userInfo
  const pending = Decimal.add(rebatedAmount || 0, rebateAmount || 0).toFixed(2)
  return { nickName: storedMember().nickName, pending, usedAmount, availableAmount, totalRevenue }
}

export type Summary = NonNullable<Awaited<ReturnType<typeof findSummary>>>

function currentVisitor() {
  if (!loginRequest.isLogin()) return 'guest'
  return storedMember().vipObject ? 'premium' : 'ordinary'
}

const turnAway = () => offerWayBack({ message: NO_MEMBER_TEXT })

export function useMemberCentre() {
  const visitor = ref(currentVisitor())
  /** The dialog for a guest or an ordinary member is open. */
  const isAsking = ref(false)
  const task = useInviteTask()
  const monthly = useMemberCoupons('monthly')
  const special = useMemberCoupons('specialPrice')
  const specialGoods = shallowRef<SpecialGoods[]>([])
  const lacksServiceContact = ref(false)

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
    await special.load()
    const coupon = special.batches.value?.[0]
    if (coupon && !specialGoods.value.length)
      specialGoods.value = (await findSpecialGoods(coupon).catch(ignoreFailure)) ?? []
  }

  const summary = useLoading(findSummary, {
    keepsContent: true,
    onLoaded() {
      void checkServiceContact()
      void task.load()
      void monthly.load()
      void loadSpecialPrices()
    },
  })

  /** For each show of the page. */
  async function load() {
    visitor.value = currentVisitor()
    if (visitor.value === 'premium') return summary.load()
    isAsking.value = true
    await (visitor.value === 'guest' ? offerLogin() : turnAway())
    isAsking.value = false
  }

  return { visitor, isAsking, summary, task, monthly, special, specialGoods, lacksServiceContact, load }
}
