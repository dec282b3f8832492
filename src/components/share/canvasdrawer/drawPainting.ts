import { roundRect } from '@/common/document/roundRect'
import type { Painting, PictureView, RectView, TextView } from '@/common/share/posters/painting'

/** Three times a phone's width, so that the QR codes can be scanned from any screen. */
const WIDTH = 1125
/** Safari on iPhones leaves larger canvases empty. */
const MAX_PIXELS = 16_000_000
const PATIENCE = 12_000
const QR_SERVICE = 'WxAppCode/uniappShowCreatedQRCodeByUrlAndTag'

/** Draws a poster and resolves to its image file. Rejects if one of its images fails to load. */
export async function drawPainting({ width, height, views }: Painting): Promise<Blob> {
  const pictures = views.map((view) => (view.type === 'image' ? loadView(view) : undefined))
  const [loaded] = await Promise.all([Promise.all(pictures), document.fonts.load(fontOf({ isPrice: true }), '￥0')])

  const scale = Math.min(Math.max(WIDTH / width, 1), Math.sqrt(MAX_PIXELS / (width * height)))
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(width * scale)
  canvas.height = Math.round(height * scale)
  const context = canvas.getContext('2d')!
  context.scale(scale, scale)
  context.imageSmoothingQuality = 'high'

  let end = { left: 0, line: 0 }
  views.forEach((view, index) => {
    context.save()
    if (view.type === 'image') drawPicture(context, view, loaded[index]!)
    else if (view.type === 'rect') drawRect(context, view)
    else if (view.type === 'text') end = drawText(context, view, end)
    context.restore()
  })

  return new Promise((resolve, reject) => {
    canvas.toBlob((file) => (file ? resolve(file) : reject(new Error('The poster cannot be exported'))), 'image/png')
  })
}

/** Pages load the same images without CORS; such a cached copy would taint the canvas and break the export. */
function freshAddress(url: string) {
  if (!url.startsWith('http') || url.includes(QR_SERVICE)) return url
  return `${url}${url.includes('?') ? '&' : '?'}${Date.now()}`
}

function loadPicture(url: string) {
  return new Promise<HTMLImageElement>((resolve, reject) => {
    const image = new Image()
    const giveUp = () => reject(new Error(`A poster image failed to load: ${url.slice(0, 200)}`))
    const timer = setTimeout(giveUp, PATIENCE)
    image.crossOrigin = 'anonymous'
    image.onload = () => {
      clearTimeout(timer)
      resolve(image)
    }
    image.onerror = () => {
      clearTimeout(timer)
      giveUp()
    }
    image.src = freshAddress(url)
  })
}

const loadView = ({ url, substitute }: PictureView) =>
  loadPicture(url).catch((error) => {
    if (!substitute) throw error
    return loadPicture(substitute)
  })

/** A picture's height over its width; 0 without an address. */
export async function proportionOf(url: string | undefined) {
  if (!url) return 0
  const { naturalWidth, naturalHeight } = await loadPicture(url)
  return naturalHeight / naturalWidth
}

const token = (name: string) => getComputedStyle(document.documentElement).getPropertyValue(name).trim()
const colour = (value: string) => value.replace(/^var\((.+)\)$/, (_, name: string) => token(name))

const fontOf = ({ fontSize = 16, bolder, isPrice }: Partial<TextView>) =>
  `${bolder ? 600 : 400} ${fontSize}px ${isPrice ? `"Shop Price", ` : ''}${token('--font')}`

function drawPicture(context: CanvasRenderingContext2D, view: PictureView, image: HTMLImageElement) {
  const { left, top, borderRadius = 0, deg = 0, isCover, isWhole } = view
  if (!view.width || !view.height) return
  const { naturalWidth, naturalHeight } = image
  const width = isWhole ? Math.min(view.width, (view.height * naturalWidth) / naturalHeight) : view.width
  const height = isWhole ? (width * naturalHeight) / naturalWidth : view.height
  context.translate(left + view.width / 2, top + view.height / 2)
  context.rotate((deg * Math.PI) / 180)
  if (borderRadius) {
    context.beginPath()
    roundRect(context, -width / 2, -height / 2, width, height, borderRadius)
    context.clip()
  }
  const ratio = Math.min(naturalWidth / width, naturalHeight / height)
  const cutWidth = isCover ? width * ratio : naturalWidth
  const cutHeight = isCover ? height * ratio : naturalHeight
  const cut = [(naturalWidth - cutWidth) / 2, (naturalHeight - cutHeight) / 2, cutWidth, cutHeight] as const
  context.drawImage(image, ...cut, -width / 2, -height / 2, width, height)
}

function drawRect(context: CanvasRenderingContext2D, view: RectView) {
  context.fillStyle = colour(view.background)
  context.beginPath()
  roundRect(context, view.left, view.top, view.width, view.height, view.borderRadius ?? 0)
  context.fill()
}

/** Returns where the text ended, for one that follows on the same line. */
function drawText(context: CanvasRenderingContext2D, view: TextView, before: { left: number; line: number }) {
  const { content, isNext, textAlign = 'left', fitWidth, textDecoration = 'none', lineHeight = 20 } = view
  const { fontSize: fullSize = 16 } = view
  let fontSize = fullSize
  context.font = fontOf(view)
  if (fitWidth) {
    fontSize *= Math.min(1, fitWidth / context.measureText(content).width)
    context.font = fontOf({ ...view, fontSize })
  }
  context.fillStyle = colour(view.color ?? 'black')
  context.textAlign = textAlign

  const left = isNext ? before.left + view.left : view.left
  // Use the baseline, because fonts disagree about where their top is.
  let line = isNext ? before.line : view.top + (fullSize - fontSize) / 2 + fontSize * 0.88
  let width = 0
  const lines = breakLines(view, (text) => context.measureText(text).width)
  lines.forEach((text, index) => {
    if (index) line += lineHeight
    width = context.measureText(text).width
    context.fillText(text, left, line)
    if (textDecoration === 'none') return
    const start = left - { left: 0, center: width / 2, right: width }[textAlign]
    const height = line - fontSize * (textDecoration === 'underline' ? -0.16 : 0.34)
    context.fillRect(start - 1, height, width + 3, Math.max(1, fontSize / 16))
  })
  return { left: left + width, line }
}

/** The start of a number or Latin word, such as "120g", that a break after this line would split. */
function splitWord(line: string, next = '') {
  const start = /^[\w.%]/.test(next) ? (/[\w.]+$/.exec(line)?.[0] ?? '') : ''
  return start === line ? '' : start
}

/**
 * Breaks a line after the first character that overflows it, or before a word that this would split. Overflow of the
 * last line becomes "...".
 */
export function breakLines(view: TextView, widthOf: (text: string) => number) {
  const { content, breakWord, width = Infinity, MaxLineNumber = 2 } = view
  if (!breakWord) return [content]
  const lines: string[] = []
  const characters = [...content]
  let line = ''
  for (const [index, character] of characters.entries()) {
    // A leading space would indent the new line.
    if (!line && lines.length && character === ' ') continue
    line += character
    if (widthOf(line) <= width) continue
    if (lines.length + 1 === MaxLineNumber) return [...lines, line.slice(0, -character.length) + '...']
    const carried = splitWord(line, characters[index + 1])
    lines.push(line.slice(0, line.length - carried.length))
    line = carried
  }
  return line || !lines.length ? [...lines, line] : lines
}
