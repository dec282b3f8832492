/*
 * Checks which tiers guests, new members and other members are offered, which one is selected, and
 * where the blank cell goes.
 */
import { expect, it } from 'vitest'
import type { PrizeTier } from './calls'
import { offeredTiers, selectTier } from './tiers'

/**
 * One object carries the field names of both lists, so it can stand in the public tiers and in the
 * member's.
 */
const tier = (name: string, paymentValue: number, more: Partial<PrizeTier> = {}) => ({
  ...{ id: name, paymentlevelId: name, name, paymentlevelName: name },
  ...{ paymentValue, useNewPeople: 'N', isshow: 'Y', dyaUseCount: 1, list: null, ...more },
})
/**
 * Gold comes before free on purpose: guests get them sorted by cost, whereas members keep the
 * server's order.
 */
const all = [tier('gold', 200), tier('new', 0, { useNewPeople: 'Y' }), tier('free', 0), tier('off', 9, { isshow: 'N' })]

it.each([
  { isNewPeople: undefined, chosen: '', offered: 'free gold', selected: 'free' },
  { isNewPeople: 'Y', chosen: 'gold', offered: 'gold new', selected: 'new' },
  { isNewPeople: 'N', chosen: 'gold', offered: 'gold free', selected: 'gold' },
  { isNewPeople: 'N', chosen: 'new', offered: 'gold free', selected: 'free' },
])('new $isNewPeople: offers $offered, and selects $selected after $chosen', ({ isNewPeople, chosen, ...expected }) => {
  const tiers = offeredTiers(all, isNewPeople ? { isNewPeople, paymentlevellist: all } : undefined)
  expect({ offered: tiers.map(({ id }) => id).join(' '), selected: selectTier(tiers, chosen)?.id }).toEqual(expected)
})

// The blank goes before the last prize, and without prizes it is the only cell.
it.each([
  ['ABC', 'AB-C'],
  ['', '-'],
])('lays the prizes "%s" out as %s', (ids, cells) => {
  const [only] = offeredTiers([tier('free', 0, { list: [...ids].map((id) => ({ id, type: 'integral' })) })])
  expect(only!.cells.map((cell) => cell?.id ?? '-').join('')).toBe(cells)
})
