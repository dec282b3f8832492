/*
 * Builds two flash-sale posters: a session's products around a QR code, and a campaign's large
 * product with four small ones. Both turn products into tiles with goodsTile, add the code from
 * codeTile and pass the views to flashPoster, which sets them on the shared 750 by 1381
 * background. Later views lie over earlier ones, so the order of the lists matters.
 */
import background from '@/static/posters/flash.webp'
import { settings } from '@settings'
import type { PaintingView, PosterFacts, Sharer } from './painting'
import { whiteWordmarkUrl } from './pictures'
import { posterPriceText, priceViews } from './price'
import { avatarViews, box, cutAt, listPicture, posterOn, square, startText, text } from './views'

interface FlashGoods {
  /** Image URL. */
  shareImage: string
  salesPrice: string
  linePrice: string
}

interface FlashList {
  /** The session's title. */
  title: string
  value: FlashGoods[]
  /** Such as "2026-05-01 10:00:00". */
  startDate?: string
}

type Box = [left: number, top: number, width: number, height: number]

const WHITE = '#FFFFFF'
const centred = { color: WHITE, textAlign: 'center' } as const

/** The shared layout: the sharer above the heading, and the shop's name in the footer. */
const flashPoster = ({ avatar, nickName }: Sharer, title: string, views: PaintingView[]) =>
  posterOn(background, 750, 1381, [
    box(WHITE, [40, 32, 670, 130], 65),
    ...avatarViews(avatar, 60, 52, 90, WHITE),
    text(nickName, 174, 60, 30, { color: 'var(--ink-2)', bolder: true, ...cutAt(440) }),
    text('“这里有很多超值宝贝，快来看看！”', 162, 105, 26, { color: 'var(--ink-3)' }),
    text('每日特惠抢购', 375, 190, 52, { ...centred, bolder: true }),
    text(title, 375, 258, 24, { ...centred, fitWidth: 690 }),
    { type: 'image', url: whiteWordmarkUrl(), left: 40, top: 1286, width: 200, height: 50 },
    text(settings.slogan, 710, 1299, 26, { color: WHITE, textAlign: 'right' }),
    ...views,
  ])

/** A QR code on a white tile, with a caption. */
const codeTile = (qrCode: string, left: number, top: number) => [
  box(WHITE, [left - 6, top - 10, 204, 250], 20),
  square(qrCode, left, top, 192),
  text('长按立即购买', left + 96, top + 202, 24, { color: 'var(--ink-2)', textAlign: 'center' }),
]

/**
 * The label and prices hang below `place`, so a layout must leave room under each tile. The struck
 * price has isNext and continues the label; a text put between the two would shift it.
 */
function goodsTile(goods: FlashGoods, place: Box, { size = 36, keepsZeros = false }): PaintingView[] {
  const [left, top, width, height] = place
  // A size of 36 gives 17.28, raised to 20; a size of 56 gives 26.88. With the top at 356 and a
  // height of 200, a tile of size 36 has its label at 566 and its sales price at 590.
  const small = Math.max(20, size * 0.48)
  const labelTop = top + height + 10
  const linePrice = keepsZeros ? goods.linePrice : posterPriceText(goods.linePrice)
  const struck = { color: WHITE, isPrice: true, isNext: true, textDecoration: 'line-through' } as const
  const pricePlace = { left: left + 2, top: labelTop + small * 1.2, size, color: WHITE, fitWidth: width, keepsZeros }
  return [
    box(WHITE, place, 20),
    { ...listPicture(goods.shareImage), left, top, width, height, borderRadius: 20 },
    text('秒杀价', left + 4, labelTop, small, { color: WHITE, bolder: true }),
    text(`￥${linePrice}`, 10, 0, small, struck),
    ...priceViews(goods.salesPrice, pricePlace),
  ]
}

/** Up to eight products of a session around the QR code. */
export function getMSSharePainting({ info, sharer, qrCode }: PosterFacts<FlashList>) {
  const goods = info.value.slice(0, 8).flatMap((item, index) => {
    // Skips cell 4, the middle of the 3 by 3 grid, where the QR code goes. The fifth product,
    // index 4, takes cell 5: left 49 + 229 * 2 = 507, top 318 + 312 = 630.
    const cell = index < 4 ? index : index + 1
    const place: Box = [49 + 229 * (cell % 3), 318 + 312 * Math.floor(cell / 3), 192, 196]
    const shareImage = `${item.shareImage}?x-oss-process=style/300X300`
    return goodsTile({ ...item, shareImage }, place, { keepsZeros: true })
  })
  return flashPoster(sharer, info.title, [...goods, ...codeTile(qrCode, 278, 650)])
}

/**
 * The lower right corner stays free for the QR code. The length of this list also caps the
 * products, which keeps the index lookup within bounds.
 */
const campaignPlaces: Box[] = [
  [60, 356, 402, 430],
  [508, 356, 190, 200],
  [508, 640, 190, 200],
  [60, 924, 190, 200],
  [278, 924, 190, 200],
]

/** One large and four small products of an upcoming campaign. */
export function get_wednesday_share({ info, sharer, qrCode }: PosterFacts<FlashList>) {
  const goods = info.value
    .slice(0, campaignPlaces.length)
    .flatMap((item, index) => goodsTile(item, campaignPlaces[index]!, { size: index ? 36 : 56 }))
  const start = startText(info.startDate)
  // Lies on the top edge of the large picture, so it has to come after the goods. An empty start
  // time leaves it out.
  const startLabel = start ? [box('var(--red)', [60, 356, 300, 44], 20), text(start, 210, 366, 24, centred)] : []
  return flashPoster(sharer, info.title, [...goods, ...startLabel, ...codeTile(qrCode, 507, 944)])
}
