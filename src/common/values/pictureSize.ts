import { settings } from '@settings'

const STEP = 80

/** Cached, because reading it forces a layout, which would happen for every picture of a list. */
let clientWidth = 0
addEventListener('resize', () => (clientWidth = 0))

/** The app calls this before it mounts, while a layout costs nothing. */
export const measureClientWidth = () => (clientWidth ||= Math.min(innerWidth, 480))

/** The address of a picture whose path the server sends. Empty without a path: then a placeholder shows. */
export const pictureAt = (path: string | null | undefined) => (path ? settings.imageRoot + path : '')

/** The address of one of our pictures, resized to about its displayed width in `rpx`. */
export function sizedPicture(address: string, rpx: number) {
  if (!rpx || !address.startsWith(settings.imageRoot) || /\?|\.(svg|gif)$/.test(address)) return address
  const pixels = (rpx / 750) * measureClientWidth() * Math.min(devicePixelRatio, 3)
  // Only a few sizes, so that server and browser caches get more hits.
  return `${address}?x-oss-process=image/resize,w_${Math.ceil(pixels / STEP) * STEP}`
}
