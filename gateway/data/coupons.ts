import type { WarehouseName } from '../model/delivery/warehouses'

/** Days since the stand-in started; both ends are included. */
type Days = [from: number, to: number]

/** Coupons are issued in batches; a member can claim one per batch. */
export interface BatchPlan {
  name: string
  /** An order can use one coupon of each kind. Legacy coupons are 禾岚券, from an older service. */
  kind: 'goods' | 'member' | 'legacy'
  /** The discount in yuan; `from` is the minimum spend on eligible goods. */
  off: string
  from: string
  /** Limits it to categories of any level, brands, product codes or warehouses. Without it, all goods are eligible. */
  goods?: { categories?: string[]; makers?: string[]; codes?: string[]; warehouses?: WarehouseName[] }
  /** The description that shoppers see. */
  text: string
  claim?: Days
  /** Valid between fixed days, or for a period after it was claimed. */
  use?: Days
  lasts?: number
  /** Restricts it to members without orders, or to members with one of these levels. */
  levels?: string[]
  isForNewcomers?: boolean
  /** Shown on the pages of its products. Other batches are reached by links, codes and prizes. */
  isOffered?: boolean
  /** Excludes products with a promotion. */
  isWithoutPromotions?: boolean
  /** Also for goods bought in a group or in a flash sale; member coupons only. */
  isForGroups?: boolean
  isForFlashSales?: boolean
}

const everywhere = { isForGroups: true, isForFlashSales: true }

/** By batch code. Links and pages refer to the codes in the second half. */
export const batches: Record<string, BatchPlan> = {
  '30010001': {
    name: '美妆护肤专享券',
    kind: 'goods',
    off: '50',
    from: '299',
    goods: { categories: ['美妆护肤'] },
    text: '指定美妆护肤商品可用',
    isOffered: true,
  },
  '30010002': {
    name: '母婴奶粉满减券',
    kind: 'goods',
    off: '20',
    from: '199',
    goods: { categories: ['母婴奶粉'], warehouses: ['cainiao'] },
    text: '限宁波保税仓发货的母婴商品',
    isOffered: true,
  },
  '30010003': {
    name: '营养保健焕新券',
    kind: 'goods',
    off: '30',
    from: '199',
    goods: { categories: ['营养保健'] },
    text: '指定营养保健商品可用',
    isOffered: true,
  },
  '30010004': {
    name: '食品酒水尝鲜券',
    kind: 'goods',
    off: '15',
    from: '99',
    goods: { categories: ['食品酒水'] },
    text: '指定食品酒水商品可用',
    isOffered: true,
  },
  '30010005': {
    name: '禾小栖品牌券',
    kind: 'goods',
    off: '8',
    from: '49',
    goods: { makers: ['禾小栖'] },
    text: '仅限禾小栖品牌商品',
    isOffered: true,
  },
  '30010006': {
    name: '全场满减券',
    kind: 'goods',
    off: '5',
    from: '59',
    text: '全场商品可用',
    isOffered: true,
  },
  '30010007': {
    name: '全场满减券',
    kind: 'goods',
    off: '12',
    from: '139',
    text: '全场商品可用',
    isOffered: true,
  },
  '30010008': {
    name: '大额满减券',
    kind: 'goods',
    off: '120',
    from: '999',
    text: '全场商品可用',
    isOffered: true,
  },
  '30010009': {
    name: '香港直邮专享券',
    kind: 'goods',
    off: '66',
    from: '599',
    goods: { warehouses: ['overseas'] },
    text: '限香港直邮仓发货商品',
    levels: ['3'],
    isOffered: true,
  },
  '30010010': {
    name: '周末美妆券',
    kind: 'goods',
    off: '25',
    from: '159',
    goods: { categories: ['美妆护肤'] },
    text: '指定美妆护肤商品可用',
    claim: [-3, 5],
    use: [2, 5],
  },
  '30010011': {
    name: '上月家居个护券',
    kind: 'goods',
    off: '20',
    from: '129',
    goods: { categories: ['家居个护'] },
    text: '指定家居个护商品可用',
    claim: [-40, -10],
    use: [-40, -4],
  },
  '30010012': {
    name: '上月全场满减券',
    kind: 'goods',
    off: '10',
    from: '99',
    text: '全场商品可用',
    claim: [-60, -20],
    use: [-60, -15],
  },
  '30010013': {
    name: '下周上新券',
    kind: 'goods',
    off: '18',
    from: '149',
    text: '全场商品可用',
    claim: [4, 10],
  },

  '30020001': {
    name: '会员日全场通用券',
    kind: 'member',
    off: '20',
    from: '159',
    text: '全场商品可用，特价商品除外',
    isWithoutPromotions: true,
  },
  '30020002': {
    name: '会员生日礼券',
    kind: 'member',
    off: '10',
    from: '99',
    text: '全场商品可用',
    ...everywhere,
    use: [-10, 4],
  },
  '30020003': {
    name: '会员拼团券',
    kind: 'member',
    off: '6',
    from: '49',
    text: '全场商品可用，含拼团商品',
    isForGroups: true,
  },
  '30020004': {
    name: '上季会员券',
    kind: 'member',
    off: '15',
    from: '129',
    text: '全场商品可用',
    claim: [-120, -40],
    use: [-120, -30],
  },
  // The full-reduction strip on product pages and in the cart.
  '30030001': {
    name: '全场满199减10',
    kind: 'member',
    off: '10',
    from: '199',
    text: '全场商品可用',
    isOffered: true,
    ...everywhere,
  },
  '30030002': {
    name: '全场满399减30',
    kind: 'member',
    off: '30',
    from: '399',
    text: '全场商品可用',
    isOffered: true,
    ...everywhere,
  },
  '30030003': { name: '全场满799减80', kind: 'member', off: '80', from: '799', text: '全场商品可用', isOffered: true },
  // Member centre: the monthly coupons and the special-price coupon.
  '30040001': { name: '会员月度券', kind: 'member', off: '10', from: '99', text: '满99元可用', lasts: 7 },
  '30040002': { name: '会员月度券', kind: 'member', off: '20', from: '199', text: '满199元可用', lasts: 7 },
  '30040003': { name: '会员月度券', kind: 'member', off: '50', from: '499', text: '满499元可用', lasts: 7 },
  '30040011': { name: '会员特价券', kind: 'member', off: '20', from: '129', text: '全场商品可用' },
  // Returning customers. Their page offers the last three, and prices its products with the last two.
  '30050001': { name: '老友回馈券', kind: 'goods', off: '15', from: '129', text: '全场商品可用' },
  '30050002': { name: '老友回馈券', kind: 'goods', off: '25', from: '199', text: '全场商品可用' },
  '30050003': { name: '老友回馈券', kind: 'goods', off: '60', from: '499', text: '全场商品可用' },
  '30050004': { name: '老用户专享券', kind: 'goods', off: '45', from: '299', text: '满299元可用' },
  '30050011': { name: '老友特惠券', kind: 'goods', off: '20', from: '99', text: '满99元可用' },
  '30050012': { name: '老友无门槛券', kind: 'goods', off: '5', from: '0', text: '无门槛' },
  // Welfare landing pages.
  '30180001': { name: '会员感恩券', kind: 'goods', off: '30', from: '199', text: '全场商品可用', lasts: 7 },
  '30180002': {
    name: '元气补给券',
    kind: 'goods',
    off: '20',
    from: '129',
    goods: { categories: ['营养保健'] },
    text: '指定营养保健商品可用',
    lasts: 7,
  },
  // The yearly statement.
  '30090001': { name: '年度感恩红包', kind: 'member', off: '30', from: '199', text: '全场商品可用', lasts: 15 },
  // Coupon packs.
  '30060001': { name: '老友见面券', kind: 'member', off: '12', from: '69', text: '全场商品可用', lasts: 7 },
  '30060002': { name: '老友囤货券', kind: 'goods', off: '35', from: '259', text: '全场商品可用', lasts: 7 },
  '30060003': { name: '回购礼券', kind: 'goods', off: '16', from: '119', text: '全场商品可用', lasts: 7 },
  '30060004': { name: '回购加码券', kind: 'member', off: '28', from: '239', text: '全场商品可用', lasts: 7 },
  '30060005': { name: '周末出游券', kind: 'goods', off: '22', from: '169', text: '全场商品可用', lasts: 7 },
  '30060011': { name: '关注有礼券', kind: 'member', off: '8', from: '59', text: '全场商品可用', lasts: 7 },
  '30060012': {
    name: '会员专享礼券',
    kind: 'member',
    off: '30',
    from: '229',
    text: '全场商品可用',
    lasts: 7,
    levels: ['3'],
  },
  // Invitation awards, for launchers and for their helpers.
  '30190001': { name: '全球好物通用券', kind: 'goods', off: '50', from: '299', text: '全场商品可用', lasts: 7 },
  '30190002': { name: '大额囤货神券', kind: 'goods', off: '100', from: '499', text: '全场商品可用', lasts: 7 },
  '30190003': { name: '好友助力券', kind: 'goods', off: '6', from: '69', text: '全场商品可用', lasts: 7 },
  '30190004': { name: '邀请专享禾岚券', kind: 'legacy', off: '30', from: '199', text: '满199元可用', lasts: 7 },
  '30190005': { name: '助力禾岚券', kind: 'legacy', off: '5', from: '59', text: '满59元可用', lasts: 7 },
  // The limited-time pack.
  '30070001': { name: '限时专属券', kind: 'goods', off: '10', from: '59', text: '全场商品可用', lasts: 2 },
  '30070002': { name: '限时专属券', kind: 'goods', off: '25', from: '149', text: '全场商品可用', lasts: 2 },
  '30070003': { name: '限时专属券', kind: 'goods', off: '55', from: '299', text: '全场商品可用', lasts: 2 },
  '30070004': { name: '限时会员券', kind: 'member', off: '80', from: '599', text: '全场商品可用', lasts: 2 },
  // Campaign pages, whose pictures show these amounts.
  '30230001': { name: '会场满减券', kind: 'goods', off: '15', from: '129', text: '全场商品可用', lasts: 7 },
  '30230002': { name: '会场满减券', kind: 'goods', off: '40', from: '299', text: '全场商品可用', lasts: 7 },
  '30230003': { name: '会场满减券', kind: 'goods', off: '90', from: '599', text: '全场商品可用', lasts: 7 },
  '30230004': {
    name: '美妆周专享券',
    kind: 'goods',
    off: '25',
    from: '169',
    goods: { categories: ['美妆护肤'] },
    text: '指定美妆护肤商品可用',
    lasts: 7,
  },
  '30230005': {
    name: '美妆周专享券',
    kind: 'goods',
    off: '60',
    from: '399',
    goods: { categories: ['美妆护肤'] },
    text: '指定美妆护肤商品可用',
    lasts: 7,
  },
  '30230006': { name: '会场大额券', kind: 'goods', off: '150', from: '999', text: '全场商品可用', lasts: 7 },
  // The scratch card's prize.
  '30210001': { name: '刮刮乐专享券', kind: 'goods', off: '11', from: '88', text: '全场商品可用', claim: [0, 30] },
  // The new-customer zone.
  '48262181': {
    name: '新人满减券',
    kind: 'goods',
    off: '30',
    from: '99',
    text: '全场商品可用',
    lasts: 7,
    isForNewcomers: true,
  },
  '42534004': {
    name: '新人满减券',
    kind: 'goods',
    off: '30',
    from: '60',
    text: '全场商品可用',
    lasts: 7,
    isForNewcomers: true,
  },
  '80432200': {
    name: '新人尝鲜券',
    kind: 'goods',
    off: '10',
    from: '11',
    text: '全场商品可用',
    lasts: 7,
    isForNewcomers: true,
  },
  '17409417': {
    name: '新人会员券',
    kind: 'member',
    off: '5',
    from: '59',
    text: '全场商品可用',
    lasts: 7,
    isForNewcomers: true,
  },
  '57608730': {
    name: '新人见面礼',
    kind: 'member',
    off: '10',
    from: '79',
    text: '全场商品可用',
    lasts: 7,
    isForNewcomers: true,
  },
  '30080001': {
    name: '新人囤货券',
    kind: 'goods',
    off: '48',
    from: '399',
    text: '全场商品可用',
    lasts: 7,
    isForNewcomers: true,
  },
  // For adding the shop in WeChat.
  '62756030': { name: '福利官见面券', kind: 'member', off: '10', from: '0', text: '无门槛', lasts: 7 },
  '64703608': { name: '转盘新人券', kind: 'member', off: '30', from: '60', text: '满60减30', lasts: 7 },
  '64703609': {
    name: '转盘奖品券',
    kind: 'goods',
    off: '22',
    from: '0',
    goods: { codes: ['S760000202280'] },
    text: '山茶花洗发水旅行装可用',
    lasts: 30,
  },
  '45621675': { name: '活动会场券', kind: 'goods', off: '10', from: '88', text: '全场商品可用', lasts: 7 },
  // Partner codes: one for everybody, and the one that a code brings.
  '47514962': { name: '伙伴专享券', kind: 'goods', off: '40', from: '200', text: '全场商品可用', lasts: 15 },
  '18390225': {
    name: '1元尝鲜券',
    kind: 'goods',
    off: '68.9',
    from: '69.9',
    goods: { codes: ['S654000191586'] },
    text: '限指定商品使用',
    lasts: 15,
  },

  '20220001': { name: '全场通用禾岚券', kind: 'legacy', off: '10', from: '99', text: '满99元可用', isOffered: true },
  '20220002': { name: '品质生活禾岚券', kind: 'legacy', off: '20', from: '199', text: '满199元可用', isOffered: true },
  '20220003': { name: '大额禾岚券', kind: 'legacy', off: '50', from: '499', text: '满499元可用', isOffered: true },
  '20220004': { name: '春日禾岚券', kind: 'legacy', off: '8', from: '68', text: '满68元可用' },
  '20220005': { name: '夏日禾岚券', kind: 'legacy', off: '12', from: '128', text: '满128元可用' },
  '20220007': { name: '老友禾岚券', kind: 'legacy', off: '18', from: '168', text: '满168元可用' },
  '20220008': { name: '秋日禾岚券', kind: 'legacy', off: '30', from: '288', text: '满288元可用' },
  '20220006': {
    name: '冬日禾岚券',
    kind: 'legacy',
    off: '15',
    from: '158',
    text: '满158元可用',
    claim: [-90, -30],
    use: [-90, -20],
  },
}

/** Named lists of batches, by purpose. */
export const fullReduction = { name: '【全场满减】', codes: ['30030001', '30030002', '30030003'] }
export const monthlyCodes = ['30040001', '30040002', '30040003']
export const specialPriceCode = '30040011'

interface Held {
  batch: string
  /** Days ago. */
  taken: number
  used?: number
}

/** The coupons that members hold initially. */
export const holdings: Record<string, Held[]> = {
  'M-1': [
    { batch: '30010001', taken: 2 },
    { batch: '30020001', taken: 3 },
    { batch: '30010002', taken: 4 },
    { batch: '30010003', taken: 5 },
    { batch: '30020002', taken: 6 },
    { batch: '30010010', taken: 1 },
    { batch: '30010006', taken: 7 },
    { batch: '30010008', taken: 7 },
    { batch: '30020003', taken: 8 },
    { batch: '30030002', taken: 9 },
    { batch: '30050002', taken: 10 },
    { batch: '30010004', taken: 14, used: 9 },
    { batch: '30050001', taken: 20, used: 12 },
    { batch: '30010011', taken: 18 },
    { batch: '30010012', taken: 40 },
    { batch: '30020004', taken: 60 },
    { batch: '20220001', taken: 3 },
    { batch: '20220002', taken: 6 },
    { batch: '20220004', taken: 25, used: 15 },
    { batch: '20220006', taken: 50 },
  ],
  'M-2': [
    { batch: '30010006', taken: 2 },
    { batch: '30020002', taken: 2 },
    { batch: '20220001', taken: 2 },
  ],
}

/** Numbers (10 characters) and passwords (6) of printed coupons. */
export const activationCodes: Record<string, { password: string; batch: string }> = {
  HELAN00001: { password: '888888', batch: '30050003' },
  HELAN00002: { password: '888888', batch: '30010007' },
  HELAN00003: { password: '888888', batch: '45621675' },
  HUOBAN0001: { password: '666666', batch: '18390225' },
  HUOBAN0002: { password: '666666', batch: '18390225' },
}

/** Vouchers sold on partner platforms, and the batch that each is exchanged for. */
export const partnerVouchers: Record<'meituan' | 'douyin', Record<string, string>> = {
  meituan: { MT20260001: '30050011', MT20260002: '64703608', MT20260003: '30050011' },
  douyin: { DY20260001: '30050012', DY20260002: '45621675' },
}
