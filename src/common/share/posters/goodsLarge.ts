/*
 * Paints three large posters: a product with its price, a product without one, and a private
 * group's code. The first takes its price and label from priceOf and its wording from designs, so
 * it agrees with the small product poster, and lays everything out on 750 by 1290. Its views are
 * stacked: the picture comes first, then the band or badges, then the white panel that covers
 * their lower edge. Texts with isNext continue the text before them and must stay right behind it.
 */
import content from '@/static/posters/content.webp'
import foot from '@/static/posters/foot.svg'
import privateGroup from '@/static/posters/private-group.webp'
import { settings } from '@settings'
import { designs, priceOf, type GoodsPoster } from './goods'
import type { Painting, PaintingView, PosterFacts } from './painting'
import { wordmarkUrl } from './pictures'
import { priceViews } from './price'
import { avatarViews, box, cutAt, posterOn, square, startText, text } from './views'

interface LargeGoodsPoster extends GoodsPoster {
  linePrice: string
  /**
   * Free text that warehouseBadge matches against the names in the settings.
   */
  warehouse?: string
  /** Of a flash sale; `startTime` reads "2026-05-01 10:00". */
  flash?: { is_activity: boolean; startTime: string }
}

const WHITE = '#FFFFFF'
const GREY = { color: 'var(--ink-3)' }

/**
 * The words are centred at 93, half the badge's width of 186, and shrink to 166 to keep 10 free at
 * either side. Warehouse and courier badges share a row, so `left` has to keep them apart: 42 and
 * 522.
 */
const badge = (words: string, left: number, background: string) => [
  box(background, [left, 104, 186, 48], 24),
  text(words, left + 93, 116, 24, { color: WHITE, textAlign: 'center', fitWidth: 166 }),
]

/**
 * The first match wins: a name that begins with `second` or contains 菜鸟 gets the general bonded
 * label, even if it also contains `twelfth`. An unknown or absent warehouse gives an empty list,
 * so the caller can spread the result without a check.
 */
function warehouseBadge(warehouse = '') {
  const { second, twelfth } = settings.bondedWarehouses
  if (warehouse.startsWith(second) || warehouse.includes('菜鸟')) return badge('保税仓发货', 42, 'var(--brand)')
  return warehouse.includes(twelfth) ? badge(`${twelfth}发货`, 42, 'var(--green)') : []
}

/**
 * Reaches from 700 to 820, but the white panel painted later starts at 787 and hides the rest.
 * Texts must therefore end above 787.
 */
const band = (left: string, right: string) => [
  box('var(--red)', [0, 700, 750, 120]),
  text(left, 40, 724, 36, { color: WHITE, bolder: true }),
  text(right, 710, 729, 28, { color: WHITE, textAlign: 'right' }),
]

/** The large twin of the product poster, which also shows the list price and the warehouse. */
export function getGoodsDetailShareCommissionPainting(facts: PosterFacts<LargeGoodsPoster>): Painting {
  const { share_type, info: goods, sharer, qrCode, isFromJd } = facts
  const design = designs[share_type]
  // Set only for a flash sale that has `is_activity`. A start time that is not empty takes the
  // place of the band's second phrase and also changes the label under the price to 惊爆价.
  const start = share_type === '秒杀详情' && goods.flash?.is_activity ? startText(goods.flash.startTime) : ''
  const { price, label, isEstimate } = priceOf(share_type, goods)
  // Follows the price on the same line. It is left out when the price is an estimate after a
  // coupon.
  const struck = { ...GREY, isNext: true, isPrice: true, textDecoration: 'line-through', fitWidth: 130 } as const
  // With a band the picture ends at 74 + 630 = 704, just under the band's top edge at 700. Without
  // one it ends at 824, behind the white panel, so no gap shows in either case.
  const picture: PaintingView = { ...square(goods.goodsImage, 0, 74, 750), height: design ? 630 : 750, isCover: true }
  return {
    width: 750,
    height: 1290,
    views: [
      box(WHITE, [0, 0, 750, 1290]),
      picture,
      ...(design ? band(design.words[0], start || design.words[1]) : warehouseBadge(goods.warehouse)),
      ...(isFromJd ? badge('京东物流', 522, 'var(--red)') : []),
      box('var(--page)', [0, 0, 750, 75]),
      text('推荐官', 46, 25, 26, { ...GREY, bolder: true }),
      text(sharer.nickName, 135, 25, 26, { color: 'var(--brand)', bolder: true, ...cutAt(540) }),

      box(WHITE, [0, 787, 750, 540], 32),
      { type: 'image', url: foot, left: 0, top: 1110, width: 750, height: 180 },
      text(goods.storeName, 40, 826, 32, { bolder: true, breakWord: true, width: 400, lineHeight: 42 }),
      ...priceViews(price, { left: 40, top: 935, size: 80, color: 'var(--red)', fitWidth: 310 }),
      ...(isEstimate ? [] : [text(`￥${goods.linePrice}`, 10, 0, 35, struck)]),
      text(start ? '惊爆价' : label, 44, 1035, 26, { color: 'var(--red-ink)', bolder: true }),
      text('价格具有时效性', 16, 0, 24, { ...GREY, isNext: true }),
      square(qrCode, 503, 822, 200),
      text('长按立即购买', 604, 1033, 28, { textAlign: 'center' }),
      { type: 'image', url: wordmarkUrl(), left: 40, top: 1188, width: 224, height: 56 },
      text(settings.slogan, 710, 1204, 26, { color: 'var(--ink-2)', textAlign: 'right' }),
    ],
  }
}

/** One product without its price. */
export const getCmsDetailShareCommissionPainting = ({
  info: goods,
  sharer,
  qrCode,
}: Omit<PosterFacts<Pick<GoodsPoster, 'goodsImage' | 'storeName'>>, 'share_type'>) =>
  posterOn(content, 750, 1334, [
    ...avatarViews(sharer.avatar, 98, 52, 90, WHITE),
    text(sharer.nickName, 208, 64, 30, { bolder: true, ...cutAt(420) }),
    text('“这里有很多超值宝贝，快来看看！”', 208, 109, 26),
    { ...square(goods.goodsImage, 105, 235, 540), borderRadius: 24, isCover: true },
    text(goods.storeName, 108, 811, 39, { bolder: true, ...cutAt(510) }),
    square(qrCode, 281, 919, 188),
    text('长按立即购买', 375, 1123, 24, { textAlign: 'center' }),
    { type: 'image', url: wordmarkUrl(), left: 275, top: 1236, width: 200, height: 50 },
  ])

/**
 * The white tile leaves a margin of 5 around the code on each side: 245 - 240 and 916 - 911.
 */
export const getPrivateGroupShareCommissionPainting = ({ qrCode }: Pick<PosterFacts, 'qrCode'>) =>
  posterOn(privateGroup, 750, 1334, [box(WHITE, [240, 911, 270, 270], 12), square(qrCode, 245, 916, 260)])
