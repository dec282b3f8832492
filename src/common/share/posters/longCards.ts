import cart from '@/static/posters/cart.svg'
import { changeUrl } from '@/common/base/formatString'
import type { PosterGoods } from '@/common/goods/detailRecords'
import { discountOf, priceLabels } from '../posterGoods'
import type { PaintingView } from './painting'
import { posterPriceText } from './price'

// The cards of the long posters. Positions are relative to the card's corner.

const WHITE = '#FFFFFF'
const RED = 'var(--red-ink)'
const title = { type: 'text', color: 'var(--ink)', breakWord: true, lineHeight: 20 } as const
const amount = { type: 'text', isPrice: true, bolder: true } as const

export function pictureCard(address: string, width: number, height: number): PaintingView[] {
  return [{ type: 'image', url: changeUrl(address), left: 0, top: 0, width, height, borderRadius: 8, isCover: true }]
}

const whiteCard = (width: number, height: number): PaintingView => ({
  type: 'rect',
  left: 0,
  top: 0,
  width,
  height,
  background: WHITE,
  borderRadius: 8,
})

const courierBadge: PaintingView[] = [
  { type: 'rect', left: 111, top: 10, width: 54, height: 18, background: RED, borderRadius: 4 },
  { type: 'text', content: '京东物流', left: 138, top: 13.5, fontSize: 11, color: WHITE, textAlign: 'center' },
]

/** The kind of price at the left of the price band, and the saving at its right. */
function savingViews(goods: PosterGoods): PaintingView[] {
  const discount = discountOf(goods)
  const right = { type: 'text', left: 140, textAlign: 'center', fitWidth: 39, bolder: true, color: RED } as const
  if (!discount) return [{ ...right, content: '特惠价', top: 238, fontSize: 12 }]
  const label = priceLabels[goods.commodity_tpye] ?? '特惠价'
  const oldPrice = `￥${posterPriceText(goods.commodity_old_price)}`
  return [
    { type: 'text', content: label, left: 15, top: 239.5, fontSize: 11, color: WHITE },
    { ...right, content: discount, top: 232.5, fontSize: 12, color: 'var(--amber-ink)' },
    { ...right, content: oldPrice, top: 246, fontSize: 10, isPrice: true, textDecoration: 'line-through' },
  ]
}

export function distributorCard(goods: PosterGoods): PaintingView[] {
  const price = posterPriceText(goods.commodity_price)
  return [
    whiteCard(175, 271),
    ...pictureCard(goods.commodity_iamge, 175, 174),
    ...(goods.commodity_is_JD === 'Y' ? courierBadge : []),
    { ...title, content: goods.commodity_name, left: 9, top: 184, fontSize: 14, width: 140 },
    { type: 'rect', left: 9, top: 229, width: 155, height: 31, background: RED, borderRadius: 6 },
    {
      type: 'rect',
      left: 117.5,
      top: 230.5,
      width: 45,
      height: 28,
      background: 'var(--amber-soft)',
      borderRadius: 4.5,
    },
    { ...amount, content: '￥', left: 50, top: 240.5, fontSize: 11, color: WHITE },
    { ...amount, content: price, left: 1, top: 0, isNext: true, fontSize: 18, fitWidth: 56, color: WHITE },
    ...savingViews(goods),
  ]
}

export interface CampaignGoods {
  image: string
  title: string
  price: string | number
}

export function campaignCard(goods: CampaignGoods): PaintingView[] {
  const price = posterPriceText(goods.price)
  return [
    whiteCard(116, 190),
    ...pictureCard(goods.image, 116, 116),
    { ...title, content: goods.title, left: 5, top: 124, fontSize: 12, width: 95, lineHeight: 18 },
    { ...amount, content: '￥', left: 5, top: 171, fontSize: 11, color: RED },
    { ...amount, content: price, left: 1, top: 0, isNext: true, fontSize: 16, fitWidth: 70, color: RED },
    { type: 'image', url: cart, left: 90, top: 164, width: 20, height: 20 },
  ]
}
