/*
 * Builds the invitation posters of members and store staff, and the raffle poster. The two
 * invitations share one layout and differ in their caption alone. The posters take a finished QR
 * code as an image; invitationCode makes one that leads to the my tab, and the caller has to pass
 * it in.
 */
import { writeQuery } from '@/host'
import background from '@/static/posters/invitation.webp'
import raffle from '@/static/posters/raffle.webp'
import { settings } from '@settings'
import type { PosterFacts, Sharer } from './painting'
import { qrCodeUrl, whiteWordmarkUrl } from './pictures'
import { avatarViews, box, cutAt, posterOn, square, text } from './views'

/** The QR code of an invitation: it opens the my tab with the inviter's tag. */
export const invitationCode = (tag: string) =>
  qrCodeUrl(`${settings.h5Path}/pages/tabBar/myPages?${writeQuery({ tag })}`)

/**
 * Shared by both backgrounds; the larger headings add bolder to it.
 */
const white = { color: '#FFFFFF', textAlign: 'center' } as const

/**
 * The caption shrinks to 800, since the staff version contains an invite code of unknown length.
 * The nickname is cut at 400 instead.
 */
const invitation = ({ avatar, nickName }: Sharer, qrCode: string, caption: string) =>
  posterOn(background, 1080, 1488, [
    text(settings.slogan, 540, 104, 84, { ...white, bolder: true }),
    square(qrCode, 387, 574, 310),
    text(caption, 540, 950, 44, { color: 'var(--ink-2)', textAlign: 'center', fitWidth: 800 }),
    ...avatarViews(avatar, 240, 1086, 207),
    text('推荐官', 490, 1112, 32, { color: 'var(--brand)', bolder: true }),
    text(nickName, 490, 1165, 44, { color: 'var(--ink-2)', ...cutAt(400) }),
    { type: 'image', url: whiteWordmarkUrl(), left: 428, top: 1389, width: 224, height: 56 },
  ])

/** The invitation poster, which carries the member's own tag. */
export const getMySharePainting = ({ sharer, qrCode }: Pick<PosterFacts, 'sharer' | 'qrCode'>) =>
  invitation(sharer, qrCode, '识别二维码，进入禾岚栖町')

/** The same for the staff of a store. */
export const getShare_store_QR_code = ({ info: inviteCode, sharer, qrCode }: Omit<PosterFacts<string>, 'share_type'>) =>
  invitation(sharer, qrCode, `导购专属二维码（${inviteCode}）`)

/**
 * The white tile is 270 wide and the code 246, which leaves a margin of 12 on each side. Scanners
 * need such a light border to find the code on a coloured picture.
 */
export const getZeroActivityPainting = ({ qrCode }: Pick<PosterFacts, 'qrCode'>) =>
  posterOn(raffle, 750, 1200, [
    text('0元抽大牌', 375, 120, 110, { ...white, bolder: true }),
    box('#FFFFFF', [240, 708, 270, 270], 24),
    square(qrCode, 252, 720, 246),
    text('识别二维码，进入禾岚栖町', 375, 1006, 30, white),
    { type: 'image', url: whiteWordmarkUrl(), left: 275, top: 1096, width: 200, height: 50 },
  ])
