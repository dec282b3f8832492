import { addToCart } from '@/common/goods/addToCart'
import { readQuery } from '@/host'

/** The success toast is the server's message. */
export const addFromFloor = (singleCode: string) =>
  addToCart(singleCode, { successText: ({ message }) => message || '添加购物车成功！', leadsToLogin: true })

/** Floors identify a product by its link. */
export function addLinkedGoods(link: string) {
  const { code } = readQuery(link)
  if (code) return addFromFloor(code)
}
