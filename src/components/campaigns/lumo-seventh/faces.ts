/*
 * Holds the texts, pictures and buttons of a campaign dialog as data, looked up by a numeric
 * `seventh_type`. Three small builders make the faces that share a layout, and the rest are
 * written out in full. A button carries no handler, only the name of one of the `events`, so
 * whoever shows the face has to act on that name. The lookup may give undefined for a number
 * without a face, which callers must handle.
 */
import coin from '@/static/campaign/coin.webp'
import gift from '@/static/campaign/gift.webp'
import envelope from '@/static/campaign/red-envelope.webp'

/**
 * `as const` keeps the literal names, from which the union type below is derived. A name has to be
 * added here before a button can use it.
 */
export const events = [
  'clickLuckyDraw',
  'clickRules',
  'clickRulesToActivity',
  'clickToHelp',
  'clickToFocusOn',
  'clickToShoping',
  'clickToActivity',
  'goToPage',
  'clickCloseDialog',
] as const
type SeventhEvent = (typeof events)[number]

interface Face {
  title?: string
  lines: string[]
  answers: { text: string; answer: SeventhEvent }[]
  picture?: string
  /** Texts around the amount of a prize. */
  prize?: { name?: string; unit?: string; terms?: string; note: string }
  /** Shown below the lines: a link to the campaign, the official account's QR code, the rules or a link to them. */
  extra?: 'banner' | 'code' | 'rules' | 'rulesLink'
}

const NAME = '天天抽红包'
/**
 * Without `as const` the answer would widen to string and no longer fit the type of a face's
 * answers.
 */
const shop = { text: '去逛逛', answer: 'clickToShoping' } as const
const draw = (text: string) => ({ text, answer: 'clickToActivity' }) as const
/**
 * One array shared by all faces built with `win`, so changing it in place would change each of
 * them.
 */
const prizeAnswers = [draw('再抢一次'), { text: '去使用', answer: 'clickToShoping' } as const]

/**
 * The shop button is the default only where the second argument is left out. An empty array, as
 * for 7, gives a message without buttons.
 */
const message = (lines: string[], answers: Face['answers'] = [shop]): Face => ({
  title: NAME,
  lines,
  answers,
  extra: 'banner',
})
/**
 * `what` is set into the middle of the title: "抽奖" gives "您暂无抽奖资格".
 */
const follow = (what: string): Face => ({
  title: `您暂无${what}资格`,
  lines: ['请先关注禾岚栖町公众号'],
  answers: [{ text: '去关注公众号', answer: 'clickToFocusOn' }],
  extra: 'code',
})
/**
 * An empty `line` gives an empty list, not a list with one blank line.
 */
const win = (picture: string, line: string, prize: Face['prize']): Face => ({
  title: NAME,
  lines: line ? [line] : [],
  answers: prizeAnswers,
  picture,
  prize,
})

/** The dialog's content for each `seventh_type`. */
export const faces: Record<number, Face | undefined> = {
  1: {
    title: NAME,
    lines: [],
    answers: [{ text: '抽红包', answer: 'clickLuckyDraw' }],
    picture: envelope,
    extra: 'rulesLink',
  },
  11: {
    title: '帮好友助力',
    lines: [],
    answers: [{ text: '立即助力', answer: 'clickToHelp' }],
    picture: gift,
    extra: 'rulesLink',
  },
  2: follow('抽奖'),
  22: follow('助力'),
  7: message(['今天的抽奖次数用光啦!', '分享好友助力再得一次!'], []),
  8: message(['今天的抽奖次数用光啦!', '明天再来哦!']),
  65: message(['遗憾没抽中，去逛逛！'], [shop, draw('再抽一次')]),
  12: message(['您已经帮助好友助力过了哦！'], [shop, draw('去抽奖')]),
  13: message(['您今天的助力次数已用光！'], [shop, draw('去抽奖')]),
  14: message(['助力成功！'], [shop, draw('去抽奖')]),
  15: message(['活动未开始！']),
  16: message(['活动已结束！']),
  10: {
    title: '活动规则',
    lines: [],
    answers: [{ text: '返回活动页', answer: 'clickRulesToActivity' }],
    extra: 'rules',
  },
  61: win(gift, '恭喜获得{red_fee}元优惠券', { note: '禾岚券可在栖町【我的-优惠券】查看' }),
  62: win(envelope, '恭喜获得现金红包', { name: '恭喜发财，大吉大利', note: '现金红包可在微信【我的-零钱】查看' }),
  63: win(coin, '恭喜获得购物金', {
    unit: '(余额)',
    terms: '无门槛-下单抵现金-部分商品可用-使用日期不限',
    note: '余额可在栖町【我的-预付卡】查看',
  }),
  64: win(coin, '恭喜获得购物金', {
    unit: '(福豆)',
    terms: '无门槛-下单抵现金-所有商品可用-使用日期请查看福豆规则',
    note: '福豆可在栖町【我的-我的福豆】查看',
  }),
  66: win(gift, '', { terms: '全场通用', note: '优惠券可在栖町【我的-优惠券】查看' }),
}

/** Text between two "*" is shown in red. */
export const rules = [
  '活动时间：3月1日00:00至3月31日23:59。',
  '点击弹窗中的*“抽红包”*，随机抽取现金、购物金（余额、福豆）或优惠券。',
  '每位会员每天可抽3次：*2次免费机会*，好友每成功助力一次*再得1次*。',
  '每位会员每天可为好友助力1次。',
  '参与活动需关注禾岚栖町公众号并注册成为会员。',
  '福豆全部商品可用，次月25日失效；余额仅限一般贸易（国内仓）商品使用，不支持跨境商品；优惠券满100元减5元、满300元减10元，秒杀和拼团商品除外。',
  '如有作弊行为，将取消参与资格和所得奖品。',
  '如遇不可抗力，活动可能暂停。',
  '注：在法律允许的范围内，活动解释权归禾岚栖町所有。',
]
