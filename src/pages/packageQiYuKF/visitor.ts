/*
 * Turns a member record into the visitor description that the chat receives. The total score picks
 * the service group and decides whether a level is sent, while the remaining details go into a
 * list of labelled fields.
 */
import { customerLevel } from '@/common/member/qiyuKF'
import type { MemberRecord } from '@/common/storage/localStore'
import { settings } from '@settings'

const HIGH_SCORE = 500_000

/** A member as customer service describes its visitors. Fields without a value are left out. */
export function describeVisitor(member: Partial<MemberRecord>, mobile: string) {
  const { id, nickName, memberLevelObject, memberDataObject } = member
  // A missing score becomes NaN, which fails the comparison and leaves the member in the usual
  // group.
  const hasHighScore = Number(memberLevelObject?.totalScore) >= HIGH_SCORE
  const fields = [
    { key: 'mobile_phone', value: mobile },
    { key: 'avatar', label: '头像', index: 1, value: memberDataObject?.wXHeadUrl },
    { key: 'real_name', label: '昵称', value: memberDataObject?.wXName },
    { key: 'custom_level', label: '自定义等级', value: 'orderPayableFee' in member ? `V${customerLevel(member)}` : '' },
  ]
  return {
    userId: id,
    uid: id,
    name: nickName,
    email: '',
    groupid: settings.serviceGroups[hasHighScore ? 'highScore' : 'usual'],
    level: hasHighScore ? Number(memberLevelObject?.levelId) : undefined,
    fields: fields.filter(({ value }) => value),
  }
}
