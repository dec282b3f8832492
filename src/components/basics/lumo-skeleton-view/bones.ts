/** One box of a skeleton. Numbers are rpx; without a width it fills the available space. */
export interface Bone {
  width?: number | string
  height?: number
  corner?: number | string
  /** Top margin. */
  top?: number
  /** Areas are pale and elements darker. Without a fill, the box only lays out its children. */
  ground?: 'area' | 'element'
  holds?: Bone[]
  /** Lays the children out in a row, with this `justify-content`. */
  across?: 'flex-start' | 'center' | 'space-between' | 'space-evenly'
  /** As in CSS. */
  padding?: number[]
  gap?: number
}

export const area = (height: number, more?: Bone): Bone => ({ height, ground: 'area', ...more })

export const element = (width: number | string | undefined, height: number, more?: Bone): Bone => ({
  width,
  height,
  corner: 8,
  ground: 'element',
  ...more,
})

export const times = (count: number, ...bones: Bone[]): Bone[] => Array.from({ length: count }, () => bones).flat()
