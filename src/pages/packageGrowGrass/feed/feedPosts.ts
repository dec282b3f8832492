/*
 * Turns a post from the server into what a feed card draws, with missing fields replaced by empty
 * values. The boxes of the pictures are worked out here, in rpx, so a card's height can be
 * estimated before it is drawn.
 */
import { uncodeUtf16 } from '@/common/values/formatString'
import { measureClientWidth } from '@/common/values/pictureSize'
import type { ContentPost } from '../post/calls'
import { coverItemsOf, type CoverItem } from '../post/coverItems'
import { likeOf, type Like } from '../post/like'
import { setImgBox, type Box } from '../post/pictureBox'
import { authorOf, type Author } from '../post/posts'

/** A cover item with its box on the card, in rpx. */
type Cell = CoverItem & { box: Box }

export interface FeedPost {
  id: string
  author: Author
  date: string
  text: string
  isPick: boolean
  cells: Cell[]
  link: string
  like: Like
}

const WIDEST = 570
/** The box of a single item without a size, in window pixels. */
const DEFAULT_BOX = { video: { width: 92, height: 92 }, picture: { width: 320, height: 240 } }

/**
 * Gives no cell for an unknown kind or for a picture without an address. In a window 375 pixels
 * wide the ratio is 2, so a picture without a size gets 320 × 240 pixels, which is 640 × 480 rpx,
 * cut to 570 × 480.
 */
function singleCell(item: CoverItem): Cell[] {
  const { kind, picture, width, height } = item
  if (kind === 'unknown' || (kind === 'picture' && !picture)) return []
  const pixelRatio = 750 / measureClientWidth()
  const box = width && height ? setImgBox(width, height, pixelRatio) : DEFAULT_BOX[kind]
  const toRpx = (pixels: number) => Math.min(WIDEST, Math.round(pixels * pixelRatio))
  return [{ ...item, box: { width: toRpx(box.width), height: toRpx(box.height) } }]
}

/**
 * Two and four items stand two to a row (2 × 278 = 556), larger sets three to a row (3 × 184 =
 * 552), both within 570. Of three items, the first is large.
 */
function gridSide(count: number, index: number) {
  if (count === 2 || count === 4) return 278
  return count === 3 && index === 0 ? 376 : 184
}

function cellsOf(items: CoverItem[]): Cell[] {
  if (items.length === 1) return singleCell(items[0]!)
  return items.map((item, index) => {
    const side = gridSide(items.length, index)
    return { ...item, box: { width: side, height: side } }
  })
}

function dateOf(time: string | null | undefined) {
  const numbers = time?.match(/\d+/g) ?? []
  return numbers.length < 3 ? '' : numbers.slice(0, 3).join('-')
}

export const toFeedPost = (post: ContentPost): FeedPost => ({
  id: String(post.id ?? ''),
  author: authorOf(post),
  date: dateOf(post.releaseTimeStr),
  text: uncodeUtf16(post.content),
  isPick: post.isChose === 'Y',
  cells: cellsOf(coverItemsOf(post)),
  link: post.hrefUrl ?? '',
  like: likeOf(post),
})

/** About the height of a post's card in rpx, for cards that haven't been drawn yet. */
export function estimateHeight({ text, cells }: FeedPost) {
  // With 40 characters and five cells: 3 lines and 2 rows, so 220 + 132 + 2 × (184 + 12) = 744.
  // Text counts for four lines at most.
  const rows = cells.length < 4 ? 1 : Math.ceil(cells.length / 3)
  return 220 + 44 * Math.min(4, Math.ceil(text.length / 19)) + rows * ((cells[0]?.box.height ?? 0) + 12)
}
