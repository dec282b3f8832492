import { groupPlans, shopperNames } from '../../data/groupCampaigns'
import { demoOrderNo } from '../../data/pastOrders'
import { Refusal, slice, take, type Shop } from '../../kit'
import { DAY, HOUR, MINUTE, SECOND } from '../../time'
import { members, type Member } from '../member/members'
import { findGroupSku, type GroupItem, type GroupSku } from './groupCampaigns'

/*
 * Groups and squads. A payment takes a seat; the seats of made-up shoppers are booked ahead and count once their time
 * has come. So a group's state follows from its seats and the clock alone. Times are milliseconds.
 */

export interface Seat {
  member: Pick<Member, 'id' | 'nickName' | 'imageUrl' | 'mobile'>
  takenAt: number
  /** Made-up shoppers have none. */
  orderNo?: string
}

export interface Group {
  id: string
  sku: GroupSku
  endsAt: number
  /** Read them with `seatsOf`. */
  bookings: Seat[]
}

export type GroupState = 'open' | 'full' | 'formed' | 'failed'

/** Quick enough to watch a group fill. */
const FRIEND_PACE = 30 * SECOND
const TIME_TO_FORM = 10 * SECOND
/** The interval at which made-up shoppers open groups for an item. */
const OPENING_PACE = 7 * HOUR
const avatars = ['bear', 'rabbit', 'lion', '', 'koala', 'panda']

/** A whole second, as the client receives it: otherwise its countdown would end while the group is still open. */
const endOf = ({ isUnpopular }: GroupItem, openedAt: number) =>
  openedAt - (openedAt % SECOND) + (isUnpopular ? 2 * MINUTE : DAY)

function shopper(number: number): Seat['member'] {
  const avatar = avatars[number % avatars.length]
  return {
    id: `shopper-${number}`,
    nickName: take(shopperNames, number),
    imageUrl: avatar ? `/pic/avatar/${avatar}.webp` : '',
    mobile: `1${35 + (number % 5)}${String(10_000_000 + ((number * 7_654_321) % 89_999_999))}`,
  }
}

/** A group that made-up shoppers joined one after the other. */
function madeUpGroup(id: string, sku: GroupSku, openedAt: number, seats: number, firstShopper: number): Group {
  const bookings = Array.from({ length: seats }, (_, place) => ({
    member: shopper(firstShopper + place),
    takenAt: openedAt + place * MINUTE,
  }))
  return { id, sku, endsAt: endOf(sku.item, openedAt), bookings }
}

/** The demo member's order in a group of the demo: G102 gives TG202600000000000102. */
export const pastOrderNo = (groupId: string) => `TG${demoOrderNo(groupId.slice(1))}`

const state = slice((shop) => {
  const groups = Object.entries(groupPlans).map(([id, { skuId, age, seats, ownSeat }], index) => {
    const group = madeUpGroup(id, findGroupSku(shop, skuId), shop.now() - age * HOUR, seats, index * 4)
    const own = ownSeat === undefined ? undefined : group.bookings[ownSeat]
    const member = members(shop).get('M-1')
    if (own && member) Object.assign(own, { member, orderNo: pastOrderNo(id) })
    return group
  })
  return { since: shop.now(), groups: new Map(groups.map((group) => [group.id, group])) }
})

export function findGroup(shop: Shop, id: string | undefined) {
  const group = state(shop).groups.get(id ?? '')
  if (!group) throw new Refusal('该团不存在')
  return group
}

/** The seats taken so far, the leader's first. Bookings after the last seat or after the end don't count. */
export const seatsOf = (shop: Shop, { bookings, endsAt, sku }: Group) =>
  bookings
    .filter(({ takenAt }) => takenAt <= Math.min(shop.now(), endsAt))
    .toSorted((first, second) => first.takenAt - second.takenAt)
    .slice(0, sku.item.joins)

export function stateOf(shop: Shop, group: Group): GroupState {
  const last = seatsOf(shop, group)[group.sku.item.joins - 1]
  if (last) return shop.now() < last.takenAt + TIME_TO_FORM ? 'full' : 'formed'
  return shop.now() < group.endsAt ? 'open' : 'failed'
}

/** The state of a paid order's group; "failed" too for a payment that came too late for a seat. */
export const outcomeOf = (shop: Shop, group: Group, orderNo: string) =>
  seatsOf(shop, group).some((seat) => seat.orderNo === orderNo) ? stateOf(shop, group) : 'failed'

/** Adds the groups that made-up shoppers opened within the last day. They leave a seat free until a member joins. */
function addMadeUpGroups(shop: Shop, item: GroupItem) {
  const { since, groups } = state(shop)
  const place = item.campaign.items.indexOf(item)
  const firstAt = since - DAY + (place * 37 + 50) * MINUTE
  const latest = Math.floor((shop.now() - firstAt) / OPENING_PACE)
  for (let number = Math.max(0, latest - 3); number <= latest; number++) {
    const id = `${item.id}-${number}`
    const seats = 1 + ((number + place) % (item.joins - 1))
    const openedAt = firstAt + number * OPENING_PACE
    if (groups.has(id) || openedAt < item.beginsAt) continue
    groups.set(id, madeUpGroup(id, item.skus[0]!, openedAt, seats, 100 + place * 11 + number * 3))
  }
}

/** The groups of an item that have a seat free, those that end first at the front. */
export function openGroups(shop: Shop, item: GroupItem) {
  if (!item.hasNoGroups) addMadeUpGroups(shop, item)
  return [...state(shop).groups.values()]
    .filter((group) => group.sku.item === item && stateOf(shop, group) === 'open' && seatsOf(shop, group).length)
    .toSorted((first, second) => first.endsAt - second.endsAt)
}

/** A group for an order that is not paid yet: it opens with its first seat, and counts as over without one. */
export function prepareGroup(shop: Shop, sku: GroupSku) {
  const { groups } = state(shop)
  const group: Group = { id: `G${1001 + groups.size}`, sku, endsAt: shop.now(), bookings: [] }
  groups.set(group.id, group)
  return group
}

/** Books the seat of a paid order, and those of the friends whom its member brings along. */
export function takeSeat(shop: Shop, group: Group, member: Member, orderNo: string) {
  const { item } = group.sku
  const now = shop.now()
  if (!group.bookings.length) group.endsAt = endOf(item, now)
  group.bookings.push({ member, takenAt: now, orderNo })
  if (item.isUnpopular) return
  for (let friend = 1; group.bookings.length < item.joins; friend++) {
    group.bookings.push({ member: shopper(1000 + group.bookings.length), takenAt: now + friend * FRIEND_PACE })
  }
}
