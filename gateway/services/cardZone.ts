/*
 * Serves the card zone: themed categories, a few promoted products and the top-up offer with its
 * gifts. Products for the last two come from forCard and are thinned to one variant each by
 * firstProducts. The first two calls need a session, while the top-up call names its member by id.
 */
import { findCategory } from '../data/categories'
import { memberOf, ok, Refusal, via, type Answers, type Shop } from '../kit'
import { allGoods, priceOf, type Goods } from '../model/goods'
import { members } from '../model/members'

const DAY = 24 * 60 * 60 * 1000

/** Name, categories and colour. */
const themes: [name: string, categories: string[], style: number][] = [
  ['大牌美妆', ['口红', '香水', '精华'], 0],
  ['母婴好物', ['婴儿奶粉', '尿裤湿巾'], 1],
  ['营养滋补', ['维生素', '鱼油', '蛋白粉'], 1],
  ['环球美酒', ['酒水'], 2],
  ['轻奢名品', ['轻奢名品'], 0],
  ['数码影音', ['数码影音'], 2],
]

/**
 * Goods qualify only if they are on sale, in stock and from a warehouse whose balance share is
 * exactly 100.
 */
const forCard = (shop: Shop) =>
  allGoods(shop).filter(
    ({ state, stock, warehouse }) => state === 'selling' && stock > 0 && warehouse.balanceShare === 100,
  )

/** One variant of each of the first products. */
const firstProducts = (goods: Goods[], count: number) =>
  [...new Map(goods.map((one) => [one.productCode, one])).values()].slice(0, count)

/** Formats a local time such as "2026-05-01 10:00:00". */
function timeText(milliseconds: number) {
  // The Swedish locale writes year-month-day and a 24-hour clock, which gives the wanted form
  // without padding by hand. The time zone is that of the running process.
  const time = new Date(milliseconds)
  return `${time.toLocaleDateString('sv')} ${time.toLocaleTimeString('sv')}`
}

const giftOf = ({ code, title, pictures, price }: Goods) => ({
  singleCode: code,
  materTitle: title,
  picUrl: pictures[0]!,
  mobilePrice: Number(price),
})

const answers: Answers = {
  'MARKETINGTK/cardconfig/get'(call) {
    // Called only so that a call without a valid member stops here; the result isn't needed.
    memberOf(call)
    return ok(
      themes.map(([assortName, names, activityStyle]) => {
        // Each name in themes must exist among the categories, because a missing one would break
        // the reads of its id or picture below. The first name also supplies the theme's picture,
        // so the order within a theme matters.
        const categories = names.map((name) => findCategory(name)!)
        return {
          categoryImageUrl: categories[0]!.picture,
          categoryPath: categories.map(({ id }) => id).join(),
          assortName,
          activityStyle,
        }
      }),
    )
  },

  /** Products in a promotion, at the price that the checkout charges. */
  'MARKETINGTK/cardconfig/singleget'(call) {
    memberOf(call)
    const { shop } = call
    // Compares as numbers, because comparing prices as text would put "100" before "20".
    const cheaper = forCard(shop).filter((goods) => Number(priceOf(shop, goods)) < Number(goods.price))
    // When variants share a product code, the Map keeps the first one's place but the last one's
    // data: A1, A2, B1 come out as A2, B1. Promotions are filtered before this, so the variant
    // shown is one that is really cheaper.
    return ok(
      firstProducts(cheaper, 3).map((goods) => ({
        singleCode: goods.code,
        singleTitle: goods.title,
        pic: goods.pictures[0]!,
        linkUrl: '',
        originPrice: Number(goods.originPrice),
        salesPrice: Number(goods.price),
        promoPrice: Number(priceOf(shop, goods)),
      })),
    )
  },

  ...via('LumoRequest_add_php', {
    /** Runs for a week before and after today. Nobody has topped up in that time. */
    'RODUvo/yx/api/Rechrage/queryRechageActivity'({ shop, fields }) {
      if (!members(shop).has(fields.memberId)) throw new Refusal('用户不存在')
      const gifts = firstProducts(forCard(shop), 6).map(giftOf)
      // The window moves with the shop's clock, so the activity is always running. The first three
      // gifts go to the 1000 level and the next three to the 3000 level; with three products or
      // fewer, the upper level has no gifts.
      return ok({
        activity: { start_time: timeText(shop.now() - 7 * DAY), end_time: timeText(shop.now() + 7 * DAY) },
        confData: {
          balances: [{ min_amount: 500, give_amount: 20 }],
          singles: [
            { min_amount: 1000, skuInfo: gifts.slice(0, 3) },
            { min_amount: 3000, skuInfo: gifts.slice(3) },
          ],
        },
        userInfo: { amount: 0 },
      })
    },
  }),
}

export default answers
