import { listOf } from '@/common/base/listOf'
import { request } from '@/common/server/request'
import type { CartWarehouseGroup } from './cartRecords'

/** The member's cart by warehouse. */
export async function findCart({ loading = false } = {}) {
  const options = { login: true, loading, onlyCodeZero: true }
  const { object } = await request.LumoRequest('ORDERTK/cart/v1/findCartsV2', { allChannel: 'Y' }, options)
  return listOf(object)
}

export const linesOf = (cart: CartWarehouseGroup[] | undefined) =>
  listOf(cart).flatMap(({ cartMKTList }) =>
    listOf(cartMKTList).flatMap(({ cartProductList }) => listOf(cartProductList)),
  )
