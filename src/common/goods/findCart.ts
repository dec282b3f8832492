/*
 * Fetches the cart and gives it a fixed shape: warehouses, their groups, and lines with converted
 * texts and amounts. findCart converts from the outside in and hands each line to readLine;
 * linesOf flattens the result for callers that don't care about warehouses.
 */
import { request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { amountOf, textOf } from '@/common/values/sentValues'
import type { CartLine, CartWarehouseGroup } from './cartRecords'

/**
 * The spread comes first, so the converted fields win and the rest pass as sent. An addCount or
 * minBuyCount of 0 becomes 1, while a missing buyLimit becomes Infinity, meaning no limit.
 */
const readLine = (line: CartLine): CartLine => ({
  ...line,
  cartId: textOf(line.cartId),
  singleCode: textOf(line.singleCode),
  title: textOf(line.title),
  imageUrl: textOf(line.imageUrl),
  props: textOf(line.props),
  salesPrice: amountOf(line.salesPrice),
  originPrice: amountOf(line.originPrice),
  qty: amountOf(line.qty),
  addCount: amountOf(line.addCount) || 1,
  minBuyCount: amountOf(line.minBuyCount) || 1,
  buyLimit: amountOf(line.buyLimit ?? Infinity),
  stockCount: amountOf(line.stockCount),
  version: amountOf(line.version),
})

/** The member's cart by warehouse. */
export async function findCart({ loading = false } = {}) {
  const options = { login: true, loading, onlyCodeZero: true }
  const { object } = await request.LumoRequest('ORDERTK/cart/v1/findCartsV2', { allChannel: 'Y' }, options)
  return listOf(object).map(({ warehouseId, warehouseName, cartMKTList }: CartWarehouseGroup) => ({
    warehouseId: textOf(warehouseId),
    warehouseName: textOf(warehouseName),
    cartMKTList: listOf(cartMKTList).map(({ cartProductList }) => ({
      cartProductList: listOf(cartProductList).map(readLine),
    })),
  }))
}

export type CartGroup = Awaited<ReturnType<typeof findCart>>[number]

/**
 * An undefined cart gives an empty list.
 */
export const linesOf = (cart: CartGroup[] = []) =>
  cart.flatMap(({ cartMKTList }) => cartMKTList.flatMap(({ cartProductList }) => cartProductList))
