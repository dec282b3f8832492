import { settings } from '@settings'
import type { Painting, PaintingView, PictureView, RectView, Sharer, TextView } from './painting'

/** A poster whose background fills it. */
export const posterOn = (background: string, width: number, height: number, views: PaintingView[]): Painting => ({
  width,
  height,
  views: [{ type: 'image', url: background, left: 0, top: 0, width, height }, ...views],
})

export const square = (url: string, left: number, top: number, size: number): PictureView => ({
  type: 'image',
  url,
  left,
  top,
  width: size,
  height: size,
})

/** The picture of one product among several. If it is lost, the others still get their poster. */
export const listPicture = (url: string) =>
  ({ type: 'image', url, substitute: settings.shareImage, isCover: true }) as const

export const box = (
  background: string,
  [left, top, width, height]: [number, number, number, number],
  borderRadius = 0,
): RectView => ({ type: 'rect', background, left, top, width, height, borderRadius })

/** Dark text unless the style says otherwise. A text that the server left out draws nothing. */
export const text = (
  content: string | null | undefined,
  left: number,
  top: number,
  fontSize: number,
  style?: Partial<TextView>,
): TextView => ({ type: 'text', content: content ?? '', left, top, fontSize, color: 'var(--ink)', ...style })

/** The style of one line that is cut with "..." at this width. */
export const cutAt = (width: number) => ({ breakWord: true, width, MaxLineNumber: 1 })

/** A round avatar in a ring. Avatars from WeChat expire, which must not cost the member the poster. */
export function avatarViews(url: string, left: number, top: number, size: number, ring = 'var(--brand-line)') {
  const border = Math.round(size * 0.04) + 1
  const outer = size + 2 * border
  const views: PaintingView[] = [
    box(ring, [left - border, top - border, outer, outer], outer / 2),
    { ...square(url, left, top, size), substitute: settings.memberImage, borderRadius: size / 2, isCover: true },
  ]
  return views
}

/** The sharer at the lower left of a page poster; `top` is that of the avatar. */
export const sharerFooter = ({ avatar, nickName }: Sharer, top: number): PaintingView[] => [
  ...avatarViews(avatar, 60, top, 70),
  text('推荐官', 160, top + 1, 26, { bolder: true }),
  text(nickName, 160, top + 43, 26, cutAt(330)),
]

/** "2026-05-01 10:00:00" gives "05月01日 10:00 即时开抢"; anything that is no such time gives "". */
export function startText(startTime = '') {
  const [, month, day, time] = /^\d+-(\d+)-(\d+) (\d+:\d+)/.exec(startTime) ?? []
  return time ? `${month}月${day}日 ${time} 即时开抢` : ''
}
