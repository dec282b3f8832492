/*
 * Turns category names, coupon codes and maker ids into the picture, goods and coupon entries that
 * campaign blocks hold. The shop and origin are given once and shared by the builders, so callers
 * pass little more than names and counts. Goods, prices and the clock are read from the shop when
 * a builder is called, not when the set of builders is made. `block` then puts finished entries
 * under a key.
 */
import type { ActivityBlock, ConfiguredEntry } from '../../../src/common/campaigns/campaignPage'
import { brandPage, listLink } from '../../data/links'
import { makers } from '../../data/makers'
import { shelves } from '../../data/shelves'
import type { Call } from '../../kit'
import { HOUR, timeText } from '../../time'
import { goodsInTurn, priceOf, type Goods } from '../goods/goods'
import { mainPictureUrl } from '../goods/goodsViews'
import { findBatch } from '../wallet/coupons'

export const block = (key: string, ...value: ConfiguredEntry[]): ActivityBlock => ({ key, value })

/** Builders for the entries of campaign blocks. Pictures are drawn by `scripts/pictures/subjects/campaigns.mjs`. */
export function campaignEntries({ shop, origin }: Pick<Call, 'shop' | 'origin'>) {
  const art = (name: string) => `${origin}/pic/campaign/${name}.webp`
  const photo = (goods: Goods) => mainPictureUrl(origin, goods)
  const picture = (name: string, title: string, url = '') => ({ image_url: art(name), title, url })

  // Flattens the pairs into one entry with keys counted from 1: [a, x] and [b, y] become data1: a,
  // url1: x, data2: b, url2: y.
  const numbered = (pictures: [image: string, url: string][]): ConfiguredEntry =>
    Object.fromEntries(
      pictures.flatMap(([image, url], index) => [
        [`data${index + 1}`, image],
        [`url${index + 1}`, url],
      ]),
    )

  // Names are separated by single spaces, and each must be a key of `shelves`, because reading
  // `.picture` of a missing shelf throws.
  const cards = (size: 'half' | 'third' | 'tall' | 'poster', categories: string) =>
    categories.split(' ').map((name) => picture(`${size}-${shelves[name]!.picture}`, name, listLink(name)))

  return {
    art,
    picture,
    cards,
    heading: (key: string, name: string, title: string) => block(key, picture(`title-${name}`, title)),
    numberedCards: (categories: string) =>
      numbered(cards('tall', categories).map(({ image_url, url }) => [image_url, url])),
    // The url slots hold goods codes here, not list links as in `numberedCards`.
    numberedGoods: (categories: string, count: number) =>
      numbered(goodsInTurn(shop, categories, count).map((goods) => [photo(goods), goods.code])),
    // Passing prices through Number drops trailing zeros, so '59.00' becomes '59' and '59.90'
    // becomes '59.9'.
    products: (categories: string, count: number) =>
      goodsInTurn(shop, categories, count).map((goods) => ({
        code: goods.code,
        image: photo(goods),
        title: goods.title,
        price: String(Number(priceOf(shop, goods))),
        originPrice: String(Number(goods.originPrice)),
      })),
    section: (title: string, categories: string, count: number) => ({
      title,
      idstrs: goodsInTurn(shop, categories, count)
        .map(({ code }) => code)
        .join(),
    }),
    // The code must belong to an existing batch, since destructuring an undefined result throws.
    coupon(code: string) {
      const { from, off } = findBatch(shop, code)!
      return { ...picture(`coupon-${code}`, `满${from}减${off}元券`), coupon_text: code }
    },
    brand: (id: string) => picture(`brand-${id}`, makers.find((maker) => maker.id === id)!.name, brandPage(id)),
    /** A stream of two hours. */
    live: (show_type: string, startsInHours: number) => ({
      ...picture('live', '好物直播间'),
      start_time: timeText(shop.now() + startsInHours * HOUR),
      end_time: timeText(shop.now() + (startsInHours + 2) * HOUR),
      show_type,
    }),
  }
}

export type CampaignEntries = ReturnType<typeof campaignEntries>
