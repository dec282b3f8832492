import { Refusal, slice, type Shop } from '../../kit'
import { findGoods, goodsOf, type Pieces } from '../goods/goods'
import type { Member } from '../member/members'
import { purchaseProblem } from './pricing'

/** Attribution: the page that sold a product and the path to it. An order passes it on. */
export interface Origin {
  thirdPartyObjectId: string
  thirdPartyFlow: string
  paths: string
}

export interface CartLine extends Pieces, Origin {
  id: string
}

/** Newest first, with every kind of line and promotion. */
const demoCart: [code: string, qty: number][] = [
  ['S234000126156', 1],
  ['S140000204720', 2],
  ['S940000203720', 1],
  ['S170000055558', 2],
  ['S277000200321', 1],
  ['S560000203880', 1],
]
const unknown: Origin = { thirdPartyObjectId: '', thirdPartyFlow: '', paths: '' }

const state = slice((shop) => {
  const lines = demoCart
    .filter(([code]) => findGoods(shop, code))
    .map(([code, qty], place): CartLine => ({ ...unknown, id: `C${place + 1}`, code, qty }))
  return { added: lines.length, carts: new Map([['M-1', lines]]) }
})

/** Newest first. */
export const cartOf = (shop: Shop, { id }: Pick<Member, 'id'>): readonly CartLine[] => state(shop).carts.get(id) ?? []

const store = (shop: Shop, { id }: Pick<Member, 'id'>, lines: CartLine[]) => void state(shop).carts.set(id, lines)

/** Adds to the quantities in the cart: all products of the request, or none. */
export function addToCart(shop: Shop, member: Member, pieces: Pieces[], origin: Origin = unknown) {
  const lines = [...cartOf(shop, member)]
  for (const { code: given, qty } of pieces) {
    const { code, minimum } = goodsOf(shop, given)
    const place = lines.findIndex((line) => line.code === code)
    const known = lines[place]
    // Product lists always add a quantity of one.
    const line = known
      ? { ...known, qty: known.qty + qty }
      : { ...origin, id: `C${++state(shop).added}`, code, qty: Math.max(qty, minimum) }
    const problem = purchaseProblem(shop, [line])
    if (problem) throw new Refusal(problem)
    if (known) lines[place] = line
    else lines.unshift(line)
  }
  store(shop, member, lines)
}

export function setQuantity(shop: Shop, member: Member, { code, qty }: Pieces) {
  const lines = cartOf(shop, member)
  const known = lines.find((line) => line.code === code)
  if (!known) throw new Refusal('商品已不在购物车中')
  // Lowering a quantity is always allowed, even if it still exceeds the stock.
  const problem = qty < known.qty ? undefined : purchaseProblem(shop, [{ code, qty }])
  if (problem) throw new Refusal(problem)
  store(
    shop,
    member,
    lines.map((line) => (line === known ? { ...line, qty } : line)),
  )
}

export const removeLines = (shop: Shop, member: Pick<Member, 'id'>, isGone: (line: CartLine) => boolean) =>
  store(
    shop,
    member,
    cartOf(shop, member).filter((line) => !isGone(line)),
  )

/** An order removes its products from the cart, whichever page they were bought on. */
export function removeBought(shop: Shop, member: Pick<Member, 'id'>, bought: Pieces[]) {
  const codes = new Set(bought.map(({ code }) => code))
  removeLines(shop, member, ({ code }) => codes.has(code))
}
