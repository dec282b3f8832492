/*
 * Answers the raffle calls by turning model state into the text-heavy records that the pages
 * expect. Handlers find the member by openId and the raffles by activity id through read, and
 * those about one raffle go through readItem. The stage is worked out from the shop on every call
 * instead of being stored in a reply, and it decides which list a raffle lands in and whether
 * results show. Subscribing, joining, helping and claiming change state; the other calls only
 * report it. Joining, helping and claiming are wrapped in once.
 */
import type { RaffleItem as ItemRecord } from '../../../src/pages/packageZeroActivity/calls'
import { campaignPage } from '../../data/links'
import { ok, once, pageOf, via, type Call, type Shop } from '../../kit'
import {
  chancesOf,
  claimRaffleWin,
  enterRaffle,
  entriesOf,
  entryCount,
  hasWon,
  helpInRaffle,
  raffleItem,
  raffleItems,
  stageOf,
  subscriberCount,
  winnersOf,
  type Entry,
  type RaffleItem,
  type Stage,
} from '../../model/campaigns/raffles'
import { picturesHtml } from '../../model/goods/goodsViews'
import { maskedMobile, memberById, memberByOpenId } from '../../model/member/members'
import { timeText } from '../../time'

const PAGE_SIZE = 10
/**
 * Typed as a Record over Stage, so a new stage doesn't compile until it gets a code here.
 */
const STATUS: Record<Stage, string> = { upcoming: '0', open: '1', drawing: '2', drawn: '3' }

/**
 * The number of prizes is the number of winning codes, so three winning codes are sent as "3".
 * Counts and ids go out as text, while the price goes out as a number.
 */
const describeItem = (shop: Shop, item: RaffleItem): ItemRecord => ({
  id: String(item.id),
  issue_number: item.issue,
  start_date: timeText(item.opensAt),
  drawing_time: timeText(item.closesAt),
  prize_number: String(item.winningCodes.length),
  subscribeNumber: subscriberCount(item),
  joinNumber: String(entryCount(shop, item)),
  sku_info: { title: item.goods.title, salesPrice: Number(item.goods.price), picList: item.goods.pictures },
})

/**
 * The result stays '0' until the raffle is drawn, even if the entry's code is already among the
 * winners; after that it is '1' for a win and '2' for a loss. Testing the stage first is what
 * keeps a result from leaking early.
 */
const describeCode = (shop: Shop, entry: Entry) => ({
  draw_code: String(entry.code),
  is_prize: stageOf(shop, entry.item) !== 'drawn' ? '0' : hasWon(shop, entry) ? '1' : '2',
})

/** Refuses for a raffle that isn't running. */
function read({ shop, fields }: Call) {
  // A call without an activity id looks up the empty id, so the model gets text in either case.
  const items = raffleItems(shop, fields.activityId ?? '')
  // The stage is tested when inStage is called, not when read returns.
  const inStage = (stage: Stage) => items.filter((item) => stageOf(shop, item) === stage)
  return { member: memberByOpenId(shop, fields.openId), inStage }
}

/**
 * Runs read first, so whatever read refuses is refused before the single raffle is looked up.
 */
const readItem = (call: Call) => ({
  member: read(call).member,
  item: raffleItem(call.shop, call.fields.activityId ?? '', call.fields.activityCid ?? ''),
})

const answers = via('LumoRequest_activity_php', {
  'RODUvo/yx/api/LotteryDraw/index'(call) {
    // Each list reads the raffles again and keeps one stage.
    const list = (stage: Stage) =>
      read(call)
        .inStage(stage)
        .map((item) => describeItem(call.shop, item))
    const activityInfo = {
      share_title: '0元抽大牌',
      share_sub_title: '邀请好友助力得更多抽奖幸运码',
      share_image: `${call.origin}/pic/uniappImageB/zeroActivity/share.png`,
    }
    // Raffles in the drawing stage appear in neither list, and drawn ones are left to the history
    // call.
    return ok({ data: { awardList: { beginList: list('open'), noticeList: list('upcoming') }, activityInfo } })
  },

  'RODUvo/yx/api/LotteryDraw/isLottery'(call) {
    const { shop } = call
    // Finds the first win that has no order number yet. A win with an order that still lacks its
    // number counts as well, so the member keeps being told about it.
    const win = entriesOf(shop, read(call).member).find((entry) => hasWon(shop, entry) && !entry.order?.orderNo)
    if (!win) return ok({ data: null })
    const { issue_number, sku_info } = describeItem(shop, win.item)
    // Here sku_info is JSON text inside the record, unlike in the other replies, which send it as
    // an object.
    return ok({ data: { info: { activity_cinfo: { issue_number, sku_info: JSON.stringify(sku_info) } } } })
  },

  'RODUvo/yx/api/LotteryDraw/detail'(call) {
    const { shop, origin } = call
    const { member, item } = readItem(call)
    const described = describeItem(shop, item)
    const detail = picturesHtml(origin, item.goods.pictures)
    // Taken once, so that awardStatus and winList in this reply agree on the stage.
    const stage = stageOf(shop, item)
    return ok({
      data: {
        awardDetail: {
          ...described,
          sku_info: { ...described.sku_info, detail },
          awardStatus: STATUS[stage],
          canUsedNumber: chancesOf(shop, member, item),
        },
        userJoinList: entriesOf(shop, member, item).map((entry) => describeCode(shop, entry)),
        winList: stage === 'drawn' ? item.winningCodes.map((code) => ({ draw_code: String(code) })) : [],
      },
    })
  },

  'RODUvo/yx/api/LotteryDraw/join': once((call) => {
    const { member, item } = readItem(call)
    return ok({ data: { drawCode: enterRaffle(call.shop, member, item).code } })
  }),

  'RODUvo/yx/api/LotteryDraw/subscribe'(call) {
    // The subscriber is added before the count is read, so the reply is meant to include this
    // member.
    const { member, item } = readItem(call)
    item.subscribers.add(member.id)
    return ok({ data: { subscribeNumber: subscriberCount(item) } })
  },

  'RODUvo/yx/api/LotteryDraw/helpDetail'({ origin }) {
    const jump_link = campaignPage('112911')
    return ok({ data: { activityInfo: { ad_image: `${origin}/pic/banner/beauty-text.webp`, jump_link } } })
  },

  'RODUvo/yx/api/LotteryDraw/help': once((call) => {
    const { member, item } = readItem(call)
    // The caller, known by openId, is the helper and comes first; the inviter, named by member id,
    // is the one being helped. Swapping the two would credit the wrong member.
    helpInRaffle(call.shop, member, memberById(call.shop, call.fields.inviterMemberId), item)
    return ok({ data: true })
  }),

  'RODUvo/yx/api/LotteryDraw/joinList'(call) {
    const { shop, fields } = call
    // State '1' keeps the winning entries; any other value, or none, keeps them all. Filtering
    // comes before paging, so that pages are filled with matching entries.
    const entries = entriesOf(shop, read(call).member).filter((entry) => fields.state !== '1' || hasWon(shop, entry))
    // Reverses a copy, so the model's own array keeps its order while the last entry is listed
    // first.
    const list = pageOf(entries.toReversed(), fields.page, PAGE_SIZE).map((entry) => ({
      ...describeCode(shop, entry),
      id: String(entry.id),
      activity_cid: String(entry.item.id),
      add_time: timeText(entry.at),
      orv_order_no: entry.order?.orderNo ?? '',
      activity_cinfo: describeItem(shop, entry.item),
    }))
    return ok({ data: { list } })
  },

  'RODUvo/yx/api/LotteryDraw/exchange': once((call) => {
    const order = claimRaffleWin(call.shop, read(call).member, call.fields.id)
    // The order may not have a number yet; then the number is sent empty and actOrderId still
    // identifies the order.
    return ok({ data: { info: { orvOrderNo: order.orderNo ?? '', actOrderId: order.id } } })
  }),

  'RODUvo/yx/api/LotteryDraw/history'(call) {
    const { shop, fields } = call
    // Only drawn raffles are listed, from the end of the model's list backwards, and winners'
    // mobiles are masked before they leave.
    const list = pageOf(read(call).inStage('drawn').toReversed(), fields.page, PAGE_SIZE).map((item) => ({
      ...describeItem(shop, item),
      winList: winnersOf(shop, item).map(({ name, mobile }) => ({
        nick_name: name,
        phone: maskedMobile(mobile),
      })),
    }))
    return ok({ data: { list } })
  },
})

export default answers
