/*
 * Keeps the activities and launches of a shop and takes a launch from its start through its helps
 * to the claimed award. Made-up helps are not timed by a job: launchById and launchesOf add those
 * that have fallen due whenever launches are read. A launch should therefore come fresh from one
 * of these before helpLaunch or claimAward gets it, since both judge and change the object they
 * are handed. The activity's period is checked by runningActivity alone; launchItem does not
 * repeat that check.
 */
import { invitationItems, invitedFriends, type AwardPlan, type InvitationItem } from '../../data/invitations'
import { Refusal, slice, type Shop } from '../../kit'
import { DAY, HOUR, SECOND, type Period } from '../../time'
import type { Member } from '../member/members'
import { giveCoupon, type Coupon } from '../wallet/coupons'
import { changeAccount } from '../wallet/wallet'

/*
 * A member launches an item of an activity and claims its award once enough friends have helped. Other members help by
 * their call; made-up friends help as time passes. Times are milliseconds.
 */

export interface Activity extends Period {
  id: string
  code: string
}

export interface Help {
  id: string
  name: string
  avatar: string
  at: number
  /** Missing for a made-up friend. */
  memberId?: string
  /**
   * What the helper got, present only when the item's helpAward is a coupon batch.
   */
  coupon?: Coupon
}

export interface Launch {
  id: string
  memberId: string
  activity: Activity
  item: InvitationItem
  startsAt: number
  endsAt: number
  /** Oldest first. */
  helps: Help[]
  /** How many made-up friends would help. */
  friends: number
  isClaimed: boolean
}

/**
 * Counted per member, activity and item, so another item starts again from zero.
 */
const MOST_LAUNCHES = 3

function itemOf(id: string) {
  const item = invitationItems.find((one) => one.id === id)
  if (!item) throw new Refusal('奖项不存在')
  return item
}

/**
 * A launch lasts a day but never outlives its activity: started 5 hours before the activity ends,
 * it gets only those 5 hours. The id comes from the length of the list, so launches must only be
 * appended, never removed, or ids would repeat.
 */
function addLaunch(launches: Launch[], plan: Pick<Launch, 'memberId' | 'activity' | 'item' | 'startsAt' | 'friends'>) {
  const endsAt = Math.min(plan.startsAt + DAY, plan.activity.endsAt)
  launches.push({ ...plan, id: `L${launches.length + 1}`, endsAt, helps: [], isClaimed: false })
}

const state = slice((shop) => {
  const now = shop.now()
  const running = { id: 'A1', code: 'ACT01', startsAt: now - 5 * DAY, endsAt: now + 60 * DAY }
  const activities: Activity[] = [
    running,
    { id: 'A0', code: 'ACT00', startsAt: now - 40 * DAY, endsAt: now - 10 * DAY },
    { id: 'A2', code: 'ACT02', startsAt: now + 61 * DAY, endsAt: now + 90 * DAY },
  ]
  // The launch of 50 hours ago ended after 24, so it shows a finished state, while the other three
  // are still within their day.
  const past: [memberId: string, itemId: string, age: number, friends: number][] = [
    ['M-2', 'I1', 0.7 * HOUR, 1],
    ['M-2', 'I3', 2.4 * HOUR, 2],
    ['M-1', 'I4', 5.2 * HOUR, 5],
    ['M-1', 'I6', 50 * HOUR, 7],
  ]
  const launches: Launch[] = []
  for (const [memberId, itemId, age, friends] of past) {
    addLaunch(launches, { memberId, activity: running, item: itemOf(itemId), startsAt: now - age, friends })
  }
  return { activities, launches }
})

export const isFull = ({ helps, item }: Launch) => helps.length >= item.helpersNeeded
/**
 * A full launch never expires, which keeps its award claimable after endsAt and blocks a new
 * launch of the same item.
 */
export const isExpired = (shop: Shop, launch: Launch) => !isFull(launch) && launch.endsAt <= shop.now()

function addHelp(launch: Launch, helper: Omit<Help, 'id'>) {
  const help = { ...helper, id: `${launch.id}-${launch.helps.length + 1}` }
  launch.helps.push(help)
  return help
}

function letFriendsHelp(shop: Shop, launch: Launch) {
  // Counts only made-up helps, so that the loop resumes with the next friend however many members
  // have helped in between.
  const come = launch.helps.filter(({ memberId }) => !memberId).length
  for (let place = come; place < launch.friends && !isFull(launch); place++) {
    // Friends arrive one pace apart, counted from the start: at a pace of 60 the third one (place
    // 2) comes after 180 seconds. Times grow with the place, so the first one still ahead, or past
    // the launch's end, ends the search.
    const at = launch.startsAt + (place + 1) * launch.item.pace * SECOND
    if (at > Math.min(shop.now(), launch.endsAt)) return
    // A launch's friends must not exceed the length of invitedFriends, or this finds no entry.
    const [name, animal] = invitedFriends[place]!
    addHelp(launch, { name, avatar: `/pic/avatar/${animal}.webp`, at })
  }
}

/** All launches as they stand now, oldest first. */
function current(shop: Shop) {
  const { launches } = state(shop)
  for (const launch of launches) letFriendsHelp(shop, launch)
  return launches
}

/** By its id or its code. */
export function findActivity(shop: Shop, name: string) {
  const activity = state(shop).activities.find(({ id, code }) => name === id || name === code)
  if (!activity) throw new Refusal('活动不存在')
  return activity
}

export function runningActivity(shop: Shop, name: string) {
  const activity = findActivity(shop, name)
  // The start belongs to the period and the end does not.
  if (shop.now() < activity.startsAt) throw new Refusal('活动还未开始哦！', -5)
  if (shop.now() >= activity.endsAt) throw new Refusal('活动已经结束！', -6)
  return activity
}

export function launchById(shop: Shop, id: string) {
  const launch = current(shop).find((one) => one.id === id)
  if (!launch) throw new Refusal('好友发起的活动已经失效了哦！')
  return launch
}

export const launchesOf = (shop: Shop, member: Member, activity: Activity, itemId: string) =>
  current(shop).filter((one) => one.memberId === member.id && one.activity === activity && one.item.id === itemId)

/** A member wins each item once; only an expired launch can be followed by another. */
export function launchItem(shop: Shop, member: Member, activity: Activity, itemId: string) {
  const item = itemOf(itemId)
  const earlier = launchesOf(shop, member, activity, itemId)
  // Both a running and a full launch count as not expired, so either one refuses here.
  if (earlier.some((launch) => !isExpired(shop, launch))) throw new Refusal('您已经发起过该活动', -10)
  // Whatever is left in the list has expired, so this allows three failed tries and refuses the
  // fourth.
  if (earlier.length >= MOST_LAUNCHES) throw new Refusal('您的发起次数已达上限', -25)
  const friends = invitedFriends.length
  addLaunch(state(shop).launches, { memberId: member.id, activity, item, startsAt: shop.now(), friends })
}

function giveAward(shop: Shop, member: Member, award: AwardPlan) {
  // Only this branch returns something; money paid into an account leaves the result undefined.
  if ('batch' in award) return giveCoupon(shop, member, award.batch)
  changeAccount(shop, member, award.account, award.yuan, '活动赠送')
}

export function helpLaunch(shop: Shop, member: Member, launch: Launch): Help {
  if (launch.memberId === member.id) throw new Refusal('不能给自己助力哦！', -15)
  // Comes before the check for a full launch, so that a returning helper is told of their own help
  // and not that the places are gone.
  if (launch.helps.some(({ memberId }) => memberId === member.id)) throw new Refusal('您已经给好友助力过了哦！', -16)
  if (isFull(launch)) throw new Refusal('好友发起的活动助力人数已经满了哦！')
  if (isExpired(shop, launch)) throw new Refusal('好友发起的活动已经失效了哦！')
  // The helper's own award, not the launcher's. It follows all the checks, so a refused help gives
  // nothing.
  const coupon = launch.item.helpAward && giveAward(shop, member, launch.item.helpAward)
  return addHelp(launch, {
    name: member.nickName,
    avatar: member.imageUrl,
    at: shop.now(),
    memberId: member.id,
    coupon,
  })
}

export function helpById(shop: Shop, member: Member, id: string) {
  // Made-up helps carry no member id and can't match, so there is no need to bring the launches up
  // to date first.
  for (const launch of state(shop).launches) {
    const help = launch.helps.find((one) => one.id === id && one.memberId === member.id)
    if (help) return { launch, help }
  }
  throw new Refusal('助力记录不存在')
}

export function claimAward(shop: Shop, member: Member, launch: Launch) {
  if (launch.memberId !== member.id) throw new Refusal('只有发起人才能领取奖励哦')
  if (launch.isClaimed) throw new Refusal('您已经领取过该奖励')
  if (!isFull(launch)) throw new Refusal('您还未助力成功')
  giveAward(shop, member, launch.item.award)
  // Set after the award is given, so that a failure in giving it leaves the launch claimable.
  launch.isClaimed = true
}
