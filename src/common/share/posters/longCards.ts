/*
 * Turns a product into the views of one card: a bare picture, a distributor's card with a price
 * band, or a small campaign card. Each card starts at 0, 0 and is moved into place by the grid.
 * The sizes here and the grid's steps in the long poster must agree: 175 by 271 for distributors
 * and 116 by 190 for campaigns.
 */
import type { PosterGoods } from '@/common/goods/detailRecords'
import { changeUrl } from '@/common/values/secureAddress'
import cart from '@/static/posters/cart.svg'
import { discountOf, priceLabels } from '../posterGoods'
import type { PaintingView } from './painting'
import { posterPriceText } from './price'
import { box, listPicture, square, text } from './views'

// The cards of the long posters. Positions are relative to the card's corner.

const WHITE = '#FFFFFF'
const RED = 'var(--red-ink)'

export function pictureCard(address: string, width: number, height: number): PaintingView[] {
  return [{ ...listPicture(changeUrl(address)), left: 0, top: 0, width, height, borderRadius: 8 }]
}

/** `top` is that of the currency sign. The amount shrinks to fit `fitWidth`. */
function fittedPrice(price: string | number, left: number, top: number, size: number, fitWidth: number, color: string) {
  // The amount continues the currency sign at a distance of 1, so the two views must stay adjacent
  // and in this order.
  const style = { isPrice: true, bolder: true, color }
  return [
    text('￥', left, top, 11, style),
    text(posterPriceText(price), 1, 0, size, { ...style, isNext: true, fitWidth }),
  ]
}

const courierBadge = [
  box(RED, [111, 10, 54, 18], 4),
  text('京东物流', 138, 13.5, 11, { color: WHITE, textAlign: 'center' }),
]

/** The kind of price at the left of the price band, and the saving at its right. */
function savingViews(goods: PosterGoods) {
  // Everything on the right is centred at 140, the middle of the amber box: 117.5 + 45 / 2. A
  // width of 39 leaves 3 free at either side. Without a discount, the general label takes that box
  // and the left of the band stays empty.
  const discount = discountOf(goods)
  const saving = { textAlign: 'center', fitWidth: 39, bolder: true, color: RED } as const
  if (!discount) return [text('特惠价', 140, 238, 12, saving)]
  const oldPrice = `￥${posterPriceText(goods.commodity_old_price)}`
  return [
    text(priceLabels[goods.commodity_tpye] ?? '特惠价', 15, 239.5, 11, { color: WHITE }),
    text(discount, 140, 232.5, 12, { ...saving, color: 'var(--amber-ink)' }),
    text(oldPrice, 140, 246, 10, { ...saving, isPrice: true, textDecoration: 'line-through' }),
  ]
}

/**
 * The red band has to come before the amber box, and both before the prices, which would otherwise
 * be hidden.
 */
export const distributorCard = (goods: PosterGoods): PaintingView[] => [
  box(WHITE, [0, 0, 175, 271], 8),
  ...pictureCard(goods.commodity_iamge, 175, 174),
  ...(goods.commodity_is_JD === 'Y' ? courierBadge : []),
  text(goods.commodity_name, 9, 184, 14, { breakWord: true, width: 140 }),
  box(RED, [9, 229, 155, 31], 6),
  box('var(--amber-soft)', [117.5, 230.5, 45, 28], 4.5),
  ...fittedPrice(goods.commodity_price, 50, 240.5, 18, 56, WHITE),
  ...savingViews(goods),
]

export interface CampaignGoods {
  image: string
  title: string
  price: string | number
}

/**
 * Two title lines of 18 end at 124 + 36 = 160, above the price at 171.
 */
export const campaignCard = (goods: CampaignGoods): PaintingView[] => [
  box(WHITE, [0, 0, 116, 190], 8),
  ...pictureCard(goods.image, 116, 116),
  text(goods.title, 5, 124, 12, { breakWord: true, width: 95, lineHeight: 18 }),
  ...fittedPrice(goods.price, 5, 171, 16, 70, RED),
  square(cart, 90, 164, 20),
]
