export interface Buyer {
  imageUrl: string
  nickName: string
}

export interface Bubble {
  /** New for each bubble, so that its motion begins anew in a place that was used before. */
  id: number
  item: Buyer
  /** In rpx: from the band's top, or above its foot for rising bubbles. */
  offset: number
  /** Of rising bubbles: the next step takes it away, it is away, its place is free. */
  status?: 'recycle' | 'reset' | 'reuse'
}

const GAP = 48

/** Where a crossing bubble runs: kept apart from the last one. `drawn` is a random number from 0 to 1. */
export function crossingOffset(drawn: number, last: number, minTop = 0, maxTop = 150) {
  const offset = Math.ceil(drawn * (maxTop - minTop + 1) + minTop)
  if (offset > last) {
    if (offset - last >= 46) return offset
    return maxTop - last > GAP ? last + GAP : last - GAP
  }
  if (last < GAP) return last + GAP
  return last - offset < GAP ? last - GAP : offset
}

/** A new bubble pushes the others up by a track; the uppermost leaves, and its place is filled two steps later. */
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
