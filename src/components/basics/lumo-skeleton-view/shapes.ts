/** One box of a skeleton. Numbers are rpx; without a width it fills the available space. */
export interface Shape {
  width?: number | string
  height?: number
  corner?: number | string
  /** Top margin. */
  top?: number
  /** Areas are pale and elements darker. Without a fill, the box only lays out its children. */
  fill?: 'area' | 'element'
  children?: Shape[]
  /** Lays the children out in a row, with this `justify-content`. */
  across?: 'flex-start' | 'center' | 'space-between' | 'space-evenly'
  /** As in CSS. */
  padding?: number[]
  gap?: number
}

export const area = (height: number, more?: Shape): Shape => ({ height, fill: 'area', ...more })

export const element = (width: number | string | undefined, height: number, more?: Shape): Shape => ({
  width,
  height,
  corner: 8,
  fill: 'element',
  ...more,
})

export const times = (count: number, ...shapes: Shape[]): Shape[] => Array.from({ length: count }, () => shapes).flat()
