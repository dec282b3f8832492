import { posterOn, text } from './views'

interface MaterialPoster {
  background: string
  qrCode: string
  /** The place that the background keeps free for the code. */
  codeBox: { left: number; top: number; width: number; height: number }
}

/** A ready-made picture with the member's QR code. */
export const getPosterResult = ({ background, qrCode, codeBox }: MaterialPoster) =>
  posterOn(background, 750, 1334, [
    { type: 'image', url: qrCode, ...codeBox },
    text('长按立即购买', 554, 1297, 24, { color: '#FFFFFF', bolder: true }),
  ])
