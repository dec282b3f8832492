import { shallowRef } from 'vue'
import { couponPrice, type CouponBatch } from '@/common/coupons/coupons'
import { findBatches } from '@/common/coupons/findBatches'
import type { GoodsSearchFields } from '@/common/goods/listRecords'
import { inOrderOf, searchGoods } from '@/common/goods/searchGoods'
import { ignoreFailure, request, toastFailure } from '@/common/server/request'
import { nonEmpty } from '@/components/browsing/content-floors/prepareFloors'

/** The coupon of the zone's cheaper products, to which the floor leads. */
const STARTER_COUPON = { discount: 10, accrule: 11 }

/** Coupons and goods of the floor for members without orders. `onNothing` runs when there are no coupons to show. */
export function useHomeWelfare(onNothing: () => void) {
  const batches = shallowRef<CouponBatch[]>()
  const goods = shallowRef<{ img_url: string; androidPrice: number | string }[]>([])

  async function findGoods(conditions: GoodsSearchFields) {
    const found = await searchGoods({ currentPage: 1, ...conditions })
    return found.goods
  }

  async function loadGoods(codes: string) {
    const named = codes ? await findGoods({ pageSize: 100, singleCodes: codes, salesPriceMin: 0 }) : []
    const list = named.length
      ? inOrderOf(codes.split(','), named)
      : await findGoods({ pageSize: 40, sortViewType: false, isHaveGoods: true, sortType: 10, salesPriceMin: 90 })
    goods.value = list.map((product) => ({
      img_url: product.picture,
      androidPrice: couponPrice(product, STARTER_COUPON) ?? product.price,
    }))
  }

  async function load() {
    try {
      const { object } = await request.LumoRequest('MARKNEW//mark/cms/newManConf', {})
      // The coupons are shown with or without the goods.
      void loadGoods(object?.welfareTwo ?? '').catch((error) => toastFailure(error, '请求失败'))
      batches.value = nonEmpty(await findBatches(object?.couponsBatchCode))
    } catch (error) {
      // The home tab is usable without this floor.
      ignoreFailure(error)
    }
    if (!batches.value) onNothing()
  }

  return { batches, goods, load }
}
