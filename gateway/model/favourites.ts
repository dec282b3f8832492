/*
 * Keeps each member's favourites as an array of product codes, in a map by member id that belongs
 * to the shop. Changes store a new array instead of editing the old one.
 */
import { slice, type Shop } from '../kit'
import type { Member } from './members'

const collected = slice(() => new Map<string, string[]>())

/** The product codes of a member's favourites, newest first. */
export const favouritesOf = (shop: Shop, { id }: Member) => collected(shop).get(id) ?? []

export function collect(shop: Shop, member: Member, code: string) {
  // The code is filtered out before it goes in front, so it stays unique: collecting B with [A, B]
  // stored gives [B, A].
  collected(shop).set(member.id, [code, ...favouritesOf(shop, member).filter((other) => other !== code)])
}

export function uncollect(shop: Shop, member: Member, code: string) {
  collected(shop).set(
    member.id,
    favouritesOf(shop, member).filter((other) => other !== code),
  )
}
