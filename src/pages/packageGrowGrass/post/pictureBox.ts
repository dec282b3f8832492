export interface Box {
  width: number
  height: number
}

const { trunc, max, min } = Math

/** The width of a review card in rpx. */
export const REVIEW_WIDTH = 356

/** The box of a post's only picture, in window pixels. `pixelRatio` is rpx per window pixel. */
export function setImgBox(pictureWidth: number, pictureHeight: number, pixelRatio: number): Box {
  const width = max(1, trunc(pictureWidth / 8))
  const height = max(1, trunc(pictureHeight / 8))
  const bound = 570 / pixelRatio
  const least = trunc(200 / pixelRatio)

  if (width >= bound || height >= bound) {
    const long = bound / 1.2
    const short = max(least, trunc((min(width, height) / max(width, height)) * long))
    return height > width ? { width: short, height: long } : { width: long, height: short }
  }
  if (height === width) return { width: trunc(least * 1.7), height: trunc(least * 1.7) }
  if (height > width)
    return width >= least ? { width, height } : { width: least, height: trunc((height / width) * least) }
  return height > least ? { width, height } : { width: trunc((width / height) * least * 1.3), height: least * 1.3 }
}

/** The height of a review's cover in window pixels; in rpx with a `pixelRatio` of 1. */
export function setAssessImgBox(pictureWidth: number, pictureHeight: number, pixelRatio: number) {
  const height = trunc((trunc(pictureHeight) / trunc(pictureWidth)) * trunc(REVIEW_WIDTH / pixelRatio))
  return min(max(height, trunc(300 / pixelRatio)), trunc(500 / pixelRatio))
}
