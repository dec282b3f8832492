/*
 * Describes campaign pages as lists of keyed blocks. A layout is a function that receives the
 * entry helpers, which supply pictures, products, coupons and links, and arranges their results
 * with `block`. The layouts hold no products or state themselves, only category names, counts and
 * ids, so the same layout can be filled by different entries. Smaller pieces such as the coupon
 * row and the bean gift are reused between pages.
 */
import type { ActivityBlock } from '../../../src/common/campaigns/campaignPage'
import { BARGAINS, BESTSELLERS, campaignPage, contentPage, COUPONS, FLASH, GROUPS, listLink } from '../../data/links'
import { block, type CampaignEntries } from './campaignEntries'

/**
 * The order of the list is the order of the blocks. Null is allowed so that a layout can contain a
 * gap, as `brokenSale` does.
 */
export type Layout = (entries: CampaignEntries) => (ActivityBlock | null)[]

/**
 * Spreads the three coupons, so that each is a value of its own in the block and not one nested
 * array.
 */
const couponRow = ({ coupon }: CampaignEntries) =>
  block('new_coupon_t1_three', ...['30230001', '30230002', '30230003'].map(coupon))

/**
 * Returns a heading and its content as a pair; layouts spread it to keep their own list flat.
 */
const beanGift = ({ heading, picture }: CampaignEntries) => [
  heading('fudou_title', 'beans', '福豆好礼'),
  block('fudou_content', { ...picture('beans', '5福豆'), fudou_type: '1' }),
]

/** Without a category block. Together with `beautyWeek` it has every key. */
export const lifeFestival: Layout = (entries) => {
  // The helpers are taken out of `entries` and called on their own, so they must work without
  // `this`. The whole object is still needed for `couponRow`, `beanGift` and the live entry.
  const { art, cards, coupon, heading, numberedGoods, picture, products } = entries
  // `list` is the text behind the banner's link, while `categories` names the goods shown with it.
  // The two are independent: the home band links to one term and shows goods of three others. The
  // count of 3 matches the three names that each band passes.
  const band = (name: string, title: string, list: string, categories: string) => ({
    ...picture(`band-${name}`, title, listLink(list)),
    ...numberedGoods(categories, 3),
  })
  // Asks for 6 products however many categories are named. Most parts name six, but the wine part
  // names two, so its categories have to yield more than one product each.
  const part = (name: string, title: string, categories: string) => ({
    ...picture(`part-${name}`, title),
    products: products(categories, 6),
  })
  // A heading stands directly before the block it introduces, so the two have to be moved
  // together. Where cards of two sizes are mixed, their numbers add up to what the key says:
  // `tg_five` and `gou_list5` each get two half cards and three third cards. The turning cards ask
  // for 17 products from six categories, far more than one of each.
  return [
    block('clock'),
    couponRow(entries),
    block('new_coupon_t1_one', coupon('30230006')),
    block('header_nav', picture('flash', '限时秒杀', FLASH)),
    heading('c_bit_title', 'top', 'C位好物'),
    block(
      'c_bit_content',
      band('home', '居家香氛馆', '居家生活', '香薰 眼罩 洗手液'),
      band('digital', '数码潮玩馆', '数码影音', '耳机 游戏机 益智玩具'),
      band('luxury', '轻奢名品馆', '轻奢名品', '手提包 手表 墨镜'),
    ),
    heading('good_title', 'featured', '今日主推'),
    block('hiplay_one', picture('banner-scent', '寻香之旅', listLink('香水'))),
    block('good_data', { products: products('行李箱 咖啡 耳机', 3) }),
    block('ms', { ...picture('title-flash', '限时秒杀', FLASH), baokuan_url: art('strip') }),
    ...beanGift(entries),
    heading('hiplay_title', 'play', '嗨玩专区'),
    block('hiplay_one', picture('banner-bargain', '砍价享好礼', BARGAINS)),
    block(
      'hiplay_two',
      picture('entrance-groups', '超值拼团', GROUPS),
      picture('entrance-ranking', '热销榜单', BESTSELLERS),
    ),
    heading('hot_title', 'hot', '热卖榜单'),
    block(
      'hot_makeup',
      part('food', '环球美食', '咖啡 巧克力 坚果 茶 蜂蜜 橄榄油'),
      part('wine', '微醺酒馆', '红酒 起泡酒'),
      part('health', '营养保健', '维生素 鱼油 益生菌 钙片 蛋白粉 护肝片'),
      part('baby', '母婴好物', '一段奶粉 纸尿裤 米粉果泥 奶瓶 益智玩具 三段奶粉'),
      part('home', '居家个护', '洗发水 牙膏 香薰 洗手液 牙刷 宠物粮'),
      part('luxury', '轻奢名品', '手提包 手表 墨镜 运动鞋 钱包 戒指'),
    ),
    heading('bk1_title', 'halls', '主题分会场'),
    block(
      'bk1',
      picture('banner-beauty', '全球美妆周', campaignPage('112911')),
      picture('banner-food', '环球美食馆', contentPage('1015')),
      picture('banner-home', '居家个护馆', contentPage('1014')),
    ),
    heading('tg_title2', 'group', '拼团好价'),
    block('tg_five', ...cards('half', '咖啡 红酒'), ...cards('third', '茶 巧克力 坚果')),
    heading('tunhuo_title2', 'family', '全家囤货'),
    block(
      'tunhuo_data2',
      {
        ...picture('banner-baby', '母婴好物馆', contentPage('1012')),
        products: products('二段奶粉 拉拉裤 米粉果泥', 3),
      },
      { ...picture('banner-health', '营养保健馆', contentPage('1013')), products: products('成人奶粉 钙片 益生菌', 3) },
    ),
    heading('flicker_title', 'turning', '惊喜翻牌'),
    block('flicker_data', { products: products('高跟鞋 游戏机 香水 蜂蜜 眼罩 起泡酒', 17) }),
    heading('discount_title', 'discount', '折扣精选'),
    block('discount_list3', ...cards('half', '手提包 手表 香薰 运动鞋')),
    heading('gou_title', 'must', '必买清单'),
    block('gou_list5', ...cards('half', '耳机 行李箱'), ...cards('third', '蜂蜜 鱼油 维生素')),
    block('cebian_data', picture('side-coupons', '领券', COUPONS), picture('side-flash', '秒杀', FLASH)),
    // A stream that is over: its pop-up stays shut.
    heading('live_title', 'end', '直播'),
    block('live_content', entries.live('1', -24)),
    heading('ewm_title', 'end', '禾岚栖町'),
    block('back', {}),
  ]
}

/**
 * Supplies the category tabs that `lifeFestival` leaves out, and uses the coupons ending in 4 and
 * 5, which that page does not show.
 */
export const beautyWeek: Layout = (entries) => {
  const { brand, cards, coupon, heading, numberedCards, numberedGoods, picture, section } = entries
  // The counts passed to `numberedGoods` equal the number of names in the same call, 8 for the
  // flip cards and 4 for each skincare row, so adding a name means raising the count. The tab
  // sections work differently: their number is larger than the list of names, such as 24 for five
  // categories or 4 for two. Only the first section sets a selection colour.
  return [
    block('clock'),
    block('new_coupon_t1_two', coupon('30230004'), coupon('30230005')),
    block('coupon_t1_one', { ...picture('coupon-45621675', '满88减10元券'), order: '999' }),
    heading('fame_bk_title', 'fame', '口碑爆款'),
    block('fame_bk', ...cards('poster', '香水 精华 面霜 口红 面膜')),
    heading('boutique_flip_title', 'flip', '精品翻翻看'),
    block('boutique_flip_content', {
      ...picture('flip', '人气精品', contentPage('1011')),
      ...numberedGoods('精华 口红 面霜 香水 面膜 防晒霜 眼霜 化妆水', 8),
    }),
    heading('new_coupon_title', 'moreCoupons', '加码神券'),
    couponRow(entries),
    heading('coupon_title2', 'coupons', '领券专区'),
    block(
      'coupon_t2_two',
      picture('entrance-couponCentre', '领券中心', COUPONS),
      picture('entrance-myCoupons', '我的券包', '/pages/newDiscountCoupon/newMyCoupon'),
    ),
    heading('bk_recommend', 'picks', '买手推荐'),
    block(
      'bk_list1',
      picture('banner-night', '夜间修护', listLink('精华')),
      picture('banner-scent', '寻香之旅', listLink('香水')),
    ),
    heading('bk_recommend2', 'skincare', '护肤热卖'),
    block('bk_list2', ...cards('half', '精华 面霜 面膜 化妆水 洁面 眼霜')),
    heading('bk_recommend3', 'makeup', '彩妆香氛'),
    block('bk_list3', ...cards('half', '口红 香水 淡香水 防晒霜')),
    heading('bk_recommend4', 'body', '身体洗护'),
    block('bk_list4', ...cards('half', '身体乳 护手霜 洗发水 精油')),
    heading('tunhuo_title4', 'sets', '成套更省心'),
    block(
      'tunhuo_title4_four',
      { ...picture('row-morning', '晨间护肤四步'), ...numberedGoods('洁面 化妆水 精华 防晒霜', 4) },
      { ...picture('row-night', '晚间修护四步'), ...numberedGoods('面膜 精油 眼霜 面霜', 4) },
    ),
    heading('tunhuo_title', 'stock', '囤货专区'),
    block('hiplay_one', picture('banner-travel', '大牌中小样', listLink('大牌中小样'))),
    heading('brandth_title', 'brands', '品牌特卖'),
    block('brandth_list3', ...['2101', '2102', '2103', '2104', '2109', '2114'].map(brand)),
    heading('category_tab_title', 'categories', '分类逛好物'),
    block('category_tab_images', { title: '精品推荐', ...numberedCards('精华 香水 口红 化妆水 防晒霜 洁面') }),
    block(
      'category_tab_content',
      { ...section('面部护肤', '精华 面霜 化妆水 眼霜 洁面', 24), select_color: '#D91E6B' },
      section('面膜专区', '面膜 面膜旅行装', 6),
      section('彩妆香水', '口红 香水 淡香水', 14),
      section('身体护理', '身体乳 护手霜 精油', 10),
      section('防晒修护', '防晒霜 晒后修护', 6),
      section('男士护理', '男士洁面 男士香水', 4),
      section('大牌小样', '洁面旅行装 精华旅行装 面霜旅行装 香水旅行装 口红旅行装 眼霜旅行装', 12),
    ),
  ]
}

/** Coupons and a few products. */
export const shortSale =
  (categories: string): Layout =>
  (entries) => [
    block('clock'),
    couponRow(entries),
    block('good_data', { products: entries.products(categories, 4) }),
    block('back', {}),
  ]

/**
 * Has neither a clock nor a closing block. The gift comes first as two blocks, then one block with
 * two tab sections, which makes three in all.
 */
export const beanDay: Layout = (entries) => [
  ...beanGift(entries),
  block(
    'category_tab_content',
    entries.section('零食冲饮', '坚果 蜂蜜 巧克力 茶', 8),
    entries.section('酒水', '酒水', 6),
  ),
]

/**
 * `shortSale` is called twice in a row: the categories give a layout, and the entries then give
 * its blocks. Spreading them puts the live block before the clock, coupons, products and closing
 * block, five in all. The stream's offset is -1, against -24 for the finished one in
 * `lifeFestival`.
 */
export const liveSale: Layout = (entries) => [
  block('live_content', entries.live('3', -1)),
  ...shortSale('香水 面膜 巧克力 益智玩具')(entries),
]

/**
 * Both parts ask for 9 products from three categories. They are written out here because the
 * `part` helper of `lifeFestival` is local to it and fixed at 6.
 */
export const cardGoods: Layout = ({ heading, picture, products }) => [
  heading('hot_title', 'hot', '热卖榜单'),
  block(
    'hot_makeup',
    { ...picture('part-home', '居家个护'), products: products('洗发水 牙膏 香薰', 9) },
    { ...picture('part-food', '环球美食'), products: products('咖啡 巧克力 坚果', 9) },
  ),
  block('back', {}),
]

/** Malformed blocks, as careless editing produces them, between valid ones. */
export const brokenSale: Layout = (entries) => [
  null,
  { key: 'bk_list2', value: null },
  { key: 'header_cat', value: [entries.picture('flash', '限时秒杀')] },
  couponRow(entries),
  { key: 'hot_makeup', value: [null, { title: '空楼层', products: null }] },
  block('bk_recommend', { image_url: '' }),
  block('bk_list3', { url: FLASH }, ...entries.cards('half', '手表 手提包')),
  block('good_data'),
  block('back', {}),
]
