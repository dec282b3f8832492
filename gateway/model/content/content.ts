/*
 * Builds content pages, each a title and a function that returns its floors. `contentPages` maps
 * ids to them, and links made with `contentPage` or `themePage` lead back to such ids. Nothing is
 * built until `floors` is called with a context, so goods, prices and flash sessions follow the
 * shop's state at that moment. Goods are picked by category through `goodsIn` and, where a floor
 * needs the full item, reshaped by `floorGoods`. Banners come from one table that ties a picture
 * to its words and its link.
 */
import type { GoodsSource } from '../../../src/common/goods/goods'
import type { CmsFloor, FlashSession, LinkItem } from '../../../src/components/browsing/content-floors/cmsFloor'
import type { TitleMenuEntry } from '../../../src/pages/tabBar/calls'
import { findCategory, pathOf } from '../../data/categories'
import {
  BARGAINS,
  BESTSELLERS,
  brandPage,
  campaignPage,
  contentPage,
  COUPONS,
  FLASH,
  GROUPS,
  listLink,
  RAFFLE,
} from '../../data/links'
import { makers } from '../../data/makers'
import type { Shop } from '../../kit'
import { timeText } from '../../time'
import { bargainOffers } from '../campaigns/bargains'
import { findGoods, goodsInTurn, type Goods } from '../goods/goods'
import { listItem } from '../goods/listItem'
import { flashSessions } from '../sales/flash'
import { groupGoods } from '../sales/groupCampaigns'

/** What floors are built from: the shop's state, and the origin for picture addresses and links. */
interface Context {
  shop: Shop
  origin: string
}

interface ContentPage {
  title: string
  /**
   * A function rather than a list, because the contents depend on the shop's current state and on
   * the origin of the caller.
   */
  floors: (context: Context) => CmsFloor[]
}

const HOME = '1001'
/** The page whose goods and pictures are mixed into the home tab's first goods tab. */
const CHOICE = '1002'
/**
 * A home page with every kind of floor. `/pages/cms/cms?type=1099` shows those that content pages have too. To see all,
 * make it the first entry of the content service's `titleMenu`.
 */
export const EVERY_FLOOR = '1099'

/**
 * The keys serve as tab titles, page titles and category names at once. `department` looks them up
 * with `findCategory`, so a renamed key must still name a category.
 */
const departments = { 美妆护肤: '1011', 母婴奶粉: '1012', 营养保健: '1013', 家居个护: '1014', 食品酒水: '1015' }

/**
 * The tabs appear in insertion order, with the home page first, because none of the keys looks
 * like an integer; integer-like keys would be moved to the front.
 */
export const titleMenu: TitleMenuEntry[] = Object.entries({ 首页: HOME, ...departments }).map(([title, h5_url]) => ({
  title,
  h5_url,
  bg_image1: '',
  bg_image2: '',
  bg_image3: '',
  bg_color: '#F5F5F5',
}))

const picture = ({ origin }: Context, path: string) => `${origin}/pic/${path}`
/**
 * Goods need at least one picture; the first one represents them on floors.
 */
const pictureOf = (context: Context, goods: Goods) => picture(context, goods.pictures[0]!)

const goodsLink = ({ origin }: Context, { code }: Goods) =>
  `ruzeruzor://${new URL(origin).host}/native?code=${code}&tag=&name=callNativeGoodsDetails&noshare=1&need_login=0`

const goodsIn = ({ shop }: Context, categories: string, count: number) => goodsInTurn(shop, categories, count)

/** Small content pages behind banners: id, title and the categories that the banner names. */
const themes = {
  travel: ['1031', '轻装去旅行', '行李箱 墨镜 防晒霜'],
  gift: ['1032', '送礼有心意', '香水 巧克力 手提包'],
  wine: ['1033', '周末小酌', '红酒 起泡酒'],
  tea: ['1034', '午后茶点', '茶 蜂蜜 坚果'],
  care: ['1035', '居家洗护日', '洗发水 身体乳 牙膏 洗手液 牙刷'],
  food: ['1036', '环球美食季', '咖啡 坚果 巧克力'],
} as const

/**
 * Reads the id from the same tuple that `themePages` uses as its key, so a link and its page
 * cannot drift apart.
 */
const themePage = (name: keyof typeof themes) => contentPage(themes[name][0])

/** By file name: the words on the banner, and the page that has what they promise. */
const banners = {
  'beauty-text': ['全球美妆周', campaignPage('112911')],
  'baby-text': ['母婴好物馆', contentPage(departments.母婴奶粉)],
  'health-text': ['每日营养站', contentPage(departments.营养保健)],
  'food-text': ['环球美食季', themePage('food')],
  'life-text': ['品质生活节', campaignPage('113437')],
  'care-text': ['居家洗护日', themePage('care')],
  'raffle-text': ['0元抽大牌', RAFFLE],
  'half-wine': ['周末小酌', themePage('wine')],
  'half-tea': ['午后茶点', themePage('tea')],
} as const

type Banner = keyof typeof banners

/**
 * The key doubles as the picture's file name, so a new banner needs both a table entry and a
 * picture of that name.
 */
function banner(context: Context, file: Banner) {
  const [title, app_url] = banners[file]
  return { img_url: picture(context, `banner/${file}.webp`), app_url, title }
}

/**
 * Passing undefined as `app_url` selects the banner's usual link, which `department` relies on.
 * The given link must come after the spread, or the one from `banner` would replace it.
 */
const bannerFloor = (context: Context, file: Banner, app_url: string = banners[file][1]): CmsFloor => ({
  template_id: 'new_banner_1image',
  data: [{ ...banner(context, file), app_url, imageHeight: 300 }],
})

/** A floor's goods item: the list fields plus the content service's own. */
function floorGoods(context: Context, goods: Goods) {
  // The list item is spread first so that the content service's fields win where names collide.
  // Note the shift in meaning: `price` is the original price here, and `sale_price` is what the
  // customer pays.
  const item = listItem(context.shop, goods)
  return {
    ...item,
    product_name: item.materTitle,
    price: item.originPrice,
    sale_price: item.salesPrice,
    img_url: pictureOf(context, goods),
    app_url: goodsLink(context, goods),
    categoryID: goods.category.id,
    brand_name: goods.maker.name,
    country_name: goods.maker.country,
    country_image: goods.maker.flag,
  }
}

/**
 * `categories` is a space-separated list such as '精华 面霜 香水', and `count` applies to the whole
 * list, not to each category.
 */
const goodsFloor = (context: Context, categories: string, count: number) =>
  goodsIn(context, categories, count).map((goods) => floorGoods(context, goods))

function slides(context: Context): LinkItem[] {
  const slide = (file: Banner, bg_color: string) => ({ ...banner(context, file), bg_color })
  return [
    slide('beauty-text', '#7C1BFF'),
    slide('baby-text', '#2F6FDE'),
    slide('health-text', '#0A7F52'),
    slide('food-text', '#A8501F'),
    slide('life-text', '#6F45C9'),
    slide('raffle-text', '#7444DE'),
  ]
}

function icons(context: Context): LinkItem[] {
  // The label is sent as both `name` and `title`.
  const icon = (name: string, file: string, app_url: string) => ({
    img_url: picture(context, `icon/${file}.webp`),
    app_url,
    name,
    title: name,
  })
  return [
    icon('领券中心', 'ticket', COUPONS),
    icon('热销榜单', 'trophy', BESTSELLERS),
    icon('种草社区', 'star', '/pages/packageGrowGrass/pages/growGrassIndex'),
    icon('邀请有礼', 'gift', '/pages/couponDeliveryActivity/couponDeliveryActivityList?actCode=ACT01'),
  ]
}

/** The session that runs now and those that follow today. */
const sessions = ({ shop }: Context): FlashSession[] =>
  flashSessions(shop)
    .filter(({ endsAt }) => endsAt > shop.now())
    .slice(0, 6)
    .map(({ startsAt, endsAt, items }) => ({
      startTime: timeText(startsAt),
      endTime: timeText(endsAt),
      itemList: items.map(({ skus: [{ goods, price }], sold }) => ({
        productImg: goods.pictures[0]!,
        price: Number(price),
        orderNum: sold,
        categoryPath: pathOf(goods.category, 'id'),
      })),
    }))

/** Group-buying goods, one per category. */
const groups = (context: Context) =>
  [...new Map(groupGoods(context.shop).map((goods) => [goods.category.name, goods])).values()]
    .slice(0, 8)
    .map((goods) => ({ img_url: pictureOf(context, goods) }))

const flashFloor = (context: Context): CmsFloor => ({
  template_id: 'flash',
  app_url: FLASH,
  data: { flashList: sessions(context) },
})

/**
 * The lowest price is converted to a number, as `sessions` does for flash prices, while
 * `floorGoods` passes prices on as the list item has them.
 */
const groupsAndBargains = (context: Context): CmsFloor => ({
  template_id: 'group_and_kanjia',
  data: {
    groupList: groups(context),
    kanjiaList: bargainOffers(context.shop).map(({ goods, lowestPrice }) => ({
      image: pictureOf(context, goods),
      sale_price: Number(lowestPrice),
    })),
    group_app_url: GROUPS,
    kanjia_app_url: BARGAINS,
  },
})

/**
 * The floor carries no goods itself. `special_id` names the content page that supplies them, so it
 * must be a key of `contentPages`, such as `CHOICE` or '1026'.
 */
const goodsTabs = (special_id: string): CmsFloor => ({
  template_id: 'new_goodstab',
  background_attribute: { color_value: '#7C1BFF' },
  data: [{ title: '精选', subtitle: '猜你喜欢', special_id }],
})

const home = (context: Context): CmsFloor[] => [
  { template_id: 'bg_carousel', data: slides(context) },
  { template_id: 'new_hot_class', data: icons(context) },
  { template_id: 'welfare', data: null },
  flashFloor(context),
  groupsAndBargains(context),
  goodsTabs(CHOICE),
]

/**
 * `slice(1)` drops the first character of the link for `jumpUrl`, unlike the other floors, which
 * use the constant unchanged.
 */
const hotGoods = (context: Context, subTitle: string, category: string) => ({
  imgUrl: '',
  jumpUrl: BESTSELLERS.slice(1),
  subTitle,
  products: goodsIn(context, category, 6).map((goods) => ({
    img_url: pictureOf(context, goods),
    androidPrice: Number(goods.price),
  })),
})

/**
 * Takes the first eight makers in table order, so reordering `makers` changes which brands are
 * shown.
 */
const brands = (context: Context): LinkItem[] =>
  makers.slice(0, 8).map(({ id, name }) => ({
    img_url: picture(context, `brand/${id}.png`),
    app_url: brandPage(id),
    title: name,
  }))

/**
 * Some templates appear twice with different amounts of data: `hotcommodity` has one group of
 * goods the first time and two the second. In `flash_and_group` the sessions sit one level deeper
 * than in `flashFloor`, under a `flashList` inside `flashList`.
 */
const everyFloor = (context: Context): CmsFloor[] => [
  { template_id: 'bg_carousel', data: slides(context) },
  { template_id: 'welfare', data: null },
  { template_id: 'new_hot_class', data: icons(context) },
  flashFloor(context),
  groupsAndBargains(context),
  {
    template_id: 'flash_and_group',
    data: {
      flashList: { flashList: sessions(context) },
      groupList: groups(context),
      flash_sort: 1,
      group_sort: 2,
      flash_app_url: FLASH,
      group_app_url: GROUPS,
    },
  },
  {
    template_id: 'flip_single_group_product_one',
    data: goodsIn(context, '美妆护肤', 13).map((goods) => ({
      img_url: pictureOf(context, goods),
      app_url: goodsLink(context, goods),
      brand_name: goods.maker.name,
      salesPrice: Number(goods.price),
    })),
  },
  {
    template_id: 'new_more_image',
    title: '品质生活节',
    img_url: picture(context, 'banner/life-text.webp'),
    imageHeight: 300,
    protocolList: [{ app_url: campaignPage('113437') }, { app_url: listLink('轻奢名品') }],
    data: null,
  },
  bannerFloor(context, 'care-text'),
  { template_id: 'new_banner_2image', data: [banner(context, 'half-wine'), banner(context, 'half-tea')] },
  { template_id: 'new_carousel', data: [banner(context, 'food-text'), banner(context, 'health-text')] },
  { template_id: 'new_hot_brand', title: '热门品牌', data: brands(context) },
  {
    template_id: 'new_special_camp',
    data: [
      {
        img_url: picture(context, 'banner/campaign-beauty.webp'),
        app_url: contentPage(departments.美妆护肤),
        products: goodsIn(context, '精华 面霜 香水', 8).map((goods) => {
          // Only these five fields are passed on; the rest of the list item is left out.
          const { img_url, product_name, price, sale_price, app_url } = floorGoods(context, goods)
          // Goods without an original price repeat the sale price, so that `price` is filled in
          // for them too.
          return { img_url, product_name, price: price ?? sale_price, sale_price, app_url }
        }),
      },
    ],
  },
  { template_id: 'hotcommodity', data: [hotGoods(context, '大家都在买', '营养保健')] },
  {
    template_id: 'hotcommodity',
    data: [hotGoods(context, '品质生活', '家居个护'), hotGoods(context, '今日美味', '食品酒水')],
  },
  { template_id: 'new_hot_group_product', title: '人气推荐', data: goodsFloor(context, '母婴奶粉', 3) },
  { template_id: 'new_like_group_product_one', data: goodsFloor(context, '营养保健', 2) },
  { template_id: 'new_like_group_product_two', title_string: '精选好物', data: goodsFloor(context, '家居个护', 4) },
  // Only the home tab's grid has room for the pictures of its own page.
  goodsTabs('1026'),
]

/** Goods of all its categories below a banner. A department's own banner leads on to its whole list. */
const department = (name: keyof typeof departments, file: Banner): ContentPage => ({
  title: name,
  floors(context) {
    // Leaf categories lie two levels below the department. Their names are joined with spaces
    // below, the form in which `goodsFloor` takes its categories.
    const categories = findCategory(name)!.children.flatMap(({ children }) => children.map((leaf) => leaf.name))
    const goods = goodsFloor(context, categories.join(' '), 24)
    // True when the banner would lead to the very page it stands on. 'baby-text' on 母婴奶粉 links to
    // page 1012 itself, so it gets the department's list instead; 'beauty-text' on 美妆护肤 links to a
    // campaign and keeps that link.
    const isOwnBanner = banners[file][1] === contentPage(departments[name])
    return [
      bannerFloor(context, file, isOwnBanner ? listLink(name) : undefined),
      { template_id: 'new_hot_group_product', title: '本周热销', data: goods.slice(0, 4) },
      { template_id: 'new_like_group_product_two', title_string: '全部好物', data: goods.slice(4) },
    ]
  },
})

/**
 * Keyed by page id, not by theme name, so that the result can be spread into `contentPages`. An id
 * that also appears there before the spread would be replaced by the theme.
 */
const themePages = Object.fromEntries(
  Object.values(themes).map(([id, title, categories]): [string, ContentPage] => [
    id,
    {
      title,
      floors: (context) => [
        {
          template_id: 'new_like_group_product_two',
          title_string: '精选好物',
          data: goodsFloor(context, categories, 16),
        },
      ],
    },
  ]),
)

/** Goods, and pictures whose title is their position in the list. */
function choice(context: Context): GoodsSource[] {
  const tile = (name: 'travel' | 'gift', position: number) => ({
    img_url: picture(context, `banner/tile-${name}.webp`),
    location: 'home',
    title: String(position),
    h5_url: themePage(name),
  })
  // These codes must stay in the goods data: the `!` below only silences the compiler and checks
  // nothing.
  const codes = ['S654000191586', 'S795000152886', 'S703000053357']
  return [
    ...codes.map((code) => floorGoods(context, findGoods(context.shop, code)!)),
    tile('travel', 4),
    tile('gift', 11),
  ]
}

/**
 * Takes a function instead of finished goods, because the pages are declared when the module loads
 * and no shop is at hand then.
 */
const goodsPage = (title: string, goods: (context: Context) => GoodsSource[]): ContentPage => ({
  title,
  floors: (context) => [{ template_id: 'new_like_group_product_one', data: goods(context) }],
})

/**
 * Each entry below sets either `page` or `search`. `isPictures` has to agree with the kind of page
 * named: 1025 and 1027 consist of banners, 1026 of goods.
 */
interface Source {
  page?: string
  isPictures?: boolean
  search?: string
}

/** A class zone with all three sources: the search, a content page's goods and a content page's pictures. */
const supermarket = (context: Context): CmsFloor[] => {
  // The source that is not used becomes an empty string. The search '新品' fills `interface_url` and
  // leaves `special_id` empty, while page '1025' does the reverse and, with `isPictures`, has the
  // data type 'image'.
  const entry = (title: string, layout: 'one_column' | 'two_column', source: Source) => ({
    title,
    subtitle: title,
    data_layout: layout,
    data_type: source.isPictures ? ('image' as const) : ('goods' as const),
    special_id: source.page ?? '',
    interface_url: source.search ?? '',
  })
  return [
    bannerFloor(context, 'life-text'),
    { template_id: 'goodthing_default', data: goodsFloor(context, '食品酒水', 9) },
    {
      template_id: 'new_goodstab_left',
      background_attribute: { bg_color_value: '#CF3B28' },
      data: [
        entry('新品', 'two_column', { search: '新品' }),
        entry('面部护理', 'one_column', { search: '面部护理' }),
        entry('精选专区', 'two_column', { page: '1025', isPictures: true }),
        entry('食品酒水', 'two_column', { search: '食品酒水' }),
        entry('生活节', 'one_column', { page: '1027', isPictures: true }),
        entry('居家好物', 'one_column', { page: '1026' }),
      ],
    },
  ]
}

const bannerPage = (title: string, files: Banner[]): ContentPage => ({
  title,
  // All banners share one floor, even if there are more than two. The link is sent twice, as
  // `app_url` from `banner` and as `h5_url`, the field that the picture tiles in `choice` use as
  // well.
  floors: (context) => [
    {
      template_id: 'new_banner_2image',
      data: files.map((file) => ({ ...banner(context, file), h5_url: banners[file][1] })),
    },
  ],
})

/** Content pages by id. Screens and links refer to these ids. */
export const contentPages: Record<string, ContentPage> = {
  [HOME]: { title: '首页', floors: home },
  [EVERY_FLOOR]: { title: '首页', floors: everyFloor },
  [CHOICE]: goodsPage('精选', choice),
  1011: department('美妆护肤', 'beauty-text'),
  1012: department('母婴奶粉', 'baby-text'),
  1013: department('营养保健', 'health-text'),
  1014: department('家居个护', 'life-text'),
  1015: department('食品酒水', 'food-text'),
  1024: { title: '生活超市', floors: supermarket },
  1025: bannerPage('精选专区', ['half-wine', 'half-tea']),
  1026: goodsPage('居家好物', (context) => goodsFloor(context, '家居个护', 5)),
  1027: bannerPage('生活节', ['care-text', 'health-text']),
  ...themePages,
  1046: goodsPage('购物卡精选', (context) => goodsFloor(context, '家居个护', 6)),
  1048: goodsPage('购物卡推荐', (context) => goodsFloor(context, '美妆护肤', 6)),
}
