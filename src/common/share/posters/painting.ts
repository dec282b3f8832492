/**
 * A poster as data: templates make it, the canvas drawer draws it. Sizes and places are in pixels of its own canvas,
 * later views cover earlier ones. Colours may name tokens: `var(--brand)`.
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
  width: number
  height: number
  /** Half the width makes a disc of a square picture. */
  borderRadius?: number
  /** Clockwise, about the middle. */
  deg?: number
  /** Fills the box and loses what stands out, instead of being stretched. */
  isCover?: boolean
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
  /** What `left` is to each line. */
  textAlign?: 'left' | 'center' | 'right'
  bolder?: boolean
  textDecoration?: 'none' | 'underline' | 'line-through'
  /** In the font of prices. */
  isPrice?: boolean
  /** Stands behind the text before it, on the same line; `left` is the gap between them. */
  isNext?: boolean
  /** Breaks into lines as soon as one is wider than `width`; the last one ends in "...". */
  breakWord?: boolean
  width?: number
  lineHeight?: number
  MaxLineNumber?: number
  /** One line that becomes smaller rather than wider than this. */
  fitWidth?: number
}

/** Who recommends what is on the poster. */
export interface Sharer {
  avatar: string
  nickName: string
}

/** What a template is given: `info` is what the page tells of itself, `qrCode` the address of a picture. */
export interface PosterFacts<Info = undefined> {
  share_type: string
  info: Info
  sharer: Sharer
  qrCode: string
  /** The goods on the page come from the warehouse with its own couriers. */
  isFromJd?: boolean
}
