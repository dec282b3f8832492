import { renderSVG } from 'uqr'
import logo from '@/static/logo.svg?raw'
import whiteWordmark from '@/static/wordmark-white.svg?raw'
import wordmark from '@/static/wordmark.svg?raw'

/** An SVG as an image URL. A canvas draws it only if it has an explicit size. */
const drawingUrl = (svg: string, width: number, height: number) =>
  `data:image/svg+xml,${encodeURIComponent(svg.replace('<svg ', `<svg width="${width}" height="${height}" `))}`

/** The shop's logo and name, with an aspect ratio of 4:1. */
export const wordmarkUrl = () => drawingUrl(wordmark, 1024, 256)
export const whiteWordmarkUrl = () => drawingUrl(whiteWordmark, 1024, 256)

/** A QR code with the shop's logo in the centre, small enough for error correction to cover it. */
export function qrCodeUrl(text: string, errorCorrection: 'M' | 'H' = 'M') {
  const code = renderSVG(text, { ecc: errorCorrection, border: 1 })
  const side = Number(/viewBox="0 0 (\d+)/.exec(code)![1])
  // The logo hides the middle alignment mark of longer codes. From a fifth of the side on, some scanners give up.
  const size = side * 0.14
  const place = (part: number) => `x="${(side - part) / 2}" y="${(side - part) / 2}" width="${part}" height="${part}"`
  const badge = `<rect ${place(size * 1.16)} rx="${size * 0.3}" fill="#fff"/>${logo.replace('<svg ', `<svg ${place(size)} `)}`
  return drawingUrl(code.replace('</svg>', `${badge}</svg>`), 600, 600)
}
