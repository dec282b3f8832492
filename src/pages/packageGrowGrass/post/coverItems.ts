/*
 * Turns the cover records of a curated post into items with one meaning per field, and shows their
 * pictures full-screen. The record's `videoUrl` holds the picture itself when the item is no
 * video, so `showType` decides which address and which pair of sizes are read. A missing address
 * becomes an empty string.
 */
import { previewImages } from '@/common/prompts/previewImages'
import { listOf } from '@/common/values/listOf'
import type { ContentPost, CoverItemRecord } from './calls'

export interface CoverItem {
  id: string
  kind: 'picture' | 'video' | 'unknown'
  /** The picture, or a video's poster. */
  picture: string
  video: string
  /** The picture's size in pixels; 0 if unknown. */
  width: number
  height: number
  code: string
}

/**
 * Drops fractions, so "750.6" gives 750; a missing or unreadable size gives 0.
 */
const pixels = (size: number | string | undefined) => Math.trunc(Number(size)) || 0

export function toCoverItem(record: CoverItemRecord): CoverItem {
  const isVideo = record.showType === 'video'
  return {
    id: String(record.id ?? ''),
    kind: isVideo ? 'video' : record.showType === 'image' ? 'picture' : 'unknown',
    picture: (isVideo ? record.imgUrl : record.videoUrl) ?? '',
    video: (isVideo && record.videoUrl) || '',
    width: pixels(isVideo ? record.imgweight : record.videoImgweight),
    height: pixels(isVideo ? record.imgHeight : record.videoImgHeight),
    code: record.singleCode ?? '',
  }
}

export const coverItemsOf = (post: ContentPost) => listOf(post.coverImageObject).map(toCoverItem)

/** Shows the pictures among `items` full-screen, starting at `item` if it is one. */
export function enlargeItem(items: CoverItem[], item: CoverItem | undefined) {
  const pictures = items.filter(({ kind, picture }) => kind === 'picture' && picture)
  const addresses = pictures.map(({ picture }) => picture)
  // The item is found by identity, so it must come from `items` itself; its index counts pictures
  // alone, without the videos between them.
  if (item && pictures.includes(item)) previewImages(addresses, pictures.indexOf(item))
}
