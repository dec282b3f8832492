/*
 * Paints the new-customer poster on 750 by 1334: coupons in a row, then product tiles, with the
 * sharer and the QR code at the bottom. couponViews and goodsViews get the index of their item and
 * derive the horizontal position from it, so the limits of three and two keep them on the canvas.
 */
import background from '@/static/posters/new-zone.webp'
import type { PaintingView, Sharer } from './painting'
import { whiteWordmarkUrl } from './pictures'
import { priceViews } from './price'
import { box, posterOn, sharerFooter, square, text } from './views'

interface ZoneCoupon {
  discount: string | number
  dec?: string | null
  memo?: string | null
}

interface ZoneGoods {
  /** Image URL. */
  img_url: string
  materTitle: string
  androidPrice: string | number
}

interface ZonePoster {
  coupons: ZoneCoupon[]
  goods: ZoneGoods[]
  sharer: Sharer
  qrCode: string
}

function couponViews({ discount, dec, memo }: ZoneCoupon, index: number): PaintingView[] {
  // The coupons are centred at 153, 375 and 597. At a width of 204 and a step of 222, 18 stays
  // free between them.
  const middle = 153 + 222 * index
  const line = { textAlign: 'center', fitWidth: 184 } as const
  // The dark box comes first because the light one covers its top: they overlap from 600 to 648.
  // The strip that remains, down to 722, carries `memo`.
  return [
    box('#A81020', [middle - 102, 600, 204, 122], 20),
    box('#FFF6E6', [middle - 102, 526, 204, 122], 20),
    text(`￥${discount}`, middle, 546, 50, { ...line, color: 'var(--red)', bolder: true, isPrice: true }),
    text(dec, middle, 607, 24, line),
    text(memo, middle, 667, 34, { ...line, color: '#FFF6DC' }),
  ]
}

function goodsViews({ img_url, materTitle, androidPrice }: ZoneGoods, index: number): PaintingView[] {
  // The tiles start at 30 and 380, which is 13 left of the picture, and are 340 wide, so the gap
  // between them is 10.
  const left = 43 + 350 * index
  return [
    box('#FFFFFF', [left - 13, 904, 340, 178], 20),
    { ...square(img_url, left, 928, 130), borderRadius: 12, isCover: true },
    text(materTitle, left + 142, 932, 24, { breakWord: true, width: 148, lineHeight: 36 }),
    text('新人价', left + 142, 1028, 22, { color: 'var(--red-ink)' }),
    ...priceViews(androidPrice, { left: left + 210, top: 1014, size: 38, color: 'var(--red)', fitWidth: 110 }),
  ]
}

/**
 * Both bars lie 117 from the middle at 375: the left one ends at 258, the right one starts at 492.
 * Without products the heading is left out too.
 */
const goodsHeading = [
  box('#FFF6DC', [208, 826, 50, 4], 2),
  text('新人价好物', 375, 807, 40, { color: '#FFFFFF', bolder: true, textAlign: 'center' }),
  box('#FFF6DC', [492, 826, 50, 4], 2),
]

/** The new-customer zone with its first three coupons and two products. Missing ones leave their place empty. */
export const get_new_ZoneShareFive = ({ coupons, goods, sharer, qrCode }: ZonePoster) =>
  posterOn(background, 750, 1334, [
    { type: 'image', url: whiteWordmarkUrl(), left: 50, top: 64, width: 200, height: 50 },
    square(qrCode, 565, 1152, 140),
    text('长按立即购买', 635, 1298, 23, { bolder: true, textAlign: 'center' }),
    ...coupons.slice(0, 3).flatMap(couponViews),
    ...(goods.length ? goodsHeading : []),
    ...goods.slice(0, 2).flatMap(goodsViews),
    ...sharerFooter(sharer, 1211),
  ])
