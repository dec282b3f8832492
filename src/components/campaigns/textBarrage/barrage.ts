export interface Buyer {
  imageUrl: string
  nickName: string
}

export interface Bubble {
  /** Unique, so that the animation restarts when a slot is reused. */
  id: number
  item: Buyer
  /** In rpx: from the top of the band, or from its bottom for rising bubbles. */
  offset: number
  /** Rising bubbles only: about to leave, has left, its slot is free. */
  status?: 'recycle' | 'reset' | 'reuse'
}

const GAP = 48

/** The offset of a crossing bubble, kept apart from the last one's. `random` is between 0 and 1. */
export function crossingOffset(random: number, last: number, minTop = 0, maxTop = 150) {
  const offset = Math.ceil(random * (maxTop - minTop + 1) + minTop)
  if (offset > last) {
    if (offset - last >= 46) return offset
    return maxTop - last > GAP ? last + GAP : last - GAP
  }
  if (last < GAP) return last + GAP
  return last - offset < GAP ? last - GAP : offset
}

/** A new bubble pushes the others up by a track; the uppermost leaves, and its slot is reused two steps later. */
export function rise(bubbles: Bubble[], bubble: Bubble, height: number, maxTop: number): Bubble[] {
  const moved = bubbles.map((old): Bubble => {
    if (old.status === 'reuse') return bubble
    if (old.status === 'reset') return { ...old, offset: 0, status: 'reuse' }
    if (old.status === 'recycle') return { ...old, status: 'reset' }
    const offset = old.offset + height
    return { ...old, offset, status: offset >= maxTop - height ? 'recycle' : undefined }
  })
  return bubbles.length < Math.floor(maxTop / height) + 2 ? [...moved, bubble] : moved
}
