import help from '@/static/posters/help.webp'
import scratchActivity from '@/static/posters/scratch-activity.webp'
import scratchHelp from '@/static/posters/scratch-help.webp'
import special from '@/static/posters/special.webp'
import type { Sharer } from './painting'
import { whiteWordmarkUrl, wordmarkUrl } from './pictures'
import { avatarViews, cutAt, posterOn, square, text } from './views'

/** The poster of a campaign page, around the page's own picture. That may carry words, so it is never cropped. */
export const getShare_new_special = ({
  picture,
  sharer,
  qrCode,
}: {
  picture: string
  sharer: Sharer
  qrCode: string
}) =>
  posterOn(special, 750, 1324, [
    { type: 'image', url: picture, left: 82, top: 190, width: 590, height: 688, borderRadius: 24, isWhole: true },
    square(qrCode, 300, 924, 150),
    text('长按立即购买', 375, 1094, 30, { bolder: true, textAlign: 'center' }),
    ...avatarViews(sharer.avatar, 90, 55, 90, '#FFFFFF'),
    text(sharer.nickName, 200, 60, 26, cutAt(420)),
    text('这里有很多超值宝贝，快来看看吧！', 200, 100, 26, { bolder: true }),
    { type: 'image', url: wordmarkUrl(), left: 275, top: 1226, width: 200, height: 50 },
  ])

/** Asks friends to help the member win the award that `title` names. */
export function getTextShareFive_two({ title, qrCode }: { title: string; qrCode: string }) {
  const white = { color: '#FFFFFF', bolder: true, textAlign: 'center' } as const
  return posterOn(help, 660, 1030, [
    text('我正在禾岚栖町抢', 330, 61, 50, white),
    text(title, 330, 126, 40, { ...white, fitWidth: 620 }),
    text('请帮我助力!', 330, 181, 52, white),
    text('长按图片识别二维码帮助好友助力', 330, 945, 24, white),
    square(qrCode, 247, 750, 170),
  ])
}

/** The scratch card: "activity" invites friends to play, any other kind asks them for help. */
export const getScratchAreaShareImage = ({ kind, qrCode }: { kind: string; qrCode: string }) =>
  posterOn(kind === 'activity' ? scratchActivity : scratchHelp, 750, 1334, [
    square(qrCode, 250, 941, 250),
    { type: 'image', url: whiteWordmarkUrl(), left: 275, top: 64, width: 200, height: 50 },
  ])
