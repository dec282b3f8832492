import type { Painting, PictureView, RectView, TextView } from '@/common/share/posters/painting'

/** As wide as three times a phone, so that the codes on it can be read from any screen. */
const WIDTH = 1125
/** Safari on iPhones leaves larger canvases empty. */
const MOST_PIXELS = 16_000_000
const PATIENCE = 12_000
const QR_SERVICE = 'WxAppCode/uniappShowCreatedQRCodeByUrlAndTag'

/** Draws a poster and resolves to its picture file; rejects when one of its pictures cannot be had. */
export async function drawPainting({ width, height, views }: Painting): Promise<Blob> {
  const pictures = views.map((view) => (view.type === 'image' ? loadPicture(view.url) : undefined))
  const [loaded] = await Promise.all([Promise.all(pictures), document.fonts.load(fontOf({ isPrice: true }), '￥0')])

  const scale = Math.min(Math.max(WIDTH / width, 1), Math.sqrt(MOST_PIXELS / (width * height)))
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(width * scale)
  canvas.height = Math.round(height * scale)
  const pen = canvas.getContext('2d')!
  pen.scale(scale, scale)
  pen.imageSmoothingQuality = 'high'

  let end = { left: 0, line: 0 }
  views.forEach((view, index) => {
    pen.save()
    if (view.type === 'image') drawPicture(pen, view, loaded[index]!)
    else if (view.type === 'rect') drawRect(pen, view)
    else if (view.type === 'text') end = drawText(pen, view, end)
    pen.restore()
  })

  return new Promise((resolve, reject) => {
    canvas.toBlob((file) => (file ? resolve(file) : reject(new Error('The poster cannot be exported'))), 'image/png')
  })
}

/** Pages show the same pictures without leave to read them; such a copy from the cache would spoil the export. */
function freshAddress(url: string) {
  if (!url.startsWith('http') || url.includes(QR_SERVICE)) return url
  return `${url}${url.includes('?') ? '&' : '?'}${Date.now()}`
}

function loadPicture(url: string) {
  return new Promise<HTMLImageElement>((resolve, reject) => {
    const image = new Image()
    const giveUp = () => reject(new Error(`A picture of the poster cannot be had: ${url.slice(0, 200)}`))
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

const token = (name: string) => getComputedStyle(document.documentElement).getPropertyValue(name).trim()
const colour = (value: string) => value.replace(/^var\((.+)\)$/, (_, name: string) => token(name))

const fontOf = ({ fontSize = 16, bolder, isPrice }: Partial<TextView>) =>
  `${bolder ? 600 : 400} ${fontSize}px ${isPrice ? `"Shop Price", ` : ''}${token('--font')}`

function drawPicture(pen: CanvasRenderingContext2D, view: PictureView, image: HTMLImageElement) {
  const { left, top, width, height, borderRadius = 0, deg = 0, isCover } = view
  if (!width || !height) return
  pen.translate(left + width / 2, top + height / 2)
  pen.rotate((deg * Math.PI) / 180)
  if (borderRadius) {
    pen.beginPath()
    pen.roundRect(-width / 2, -height / 2, width, height, borderRadius)
    pen.clip()
  }
  const { naturalWidth, naturalHeight } = image
  const ratio = Math.min(naturalWidth / width, naturalHeight / height)
  const cutWidth = isCover ? width * ratio : naturalWidth
  const cutHeight = isCover ? height * ratio : naturalHeight
  const cut = [(naturalWidth - cutWidth) / 2, (naturalHeight - cutHeight) / 2, cutWidth, cutHeight] as const
  pen.drawImage(image, ...cut, -width / 2, -height / 2, width, height)
}

function drawRect(pen: CanvasRenderingContext2D, view: RectView) {
  pen.fillStyle = colour(view.background)
  pen.beginPath()
  pen.roundRect(view.left, view.top, view.width, view.height, view.borderRadius ?? 0)
  pen.fill()
}

/** Returns where the text ended, for one that follows on the same line. */
function drawText(pen: CanvasRenderingContext2D, view: TextView, before: { left: number; line: number }) {
  const { content, isNext, textAlign = 'left', fitWidth, textDecoration = 'none', lineHeight = 20 } = view
  let { fontSize = 16 } = view
  pen.font = fontOf(view)
  if (fitWidth) {
    fontSize *= Math.min(1, fitWidth / pen.measureText(content).width)
    pen.font = fontOf({ ...view, fontSize })
  }
  pen.fillStyle = colour(view.color ?? 'black')
  pen.textAlign = textAlign

  const left = isNext ? before.left + view.left : view.left
  // Letters stand at the same height whatever font the phone has: fonts disagree about where their top is.
  let line = isNext ? before.line : view.top + fontSize * 0.88
  let width = 0
  const lines = breakLines(view, (text) => pen.measureText(text).width)
  lines.forEach((text, index) => {
    if (index) line += lineHeight
    width = pen.measureText(text).width
    pen.fillText(text, left, line)
    if (textDecoration === 'none') return
    const start = left - { left: 0, center: width / 2, right: width }[textAlign]
    const height = line - fontSize * (textDecoration === 'underline' ? -0.16 : 0.34)
    pen.fillRect(start - 1, height, width + 3, Math.max(1, fontSize / 16))
  })
  return { left: left + width, line }
}

/** A line ends with the first character that makes it too wide; what the last line cannot hold becomes "...". */
export function breakLines(view: TextView, widthOf: (text: string) => number) {
  const { content, breakWord, width = Infinity, MaxLineNumber = 2 } = view
  if (!breakWord) return [content]
  const lines: string[] = []
  let line = ''
  for (const character of content) {
    // A blank at the break would push the new line to the right.
    if (!line && lines.length && character === ' ') continue
    line += character
    if (widthOf(line) <= width) continue
    if (lines.length + 1 === MaxLineNumber) return [...lines, line.slice(0, -character.length) + '...']
    lines.push(line)
    line = ''
  }
  return line || !lines.length ? [...lines, line] : lines
}
