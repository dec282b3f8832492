/*
 * Example queries for the two pages, keyed by page and then by a label. Each invitation starts
 * from the same activity and adds either `list=true` or a launch with the member who shared it.
 */
import type { Demos } from '@/host'

// Activities and launches from gateway/model/campaigns/invitations.ts.
const link = (itemId: string, more: string) => `actId=A1&itemId=${itemId}&${more}&actCode=ACT01`
const fromFriend = (type: number) => `m_id=M-2&image_url=%2Fpic%2Favatar%2Fkoala.webp&launchAwardType=${type}`

export default {
  couponDeliveryActivityList: { 进行中: 'actCode=ACT01', 未开始: 'actCode=ACT02', 已结束: 'actCode=ACT00' },
  invitation: {
    发起: link('I1', 'list=true'),
    待领取: link('I4', 'list=true'),
    已过期: link('I6', 'launchId=L4&m_id=M-1'),
    帮好友助力: link('I1', `launchId=L1&${fromFriend(5)}`),
    助力得禾岚券: link('I3', `launchId=L2&${fromFriend(4)}`),
  },
} satisfies Demos
