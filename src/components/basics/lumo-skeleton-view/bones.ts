/** A part of a placeholder. Numbers are rpx; without a width it takes what there is. */
export interface Bone {
  width?: number | string
  height?: number
  corner?: number | string
  /** Room above it. */
  top?: number
  /** Areas are pale, the elements in them darker; without a ground it only arranges what it holds. */
  ground?: 'area' | 'element'
  holds?: Bone[]
  /** Side by side, and how the rest of the width is spent. */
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
