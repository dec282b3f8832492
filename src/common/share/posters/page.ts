import brand from '@/static/posters/brand_image_share.webp'
import category from '@/static/posters/category_image_share.webp'
import groups from '@/static/posters/Group_list_image_share.webp'
import top from '@/static/posters/top_image_share.webp'
import { settings } from '@settings'
import type { Painting, PaintingView, PosterFacts } from './painting'
import { wordmarkUrl } from './pictures'

export interface PageWords {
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
const toBestsellers: PageWords = {
  background: top,
  one_row_text: '我在禾岚栖町给你推荐了热门的',
  three_row_text: `${settings.slogan}， `,
  four_row_text: '快去看看吧！',
}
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

/** A poster that recommends a whole page, such as a brand or a list. */
export function getTextShareFive({
  info,
  sharer,
  qrCode,
}: Omit<PosterFacts<PageWords & { title: string }>, 'share_type'>): Painting {
  const text = { type: 'text', left: 60, color: 'var(--ink)' } as const
  const rows: PaintingView[] = [
    { ...text, content: info.one_row_text, top: 245, fontSize: 34, bolder: true },
    { ...text, content: info.title, top: 300, fontSize: 80, bolder: true, fitWidth: 630 },
    { ...text, content: info.three_row_text, top: 460, fontSize: 34 },
    { ...text, content: info.four_row_text, top: 520, fontSize: 34 },
  ]
  return {
    width: 750,
    height: 1334,
    views: [
      { type: 'image', url: info.background, left: 0, top: 0, width: 750, height: 1334 },
      { type: 'image', url: wordmarkUrl(), left: 60, top: 96, width: 224, height: 56 },
      ...rows,
      { type: 'image', url: qrCode, left: 555, top: 1166, width: 110, height: 110 },
      { ...text, content: '长按立即购买', left: 610, top: 1288, fontSize: 24, bolder: true, textAlign: 'center' },
      { type: 'rect', left: 56, top: 1192, width: 78, height: 78, background: 'var(--brand-line)', borderRadius: 39 },
      {
        type: 'image',
        url: sharer.avatar,
        left: 60,
        top: 1196,
        width: 70,
        height: 70,
        borderRadius: 35,
        isCover: true,
      },
      { ...text, content: '推荐官', left: 160, top: 1197, fontSize: 26, bolder: true },
      {
        ...text,
        content: sharer.nickName,
        left: 160,
        top: 1239,
        fontSize: 26,
        breakWord: true,
        width: 330,
        MaxLineNumber: 1,
      },
    ],
  }
}
