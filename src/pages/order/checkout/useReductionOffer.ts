/*
 * Tells how far the order is from its next full reduction and links to products that could fill
 * the gap. find loads the reduction once it is called, next follows both that and the order's
 * goods total, and open uses next.
 */
import { computed, ref, type Ref } from 'vue'
import { couponGoodsPage, nextReduction, reductionFor } from '@/common/coupons/coupons'
import { findFullReduction } from '@/common/coupons/goodsCoupons'
import { schemeHandler } from '@/common/links/schemeHandler'
import { ignoreFailure } from '@/common/server/request'
import type { CheckoutRecord } from './confirmation'

/** The gap between the order's total and the next full-reduction threshold. */
export function useReductionOffer(record: Readonly<Ref<CheckoutRecord | undefined>>) {
  // Stays null until find has run, which leaves next empty and makes open do nothing.
  const reduction = ref<ReturnType<typeof reductionFor>>(null)
  const next = computed(
    () => reduction.value && record.value && nextReduction(reduction.value.coupons, record.value.goodsTotal),
  )

  async function find() {
    reduction.value = reductionFor(await findFullReduction().catch(ignoreFailure), 'useMarketing')
  }

  /** The product list replaces the checkout, because adding products starts a new order. */
  function open() {
    // next is set only when a record exists, which is what the non-null assertion below relies on.
    if (!next.value || !reduction.value) return
    const { accrule, couponsBatchCode } = next.value
    // The value is capped at 100: 250 becomes 100, while 40 stays 40.
    const offer = { name: reduction.value.name, accrule: Math.min(accrule, 100), batchCode: couponsBatchCode }
    schemeHandler.gotoPage(
      `${couponGoodsPage(offer)}&warehouseId=${record.value!.mergeWarehouseId}&need_login=0&jump=redirectTo`,
    )
  }

  return { next, find, open }
}
