/*
 * Lists the member's unused coupons that an order accepts and tracks which are selected, one per
 * kind. The selection is kept as coupon numbers, and the resulting `choice` is built from those
 * that were actually found.
 */
import { computed, ref } from 'vue'
import { isGoodsCoupon, type CouponChoice, type MarkCoupon } from '@/common/coupons/coupons'
import { findHeldCoupons } from '@/common/coupons/heldCoupons'
import { useUsableCoupons } from '@/common/coupons/usableCoupons'

const PAGE_SIZE = 100

/**
 * The result doubles as the key into `CouponChoice`, which is what limits the selection to one
 * coupon per kind.
 */
const kindOf = (coupon: MarkCoupon) => (isGoodsCoupon(coupon) ? 'goods_coupons' : 'member_coupons')

/** Chooses at most one goods and one member coupon among those that an order may use. */
export function useCouponSelect(before: CouponChoice) {
  const chosen = ref<CouponChoice>(before)

  const findPage = (pageNum: number) => findHeldCoupons({ isUse: 'N', beOverdue: 'N', pageNum, pageSize: PAGE_SIZE })
  const usable = useUsableCoupons(({ couponsNo }) => couponsNo, findPage)

  // Compares with the choice on entry, not the current one, so the list keeps its order while
  // coupons are tapped.
  const wasChosen = (coupon: MarkCoupon) => before[kindOf(coupon)] === coupon.couponsNo
  const coupons = computed(() => {
    const found = usable.coupons.value
    return [...found.filter(wasChosen).toReversed(), ...found.filter((coupon) => !wasChosen(coupon))]
  })

  const isSelected = (coupon: MarkCoupon) => chosen.value[kindOf(coupon)] === coupon.couponsNo

  function toggle(coupon: MarkCoupon) {
    // A second coupon of the same kind replaces the first, and tapping a selected one clears its
    // kind.
    chosen.value = { ...chosen.value, [kindOf(coupon)]: isSelected(coupon) ? undefined : coupon.couponsNo }
  }

  // A number chosen before whose coupon is not in the list drops out here, and so out of `choice`.
  const selected = computed(() => coupons.value.filter(isSelected))

  /** Whether the coupon can be combined with the single selected one. */
  const isStackable = (coupon: MarkCoupon) =>
    selected.value.length === 1 && kindOf(selected.value[0]!) !== kindOf(coupon)

  const choice = computed<CouponChoice | null>(() =>
    selected.value.length
      ? Object.fromEntries(selected.value.map((coupon) => [kindOf(coupon), coupon.couponsNo]))
      : null,
  )

  return { ...usable, coupons, choice, toggle, isSelected, isStackable }
}
