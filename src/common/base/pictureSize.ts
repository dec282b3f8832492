import { settings } from '@settings'

const STEP = 80

/** Asked once: each time the browser would first lay out all that has changed, for every picture of a list. */
let clientWidth = 0
addEventListener('resize', () => (clientWidth = 0))

/** The address of a picture of ours in about the size that is shown: `rpx` of the client's 750. */
export function sizedPicture(address: string, rpx: number) {
  if (!rpx || !address.startsWith(settings.imageRoot) || /\?|\.(svg|gif)$/.test(address)) return address
  clientWidth ||= Math.min(innerWidth, 480)
  const pixels = (rpx / 750) * clientWidth * Math.min(devicePixelRatio, 3)
  // Few sizes, so that server, phone and other lists can use a picture again.
  return `${address}?x-oss-process=image/resize,w_${Math.ceil(pixels / STEP) * STEP}`
}
