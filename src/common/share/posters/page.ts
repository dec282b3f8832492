/*
 * Paints posters that recommend a page or the whole shop. wordsOf looks up the background and
 * three lines of text by route; the caller adds the page's title, and getTextShare places them
 * above the sharer and the code. The shop's own poster needs no lookup, since it puts the slogan
 * where the title would be.
 */
import brand from '@/static/posters/brand_image_share.webp'
import category from '@/static/posters/category_image_share.webp'
import groups from '@/static/posters/Group_list_image_share.webp'
import top from '@/static/posters/top_image_share.webp'
import { settings } from '@settings'
import type { Painting, PaintingView, PosterFacts } from './painting'
import { wordmarkUrl } from './pictures'
import { posterOn, sharerFooter, square, text } from './views'

/**
 * The second row has no field here, as it is the page's title, placed between `one_row_text` and
 * `three_row_text`.
 */
interface PageWords {
  /** The background image. */
  background: string
  one_row_text: string
  three_row_text: string
  four_row_text: string
}

const toBrand: PageWords = {
  background: brand,
  one_row_text: '刚刚在禾岚栖町看到一个不错的品牌',
  three_row_text: '好东西要一起分享，',
  four_row_text: '快去看看吧!',
}
/**
 * One entry for both bestseller routes, so a change of words reaches the category page and the
 * list alike.
 */
const toBestsellers: PageWords = {
  background: top,
  one_row_text: '我在禾岚栖町给你推荐了热门的',
  three_row_text: `${settings.slogan}， `,
  four_row_text: '快去看看吧！',
}
/**
 * The keys must match the route exactly, without a leading slash or a query. A renamed page
 * silently loses its words and gets the brand background with the title alone.
 */
const words: Record<string, PageWords | undefined> = {
  'pages/cms/cms': {
    background: category,
    one_row_text: '我在禾岚栖町给你推荐了众多',
    three_row_text: `${settings.slogan}， `,
    four_row_text: '快去看看吧！',
  },
  'pages/search/brandPages': toBrand,
  'pages/packageBestseller/pages/bestsellerCategory': toBestsellers,
  'pages/packageBestseller/pages/bestsellerList': toBestsellers,
  'pages/packageGroup/pages/groupListPage': {
    background: groups,
    one_row_text: '我在禾岚栖町给你推荐了',
    three_row_text: '团购期间，优惠多多， ',
    four_row_text: '欲购从速，快去看看吧！',
  },
}

/** The poster texts of a page. Pages without an entry show only their title. */
export const wordsOf = (route: string): PageWords =>
  words[route] ?? { background: brand, one_row_text: '', three_row_text: '', four_row_text: '' }

type TextFacts = Omit<PosterFacts<PageWords & { title: string }>, 'share_type'>

/**
 * A function, so wordmarkUrl is asked for each poster and not once when the module loads.
 */
const wordmark = (): PaintingView => ({ type: 'image', url: wordmarkUrl(), left: 60, top: 96, width: 224, height: 56 })

/** A poster that recommends a whole page, such as a brand or a list. */
export const getTextShare = ({ info, sharer, qrCode }: TextFacts) =>
  posterOn(info.background, 750, 1334, [
    wordmark(),
    text(info.one_row_text, 60, 245, 34, { bolder: true }),
    text(info.title, 60, 300, 80, { bolder: true, fitWidth: 630 }),
    text(info.three_row_text, 60, 460, 34),
    text(info.four_row_text, 60, 520, 34),
    square(qrCode, 555, 1166, 110),
    ...sharerFooter(sharer, 1196),
  ])

/** The same with a caption below the code. */
export function getTextShareFive(facts: TextFacts): Painting {
  // Adds to the painting just built, whose views are a new list on each call, so plain
  // getTextShare posters stay without the caption. It is centred below the code at 555 + 110 / 2 =
  // 610; the code ends at 1276 and the caption starts at 1288.
  const poster = getTextShare(facts)
  poster.views.push(text('长按立即购买', 610, 1288, 24, { bolder: true, textAlign: 'center' }))
  return poster
}

/** Recommends the shop as a whole. */
export const get_invitation_share_image = ({ sharer, qrCode }: Pick<PosterFacts, 'sharer' | 'qrCode'>) =>
  posterOn(category, 750, 1334, [
    wordmark(),
    text(settings.slogan, 60, 300, 80, { bolder: true, fitWidth: 630 }),
    square(qrCode, 565, 1152, 140),
    ...sharerFooter(sharer, 1211),
  ])
