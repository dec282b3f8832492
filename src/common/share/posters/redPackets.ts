import red11 from '@/static/posters/red-11.webp'
import red520 from '@/static/posters/red-520.webp'
import red618 from '@/static/posters/red-618.webp'
import activity from '@/static/posters/red-activity.webp'
import boss from '@/static/posters/red-boss.webp'
import commission from '@/static/posters/red-commission.webp'
import { settings } from '@settings'
import type { Painting, PosterFacts } from './painting'
import { avatarViews, cutAt, posterOn, square, text } from './views'

// The round places of the codes belong to the backgrounds: a QR code cut to a disc loses the corners that scanners need.

/** The sharer as WeChat knows them. */
type RedPacketFacts = Pick<PosterFacts<{ weixinImg: string; weixinName: string }>, 'info' | 'qrCode'>

/** The background has a window for the code. */
export const getActivityPainting = ({ qrCode }: Pick<PosterFacts, 'qrCode'>): Painting => ({
  width: 750,
  height: 1334,
  views: [square(qrCode, 252, 610, 246), { type: 'image', url: activity, left: 0, top: 0, width: 750, height: 1334 }],
})

export const getRedPackgageSharePainting = ({ info, qrCode }: RedPacketFacts) =>
  posterOn(boss, 750, 1320, [
    text(`${settings.redPacketPersona}发红包`, 375, 80, 100, { color: '#A81020', bolder: true, textAlign: 'center' }),
    ...avatarViews(info.weixinImg, 315, 281, 120, 'var(--gold)'),
    text(info.weixinName, 375, 422, 28, { color: '#FFFFFF', textAlign: 'center', ...cutAt(480) }),
    square(qrCode, 240, 705, 270),
  ])

const growingPacket =
  (background: string) =>
  ({ info, qrCode }: RedPacketFacts) => {
    // A short name moves to the middle, together with its avatar.
    const spare = 8 - Math.min(info.weixinName.length, 8)
    return posterOn(background, 750, 1314, [
      ...avatarViews(info.weixinImg, 240 + 10 * spare, 1083, 48, '#FFFFFF'),
      text(info.weixinName, 300 + 13 * spare, 1092, 28, { color: '#893221', bolder: true, fitWidth: 340 }),
      square(qrCode, 240, 441, 270),
    ])
  }

export const get520RedSharePainting = growingPacket(red520)
export const get618RedSharePainting = growingPacket(red618)
export const get11RedSharePainting = growingPacket(red11)

export const getRedPackageShareCommissionPainting = ({ sharer, qrCode }: Pick<PosterFacts, 'sharer' | 'qrCode'>) =>
  posterOn(commission, 750, 1269, [
    ...avatarViews(sharer.avatar, 309, 371, 130, 'var(--gold)'),
    square(qrCode, 245, 598, 260),
  ])
