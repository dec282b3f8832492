/*
 * Fetches a variant of a group item and turns the server's answer, in which parts may be null,
 * into a detail that has its item, variant and product. If one of these is missing, a
 * `NotFoundError` is thrown, so callers needn't check for them.
 */
import { NotFoundError } from '@/common/page/loadState'
import { request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { textOf } from '@/common/values/sentValues'
import type { SentGroupSku } from '../calls'
import type { GroupSkuDetail } from './calls'

const NOT_FOUND = '商品不存在或已下架'

/** One variant of a group item, with the item, its campaign and its other variants. */
export async function findSkuDetail(groupItemSkuId: string): Promise<GroupSkuDetail> {
  if (!groupItemSkuId) throw new NotFoundError(NOT_FOUND)
  const { object } = await request.LumoRequest('MARKETINGTK/group/sku/detail', { groupItemSkuId })
  const { groupConfig, groupItem, groupItemSKU, skuList, single } = object ?? {}
  if (!groupItem || !groupItemSKU || !single) throw new NotFoundError(NOT_FOUND)
  // `??` replaces only a missing title; an empty one stays.
  const withTitle = (sku: SentGroupSku) => ({ ...sku, productTitle: sku.productTitle ?? textOf(single.title) })
  return {
    groupConfig,
    groupItem,
    groupItemSKU: withTitle(groupItemSKU),
    skuList: listOf(skuList).map(withTitle),
    single,
  }
}
