import { addToCart } from '@/common/goods/addToCart'
import { readQuery } from '@/host'

/** The server's own words tell of the success. */
export const addFromHome = (singleCode: string) =>
  addToCart(singleCode, { successText: ({ message }) => message || '添加购物车成功！', guestText: '请先登录' })

/** Goods of floors are known by their links. */
export function addLinkedGoods(link: string) {
  const { code } = readQuery(link)
  if (code) return addFromHome(code)
}
