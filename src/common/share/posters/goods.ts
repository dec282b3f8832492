import foot from '@/static/posters/foot.svg'
import { settings } from '@settings'
import type { Painting, PaintingView, PosterFacts } from './painting'
import { wordmarkUrl } from './pictures'
import { priceViews } from './price'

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
const designs: Record<string, { words: [string, string]; label: string } | undefined> = {
  秒杀详情: { words: ['每日特惠抢购', '库存有限，先到先得'], label: '秒杀价' },
  团购商品详情: { words: ['超值团购 击穿底价', '抢到就是赚到'], label: '团购价' },
}

function band([left, right]: [string, string]): PaintingView[] {
  const text = { type: 'text', color: '#FFFFFF' } as const
  return [
    { type: 'rect', left: 0, top: 342, width: 375, height: 56, background: 'var(--red)' },
    { ...text, content: left, left: 22, top: 351, fontSize: 18, bolder: true },
    { ...text, content: right, left: 353, top: 354, fontSize: 13, textAlign: 'right' },
  ]
}

const courierBadge: PaintingView[] = [
  { type: 'rect', left: 262, top: 52, width: 93, height: 24, background: 'var(--red)', borderRadius: 12 },
  { type: 'text', content: '京东物流 包邮', left: 308.5, top: 58, fontSize: 12, color: '#FFFFFF', textAlign: 'center' },
]

/** A poster of one product with its price. */
export function share_good_iamge_app({
  share_type,
  info: goods,
  sharer,
  qrCode,
  isFromJd,
}: PosterFacts<GoodsPoster>): Painting {
  const design = designs[share_type]
  const label = design?.label ?? (goods.isActivityGoods ? '限时特价' : '预估劵后价')
  const price = goods.futurePrice || goods.salesPrice
  const red = 'var(--red-ink)'
  return {
    width: 375,
    height: 645,
    views: [
      { type: 'rect', left: 0, top: 0, width: 375, height: 645, background: '#FFFFFF' },
      // Products are centred in their images; the band must not cover their lower edge.
      {
        type: 'image',
        url: goods.goodsImage,
        left: 0,
        top: 37.5,
        width: 375,
        height: design ? 308 : 360,
        isCover: true,
      },
      ...(design ? band(design.words) : []),
      ...(isFromJd ? courierBadge : []),
      { type: 'rect', left: 0, top: 0, width: 375, height: 37.5, background: 'var(--page)' },
      { type: 'text', content: '推荐官', left: 22, top: 12.5, fontSize: 13, color: 'var(--ink-3)', bolder: true },
      {
        type: 'text',
        content: sharer.nickName,
        left: 66,
        top: 12.5,
        fontSize: 13,
        color: 'var(--brand)',
        bolder: true,
        breakWord: true,
        width: 270,
        MaxLineNumber: 1,
      },

      { type: 'rect', left: 0, top: 382, width: 375, height: 280, background: '#FFFFFF', borderRadius: 16 },
      { type: 'image', url: foot, left: 0, top: 555, width: 375, height: 90 },
      {
        type: 'text',
        content: goods.storeName,
        left: 22,
        top: 417.5,
        fontSize: 16,
        color: 'var(--ink)',
        bolder: true,
        breakWord: true,
        width: 200,
        lineHeight: 23,
        MaxLineNumber: 2,
      },
      ...priceViews(price, { left: 22, top: 473, size: 40, color: 'var(--red)' }),
      { type: 'text', content: label, left: 22, top: 523, fontSize: 13, color: red, bolder: true },
      { type: 'text', content: '价格具有时效性', left: 8, top: 524, fontSize: 12, color: 'var(--ink-3)', isNext: true },
      { type: 'image', url: qrCode, left: 255, top: 417.5, width: 100, height: 100 },
      {
        type: 'text',
        content: '长按立即购买',
        left: 305,
        top: 525,
        fontSize: 14,
        color: 'var(--ink)',
        textAlign: 'center',
      },

      { type: 'image', url: wordmarkUrl(), left: 22, top: 594, width: 112, height: 28 },
      {
        type: 'text',
        content: settings.slogan,
        left: 353,
        top: 602,
        fontSize: 13,
        color: 'var(--ink-2)',
        textAlign: 'right',
      },
    ],
  }
}
