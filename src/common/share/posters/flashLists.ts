import background from '@/static/posters/flash.webp'
import { settings } from '@settings'
import type { Painting, PaintingView, PosterFacts, Sharer } from './painting'
import { whiteWordmarkUrl } from './pictures'
import { posterPriceText, priceViews } from './price'

interface FlashGoods {
  /** Image URL. */
  shareImage: string
  salesPrice: string
  linePrice: string
}

export interface FlashList {
  /** The session's title. */
  title: string
  value: FlashGoods[]
  /** Such as "2026-05-01 10:00:00". */
  startDate?: string
}

const white = { type: 'text', color: '#FFFFFF' } as const
const tile = { type: 'rect', background: '#FFFFFF', borderRadius: 20 } as const

/** The shared layout: the sharer above the heading, and the shop's name in the footer. */
const frame = ({ avatar, nickName }: Sharer, title: string): PaintingView[] => [
  { type: 'image', url: background, left: 0, top: 0, width: 750, height: 1381 },
  { ...tile, left: 40, top: 32, width: 670, height: 130, borderRadius: 65 },
  { type: 'image', url: avatar, left: 60, top: 52, width: 90, height: 90, borderRadius: 45, isCover: true },
  {
    type: 'text',
    content: nickName,
    left: 174,
    top: 60,
    fontSize: 30,
    color: 'var(--ink-2)',
    bolder: true,
    breakWord: true,
    width: 440,
    MaxLineNumber: 1,
  },
  {
    type: 'text',
    content: '“这里有很多超值宝贝，快来看看！”',
    left: 162,
    top: 105,
    fontSize: 26,
    color: 'var(--ink-3)',
  },
  { ...white, content: '每日特惠抢购', left: 375, top: 190, fontSize: 52, bolder: true, textAlign: 'center' },
  { ...white, content: title, left: 375, top: 258, fontSize: 24, textAlign: 'center', fitWidth: 690 },
  { type: 'image', url: whiteWordmarkUrl(), left: 40, top: 1286, width: 200, height: 50 },
  { ...white, content: settings.slogan, left: 710, top: 1299, fontSize: 26, textAlign: 'right' },
]

/** A QR code on a white tile, with a caption. */
const codeTile = (qrCode: string, left: number, top: number): PaintingView[] => [
  { ...tile, left: left - 6, top: top - 10, width: 204, height: 250 },
  { type: 'image', url: qrCode, left, top, width: 192, height: 192 },
  {
    type: 'text',
    content: '长按立即购买',
    left: left + 96,
    top: top + 202,
    fontSize: 24,
    color: 'var(--ink-2)',
    textAlign: 'center',
  },
]

function goodsTile(
  { shareImage, salesPrice, linePrice }: FlashGoods,
  box: [number, number, number, number],
  size = 36,
) {
  const [left, top, width, height] = box
  const small = Math.max(20, size * 0.48)
  const views: PaintingView[] = [
    { ...tile, left, top, width, height },
    { type: 'image', url: shareImage, left, top, width, height, borderRadius: 20, isCover: true },
    { ...white, content: '秒杀价', left: left + 4, top: top + height + 10, fontSize: small, bolder: true },
    {
      ...white,
      content: `￥${posterPriceText(linePrice)}`,
      left: 10,
      top: 0,
      fontSize: small,
      isPrice: true,
      isNext: true,
      textDecoration: 'line-through',
    },
    ...priceViews(salesPrice, { left: left + 2, top: top + height + 10 + small * 1.2, size, color: '#FFFFFF' }),
  ]
  return views
}

/** Up to eight products of a session around the QR code. */
export function getMSSharePainting({ info, sharer, qrCode }: PosterFacts<FlashList>): Painting {
  const goods = info.value.slice(0, 8).flatMap((item, index) => {
    const cell = index < 4 ? index : index + 1
    const picture = { ...item, shareImage: `${item.shareImage}?x-oss-process=style/300X300` }
    return goodsTile(picture, [49 + 229 * (cell % 3), 318 + 312 * Math.floor(cell / 3), 192, 196])
  })
  return {
    width: 750,
    height: 1381,
    views: [...frame(sharer, info.title), ...goods, ...codeTile(qrCode, 278, 650)],
  }
}

/** One large and four small products of an upcoming campaign. */
export function get_wednesday_share({ info, sharer, qrCode }: PosterFacts<FlashList>): Painting {
  const [, month, day, time] = /^\d+-(\d+)-(\d+) (\d+:\d+)/.exec(info.startDate ?? '') ?? []
  const start: PaintingView[] = [
    { type: 'rect', left: 60, top: 356, width: 300, height: 44, background: 'var(--red)', borderRadius: 20 },
    {
      ...white,
      content: `${month}月${day}日 ${time} 即时开抢`,
      left: 210,
      top: 366,
      fontSize: 24,
      textAlign: 'center',
    },
  ]
  const boxes: [number, number, number, number][] = [
    [60, 356, 402, 430],
    [508, 356, 190, 200],
    [508, 640, 190, 200],
    [60, 924, 190, 200],
    [278, 924, 190, 200],
  ]
  const goods = boxes.flatMap((box, index) =>
    info.value[index] ? goodsTile(info.value[index], box, index ? 36 : 56) : [],
  )
  return {
    width: 750,
    height: 1381,
    views: [...frame(sharer, info.title), ...goods, ...(month ? start : []), ...codeTile(qrCode, 507, 944)],
  }
}
