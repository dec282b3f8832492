/*
 * Turns the server's record of a launch into the values that the page shows, and words its status.
 * `launchOf` converts numbers and times, fills in missing names and pictures, and lets `stageOf`
 * settle the stage. `statusLine` takes the stage as an argument, because the page may count a
 * launch as expired before the record does.
 */
import { localStore } from '@/common/storage/localStore'
import { timestamp_transfer_time } from '@/common/values/dates'
import { listOf } from '@/common/values/listOf'
import { changeUrl } from '@/common/values/secureAddress'
import { artworkOf } from './activity'
import { awardWord, launchAward } from './awards'
import type { LaunchRecord } from './calls'

type Stage = 'collecting' | 'ready' | 'claimed' | 'expired'

const MOST_SLOTS = 9

export const avatarOf = (address: string | undefined) => changeUrl(address) || localStore.getShareDefaultImage()

/**
 * The order of the checks decides. A claimed award stays claimed whatever else is set, and enough
 * helpers outrank status F: with `helpNum` 3 and three helps the launch is ready, with two it is
 * expired.
 */
function stageOf({ launchMember: { actStatus, recStatus }, helpList, helpNum }: LaunchRecord): Stage {
  if (recStatus === 'Y') return 'claimed'
  if (actStatus === 'S' || listOf(helpList).length >= Number(helpNum)) return 'ready'
  return actStatus === 'F' ? 'expired' : 'collecting'
}

/** One member's attempt at an award, as the page shows it. */
export function launchOf(record: LaunchRecord) {
  const needed = Number(record.helpNum)
  // `helpTime` is in seconds, hence the factor 1000; a missing or zero time becomes an empty text.
  const helps = listOf(record.helpList).map(({ memberIconImg, memberUserName, helpTime }) => ({
    avatar: avatarOf(memberIconImg),
    name: memberUserName || '匿名用户',
    time: Number(helpTime) ? timestamp_transfer_time(Number(helpTime) * 1000) : '',
  }))
  return {
    ...artworkOf(record.actShare),
    id: String(record.launchMember.launchId),
    avatar: avatarOf(record.launchMember.memberIconImg),
    stage: stageOf(record),
    /** Milliseconds; 0 if the server names no end. */
    endsAt: Number(record.endTime) * 1000 || 0,
    awardType: String(record.launchAwardType),
    award: launchAward(record),
    helpAwardName: record.helpAwardName,
    needed,
    helps,
    /** The helpers' avatars; a free place is undefined. */
    slots: Array.from({ length: Math.min(needed, MOST_SLOTS) }, (_, place) => helps[place]?.avatar),
  }
}

export type Launch = ReturnType<typeof launchOf>

/** The status sentence, split around its figure. */
export function statusLine({ awardType, needed }: Launch, stage: Stage, isHelper: boolean): [string, number?, string?] {
  if (stage === 'claimed') return [`您已成功领取${awardWord(awardType, '优惠券')}，赶紧去使用下单吧`]
  if (stage === 'expired') return ['活动已过期，请重新发起活动']
  if (stage === 'ready') return ['您已成功邀请', needed, '位好友助力，赶紧去领取下单吧']
  return ['成功邀请', needed, `位好友即可获得${isHelper ? '神券' : awardWord(awardType, '神券')}`]
}
