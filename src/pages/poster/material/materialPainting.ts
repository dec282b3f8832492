/*
 * Turns a material picture into a poster painting, with the place and size of its QR code parsed
 * from text.
 */
import { getPosterResult } from '@/common/share/posters/material'
import { materialQrPicture } from '@/common/share/share_url'
import type { MaterialPicture } from './calls'

/** Throws for anything but two numbers: the poster would come out without its code. */
function numberPair(text: string) {
  // Spaces are fine: "560 / 75.5" gives 560 and 75.5, while "560", "-5/3" and "5px/3" do not match
  // and throw.
  const [, first, second] = /^\s*(\d+(?:\.\d+)?)\s*\/\s*(\d+(?:\.\d+)?)\s*$/.exec(text) ?? []
  // These are still strings, so "0" passes and a code may touch the edge.
  if (!first || !second) throw new Error(`Not a place or size of a QR code: ${text}`)
  return [Number(first), Number(second)] as const
}

export function materialPainting(picture: MaterialPicture) {
  const [top, left] = numberPair(picture.qrcode_location)
  const [width, height] = numberPair(picture.qrcode_size)
  return getPosterResult({
    background: picture.banner_image_show,
    qrCode: materialQrPicture(picture.qrcode_url),
    codeBox: { left, top, width, height },
  })
}
