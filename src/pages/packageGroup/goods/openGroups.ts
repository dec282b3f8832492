import { serverNow } from '@/common/storage/localStore'
import { readTime } from '@/common/values/clock'
import { listOf } from '@/common/values/listOf'
import { changeUrl } from '@/common/values/secureAddress'
import { settings } from '@settings'
import type { ListedGroup } from './calls'

export const MOST_SHOWN = 6

export interface OpenGroup {
  /** Undefined for the server's filler groups, which are shown but never joined. */
  real?: { id: string; headId: string; joined: number; missing: number }
  name: string
  avatar: string
  endsAt: number
}

/** Counts whole characters: an emoji cut in half would show as "�". */
function shortName(name: string) {
  const characters = [...name]
  return characters.length > 4 ? `${characters.slice(0, 4).join('')}...` : name
}

function prepare({ id, memberId, joins, joinsed = 0, mobileNumber, memberImg, outTime }: ListedGroup): OpenGroup {
  const name = String(mobileNumber ?? '')
  const shown = { avatar: changeUrl(memberImg) || settings.memberImage, endsAt: readTime(outTime) }
  if (!joins) return { ...shown, name: shortName(name) }
  const real = { id: String(id), headId: String(memberId), joined: Number(joinsed), missing: joins - joinsed }
  return { ...shown, name, real }
}

export const openGroups = (groups: ListedGroup[] | null | undefined) => listOf(groups).map(prepare)

/** The groups that still have time. */
export const stillOpen = (groups: OpenGroup[]) => groups.filter(({ endsAt }) => endsAt > serverNow())

/** The carousel's pages: six groups at most, two on each. An odd last one is left out. */
export function inPairs(groups: OpenGroup[]) {
  const length = Math.floor(Math.min(groups.length, MOST_SHOWN) / 2)
  return Array.from({ length }, (_, page) => groups.slice(2 * page, 2 * page + 2))
}

/** The group that a tap joins: a filler stands for the real group with the fewest members, the first of equals. */
export const groupToJoin = (tapped: OpenGroup, realGroups: OpenGroup[]) =>
  tapped.real ?? realGroups.flatMap(({ real }) => real ?? []).toSorted((a, b) => a.joined - b.joined)[0]
