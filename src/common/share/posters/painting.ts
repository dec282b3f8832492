/**
 * A poster as data: a template builds it and `drawPainting` draws it. Sizes and positions are canvas pixels; later
 * views cover earlier ones. Colours may be tokens: `var(--brand)`.
 */
export interface Painting {
  width: number
  height: number
  views: PaintingView[]
}

export type PaintingView = PictureView | TextView | RectView

interface Placed {
  left: number
  top: number
}

export interface PictureView extends Placed {
  type: 'image'
  url: string
  /** Drawn instead if the image fails to load. */
  substitute?: string
  width: number
  height: number
  /** Half the width makes a square image round. */
  borderRadius?: number
  /** Clockwise rotation around the centre. */
  deg?: number
  /** Crops the image to fill the box instead of stretching it. */
  isCover?: boolean
  /** Shrinks the box around its centre to the image's proportions. */
  isWhole?: boolean
}

export interface RectView extends Placed {
  type: 'rect'
  width: number
  height: number
  background: string
  borderRadius?: number
}

export interface TextView extends Placed {
  type: 'text'
  content: string
  fontSize?: number
  color?: string
  /** Which point of each line is placed at `left`. */
  textAlign?: 'left' | 'center' | 'right'
  bolder?: boolean
  textDecoration?: 'none' | 'underline' | 'line-through'
  /** Uses the price font. */
  isPrice?: boolean
  /** Continues the previous text on the same line; `left` is the gap between them. */
  isNext?: boolean
  /** Wraps at `width`; the last line is cut with "...". */
  breakWord?: boolean
  width?: number
  lineHeight?: number
  MaxLineNumber?: number
  /** A single line whose font shrinks to fit this width, around the middle of the line. */
  fitWidth?: number
}

/** The member who shares the poster. */
export interface Sharer {
  avatar: string
  nickName: string
}

/** A template's input: `info` comes from the page, and `qrCode` is an image URL. */
export interface PosterFacts<Info = undefined> {
  share_type: string
  info: Info
  sharer: Sharer
  qrCode: string
  /** The product ships from the JD warehouse. */
  isFromJd?: boolean
}
