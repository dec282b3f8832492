import foot from '@/static/posters/foot.svg'
import { settings } from '@settings'
import type { Painting, PosterFacts } from './painting'
import { wordmarkUrl } from './pictures'
import { priceViews } from './price'
import { box, cutAt, square, text } from './views'

export interface GoodsPoster {
  goodsImage: string
  /** The product's title. */
  storeName: string
  salesPrice: string
  /** The price after the best coupon, when there is one. */
  futurePrice?: string
  isActivityGoods?: boolean
}

/** The texts of each share type: above the product image and beside the price. */
export const designs: Record<string, { words: [string, string]; label: string } | undefined> = {
  秒杀详情: { words: ['每日特惠抢购', '库存有限，先到先得'], label: '秒杀价' },
  团购商品详情: { words: ['超值团购 击穿底价', '抢到就是赚到'], label: '团购价' },
}

/** Only a product's own page promises the price after a coupon: groups and flash sales have their own. */
export function priceOf(share_type: string, goods: GoodsPoster) {
  const { futurePrice, isActivityGoods }: Partial<GoodsPoster> = share_type === '商品详情' ? goods : {}
  return {
    price: futurePrice || goods.salesPrice,
    label: designs[share_type]?.label ?? (isActivityGoods ? '限时特价' : '预估劵后价'),
    isEstimate: Boolean(futurePrice),
  }
}

const WHITE = '#FFFFFF'

const band = ([left, right]: [string, string]) => [
  box('var(--red)', [0, 342, 375, 56]),
  text(left, 22, 351, 18, { color: WHITE, bolder: true }),
  text(right, 353, 354, 13, { color: WHITE, textAlign: 'right' }),
]

const courierBadge = [
  box('var(--red)', [262, 52, 93, 24], 12),
  text('京东物流', 308.5, 58, 12, { color: WHITE, textAlign: 'center' }),
]

/** A poster of one product with its price. */
export function share_good_iamge_app(facts: PosterFacts<GoodsPoster>): Painting {
  const { share_type, info: goods, sharer, qrCode, isFromJd } = facts
  const design = designs[share_type]
  const { price, label } = priceOf(share_type, goods)
  return {
    width: 375,
    height: 645,
    views: [
      box(WHITE, [0, 0, 375, 645]),
      // Products are centred in their images; the band must not cover their lower edge.
      { ...square(goods.goodsImage, 0, 37.5, 375), height: design ? 308 : 360, isCover: true },
      ...(design ? band(design.words) : []),
      ...(isFromJd ? courierBadge : []),
      box('var(--page)', [0, 0, 375, 37.5]),
      text('推荐官', 22, 12.5, 13, { color: 'var(--ink-3)', bolder: true }),
      text(sharer.nickName, 66, 12.5, 13, { color: 'var(--brand)', bolder: true, ...cutAt(270) }),

      box(WHITE, [0, 382, 375, 280], 16),
      { type: 'image', url: foot, left: 0, top: 555, width: 375, height: 90 },
      text(goods.storeName, 22, 417.5, 16, { bolder: true, breakWord: true, width: 200, lineHeight: 23 }),
      ...priceViews(price, { left: 22, top: 473, size: 40, color: 'var(--red)', fitWidth: 225 }),
      text(label, 22, 523, 13, { color: 'var(--red-ink)', bolder: true }),
      text('价格具有时效性', 8, 524, 12, { color: 'var(--ink-3)', isNext: true }),
      square(qrCode, 255, 417.5, 100),
      text('长按立即购买', 305, 525, 14, { textAlign: 'center' }),

      { type: 'image', url: wordmarkUrl(), left: 22, top: 594, width: 112, height: 28 },
      text(settings.slogan, 353, 602, 13, { color: 'var(--ink-2)', textAlign: 'right' }),
    ],
  }
}
