/*
 * Answers the calls of the bargain activity: the list of offers, the details of one, a member's
 * own bargains, and starting, cutting and buying. The handlers look up activity, offer and bargain
 * in the campaign model and turn them into the field names and number codes that the client reads.
 * The list and the details each combine an offer with the member's latest bargain for it, if there
 * is one. What changes a bargain is left to the model.
 */
import { Decimal } from 'decimal.js'
import type { BargainDetailReply } from '../../../src/pages/packageKanjia/calls'
import { memberOf, okData, once, pageOf, type Answers, type Call, type Shop } from '../../kit'
import {
  activityOf,
  bargainById,
  bargainOffers,
  bargainsOf,
  buyBargain,
  currentPrice,
  cutPrice,
  isFinished,
  latestBargain,
  offerOf,
  startBargain,
  type Activity,
  type Bargain,
  type BargainOffer,
} from '../../model/campaigns/bargains'
import { mainPictureUrl } from '../../model/goods/goodsViews'
import { phaseOf, secondsUntil, timeText } from '../../time'

const TITLE = '砍价享好礼'
const MY_PAGE_SIZE = 10
const SHOWN_CUTS = 5

/**
 * The texts are put into HTML as they are, so markup such as `<b>` works in them. Their numbers
 * come from the position, so a rule can be added or moved without renumbering.
 */
const RULE = [
  '活动期间选择商品发起砍价，分享给好友请他们帮砍。',
  '每位好友可帮砍一次，达到所需人数即砍至最低价。',
  '砍价完成后点击<b>立即购买</b>，按最低价下单；兑换商品请凭砍价记录到门店兑换。',
  '砍价订单不能使用福豆。商品数量有限，先到先得。',
]
  .map((text, index) => `<p>${index + 1}. ${text}</p>`)
  .join('')

/**
 * Two separate scales: an ended activity is 3 as a phase but 7 as a state, so a code from one must
 * not be sent in a field of the other.
 */
const phaseCodes = { upcoming: 1, running: 2, ended: 3 }
const states = { upcoming: 1, open: 2, cutting: 3, toPay: 4, toExchange: 5, soldOut: 6, ended: 7, done: 8 }

/**
 * Decimal keeps the product exact: "1.1" gives 110, where plain numbers would give
 * 110.00000000000001.
 */
const fen = (yuan: string) => new Decimal(yuan).times(100).toNumber()

/** Seconds until the start, or else until the end. */
function secondsLeft(shop: Shop, activity: Activity) {
  return secondsUntil(shop, phaseOf(shop, activity) === 'upcoming' ? activity.startsAt : activity.endsAt)
}

/**
 * The order of the tests decides. A bargain with an order number is done, whatever else holds. A
 * finished one stays to pay or to exchange even after the activity has ended, because the phase is
 * looked at last and matters only for a bargain that still lacks cuts.
 */
function bargainState(shop: Shop, bargain: Bargain) {
  if (bargain.order?.orderNo) return states.done
  if (isFinished(bargain)) return bargain.offer.isExchanged ? states.toExchange : states.toPay
  return phaseOf(shop, bargain.activity) === 'ended' ? states.ended : states.cutting
}

/**
 * A bargain without an order number goes before the phase and the stock, so a member can carry on
 * with it when the offer is sold out. One that was ordered shows as done only while the activity
 * runs and the offer is in stock; otherwise it shows the phase or sold out, like an offer without
 * a bargain.
 */
function offerState(shop: Shop, activity: Activity, offer: BargainOffer, bargain?: Bargain) {
  if (bargain && !bargain.order?.orderNo) return bargainState(shop, bargain)
  const phase = phaseOf(shop, activity)
  // The names of the other two phases are also keys of `states`, so upcoming gives 1 and ended
  // gives 7.
  if (phase !== 'running') return states[phase]
  if (offer.isSoldOut) return states.soldOut
  return bargain ? states.done : states.open
}

function progressOf(bargain: Bargain) {
  const { id, offer, cuts, order } = bargain
  // The cut added last comes first. `toReversed` copies the list, so the bargain keeps its own
  // order. Seven cuts end up as five shown and two hidden.
  const records = cuts.toReversed().map(({ name, amount, at }) => ({
    user_name: name,
    kanjia_price: amount,
    add_time: timeText(at),
  }))
  // The prices are numbers here, except `current_price`, which is text with two decimals. `is_orv`
  // is true for goods that are ordered and false for those exchanged.
  return {
    kanjia_info: {
      id,
      price: Number(offer.goods.price),
      current_price: currentPrice(bargain).toFixed(2),
      sale_price: Number(offer.lowestPrice),
      help_persons: cuts.length,
      need_persons: offer.cutsNeeded,
      kanjin_status: isFinished(bargain) ? 1 : 0,
      is_orv: !offer.isExchanged,
      act_order_status: order?.orderNo ? 2 : 0,
      exchange_time: 0,
    },
    showKanjiaItems: records.slice(0, SHOWN_CUTS),
    hiddenKanjiaItems: records.slice(SHOWN_CUTS),
  }
}

/**
 * Without a bargain the reply has no progress fields at all, since spreading undefined adds
 * nothing, and `is_my` is true. With one, `is_my` tells whether the member who looks is the one
 * who started it.
 */
function detailOf(call: Call, activity: Activity, offer: BargainOffer, bargain?: Bargain): BargainDetailReply {
  const { shop, origin } = call
  const member = memberOf(call)
  // Compares the goods objects themselves, not their codes, so it relies on `offer` holding the
  // same object as the offers of the shop.
  const others = bargainOffers(shop).filter(({ goods }) => goods !== offer.goods)
  return {
    kanjia_product: {
      title: offer.goods.title,
      image: mainPictureUrl(origin, offer.goods),
      product_status: phaseCodes[phaseOf(shop, activity)],
      product_time: secondsLeft(shop, activity),
      price: offer.goods.price,
      sale_price: offer.lowestPrice,
      presons: offer.cutsNeeded,
      rule: RULE,
      recommed_products: others.slice(0, 3).map(({ goods }) => ({
        images: [mainPictureUrl(origin, goods)],
        title: goods.title,
        price: Number(goods.price),
        originPrice: Number(goods.originPrice),
      })),
    },
    userinfo: { is_my: !bargain || bargain.memberId === member.id },
    ...(bargain && progressOf(bargain)),
  }
}

const answers: Answers = {
  'RODUvo/yx/api/kanjia/getList'({ shop, fields, member, origin }) {
    const activity = activityOf(shop, fields.alias)
    const products = bargainOffers(shop).map((offer) => {
      const { goods } = offer
      const bargain = latestBargain(shop, member, activity, offer)
      const entry = {
        product_code: goods.code,
        in_kanjia_id: bargain?.id ?? '',
        goods_status: offerState(shop, activity, offer, bargain),
        image: mainPictureUrl(origin, goods),
        title: goods.title,
        sale_price: offer.lowestPrice,
        presons: offer.cutsNeeded,
      }
      // The client gets the products as an object keyed by goods code, so two offers of the same
      // goods would leave only the later one.
      return [goods.code, entry]
    })
    return okData({
      title: TITLE,
      tag: fields.tag,
      conf_data: {
        act_status: phaseCodes[phaseOf(shop, activity)],
        act_time: secondsLeft(shop, activity),
        products: Object.fromEntries(products),
        rule: RULE,
        header_img: `${origin}/pic/banner/bargain.webp`,
        // An ended activity leads on to the running one.
        header_url: phaseOf(shop, activity) === 'ended' ? `${origin}/yx/h5/page/index/alias/kanjia/kj01` : '',
        share_title: TITLE,
        share_desc: '邀好友帮砍，好物砍到最低价',
        share_img: `${origin}/pic/share.webp`,
      },
    })
  },

  'RODUvo/yx/api/kanjia/detail1'(call) {
    const { shop, fields, member } = call
    const [activity, offer] = [activityOf(shop, fields.alias), offerOf(shop, fields.product_code)]
    // Finds the viewer's own latest bargain for the offer, which may not exist yet. The call below
    // goes by the bargain's id instead, so it can also show a bargain that another member started.
    return okData(detailOf(call, activity, offer, latestBargain(shop, member, activity, offer)))
  },

  'RODUvo/yx/api/kanjia/detail2'(call) {
    const bargain = bargainById(call.shop, call.fields.id)
    return okData(detailOf(call, bargain.activity, bargain.offer, bargain))
  },

  'RODUvo/yx/api/kanjia/detail3'({ shop, fields, origin }) {
    const { pictures } = offerOf(shop, fields.product_code).goods
    return okData({ product_html: pictures.map((picture) => `<img src="${origin}/pic/${picture}">`).join('') })
  },

  'RODUvo/yx/api/kanjia/my'(call) {
    const { shop, fields, origin } = call
    const member = memberOf(call)
    const bargains = bargainsOf(shop, member, activityOf(shop, fields.alias))
    return okData(
      pageOf(bargains, fields.page, MY_PAGE_SIZE).map((bargain) => {
        // The prices of this call are in fen, while the list and the details give yuan: goods at
        // "19.90" appear here as 1990.
        const { goods, lowestPrice } = bargain.offer
        return {
          id: bargain.id,
          act_alias: bargain.activity.alias,
          product_code: goods.code,
          tag: member.tag,
          product_image: mainPictureUrl(origin, goods),
          product_name: goods.title,
          price: fen(goods.price),
          sale_price: fen(lowestPrice),
          goods_status: bargainState(shop, bargain),
        }
      }),
    )
  },

  'RODUvo/yx/api/kanjia/start': once((call) => {
    const { shop, fields } = call
    return okData(
      startBargain(shop, memberOf(call), activityOf(shop, fields.alias), offerOf(shop, fields.product_code)),
    )
  }),

  'RODUvo/yx/api/kanjia/kanjia': once((call) =>
    okData(cutPrice(call.shop, memberOf(call), bargainById(call.shop, call.fields.id))),
  ),

  'RODUvo/yx/api/kanjia/buy': once((call) =>
    okData(buyBargain(call.shop, memberOf(call), bargainById(call.shop, call.fields.id)).id),
  ),
}

export default answers
