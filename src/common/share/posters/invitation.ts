import background from '@/static/posters/invitation.webp'
import raffle from '@/static/posters/raffle.webp'
import { settings } from '@settings'
import type { Painting, PosterFacts, Sharer } from './painting'
import { whiteWordmarkUrl } from './pictures'

function invitation({ avatar, nickName }: Sharer, qrCode: string, caption: string): Painting {
  const white = { type: 'text', color: '#FFFFFF', left: 540, textAlign: 'center' } as const
  return {
    width: 1080,
    height: 1488,
    views: [
      { type: 'image', url: background, left: 0, top: 0, width: 1080, height: 1488 },
      { ...white, content: settings.slogan, top: 104, fontSize: 84, bolder: true },
      { type: 'image', url: qrCode, left: 387, top: 574, width: 310, height: 310 },
      {
        type: 'text',
        content: caption,
        left: 540,
        top: 950,
        fontSize: 44,
        color: 'var(--ink-2)',
        textAlign: 'center',
        fitWidth: 800,
      },
      {
        type: 'rect',
        left: 232,
        top: 1078,
        width: 223,
        height: 223,
        background: 'var(--brand-line)',
        borderRadius: 112,
      },
      { type: 'image', url: avatar, left: 240, top: 1086, width: 207, height: 207, borderRadius: 103.5, isCover: true },
      { type: 'text', content: '推荐官', left: 490, top: 1112, fontSize: 32, color: 'var(--brand)', bolder: true },
      {
        type: 'text',
        content: nickName,
        left: 490,
        top: 1165,
        fontSize: 44,
        color: 'var(--ink-2)',
        breakWord: true,
        width: 400,
        MaxLineNumber: 1,
      },
      { type: 'image', url: whiteWordmarkUrl(), left: 428, top: 1389, width: 224, height: 56 },
    ],
  }
}

/** The invitation poster, which carries the member's own tag. */
export const getMySharePainting = ({ sharer, qrCode }: Pick<PosterFacts, 'sharer' | 'qrCode'>) =>
  invitation(sharer, qrCode, '识别二维码，进入禾岚栖町')

/** The same for the staff of a store. */
export const getShare_store_QR_code = ({ info: inviteCode, sharer, qrCode }: Omit<PosterFacts<string>, 'share_type'>) =>
  invitation(sharer, qrCode, `导购专属二维码（${inviteCode}）`)

export function getZeroActivityPainting({ qrCode }: Pick<PosterFacts, 'qrCode'>): Painting {
  const white = { type: 'text', color: '#FFFFFF', left: 375, textAlign: 'center' } as const
  return {
    width: 750,
    height: 1200,
    views: [
      { type: 'image', url: raffle, left: 0, top: 0, width: 750, height: 1200 },
      { ...white, content: '0元抽大牌', top: 120, fontSize: 110, bolder: true },
      { type: 'rect', left: 240, top: 708, width: 270, height: 270, background: '#FFFFFF', borderRadius: 24 },
      { type: 'image', url: qrCode, left: 252, top: 720, width: 246, height: 246 },
      { ...white, content: '识别二维码，进入禾岚栖町', top: 1006, fontSize: 30 },
      { type: 'image', url: whiteWordmarkUrl(), left: 275, top: 1096, width: 200, height: 50 },
    ],
  }
}
