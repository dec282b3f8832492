import { decodeQR } from 'qr/decode.js'

/** The text of the QR code in a picture, read by another library than the one that draws the codes. */
export async function readCode(file: Blob | string) {
  const blob = typeof file === 'string' ? await (await fetch(file)).blob() : file
  const picture = await createImageBitmap(blob)
  const { width } = picture
  // The reader takes no higher picture; a long poster has its code at the bottom.
  const height = Math.min(picture.height, 4096)
  const context = new OffscreenCanvas(width, height).getContext('2d')!
  context.drawImage(picture, 0, height - picture.height)
  return { width, text: decodeQR(context.getImageData(0, 0, width, height)) }
}
