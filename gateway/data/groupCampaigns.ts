/** One product in a campaign, with all its variants. */
export interface ItemPlan {
  /** The goods code of its default variant. */
  code: string
  /** The members that a group needs. */
  joins: number
  /** The most pieces in one order; 3 unless given. */
  maxNum?: number
  isRecommended?: boolean
  isForNewCustomers?: boolean
  /** What a buyer needs: to follow the official account, a guide, a chat group, or the premium membership. */
  requires?: 'follow' | 'guide' | 'chatGroup' | 'premium'
  /** Hours from the shop's opening until it begins. */
  beginsIn?: number
  /** Nobody else opens a group for it. */
  hasNoGroups?: boolean
  /** Its groups last two minutes and no friend joins, so that a refund can be watched. */
  isUnpopular?: boolean
  isWithdrawn?: boolean
}

export interface CampaignPlan {
  title: string
  /** Path below the image root. */
  banner: string
  /** The share of the regular price that remains. */
  priceShare: string
  /** A guide's campaign of private squads. */
  guideMobile?: string
  hasEnded?: boolean
  /** Without items: every product that has a `groupOffer`, in groups of two or three. */
  items?: ItemPlan[]
}

export const campaignPlans: Record<string, CampaignPlan> = {
  1464: { title: '百万补贴', banner: '', priceShare: '0.8' },
  5264: {
    title: '超值团购',
    banner: 'banner/group-value.webp',
    priceShare: '0.7',
    items: [
      { code: 'S654000191586', joins: 3, maxNum: 5, isRecommended: true },
      { code: 'S795000152886', joins: 2, isRecommended: true },
      { code: 'S847000129541', joins: 2, isRecommended: true },
      { code: 'S648000170913', joins: 5, isRecommended: true },
      { code: 'S227000017522', joins: 3 },
      { code: 'S828000151896', joins: 2, hasNoGroups: true },
      { code: 'S994000031496', joins: 2 },
      { code: 'S803000153430', joins: 4, isUnpopular: true, hasNoGroups: true },
      { code: 'S275000129540', joins: 30, maxNum: 6 },
      { code: 'S465000140542', joins: 2, maxNum: 1 },
      { code: 'S862000154642', joins: 2, maxNum: 1, isForNewCustomers: true },
      { code: 'S447000143436', joins: 3, beginsIn: 26 },
      { code: 'S365000121622', joins: 3, isWithdrawn: true },
    ],
  },
  7210: {
    title: '好友拼团',
    banner: 'banner/group-friends.webp',
    priceShare: '0.75',
    items: [
      { code: 'S235000152860', joins: 2, isRecommended: true },
      { code: 'S822000103316', joins: 3, isRecommended: true },
      { code: 'S709000120742', joins: 2, requires: 'follow' },
      { code: 'S558000129608', joins: 2, requires: 'guide' },
      { code: 'S372000137876', joins: 3, requires: 'chatGroup' },
      { code: 'S297000151894', joins: 2, isRecommended: true },
    ],
  },
  8801: {
    title: '专属特权队伍',
    banner: '',
    priceShare: '0.6',
    guideMobile: '13800138001',
    items: [
      { code: 'S117000152861', joins: 5, isRecommended: true },
      { code: 'S197000054205', joins: 3, isRecommended: true },
      { code: 'S367000026962', joins: 4 },
      { code: 'S967000121488', joins: 3, requires: 'premium' },
    ],
  },
  3090: { title: '周年庆团购', banner: '', priceShare: '0.7', hasEnded: true, items: [] },
}

/** A group from before the stand-in started; demo addresses link to its id. */
interface GroupPlan {
  skuId: string
  /** Hours since it was opened. */
  age: number
  /** The places taken. */
  seats: number
  /** The demo member's place in it; 0 is the leader. */
  ownSeat?: number
  /** The demo member has an unpaid order for it. */
  hasUnpaidOrder?: boolean
}

export const groupPlans: Record<string, GroupPlan> = {
  G101: { skuId: '5264-S654000191586', age: 1, seats: 2 },
  G102: { skuId: '5264-S648000170913', age: 0.5, seats: 3, ownSeat: 0 },
  G103: { skuId: '5264-S847000129541', age: 30, seats: 2 },
  G104: { skuId: '5264-S828000151896', age: 300 * 24, seats: 2, ownSeat: 1 },
  G105: { skuId: '5264-S227000017522', age: 40, seats: 1 },
  G106: { skuId: '5264-S227000017522', age: 25, seats: 1, ownSeat: 0 },
  G107: { skuId: '5264-S275000129540', age: 2, seats: 26 },
  G108: { skuId: '5264-S365000121622', age: 3, seats: 1 },
  G109: { skuId: '5264-S862000154642', age: 2, seats: 1 },
  G110: { skuId: '5264-S795000152886', age: 0.7, seats: 1, hasUnpaidOrder: true },
  G201: { skuId: '8801-S117000152861', age: 1, seats: 2 },
  G202: { skuId: '8801-S367000026962', age: 0.8, seats: 2, ownSeat: 0 },
  G203: { skuId: '8801-S117000152861', age: 1.5, seats: 4, ownSeat: 2 },
  G204: { skuId: '8801-S197000054205', age: 30, seats: 3 },
  G205: { skuId: '8801-S197000054205', age: 5 * 24, seats: 2, ownSeat: 1 },
}

export const shopperNames =
  '橘子汽水 爱喝拿铁的猫 小满妈妈 Momo 山茶与海 一颗柠檬 阿树 晚风 豆豆爸 囤货小能手 Yuki 南方有乔木 半糖'.split(' ')
