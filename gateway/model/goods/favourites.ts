/*
 * Stores favourites per shop, as product codes by member id, with one member's list filled from
 * the catalogue at the start. A member without an entry reads as an empty list.
 */
import { slice, type Shop } from '../../kit'
import type { Member } from '../member/members'
import { allGoods } from './goods'

/** Ten products from all over the catalogue. */
const demoFavourites = (shop: Shop) =>
  allGoods(shop)
    .filter(({ state }, position) => state === 'selling' && position % 41 === 23)
    .map(({ code }) => code)

/**
 * M-1 starts with the selling goods at catalogue positions 23, 64, 105 and so on; positions count
 * goods in every state.
 */
const collected = slice((shop) => new Map([['M-1', demoFavourites(shop)]]))

/** The product codes of a member's favourites, newest first. */
export const favouritesOf = (shop: Shop, { id }: Member) => collected(shop).get(id) ?? []

export function collect(shop: Shop, member: Member, code: string) {
  collected(shop).set(member.id, [code, ...favouritesOf(shop, member).filter((other) => other !== code)])
}

export function uncollect(shop: Shop, member: Member, code: string) {
  // Removing a code that isn't in the list leaves the same codes in the same order.
  collected(shop).set(
    member.id,
    favouritesOf(shop, member).filter((other) => other !== code),
  )
}
