/*
 * Checks which buttons and texts a group's state leads to, for ordinary groups and private squads.
 * `viewpoint` builds a group that needs three members, seen by member 12, and the standings are
 * made from it.
 */
import { expect, it } from 'vitest'
import type { GroupDetail } from './calls'
import { groupStanding, squadStanding, viewpointOf, type Standing } from './standing'

/**
 * A standing without buttons gives an empty text, as for a full group.
 */
const actionsOf = ({ buttons }: Standing) => buttons.map(([, action]) => action).join()

function viewpoint(status: string, isJoin: string, joinsed: number, headId: string | number = 'other') {
  const detail = { group: { status, joins: 3, joinsed, memberId: headId }, isJoin, config: { configId: 1464 } }
  return viewpointOf(detail as GroupDetail, '12')
}

// With 4 of 3 the difference is negative, yet the group counts as full.
it.each([
  ['WAIT', 'N', 1, 'join', 'join'],
  ['AWAIT', 'Y', 2, 'invite', 'invite'],
  ['WAIT', 'N', 3, '', ''],
  ['AWAIT', 'Y', 4, '', ''],
  ['COMPLETE', 'N', 3, 'openItem', 'contactManager'],
  ['COMPLETE', 'Y', 3, 'openItem,openOrder', 'openOrder'],
  ['FAUL', 'N', 1, 'openItem', 'contactManager'],
  ['FAUL', 'Y', 1, 'openItem', 'openList'],
])('%s, member %s, %i of 3: a group offers "%s" and a squad "%s"', (status, isJoin, joinsed, group, squad) => {
  const seen = viewpoint(status, isJoin, joinsed)!
  expect([actionsOf(groupStanding(seen)), actionsOf(squadStanding(seen))]).toEqual([group, squad])
})

it('recognises the leader and the campaign by ids that come as numbers', () => {
  // The head's id is the number 12 and the viewer's the text "12". The 2 in the headline is 3
  // needed less 1 joined.
  expect(squadStanding(viewpoint('WAIT', 'Y', 1, 12)!).headline).toContain(2)
  expect(squadStanding(viewpoint('WAIT', 'Y', 1)!).headline[0]).toContain('荣誉队员')
  expect(groupStanding(viewpoint('WAIT', 'Y', 1)!).hint).toContain('即可成团')
})

// An unknown status and an empty membership each give no viewpoint, so there is no standing to
// build.
it('offers nothing in a state that it does not know', () => {
  expect([viewpoint('PAUSED', 'Y', 1), viewpoint('WAIT', '', 1)]).toEqual([undefined, undefined])
})
