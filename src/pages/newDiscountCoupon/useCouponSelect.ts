import { computed, ref, shallowRef } from 'vue'
import { isGoodsCoupon, type CouponChoice, type MarkCoupon } from '@/common/coupons'
import { localStore } from '@/common/localStore'
import { failureText, request } from '@/common/request'

const PAGE_SIZE = 100

const kindOf = (coupon: MarkCoupon) => (isGoodsCoupon(coupon) ? 'goods_coupons' : 'member_coupons')

/** Chooses at most one goods and one member coupon among those that an order may use. */
export function useCouponSelect(before: CouponChoice) {
  /** Nothing to load until the order page named its coupons. */
  const status = ref<'waiting' | 'loading' | 'ready' | 'failed'>('waiting')
  const problem = ref('')
  const coupons = shallowRef<MarkCoupon[]>([])
  const chosen = ref<CouponChoice>(before)
  let usable = new Set<string>()

  /** The member's coupons are many, so pages follow until all that the order named are found. */
  async function findUsable() {
    const found: MarkCoupon[] = []
    for (let pageNum = 1; found.length < usable.size; pageNum++) {
      const { object } = await request.LumoRequest('MARKNEW/mark/coupons/getCoupons', {
        memberId: localStore.getMemberID(),
        isUse: 'N',
        beOverdue: 'N',
        pageNum,
        pageSize: PAGE_SIZE,
      })
      found.push(...object.rows.filter(({ couponsNo }) => usable.has(couponsNo)))
      if (object.rows.length < PAGE_SIZE) break
    }
    return found
  }

  async function load() {
    status.value = 'loading'
    try {
      const found = await findUsable()
      const wasChosen = (coupon: MarkCoupon) => before[kindOf(coupon)] === coupon.couponsNo
      coupons.value = [...found.filter(wasChosen).toReversed(), ...found.filter((coupon) => !wasChosen(coupon))]
      status.value = 'ready'
    } catch (error) {
      problem.value = failureText(error)
      status.value = 'failed'
    }
  }

  function offer(numbers: string[]) {
    usable = new Set(numbers)
    return load()
  }

  const isSelected = (coupon: MarkCoupon) => chosen.value[kindOf(coupon)] === coupon.couponsNo

  function toggle(coupon: MarkCoupon) {
    chosen.value = { ...chosen.value, [kindOf(coupon)]: isSelected(coupon) ? undefined : coupon.couponsNo }
  }

  const selected = computed(() => coupons.value.filter(isSelected))

  /** It would go together with the one coupon that is chosen. */
  const isStackable = (coupon: MarkCoupon) =>
    selected.value.length === 1 && kindOf(selected.value[0]!) !== kindOf(coupon)

  const choice = computed<CouponChoice | null>(() =>
    selected.value.length
      ? Object.fromEntries(selected.value.map((coupon) => [kindOf(coupon), coupon.couponsNo]))
      : null,
  )

  return { status, problem, coupons, choice, offer, load, toggle, isSelected, isStackable }
}
