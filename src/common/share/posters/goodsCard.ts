/*
 * Paints a 500 by 400 card with the product's picture on the left, its label and prices on the
 * right and two headline rows on top. The page type and the activity flag choose the wording,
 * while the price fields decide whether a struck list price appears.
 */
import background from '@/static/posters/goods-card.webp'
import { settings } from '@settings'
import { designs } from './goods'
import { box, posterOn, square, text } from './views'

interface GoodsCard {
  /** The page type, as in the poster table. */
  share_page: string
  goodsImage: string
  salesPrice: string
  futurePrice?: string
  linePrice: string
  isActivityGoods?: boolean
}

/**
 * The shared designs win, so the activity flag counts only on the plain product page. Any other
 * page falls back to the shop's name and slogan.
 */
function designOf({ share_page, isActivityGoods }: GoodsCard) {
  const design = designs[share_page]
  if (design) return design
  if (share_page === '商品详情' && isActivityGoods) {
    return { words: ['限时低价抢购', '现在下单即享折上折'], label: '限时特价' }
  }
  return { words: ['禾岚栖町', settings.slogan], label: '甄选优品' }
}

/** The picture of a product's link card. It has no QR code. */
export function gzh_share_json(goods: GoodsCard) {
  const { salesPrice, futurePrice, linePrice } = goods
  const { words, label } = designOf(goods)
  const price = futurePrice || salesPrice
  // Compares numbers, not strings: without a coupon price, a sales price of "99.0" and a list
  // price of "99" count as equal, and no struck price is drawn.
  const isReduced = Number(price) !== Number(futurePrice ? salesPrice : linePrice)
  const red = { color: 'var(--red)', isPrice: true }
  const struck = { color: 'var(--ink-3)', isPrice: true, textDecoration: 'line-through', fitWidth: 196 } as const
  return posterOn(background, 500, 400, [
    { ...square(goods.goodsImage, 12, 132, 254), borderRadius: 16, isCover: true },
    ...words.map((line, row) =>
      text(line, 250, 25 + 41 * row, 30, { color: 'var(--brand)', bolder: true, textAlign: 'center', fitWidth: 480 }),
    ),
    box('var(--red-ink)', [280, 142, 106, 32], 16),
    text(label, 333, 148, 20, { color: '#FFFFFF', textAlign: 'center' }),
    text('￥', 278, 197, 29.55, red),
    text(price, 4, 0, 42, { ...red, isNext: true, fitWidth: 176 }),
    ...(isReduced ? [text(`￥${linePrice}`, 278, 241, 26, struck)] : []),
  ])
}
