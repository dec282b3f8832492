/*
 * Keeps the real names and ID cards of members in the shop's state. Both kinds of list are created
 * on first use, and one counter numbers the entries of both. The lists are handed out live, so
 * `removeById` can delete from whichever one it is given.
 */
import type { IdentityCard, RealName } from '../../../src/common/delivery/identityRecords'
import { Refusal, slice, type Shop } from '../../kit'

/** An ID card with its photo paths, relative to the image root. */
export type StoredCard = Pick<IdentityCard, 'id' | 'name' | 'number'> & { fontImg: string; backImg: string }

/** Only one demo member has real names, so that the other can try every way of adding a first one. */
const records = slice(() => ({
  lastId: 300,
  realNames: new Map<string, RealName[]>([
    [
      'M-1',
      [{ id: 'rn-300', realName: '林晓禾', realIdcard: '330203199203080029', defaultStatus: '1', certification: '1' }],
    ],
  ]),
  cards: new Map<string, StoredCard[]>([
    [
      'M-1',
      [
        {
          id: 'id-300',
          name: '林晓禾',
          number: '330203199203080029',
          fontImg: 'identity/front.webp',
          backImg: 'identity/back.webp',
        },
      ],
    ],
  ]),
}))

/**
 * Stores the new empty list before returning it; otherwise entries pushed by the callers would be
 * lost.
 */
function listOf<Entry>(lists: Map<string, Entry[]>, memberId: string) {
  if (!lists.has(memberId)) lists.set(memberId, [])
  return lists.get(memberId)!
}

export const realNamesOf = (shop: Shop, memberId: string) => listOf(records(shop).realNames, memberId)
export const cardsOf = (shop: Shop, memberId: string) => listOf(records(shop).cards, memberId)

/** The member's real name for customs declarations. */
export function buyerOf(shop: Shop, memberId: string): RealName | undefined {
  // Falls back to the oldest name when none is the default, which happens if the only name was
  // saved without that flag. Undefined means that the member has no names.
  const names = realNamesOf(shop, memberId)
  return names.find(({ defaultStatus }) => defaultStatus === '1') ?? names[0]
}

type NameFields = Pick<RealName, 'realName' | 'realIdcard'> & { isDefault: boolean }

/** Certifies at once; without an `id` it adds a new name. */
export function saveRealName(
  shop: Shop,
  memberId: string,
  { realName, realIdcard, isDefault }: NameFields,
  id?: string,
) {
  // All checks come before the first change, so a refused call leaves the list as it was.
  const names = realNamesOf(shop, memberId)
  const known = names.find((name) => name.id === id)
  if (id && !known) throw new Refusal('实名信息不存在')
  // The entry being edited is skipped, so it can be saved again with its own number.
  if (names.some((name) => name !== known && name.realIdcard === realIdcard)) throw new Refusal('该身份证已实名认证')
  // Only additions count against the limit: a sixth name is refused, but any of five can still be
  // edited.
  if (!known && names.length >= 5) throw new Refusal('帐号实名认证人不能超过5个')
  // Clearing every flag first keeps at most one default.
  if (isDefault) for (const name of names) name.defaultStatus = '0'
  const fields = { realName, realIdcard, defaultStatus: isDefault ? '1' : '0', certification: '1' }
  // Editing in place keeps the entry's id and position.
  if (known) Object.assign(known, fields)
  else names.push({ id: `rn-${++records(shop).lastId}`, ...fields })
}

export function addCard(shop: Shop, memberId: string, card: Omit<StoredCard, 'id'>) {
  const cards = cardsOf(shop, memberId)
  if (cards.some(({ number }) => number === card.number)) throw new Refusal('该身份证已上传')
  cards.push({ id: `id-${++records(shop).lastId}`, ...card })
}

/** The certified card with this number. */
export const findCard = (shop: Shop, memberId: string, number: string) =>
  cardsOf(shop, memberId).find((card) => card.number === number.toUpperCase())

/**
 * Without the refusal, a place of -1 would make `splice` delete the last entry.
 */
export function removeById(entries: { id: string }[], id: string) {
  const place = entries.findIndex((entry) => entry.id === id)
  if (place < 0) throw new Refusal('该信息不存在')
  entries.splice(place, 1)
}
