/** The cover's size in rpx, which is also the unit of everything drawn on it. */
export const COVER = { width: 560, height: 228 }
/** Canvas pixels per rpx. */
const SHARPNESS = 2
/** About 40 px, a fingertip. */
const BRUSH = 76

export interface Point {
  x: number
  y: number
}

export type BrushShape = 'round' | 'square'

function drawWatermark(context: CanvasRenderingContext2D, text: string) {
  context.save()
  context.rotate((-10 * Math.PI) / 180)
  context.font = '22px sans-serif'
  context.fillStyle = '#c5c5c5'
  const step = 2.6 * context.measureText(text).width
  for (let y = 20, shift = 0; y < COVER.height + COVER.width / 5; y += 66, shift = step / 2 - shift) {
    for (let x = -shift; x < COVER.width; x += step) context.fillText(text, x, y)
  }
  context.restore()
}

/** Paints an opaque cover on the canvas, and returns the means to take it off. */
export function paintCover(canvas: HTMLCanvasElement, title: string, watermark: string, shape: BrushShape) {
  const { width, height } = COVER
  canvas.width = width * SHARPNESS
  canvas.height = height * SHARPNESS
  const context = canvas.getContext('2d', { willReadFrequently: true })!
  context.scale(SHARPNESS, SHARPNESS)

  const silver = context.createLinearGradient(0, 0, width, height)
  for (const [index, colour] of ['#d2d2da', '#f0f0f4', '#dddddd', '#c6c6d0'].entries()) {
    silver.addColorStop(index / 3, colour)
  }
  context.fillStyle = silver
  context.fillRect(0, 0, width, height)
  if (watermark) drawWatermark(context, watermark)
  Object.assign(context, { font: 'bold 50px sans-serif', fillStyle: '#6e6e76', textAlign: 'center' })
  context.fillText(title, width / 2, height / 2 + 18)

  Object.assign(context, { globalCompositeOperation: 'destination-out', lineWidth: BRUSH, lineCap: shape })

  return {
    /** A stroke rather than a dot, because a quick finger reports few points. */
    erase(from: Point, to: Point) {
      context.beginPath()
      context.moveTo(from.x, from.y)
      context.lineTo(to.x, to.y)
      context.stroke()
    },

    wipe: () => context.clearRect(0, 0, width, height),

    /** Half of the cleared percentage, with two decimals: a bare card reads "50.00". */
    measure() {
      const { data } = context.getImageData(0, 0, canvas.width, canvas.height)
      let cleared = 0
      for (let alpha = 3; alpha < data.length; alpha += 4) if (data[alpha]! < 128) cleared++
      return ((cleared / (data.length / 2)) * 100).toFixed(2)
    },
  }
}
