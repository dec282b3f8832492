/*
 * Lays out posters 380 wide whose height grows with the number of products. longPainting picks a
 * builder by `share_type`; the builder makes one list of views per product, relative to the card's
 * corner, and describes the grid. frame then works out the height, paints background, banner and
 * footer, and moves each card to its cell.
 */
import type { PosterGoods } from '@/common/goods/detailRecords'
import { changeUrl } from '@/common/values/secureAddress'
import { posterColors } from '../posterColor'
import { PRICE_NOTE } from '../posterGoods'
import { campaignCard, distributorCard, pictureCard, type CampaignGoods } from './longCards'
import type { Painting, PaintingView } from './painting'
import { box, square, text } from './views'

// Long posters: a banner, a grid of products and a QR code.

export interface TemplateContent {
  /**
   * May be a colour name, a hex value or no colour at all; posterColors turns it into a background
   * and a text colour that can be read on it.
   */
  special_bg_color: string
  special_banner_img: string
}

interface Listing<Entry> {
  id: string
  tmpl_content?: Partial<TemplateContent> | null
  poster_list: Entry[]
}

/**
 * `share_type` tells the members of the union apart. Here it is absent, which sends the poster to
 * the default branch of longPainting.
 */
export type DistributorPoster = Listing<PosterGoods> & { share_type?: undefined; jump_link: string }
/** The heights are those of the list's pictures at a width of 370 and of 170. */
type PictureColumn = Listing<{ image_url: string }> & { share_type: 'list1'; banner_img_height_bk_list1: number }
type PicturePairs = Listing<{ image_url: string }> & { share_type: 'list2'; banner_img_height_bk_list2: number }
type CampaignGrid = Listing<CampaignGoods> & { share_type: 'list3' }

/** A distributor's poster, or with `share_type` the list of a campaign page, whose `pageId` is the `id`. */
export type LongPoster = DistributorPoster | PictureColumn | PicturePairs | CampaignGrid

interface Pictures {
  /** The banner's height at a width of 760. */
  bannerHeight: number
  /** An image URL. */
  qrCode: string
}

interface Grid {
  cards: PaintingView[][]
  columns: number
  /** Of the first column. */
  left: number
  /**
   * Card width plus gap, so it must change along with the card: 175 + 10 = 185 for distributors,
   * 116 + 5 = 121 for campaigns.
   */
  columnStep: number
  cardHeight: number
  rowGap: number
}

const WIDTH = 380
/**
 * The code and the texts in footer are placed within this height, so a further line there needs a
 * larger value.
 */
const FOOTER_HEIGHT = 245

function footer(top: number, qrCode: string, color: string): PaintingView[] {
  const style = { textAlign: 'center', bolder: true, color } as const
  return [
    text(PRICE_NOTE, WIDTH / 2, top + 16, 10, style),
    box('#FFFFFF', [128, top + 55, 124, 124], 8),
    square(qrCode, 132, top + 59, 116),
    text('长按图片识别二维码进入专题', WIDTH / 2, top + 191, 12, style),
  ]
}

/** A text that continues another has no position of its own. */
const shifted = (view: PaintingView, x: number, y: number) =>
  view.type === 'text' && view.isNext ? view : { ...view, left: x + view.left, top: y + view.top }

function frame({ tmpl_content }: Listing<unknown>, { bannerHeight, qrCode }: Pictures, grid: Grid): Painting {
  const { cards, columns, left, columnStep, cardHeight, rowGap } = grid
  const { background, color } = posterColors(tmpl_content?.special_bg_color)
  const banner = changeUrl(tmpl_content?.special_banner_img)
  // The banner's height is measured at a width of 760, twice that of the painting. The space is
  // kept even when no banner is drawn.
  const gridTop = bannerHeight / 2
  const rowStep = cardHeight + rowGap
  // Up to two cards in a grid of several columns count as one row without the gap below it, and an
  // empty list still keeps the height of one card. With a card height of 271 and a gap of 10, two
  // cards take 271 and three take 2 * 281 = 562. A short grid reaches 10 into the footer, whose
  // first text starts at 16.
  const isShort = cards.length <= (columns === 1 ? 0 : 2)
  const footerTop = gridTop + (isShort ? cardHeight : rowStep * Math.ceil(cards.length / columns))
  const height = footerTop + FOOTER_HEIGHT

  const views: PaintingView[] = [box(background, [0, 0, WIDTH, height])]
  if (banner) views.push({ type: 'image', url: banner, left: 0, top: 0, width: WIDTH, height: gridTop })
  views.push(...footer(footerTop, qrCode, color))
  // In two columns with steps of 185 and 281, index 3 lands in column 1 of row 1: 11 + 185 = 196
  // from the left and 281 below the first row. The views of a card keep their order, because
  // isNext texts depend on the one before.
  cards.forEach((card, index) => {
    const x = left + columnStep * (index % columns)
    const y = gridTop + 10 + rowStep * Math.floor(index / columns)
    views.push(...card.map((view) => shifted(view, x, y)))
  })
  return { width: WIDTH, height, views }
}

function poster_share_image_two(poster: DistributorPoster, pictures: Pictures) {
  const cards = poster.poster_list.map(distributorCard)
  return frame(poster, pictures, { cards, columns: 2, left: 11, columnStep: 185, cardHeight: 271, rowGap: 10 })
}

function newdouble11_poster_share_image1(poster: PictureColumn, pictures: Pictures) {
  // The list carries one height for all its pictures, so each row is equally high.
  const cardHeight = poster.banner_img_height_bk_list1
  const cards = poster.poster_list.map(({ image_url }) => pictureCard(image_url, 369, cardHeight))
  return frame(poster, pictures, { cards, columns: 1, left: 5, columnStep: 0, cardHeight, rowGap: 5 })
}

function newdouble11_poster_share_image2(poster: PicturePairs, pictures: Pictures) {
  const cardHeight = poster.banner_img_height_bk_list2
  const cards = poster.poster_list.map(({ image_url }) => pictureCard(image_url, 170, cardHeight))
  return frame(poster, pictures, { cards, columns: 2, left: 11, columnStep: 180, cardHeight, rowGap: 10 })
}

function newdouble11_poster_share_image3(poster: CampaignGrid, pictures: Pictures) {
  const cards = poster.poster_list.map(campaignCard)
  return frame(poster, pictures, { cards, columns: 3, left: 11, columnStep: 121, cardHeight: 190, rowGap: 5 })
}

/**
 * An unknown `share_type` at run time is also treated as a distributor's poster.
 */
export function longPainting(poster: LongPoster, pictures: Pictures) {
  switch (poster.share_type) {
    case 'list1':
      return newdouble11_poster_share_image1(poster, pictures)
    case 'list2':
      return newdouble11_poster_share_image2(poster, pictures)
    case 'list3':
      return newdouble11_poster_share_image3(poster, pictures)
    default:
      return poster_share_image_two(poster, pictures)
  }
}
